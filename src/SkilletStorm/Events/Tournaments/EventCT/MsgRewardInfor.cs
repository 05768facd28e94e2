namespace EventCT;

/// <summary>A bubble that shows what a gift holds.</summary>
public sealed partial class MsgRewardInfor : Component
{
    const float PopSeconds = 0.1f;

    static readonly REWARD_TYPE[] allBoosts =
    [
        REWARD_TYPE.MONEY_MAKER, REWARD_TYPE.TELFON, REWARD_TYPE.FLASH_FRY, REWARD_TYPE.LOLLIPOP, REWARD_TYPE.HAPPY_HOUR, REWARD_TYPE.GROCERIES,
    ];

    /// <summary>One reward; the row is made of its copies.</summary>
    [FromTemplate] Node? item;

    readonly List<Node> shown = [];
    Action? onHide;

    /// <param name="hasAllBoost">The gift holds this many of every booster. Its list may name them, too.</param>
    public void SetInfor(GameRewards rewards, int hasAllBoost = 0)
    {
        if (item?.Parent is not { } row) return;
        foreach (var old in shown) old.Destroy();
        shown.Clear();
        IEnumerable<GameRewardItem> all = rewards.config ?? [];
        if (hasAllBoost > 0)
            all = all.Where(reward => !allBoosts.Contains((REWARD_TYPE)reward.type))
                .Concat(allBoosts.Select(type => new GameRewardItem { type = (int)type, quantity = hasAllBoost }));
        foreach (var reward in all) AddItem(row, reward);
    }

    public void Show()
    {
        Node.LocalScale = new(1, 0.95f, 1);
        Node.ScaleTo(PopSeconds, 1).Eased(Ease.Linear).InRealTime();
    }

    /// <summary>Hides the bubble after a time; a later call begins anew.</summary>
    public void AutoHide(float secs, Action? onHide = null)
    {
        KillHideTween();
        this.onHide = onHide;
        Schedule(Hide, secs);
    }

    public void KillHideTween() => Unschedule(Hide);

    public void Hide()
    {
        KillHideTween();
        if (!Node.Active) return;
        Node.Active = false;
        onHide?.Invoke();
    }

    void AddItem(Node row, GameRewardItem reward)
    {
        var added = item!.Copy(row);
        shown.Add(added);
        added.Active = true;
        if (added.GetBelow<Label>() is { } label) label.Text = reward.GetQuantityText();
        if (added.GetBelow<Image>() is { } icon)
            ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite => icon.Sprite = sprite);
    }
}
