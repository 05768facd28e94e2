using System.Globalization;

namespace SkilletStorm;

/// <summary>The player chooses how many gems a pack has. More gems cost less each.</summary>
public sealed partial class UIGemSlider : UIPopWindows
{
    const int StartValue = 8, Heaps = 6;

    [FromTemplate] Label txtQuantity = null!, txtDiscount = null!, txtContent = null!;
    [FromTemplate] Node discountRibbon = null!, sliderItemParent = null!;
    [FromTemplate] Image imgHeap = null!;
    [FromTemplate] GemSliderItem sliderItem = null!;
    [FromTemplate] Slider slider = null!;
    [FromTemplate] Button btnBuy = null!;

    readonly List<GemSliderItem> listItem = [];
    readonly HashSet<string> listPurchasedProducts = [];
    GemSliderData[] milestones = [];
    bool isPurchaser;

    public override float FadeBlur => 0.85f;

    GemSliderData Current => milestones[Math.Clamp((int)slider.Value, 0, milestones.Length - 1)];

    public static bool IsFeatureUnlocked() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.gem_slider_unlock);

    public override void InitBtnEvents()
    {
        btnBuy.Clicked.Add(OnClickBtnBuy);
        slider.Changed.Add(OnSlide);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnBuy.Clicked.Clear();
        slider.Changed.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
        isPurchaser = GameUtils.IsPurchasePlayer();
        var table = GameConfigManager.Instance.tableGemSlider;
        milestones = isPurchaser ? table.purchaser_data : table.non_purchaser_data;
        if (milestones.Length == 0)
        {
            OnClickBtnClose();
            return;
        }
        (slider.Min, slider.Max, slider.Whole) = (0, milestones.Length - 1, true);
        for (var index = 0; index < milestones.Length; index++)
        {
            if (!milestones[index].is_show) continue;
            var mark = sliderItem.Node.Copy(sliderItemParent).Get<GemSliderItem>()!;
            mark.Node.Active = true;
            mark.Node.LowerAnchor = mark.Node.UpperAnchor = new((float)index / Math.Max(1, milestones.Length - 1), 0.5f);
            mark.Initialize(milestones[index]);
            listItem.Add(mark);
        }
        slider.SetQuietly(Math.Min(StartValue, milestones.Length - 1));
        UpdateUi(false);
        foreach (var row in milestones)
            if (!row.hide) Track(IN_APP_EVENT.IAP_POPUP_SHOW, row);
    }

    void OnSlide(float value)
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Tap_Boost);
        UpdateUi(true);
    }

    void UpdateUi(bool animates)
    {
        var row = Current;
        txtQuantity.Text = row.number.ToString("N0", CultureInfo.InvariantCulture);
        imgHeap.Sprite = StoreController.GetStoreSprite($"gems_{1 + (int)slider.Value * Heaps / milestones.Length}");
        discountRibbon.Active = row.discount > 0;
        txtDiscount.Text = $"−{row.discount} %";
        txtContent.SetTextI18n(row.discount > 0 ? "UIPopup/gem_value_slider_content" : "UIPopup/gem_value_slider_more",
            new Dictionary<string, string> { ["DISCOUNT"] = row.discount.ToString(CultureInfo.InvariantCulture) });
        foreach (var mark in listItem) mark.SetMark(mark.Number <= row.number, animates);
    }

    void OnClickBtnBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        var row = Current;
        if (row.product_id is not { } product) return;
        var order = new PackOrder(PurchasePack.Build_Own_Pack, product, new([new() { type = (int)REWARD_TYPE.GEM, quantity = row.number }]))
        {
            analytics = new() { ["change_type"] = "BUY_BUILD_OWN_IAP", ["location"] = "MAP", ["detail"] = product, ["product_id"] = product },
            track = what => Track(what, row),
        };
        PurchaseManager.Buy(order, btnBuy, () => listPurchasedProducts.Add(product), () =>
        {
            PurchaseManager.AskBuyer();
            // Who bought before may want more.
            if (!isPurchaser && this.IsAlive()) OnClickBtnClose();
        });
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        foreach (var row in milestones)
            if (!row.hide)
                Track(IN_APP_EVENT.IAP_POPUP_CLOSE, row, new()
                {
                    ["close_type"] = nameof(POPUP_CLOSE_TYPE.CLICK_CLOSE), ["is_bought"] = listPurchasedProducts.Contains(row.product_id ?? "") ? "1" : "0",
                });
        base.OnHideAnimation(onHideDone);
    }

    static void Track(IN_APP_EVENT name, GemSliderData row, Dictionary<string, object?>? values = null)
    {
        values ??= [];
        values["show_product"] = row.product_id;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.BUILD_OWN_IAP, POPUP_SHOW_TYPE.CLICK_OPEN, values);
    }
}
