/*
 * Binds a reward to a tile and sets its icon, glow, name and quantity. The SetDataItem overloads
 * meet in Bind, which stores the item with the type and quantity to show, then sets icon and name;
 * the text follows after that. Init does much the same without setting quantity, and SetData shows
 * a reward but leaves Item alone. Icons arrive through callbacks, which check that the image still
 * lives. ResizeFitText may replace the background and label fields, after which later calls work
 * on the fixed pair.
 */
namespace SkilletStorm;

/// <summary>One reward as a tile: its icon, light behind it, and how much of it there is.</summary>
public sealed partial class RewardItem : Component
{
    const float WideText = 110, Around = 40, Narrowest = 70, IconFades = 1, PillFades = 0.25f;
    const int AbovePopups = 3;

    [FromTemplate] Image imgRewardBG = null!, imgIcon = null!, imgIconGlow = null!;
    [FromTemplate] Image imgRewardBGConst = null!;
    [FromTemplate] Label txtRewards = null!, txtNameBoost = null!;
    [FromTemplate] Label txtRewardsConst = null!;
    [FromTemplate] Node lightRotationParticle = null!;
    [FromTemplate] Node flyAnimation = null!;
    [FromTemplate] List<Particles> particleSystemRender = [];

    /// <summary>What it shows, which need not be what it holds.</summary>
    [NonSerialized] public REWARD_TYPE type;
    /// <summary>
    /// Bind sets it; Init and SetData leave it as it was.
    /// </summary>
    [NonSerialized] public int quantity;

    public GameRewardItem? Item { get; private set; }
    public bool isBoxEventItem { get; set; }

    public Sprite? Icon => imgIcon.Sprite;
    public string QuantityText => txtRewards.Text ?? "";

    // Binding

    public void Init(GameRewardItem item, bool isSetAlpha)
    {
        (Item, type) = (item, (REWARD_TYPE)item.type);
        SetImage(item, isSetAlpha);
        SetTextNumber(item);
        ShowName();
    }

    public void SetDataItem(GameRewardItem item, Sprite? sprite = null)
    {
        // NONE and -1 make Bind take both values from the item.
        Bind(item, REWARD_TYPE.NONE, -1, sprite);
        SetTextNumber(item);
    }

    public void SetDataItem(GameRewardItem item, float scale, Sprite? sprite = null)
    {
        Node.LocalScale = new(scale, scale, 1);
        SetDataItem(item, sprite);
    }

    /// <param name="type">NONE for the item's own.</param>
    /// <param name="quantity">Below 0 for the item's own.</param>
    public void SetDataItem(GameRewardItem item, REWARD_TYPE type, int quantity, string text, Sprite? sprite = null)
    {
        Bind(item, type, quantity, sprite);
        SetText(text);
        // Tests the item's own type, so another type passed for show does not bring the quantity
        // back.
        if ((REWARD_TYPE)item.type == REWARD_TYPE.NO_ADS) HideImgQtyAndText();
    }

    public void SetDataItem(GameRewardItem item, float scale, REWARD_TYPE type, int quantity, string text, Sprite? sprite = null)
    {
        Node.LocalScale = new(scale, scale, 1);
        SetDataItem(item, type, quantity, text, sprite);
    }

    void Bind(GameRewardItem item, REWARD_TYPE type, int quantity, Sprite? sprite)
    {
        Item = item;
        this.type = type == REWARD_TYPE.NONE ? (REWARD_TYPE)item.type : type;
        this.quantity = quantity < 0 ? item.quantity : quantity;
        // Both ways start at alpha 0, so the icon fades in whether its sprite is given or loaded.
        if (sprite != null) SetImage(sprite, 0);
        else SetImage(item, true);
        ShowName();
    }

