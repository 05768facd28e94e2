namespace SkilletStorm;

/// <summary>
/// The popup of an offer: what is in it, how good it is, how long it can be had, and the button that takes it. All offers look alike; each
/// says what it has.
/// </summary>
public abstract class PackPopup : UIPopWindows
{
    const int OneRow = 4;

    [FromTemplate] protected Button btnBuy = null!;
    [FromTemplate] protected Label txtNote = null!;
    [FromTemplate] protected BuyFeedBackController buyFeedBack = null!;
    [FromTemplate] Label txtTitle = null!, txtSale = null!, txtTime = null!;
    [FromTemplate] Node objSale = null!, objTime = null!;
    [FromTemplate] Image picture = null!;

    /// <summary>What a template changes: the picture, and a line below the rewards.</summary>
    [FromTemplate] Sprite look = null!;
    [FromTemplate] string note = "";

    /// <summary>Asks whether the offer is really to be missed.</summary>
    [FromTemplate] Node objSure = null!;
    [FromTemplate] Label txtSure = null!;
    [FromTemplate] Button btnYes = null!, btnNo = null!;

    /// <summary>Every reward gets a copy of the tile. A few stand in one row, and the fewer the larger.</summary>
    [FromTemplate] RewardItem rewardItem = null!;
    [FromTemplate] List<Node> rewardRows = [];
    [FromTemplate] Node rewards = null!;

    Action? leave, closeNotBuyAction;
    Routine? countdown;

    protected bool isBuy { get; private set; }

    /// <summary>A tap beside it may come by accident, so most stay open.</summary>
    protected virtual bool ClosesOutside => false;

    /// <summary>When its time is over, a word says so; most clocks just go.</summary>
    protected virtual bool TellsEnd => false;

    /// <summary>The action runs when the player closes it without taking the pack.</summary>
    public void SetOnCloseDontBuy(Action action) => closeNotBuyAction = action;

    public override void OnShow()
    {
        base.OnShow();
        picture.Sprite = look ?? picture.Sprite;
        if (note != "") txtNote.SetTextI18n(note);
        if (UITopbarManager.Instance is { } bar) ShowTopBar(bar);
    }

    protected virtual void ShowTopBar(UITopbarManager bar) => bar.ShowTopBarGem();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnBuy.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            if (!isBuy) OnClickBtnBuy();
        });
        btnYes.Clicked.Add(() => leave?.Invoke());
        btnNo.Clicked.Add(() => objSure.Active = false);
    }

    protected void AskMissOut(Action leave)
    {
        this.leave = leave;
        objSure.Active = true;
    }

    /// <param name="restaurant">Its name may be part of the title.</param>
    protected void ShowTitle(string? term, int restaurant = 0) => txtTitle.SetTextI18n(term ?? "",
        restaurant == 0 ? null : new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });

    /// <param name="parameter">What the term calls the per cent.</param>
    protected void ShowSale(string term, string parameter, int percent)
    {
        objSale.Active = percent > 0;
        txtSale.SetTextI18n(term, new Dictionary<string, string> { [parameter] = DataUtils.Key(percent) });
    }

    protected void ShowRewards(List<GameRewardItem> pack)
    {
        // Somebody else may have opened it just now.
        foreach (var row in rewardRows)
            foreach (var old in row.Children)
                old.Destroy();
        var inFirst = pack.Count <= OneRow ? pack.Count : (pack.Count + 1) / 2;
        for (var i = 0; i < pack.Count; i++)
        {
            var tile = rewardItem.Node.Copy(rewardRows[i < inFirst ? 0 : 1]);
            tile.Active = true;
            tile.Get<RewardItem>()!.Init(pack[i], false);
        }
        rewardRows[1].Active = pack.Count > OneRow;
        var scale = pack.Count switch { <= 2 => 1.35f, 3 => 1.1f, _ => 0.86f };
        rewards.LocalScale = new(scale, scale, 1);
    }

    protected void ShowCountDown(Func<double> secondsLeft)
    {
        countdown.Stop();
        countdown = this.InvokeRepeatingSafe(() => ShowTime((int)Math.Min(secondsLeft(), int.MaxValue)), 0, 1);
    }

    void ShowTime(int seconds)
    {
        objTime.Active = seconds > 0 || TellsEnd;
        txtTime.ShowTime(seconds, TimeFormat.Event);
        txtSure.ShowTime(seconds, sentence: seconds > 0 ? "IAP/special_offer_missout_msg_2" : "IAP/special_offer_missout_msg");
    }

    protected abstract void OnClickBtnBuy();

    /// <summary>Only the box with the rewards is seen now.</summary>
    protected void SetBought()
    {
        isBuy = true;
        root!.Active = false;
    }

    public override void OnClickBtnClose() => Close(POPUP_CLOSE_TYPE.CLICK_CLOSE);

    public override void OnClickBtnOutSide()
    {
        if (ClosesOutside) Close(POPUP_CLOSE_TYPE.CLICK_OUTSIDE);
    }

    protected virtual void Close(POPUP_CLOSE_TYPE how)
    {
        UITopbarManager.Instance?.UpdateTopBarState(); // before the next popup sets its own
        base.OnClickBtnClose();
        WorldMapUIController.Instance?.UpdateOffers();
        if (!isBuy) closeNotBuyAction?.Invoke();
    }
}
