namespace SkilletStorm;

/// <summary>
/// The popup of an offer: what is in it, how much is saved, how long it can be had, and the button that takes it. All offers look alike;
/// each says what it has.
/// </summary>
public abstract class PackPopup : UIPopWindows
{
    const int OneRow = 4;

    [FromTemplate] protected Button btnBuy = null!;
    [FromTemplate] Label? txtTitle, txtSale, txtTime;
    [FromTemplate] Node? objSale, objTime;
    [FromTemplate] protected Label? txtNote, txtPrice;
    [FromTemplate] Image? picture;

    /// <summary>What a template changes: the picture, and a line below the rewards.</summary>
    [FromTemplate] Sprite? look;
    [FromTemplate] string note = "";

    /// <summary>Asks whether the offer is really to be missed.</summary>
    [FromTemplate] Node? objSure;
    [FromTemplate] Button? btnYes, btnNo;
    Action? leave;

    [FromTemplate] protected Node? imgGem;

    /// <summary>Every reward gets a copy of the tile. A few stand in one row, and the fewer the larger.</summary>
    [FromTemplate] RewardItem rewardItem = null!;
    [FromTemplate] List<Node> rewardRows = [];
    [FromTemplate] Node? rewards;

    /// <summary>Runs when the player closes it without taking the pack.</summary>
    public Action? closeNotBuyAction;

    protected bool isBuy { get; private set; }

    /// <summary>A tap beside it may come by accident, so most stay open.</summary>
    protected virtual bool ClosesOutside => false;

    public override void OnShow()
    {
        base.OnShow();
        picture?.Sprite = look ?? picture.Sprite;
        if (note != "") txtNote.SetTextI18n(note);
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnBuy.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            OnClickBtnBuy();
        });
        btnYes?.Clicked.Add(() => leave?.Invoke());
        btnNo?.Clicked.Add(() => objSure?.Active = false);
    }

    protected void AskMissOut(Action leave)
    {
        this.leave = leave;
        objSure?.Active = true;
    }

    protected void Fill(string? title, int discount, List<GameRewardItem> pack, Func<double>? secondsLeft,
        IReadOnlyDictionary<string, string>? titleValues = null)
    {
        txtTitle.SetTextI18n(title ?? "", titleValues);
        objSale?.Active = discount > 0;
        txtSale.SetTextI18n("IAP/sales_text", new Dictionary<string, string> { ["VAL"] = DataUtils.Key(discount) });
        ShowRewards(pack);
        objTime?.Active = secondsLeft != null;
        if (secondsLeft != null) this.InvokeRepeatingSafe(() => ShowTime((int)secondsLeft()), 0, 1);
    }

    void ShowRewards(List<GameRewardItem> pack)
    {
        // Somebody else may have opened it just now.
        foreach (var row in rewardRows)
            foreach (var old in row.Children)
                if (old != rewardItem.Node) old.Destroy();
        var inFirst = pack.Count <= OneRow ? pack.Count : (pack.Count + 1) / 2;
        for (var i = 0; i < pack.Count; i++) AddTile(i < inFirst ? 0 : 1).Init(pack[i], false);
        rewardRows[1].Active = pack.Count > OneRow;
        var scale = pack.Count < OneRow ? 1.1f : 0.84f;
        rewards?.LocalScale = new(scale, scale, 1);
    }

    protected RewardItem AddTile(int row = 0)
    {
        var tile = rewardItem.Node.Copy(rewardRows[row]);
        tile.Active = true;
        return tile.Get<RewardItem>()!;
    }

    void ShowTime(int seconds)
    {
        objTime?.Active = seconds > 0;
        txtTime?.Text = GameUtils.GetTimeStringMapBtn(seconds);
    }

    protected abstract void OnClickBtnBuy();

    /// <summary>Only the box with the rewards is seen now; the button would invite a second click.</summary>
    protected void SetBought()
    {
        isBuy = true;
        root?.Active = false;
    }

    public override void OnClickBtnClose() => Close(POPUP_CLOSE_TYPE.CLICK_CLOSE);

    public override void OnClickBtnOutSide()
    {
        if (ClosesOutside) Close(POPUP_CLOSE_TYPE.CLICK_OUTSIDE);
    }

    protected virtual void Close(POPUP_CLOSE_TYPE how)
    {
        base.OnClickBtnClose();
        UITopbarManager.Instance?.UpdateTopBarState();
        WorldMapUIController.Instance?.UpdateOffers();
        if (!isBuy) closeNotBuyAction?.Invoke();
    }
}