    /// <summary>Boosters are called what the shop calls them.</summary>
    void ShowName()
    {
        // A key equal to the type's own name counts as no booster key, and the text is looked up
        // under "Reward/" instead.
        var name = GameUtils.GetBoostMultiKeyFromRewardType(type);
        if (name == type.ToString()) name = "Reward/" + name;
        // Cleared first, or a type without a term would keep the name of the reward shown before.
        txtNameBoost.Text = "";
        if (I18nExtension.CheckTermExist(name)) txtNameBoost.Term = name;
        if (type != REWARD_TYPE.UPGRADE_FULL_ITEM) return;
        // A whole kitchen has no number; its name takes that place.
        HideTextQuantity();
        Show(imgRewardBG, false);
        txtNameBoost.Node.AnchorOffset = txtRewards.Node.AnchorOffset - new Vector2(0, 14);
        txtNameBoost.FontSize = 32;
    }

    /// <summary>Shows a reward without holding it.</summary>
    public void SetData(GameRewardItem item)
    {
        type = (REWARD_TYPE)item.type;
        SetImage(item, true);
        // Takes 0.2 + 3 × 0.15 = 0.65 seconds in all and ends at scale 1, whatever scale the tile
        // had.
        new Sequence().Then(Node.ScaleTo(0.2f, 1.1f)).Then(Node.ScaleTo(0.15f, 0.95f)).Then(Node.ScaleTo(0.15f, 1.05f)).Then(Node.ScaleTo(0.15f, 1)).For(Node);
        SetText(type == REWARD_TYPE.HEART ? GameUtils.GetTimeString(item.quantity) : PrefixedNumber(item));
    }

    // Icon

    public void SetImage(GameRewardItem item, bool isSetAlpha)
    {
        Tween.KillAll(imgIcon);
        var name = GameUtils.GetGameRewardItemSpriteName(item, isBoxEventItem);
        // Without a sprite name the present picture stays.
        if (name == "") return;
        ResourceManager.LoadSpriteFromCommonAtlas(name, sprite =>
        {
            if (imgIcon.IsAlive()) SetImage(sprite, isSetAlpha ? 0 : 1);
        });
    }

    /// <param name="alpha">From 0 the icon fades in.</param>
    public void SetImage(Sprite sprite, float alpha)
    {
        // A fade still running would go on changing the alpha that is set next.
        Tween.KillAll(imgIcon);
        (imgIcon.Sprite, imgIcon.Alpha) = (sprite, alpha);
        if (alpha == 0) imgIcon.FadeTo(IconFades, 1);
    }

