namespace SkilletStorm;

/// <summary>Holds a reward up over a veil for a moment, with the top bar in sight between the two.</summary>
public sealed class ItemMover : Component
{
    const float ShinesSeconds = 1;

    [FromTemplate] Canvas currentCanvas = null!, blurCanvas = null!, touchCanvas = null!;
    [FromTemplate] Image imgReward = null!;
    [FromTemplate] Node lightRotate = null!;

    public void Show(GameRewardItem? reward, float timeDuration)
    {
        if (reward != null) ShowIcon(imgReward, reward);
        var bar = UITopbarManager.Instance.GetTopBarOrder();
        (currentCanvas.Order, touchCanvas.Order, blurCanvas.Order) = (bar + 2, bar + 1, bar - 1);
        new Sequence().Wait(timeDuration).Call(() => lightRotate.Active = true).Wait(ShinesSeconds).Call(Node.Destroy).For(this).InRealTime();
    }

    /// <summary>Each restaurant has a coin of its own.</summary>
    internal static void ShowIcon(Image image, GameRewardItem reward)
    {
        var name = reward.icon ?? GameUtils.GetGameRewardItemSpriteName(reward, false);
        if (name == "coin") name += DataUtils.Key(Math.Max(1, DataManager.GetInstance().GetNewestResId()));
        ResourceManager.LoadSpriteFromCommonAtlas(name, sprite =>
        {
            if (image.IsAlive()) image.Sprite = sprite;
        });
    }
}
