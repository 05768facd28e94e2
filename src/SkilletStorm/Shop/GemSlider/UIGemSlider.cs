/*
 * Lets the player pick a gem pack with a slider whose value is an index into the rows of a table.
 * OnShow picks the table, places the marks and snaps to the start value. Each move then goes
 * through SnapToMilestone, which settles on a row, updates the marks and calls ShowRow. Buying
 * uses the row that is current at the click, and the products bought are kept for the tracking
 * done on closing.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>The player chooses how many gems a pack has. The more, the more are on top.</summary>
public sealed partial class UIGemSlider : UIPopWindows
{
    const int StartValue = 4, Heaps = 6;
    const float MarkEvery = 0.2f;

    [FromTemplate] int sliderMinValue = 4, sliderMaxValue = 20;

    [FromTemplate] Label txtQuantity = null!, txtDiscount = null!, txtContent = null!;
    [FromTemplate] Node discountRibbon = null!, sliderItemParent = null!;
    [FromTemplate] Image imgHeap = null!;
    [FromTemplate] GemSliderItem sliderItem = null!;
    [FromTemplate] Slider slider = null!;
    [FromTemplate] Button btnBuy = null!;

    readonly List<GemSliderItem> listItem = [];
    readonly HashSet<string> listPurchasedProducts = [];
    GemSliderData[] milestones = [];
    /// <summary>
    /// Index of the current row, or -1 before the first snap. Current must not be read until then.
    /// </summary>
    int lastSliderValue = -1;
    bool isPurchaser;

    public override float FadeBlur => 0.85f;

    GemSliderData Current => milestones[lastSliderValue];

    public static bool IsFeatureUnlocked() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.gem_slider_unlock);

    public override void InitBtnEvents()
    {
        btnBuy.Clicked.Add(OnClickBtnBuy);
        slider.Changed.Add(_ => SnapToMilestone(false));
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
        // Kept from the time of opening. A first purchase made here does not change it, so the
        // window still closes after that.
        isPurchaser = GameUtils.IsPurchasePlayer();
        var table = GameConfigManager.Instance.tableGemSlider;
        milestones = isPurchaser ? table.purchaser_data : table.non_purchaser_data;
        // No row could be current, so the window closes before anything is built or snapped.
        if (milestones.Length == 0)
        {
            OnClickBtnClose();
            return;
        }
        (slider.Min, slider.Max, slider.Whole) = (0, sliderMaxValue, true);
        foreach (var row in milestones.Where(row => row.is_show))
        {
            var mark = sliderItem.Node.Copy(sliderItemParent).Get<GemSliderItem>()!;
            mark.Node.Active = true;
            // Marks are spread by their order and not by their number. The count is read before
            // the mark is added, so they stand at 0.2, 0.4, 0.6 and so on.
            mark.Node.LowerAnchor = mark.Node.UpperAnchor = new(MarkEvery * (listItem.Count + 1), 0.5f);
            mark.Initialize(row);
            listItem.Add(mark);
        }
        // Set quietly, because the handler would treat it as a move by the player. The call below
        // snaps without sound or animation instead.
        slider.SetQuietly(StartValue);
        SnapToMilestone(true);
        foreach (var row in milestones)
            if (!row.hide) Track(IN_APP_EVENT.IAP_POPUP_SHOW, row);
    }

    /// <summary>The last row lies at the end of the track. A tick stands for the shake of a device that can.</summary>
    void SnapToMilestone(bool fromInit)
    {
        var value = Math.Max((int)MathF.Round(slider.Value), sliderMinValue);
        var index = Math.Min(value, milestones.Length - 1);
        // With 20 rows the indexes end at 19 but the track at 20. Both 19 and 20 choose row 19,
        // and the handle is put at 20; a drag to 2 is lifted to the minimum of 4. Setting it
        // quietly keeps this from calling itself again.
        slider.SetQuietly(value == milestones.Length - 1 ? milestones.Length : value);
        if (!fromInit && index != lastSliderValue) AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Tap_Boost);
        lastSliderValue = index;
        // A mark counts as reached once the chosen number is above its own, not when it is equal.
        foreach (var mark in listItem) mark.SetMark(mark.Number < Current.number, !fromInit);
        ShowRow();
    }

    void ShowRow()
    {
        var row = Current;
        txtQuantity.Text = row.number.ToShown();
        // Whole-number division spreads the rows over six pictures. With 20 rows, index 4 gives 1
        // + 24 / 20 = 2 and index 19 gives 1 + 114 / 20 = 6. The index stays below the length, so
        // the result does not pass 6.
        imgHeap.Sprite = StoreController.GetStoreSprite($"gems_{1 + lastSliderValue * Heaps / milestones.Length}");
        discountRibbon.Active = row.discount > 0;
        txtDiscount.Text = $"+{row.discount}%";
        txtContent.SetTextI18n(row.discount > 0 ? "UIPopup/gem_value_slider_content" : "UIPopup/gem_value_slider_more",
            new Dictionary<string, string> { ["DISCOUNT"] = row.discount.ToString(CultureInfo.InvariantCulture) });
    }

    void OnClickBtnBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Held for the whole order, so moving the slider during the purchase changes neither the
        // reward nor what is tracked.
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
        // Each row not hidden gets its own closing event, matching those sent on showing, with
        // whether its product was bought in this window.
        foreach (var row in milestones)
            if (!row.hide)
                Track(IN_APP_EVENT.IAP_POPUP_CLOSE, row, new()
                {
                    ["close_type"] = nameof(POPUP_CLOSE_TYPE.CLICK_CLOSE), ["is_bought"] = listPurchasedProducts.Contains(row.product_id ?? "") ? "1" : "0",
                });
        base.OnHideAnimation(onHideDone);
    }

    /// <summary>
    /// Writes the product into the dictionary it is given, so each call needs a fresh one.
    /// </summary>
    static void Track(IN_APP_EVENT name, GemSliderData row, Dictionary<string, object?>? values = null)
    {
        values ??= [];
        values["show_product"] = row.product_id;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.BUILD_OWN_IAP, POPUP_SHOW_TYPE.CLICK_OPEN, values);
    }
}
