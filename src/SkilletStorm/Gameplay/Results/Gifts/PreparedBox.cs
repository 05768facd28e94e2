using QX.Tools;

namespace SkilletStorm;

/// <summary>A reward box that waits behind a popup until its button is pressed. It only shows what the popup has credited already.</summary>
sealed class PreparedBox
{
    readonly GameRewardController box;
    bool isPlayed;

    /// <param name="from">The box flies in from here.</param>
    public PreparedBox(List<GameRewardItem> rewards, Node from, float speed, Dictionary<string, object?> analytics, Action onClaimed)
    {
        RouteController.Instance.RouteGameRewardSetup = null;
        var setup = new RouteSetup(from.WorldPosition.Flat(), Vector2.Zero, new(0.3f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE);
        box = UIUtils.CreateGiftBoxNoneActive(setup, new GameRewards(rewards), null, () =>
        {
            if (UITopbarManager.IsInstanced) UITopbarManager.Instance.UpdateTopBarState();
            onClaimed();
        }, true, false, addImmediately: false, analyticDatas: analytics, speedModifier: speed);
        box.SetupBoxTypeEvent(BoxTypeEvent.Box_3);
        box.Node.Active = false;
    }

    public void Play()
    {
        if (isPlayed) return;
        isPlayed = true;
        UIUtils.PlayGiftBox();
    }

    /// <summary>Its popup is gone.</summary>
    public void Forget()
    {
        if (!isPlayed && box.IsAlive()) box.Dispose();
    }

    /// <summary>One tile for each reward.</summary>
    public static void Fill(Node list, RewardItem template, List<GameRewardItem> rewards)
    {
        foreach (var reward in rewards)
        {
            var copy = template.Node.Copy(list);
            copy.Active = true;
            copy.Get<RewardItem>()!.Init(reward, true);
        }
    }
}
