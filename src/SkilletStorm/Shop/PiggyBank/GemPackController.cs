/*
 * Shows how full the piggy bank is and sells its contents. Setup must follow the opening: it
 * places the marks and starts Refresh, which reads GemPackManager again every second. A purchase
 * empties the bank through GemPackManager.OnBuy, and both ways of closing meet in the private
 * Close, which reports before it closes.
 */
namespace SkilletStorm;

/// <summary>What is in the piggy bank, and the button that empties it.</summary>
public sealed class GemPackController : UIPopWindows
{
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Label txtGemPackQty = null!, txtProgress = null!, txtMsg = null!, txtTime = null!, txtDiscount = null!;
    [FromTemplate] Node imgUnlock = null!, imgDiscount = null!, timerBar = null!;
    [FromTemplate] Label progress0 = null!, progress1 = null!, progress2 = null!;
    [FromTemplate] Button btnBuy = null!;
    [FromTemplate] Node btnBuyDisable = null!;

    POPUP_SHOW_TYPE popupShowType;

    /// <summary>That of the bank which it opened with: an emptied one makes room for the next.</summary>
    string? shownProduct;
    bool isBuy;

    static PiggyBankData? Bank => GemPackManager.GetActivePiggyBankData();

    public override void InitBtnEvents() => btnBuy.Clicked.Add(OnClickBtnBuy);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnBuy.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    public void Setup(POPUP_SHOW_TYPE showType)
    {
        // Set before the check below, because closing without a bank still reports the show type.
        popupShowType = showType;
        if (Bank is not { } bank)
        {
            OnClickBtnClose();
            return;
        }
        shownProduct = bank.productId;
        txtMsg.SetTextI18n("IAP/piggy_bank_content", new Dictionary<string, string> { ["GEM"] = bank.unlockAmmount.ToShown() });
        txtDiscount.SetTextI18n("IAP/sales_text2", new Dictionary<string, string> { ["VAL"] = bank.discount.ToShown() });
        (progress0.Text, progress1.Text, progress2.Text) = ("0", bank.unlockAmmount.ToShown(), bank.maxAmmount.ToShown());
        float from = progress0.Node.AnchorOffset.X, to = progress2.Node.AnchorOffset.X;
        // Places the unlock mark in proportion between the outer two. With those at -200 and 200,
        // an unlock amount of 300 out of 600 lands at 0. The product is a float, so the division
        // keeps its fraction, and Math.Max keeps a maximum of 0 from dividing by zero.
        progress1.Node.AnchorOffset = progress1.Node.AnchorOffset with { X = from + (to - from) * bank.unlockAmmount / Math.Max(1, bank.maxAmmount) };
        // Starts after the marks are placed, since Refresh reads their positions.
        this.InvokeRepeatingSafe(Refresh, 0, 1);
        Track(IN_APP_EVENT.IAP_POPUP_SHOW);
    }

    void Refresh()
    {
        if (Bank is not { } bank) return;
        // The goal is the unlock amount until that is reached, then the maximum. With 300 and 600,
        // 200 gems read 200/300 and 350 gems read 350/600.
        int amount = GemPackManager.GetGemPackAmount(), goal = amount < bank.unlockAmmount ? bank.unlockAmmount : bank.maxAmmount;
        var isFull = GemPackManager.IsFull();
        txtGemPackQty.Text = amount.ToShown();
        // Without the cast this would be integer division, and the bar would stay empty until
        // full.
        progressBar.FillAmount = (float)amount / Math.Max(1, bank.maxAmmount);
        if (isFull) txtProgress.SetTextI18n("IAP/piggy_bank_popup_full");
        else txtProgress.Text = $"{amount.ToShown()}/{goal.ToShown()}";
        // Between the marks that it is about. A full bar has room for more words.
        float next = progress1.Node.AnchorOffset.X, start = progress0.Node.AnchorOffset.X, end = progress2.Node.AnchorOffset.X;
        // With marks at -200, 0 and 200 the text sits at -100 before the unlock, at 100 after it,
        // and at 0 when full.
        var middle = isFull ? 0 : amount < bank.unlockAmmount ? (start + next) / 2 : (next + end) / 2;
        txtProgress.Node.AnchorOffset = txtProgress.Node.AnchorOffset with { X = middle };
        imgUnlock.Active = amount < bank.unlockAmmount;
        imgDiscount.Active = isFull;
        btnBuy.Node.Active = GemPackManager.CanBuy();
        btnBuyDisable.Active = !btnBuy.Node.Active;
        timerBar.Active = GemPackManager.IsCountDown();
        if (timerBar.Active) txtTime.ShowTime(GemPackManager.SecondsLeft());
    }

    void OnClickBtnBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Checked again at the click, because the button may be up to a second behind the state of
        // the bank.
        if (Bank is not { productId: { } product } bank || !GemPackManager.CanBuy()) return;
        // The gem amount is fixed in the order here, before OnBuy sets the stored amount to 0.
        var order = new PackOrder(PurchasePack.Piggy_Bank, product,
            new([new() { type = (int)REWARD_TYPE.GEM, quantity = GemPackManager.GetGemPackAmount() }]))
        {
            analytics = new()
            {
                ["change_type"] = "BUY_PIGGY_BANK", ["location"] = "MAP", ["variant"] = bank.name, ["detail"] = product, ["product_id"] = product,
            },
            track = what => Track(what),
        };
        PurchaseManager.Buy(order, btnBuy, () =>
        {
            isBuy = true;
            // This may also switch to the next bank, so the Refresh after it can draw another row.
            // The reports still name shownProduct, which Setup fixed.
            GemPackManager.OnBuy();
            Refresh();
        }, () =>
        {
            PurchaseManager.AskBuyer();
            // The popup may be gone by the time this runs, so it is closed only while alive.
            if (this.IsAlive()) Close(POPUP_CLOSE_TYPE.AUTO_CLOSE);
        });
    }

    /// <summary>
    /// Taps outside are ignored; leaving takes the close button.
    /// </summary>
    public override void OnClickBtnOutSide() { }

    public override void OnClickBtnClose() => Close(POPUP_CLOSE_TYPE.CLICK_CLOSE);

    void Close(POPUP_CLOSE_TYPE how)
    {
        Track(IN_APP_EVENT.IAP_POPUP_CLOSE, new() { ["close_type"] = how.ToString(), ["is_bought"] = isBuy ? "1" : "0" });
        // Calls the base version, as the override here would lead back into Close without end.
        base.OnClickBtnClose();
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        // Undoes the gem bar that OnShow asked for.
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }

    void Track(IN_APP_EVENT name, Dictionary<string, object?>? values = null)
    {
        values ??= [];
        // Written last, so it replaces a show_product that the caller passed.
        values["show_product"] = shownProduct;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.PIGGY_BANK, popupShowType, values);
    }
}
