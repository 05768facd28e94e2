namespace SkilletStorm;

/// <summary>A reward box that waits behind a popup until its button is pressed. It only shows what the popup has credited already.</summary>
sealed class PreparedBox
{
    const float NoticeFades = 0.5f;

    readonly GameRewardController box;
    readonly UIPopWindows notice;
    readonly RewardBox gift;
    readonly Node from;
    bool isPlayed;

    /// <param name="notice">Closes when the gift is taken.</param>
    /// <param name="from">The box flies in from here.</param>
    public PreparedBox(UIPopWindows notice, List<GameRewardItem> rewards, Node from, float speed, Dictionary<string, object?> analytics)
    {
        (this.notice, this.from) = (notice, from);
        gift = new(rewards, analytics)
        {
            IsPaid = true, StartScale = 0.3f, Speed = speed, OnTaken = () =>
            {
                ReleaseTopBar();
                notice.OnHide();
            },
        };
        box = UIUtils.CreateGiftBoxNoneActive(gift);
    }

    /// <summary>Making the box ready has hidden the bar and blocked its buttons.</summary>
    static void ReleaseTopBar()
    {
        if (UITopbarManager.IsInstanced) UITopbarManager.Instance.UpdateTopBarState();
    }

    public void Play()
    {
        if (isPlayed) return;
        isPlayed = true;
        box.Hold(gift with { From = RewardBox.At(from) }); // before the notice was laid out, its button had no place yet
        UIUtils.PlayGiftBox();
        notice.FadeContent(NoticeFades);
    }

    /// <summary>Its popup is gone.</summary>
    public void Forget()
    {
        if (isPlayed || !box.IsAlive()) return;
        box.Dispose();
        ReleaseTopBar();
        if (UITopbarManager.IsInstanced && !GameUtils.InSceneGamePlay() && !App.IsQuitting) UITopbarManager.Instance.ShowTopbarMap(1);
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