    /// <summary>
    /// Changes the picture only: no fade is started, and the sprite name is asked for without
    /// regard to isBoxEventItem.
    /// </summary>
    public void LoadIcon(GameRewardItem item) =>
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(item, false), sprite =>
        {
            if (imgIcon.IsAlive()) imgIcon.Sprite = sprite;
        });

    public void SetImgIconActive(bool active) => Show(imgIcon, active);

    /// <summary>Only with a light of its own.</summary>
    public void SetImgIconGlowActive(bool active) => Show(imgIconGlow, active && imgIconGlow.Sprite != null);

    /// <summary>
    /// SetData leaves no Item behind, so a bare reward with the shown type stands in to find the
    /// name.
    /// </summary>
    public void LoadItemImgGlow(Action<Sprite> onLoaded) =>
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteNameGlow(Item ?? new() { type = (int)type }), onLoaded);

    public void SetGlow(Sprite sprite)
    {
        imgIconGlow.Sprite = sprite;
        imgIconGlow.UseSpriteSize();
    }

    /// <summary>
    /// Nothing fades here: a glow without a sprite is hidden, and onFinish runs before the method
    /// returns.
    /// </summary>
    public void OnFadeItemImgGlow(Action? onFinish)
    {
        if (imgIconGlow.Sprite == null) Show(imgIconGlow, false);
        onFinish?.Invoke();
    }

    // Quantity

    public void SetTextNumber(GameRewardItem item)
    {
        // For these types the quantity is shown as a span of time; the others get a prefix and a
        // number.
        SetText((REWARD_TYPE)item.type is REWARD_TYPE.HEART or REWARD_TYPE.MONEY_MAKER_UNLIMIT or REWARD_TYPE.TELFON_UNLIMIT or REWARD_TYPE.FLASH_FRY_UNLIMIT
            or REWARD_TYPE.COMBO_UNLIMIT or REWARD_TYPE.HELPING_HAND_UNLIMIT or REWARD_TYPE.NODELIVERY ? GameUtils.GetTimeString(item.quantity) : PrefixedNumber(item));
        if ((REWARD_TYPE)item.type == REWARD_TYPE.NO_ADS) HideImgQtyAndText();
    }

    static string PrefixedNumber(GameRewardItem item) => UIUtils.GetPrefixTextItem(item.type) + item.quantity.ToShown();

    public void SetTextNumber(string text) => SetText(text);

    /// <summary>
    /// Changes the words, not the visibility, so a quantity that ShowName has hidden stays hidden
    /// until ShowQuantity.
    /// </summary>
    public void SetText(string text) => txtRewards.Text = text;

    public void HideImgQtyAndText()
    {
        Show(txtNameBoost, false);
        Show(imgRewardBG, false);
        Show(txtRewards, false);
    }

    public void HideTextQuantity() => Show(txtRewards, false);

    public void ShowImgQtyAndText()
    {
        ShowQuantity();
        Show(txtNameBoost, true);
    }

    public void ShowQuantity()
    {
        // An empty text would leave a bare background, so both show or hide together.
        var hasText = QuantityText != "";
        Show(imgRewardBG, hasText);
        Show(txtRewards, hasText);
    }

    /// <summary>Long texts stand on a background of one size.</summary>
    public void ResizeFitText()
    {
        if (txtRewards.Node.Get<Fit>() == null) return;
        // The layout must be rebuilt first, or PreferredSize could still be that of the former
        // text.
        Layout.Rebuild(txtRewards.Node);
        var width = txtRewards.PreferredSize.X;
        // A width of 20 gives 60 and is raised to 70; 90 gives 130; 110 still gives 150, and 111
        // moves to the fixed pair.
        if (width > WideText)
        {
            // From here on the fixed pair is the one that shows, hides and fades.
            (imgRewardBGConst.Node.Active, txtRewardsConst.Node.Active) = (imgRewardBG.Node.Active, txtRewards.Node.Active);
            imgRewardBG.Node.Active = txtRewards.Node.Active = false;
            txtRewardsConst.Text = txtRewards.Text;
            (imgRewardBG, txtRewards) = (imgRewardBGConst, txtRewardsConst);
        }
        else imgRewardBG.Node.ExtraSize = imgRewardBG.Node.ExtraSize with { X = Math.Max(width + Around, Narrowest) };
    }

    public void SetAlphaImgRewardBG(float amount, bool fadeAnim, Action? fadeAnimFinish)
    {
        var group = imgRewardBG.Node.GetOrAdd<Group>();
        // Already at the wanted alpha: finishing at once avoids a blink down to 0 and back.
        if (fadeAnim && group.Alpha == amount)
        {
            fadeAnimFinish?.Invoke();
            return;
        }
        group.Alpha = 0;
        if (fadeAnim) group.FadeTo(PillFades, amount).Finally(() => fadeAnimFinish?.Invoke());
    }

    // The rest

    public void SetIsBoxEventItem(bool flag) => isBoxEventItem = flag;

    /// <summary>In front of all popups.</summary>
    public void SetupLayer()
    {
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.Layer, canvas.Order) = (PopupManager.UI_LAYER, PopupManager.popupOrderInLayer + AbovePopups);
    }

    public void SetLayer(int orderInLayer)
    {
        for (var i = 0; i < particleSystemRender.Count; i++)
        {
            var canvas = particleSystemRender[i].Node.GetOrAdd<Canvas>();
            // Added to the present order, so systems that start at 0, 0, 0 end at 0, 1, 2.
            canvas.Order += i;
        }
    }

    public void SetActiveParticle(bool active) => flyAnimation.Active = active;

    public void SetActiveLightRotation() => lightRotationParticle.Active = true;

    /// <summary>
    /// Shrinks to nothing in one second; the node stays active.
    /// </summary>
    public void PlayHideAnim() => Node.ScaleTo(1, 0);

    static void Show(Graphic part, bool isShown) => part.Node.Active = isShown;
}
