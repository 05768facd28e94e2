namespace EventCT;

/// <summary>Shows what a gift holds: as a bubble, which a press closes, or as a plain row in a screen.</summary>
public sealed partial class MsgRewardInfor : Component
{
    const string AllBoosts = "Prefabs/UI/Common/AllBoosts";
    const float PopSeconds = 0.1f;

    /// <summary>One reward; the row is made of its copies.</summary>
    [FromTemplate] Node item = null!;

    // A plain row has none of them.
    [FromTemplate] Node? imgBgNormal;
    [FromTemplate] Label? txtContent, txtContent2;

    readonly List<Node> shown = [];
    Tween? tweenHide;
    Action? onHideCallBack;

    Node Slots => item.Parent!;

    /// <param name="hasAllBoost">The gift holds this many of every booster. Then only its gems and hearts stand beside them.</param>
    public void SetInfor(GameRewards rewards, int hasAllBoost = 0)
    {
        foreach (var old in shown) old.Destroy();
        shown.Clear();
        FitContent(true);
        foreach (var reward in rewards.config ?? [])
            if (hasAllBoost < 1 || (REWARD_TYPE)reward.type is REWARD_TYPE.GEM or REWARD_TYPE.HEART) AddItem(reward);
        if (hasAllBoost > 0) Add(Content.Get<Node>(AllBoosts)!, $"×{DataUtils.Key(hasAllBoost)} {I18nExtension.GetTextI18n("all_boosts")}");
    }

    void AddItem(GameRewardItem reward)
    {
        var icon = Add(item, reward.GetQuantityText()).GetBelow<Image>();
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite => icon?.Sprite = sprite);
    }

    Node Add(Node template, string amount)
    {
        var added = template.Copy(Slots);
        shown.Add(added);
        added.Active = true;
        added.GetBelow<Label>()?.Text = amount;
        return added;
    }

    // The lines above and below the rewards.

    public void SetText(string text) => txtContent?.Text = text;
    public void SetText2(string text) => txtContent2?.Text = text;
    public void SetActiveTextContent(bool isOn) => txtContent?.Node.Active = isOn;
    public void SetActiveTextContent2(bool isOn) => txtContent2?.Node.Active = isOn;
    public void SetActiveGroupReward(bool isOn) => Slots.Active = isOn;

    /// <summary>A size of its own, until it is filled again.</summary>
    public void Resize(float x, float y)
    {
        FitContent(false);
        imgBgNormal?.ExtraSize = new(x, y);
    }

    public void ResizeX(float width) => Resize(width, imgBgNormal?.Size.Y ?? 0);
    public void ResizeY(float height) => Resize(imgBgNormal?.Size.X ?? 0, height);

    void FitContent(bool isOn)
    {
        if (imgBgNormal?.Get<Fit>() is { } fit) fit.Width = fit.Height = isOn;
    }

    /// <summary>Lifts it above other screens.</summary>
    public void SortingOrder(string layerName, int order)
    {
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.Layer, canvas.Order, canvas.TakesHits) = (layerName, order, true);
    }

    // Coming and going.

    public void Show()
    {
        Node.LocalScale = new(1, 0.95f, 1);
        Node.ScaleTo(PopSeconds, 1).Eased(Ease.Linear).InRealTime();
    }

    /// <summary>Hides the bubble after a time; a later call begins anew.</summary>
    public void AutoHide(float secs, Action? onHide = null)
    {
        KillHideTween();
        tweenHide = Tween.Delay(secs, () =>
        {
            Hide();
            onHide?.Invoke();
        }).For(this).InRealTime();
    }

    public void KillHideTween() => tweenHide.Kill();

    /// <summary>For when a press has hidden it.</summary>
    public void SetHideCallBack(Action? action) => onHideCallBack = action;

    public void Hide()
    {
        KillHideTween();
        Node.Active = false;
    }
}
