/*
 * Counts down the wait for the next coin or heart request and offers to shorten it. Init starts a
 * tick each second that renews the text and the gem price and closes the popup when the time is
 * up. Video and gems share one errand, speeding, so that they do not run side by side. After a
 * video the popup asks the socket for the request times, and the event that brings them sets the
 * new end of the wait.
 */
namespace SkilletStorm;

/// <summary>
/// Makes the wait for the next request of a kind shorter: a video takes something off, gems end it. Where a video ends it too, there is no
/// other way. What is left of the wait comes from the server.
/// </summary>
public sealed class UISpeedUpRequest : UIPopWindows, ISpeedUpPopup
{
    const string adPlace = "Social";
    const float AnswerTakes = 10;

    /// <summary>
    /// Set both before Init: it chooses its texts by the kind, and the first tick its price.
    /// Whatever is not COIN is treated as hearts.
    /// </summary>
    public MESSAGE_TYPE kind;
    public bool isReset;

    [FromTemplate] Button btnWatchAd = null!;
    [FromTemplate] Node videoRoot = null!;
    [FromTemplate] Button? btnGem;
    [FromTemplate] Label txtContent = null!;
    [FromTemplate] Label? txtGem, txtSpeedUp;

    readonly Errand speeding = new(AnswerTakes, hidesMap: false);
    DateTime timeExpried;
    /// <summary>
    /// Renewed by each tick and read at the tap on the gem button.
    /// </summary>
    int geemNeedBuySpeedUp = 1;

    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;
    static TableSocial Table => GameConfigManager.Instance.tableSocial;
    static SocialSocketService Socket => GameSocketManager.Instance.SocialSocketService;

    string TrackedAs => kind == MESSAGE_TYPE.COIN ? "COIN" : "HEART";

    public void Init(DateTime requestTime)
    {
        timeExpried = requestTime;
        var (term, less) = kind == MESSAGE_TYPE.COIN ? ("Social/speed_up_for_coin", Table.speedUpRequestTimeCoin) : ("Social/speed_up_for", Table.speedUpRequestTimeHeart);
        txtSpeedUp.SetTextI18n(term, new Dictionary<string, string> { ["TIME"] = GameUtils.GetTimeString(less) });
        this.InvokeRepeatingSafe(UpdateTimer, 0, 1);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnWatchAd.Clicked.Add(OnClickBtnWatchAds);
        videoRoot.Active = Services.HasAds;
        btnGem?.Clicked.Add(OnClickBtnGem);
        // The event outlives the popup, so OnDestroyed has to take the handler off again.
        EventManager.onGetRequestTimeEvent += OnGetRequestTimeEvent;
    }

    protected override void OnDestroyed()
    {
        EventManager.onGetRequestTimeEvent -= OnGetRequestTimeEvent;
        base.OnDestroyed();
    }

    protected override void OnFixedStep() => btnWatchAd.Node.Get<UIAdsButton>()!.SetAvailable(Ads.IsRewardVideoAvailable(adPlace));

    void UpdateTimer()
    {
        // Part seconds are cut off: with 0.9 seconds left this gives 0, and the popup closes.
        var left = (int)(timeExpried - TimeUtils.GetStableServerTime()).TotalSeconds;
        if (left <= 0)
        {
            Close();
            return;
        }
        txtContent.ShowTime(left, sentence: kind == MESSAGE_TYPE.COIN ? "Social/speed_up_request_content" : "Social/speed_up_request_content_heart");
        geemNeedBuySpeedUp = CalculateSpeedUpCost(left);
        txtGem?.Text = geemNeedBuySpeedUp.ToShown();
    }

    /// <summary>At least one gem.</summary>
    public int CalculateSpeedUpCost(int totalSecs)
    {
        var (time, rate) = kind == MESSAGE_TYPE.COIN ? (Table.speedUpCostCoinTimeSecs, Table.speedUpCostCoinRate) : (Table.speedUpCostHeartTimeSecs, Table.speedUpCostHeartRate);
        // Started units are rounded up after the rate is applied: 90 seconds at a time of 60 and a
        // rate of 1 give 1.5, so 2 gems. A time of zero or less would spoil the division and costs
        // 1.
        return time <= 0 ? 1 : Math.Max(1, (int)MathF.Ceiling(totalSecs / (float)time * rate));
    }

    void OnClickBtnWatchAds()
    {
        // Locked until one of the two callbacks below opens it again, so that a second tap cannot
        // ask for another video.
        btnWatchAd.Interactable = false;
        Ads.ShowRewardedVideo2(adPlace, isWatched =>
        {
            if (this.IsAlive()) btnWatchAd.Interactable = true;
            // The button is free again at this point, but a video that was broken off counts for
            // nothing.
            if (!isWatched) return;
            GameAnalyticManager.CountAds();
            DailyQuestManager.TrackWatchAd();
            // The statistics have known the two for hearts the other way round from the start.
            GameAnalyticManager.TrackWatchAdsEvent("SPEED_UP_" + TrackedAs + (isReset == (kind == MESSAGE_TYPE.COIN) ? "_RESET" : ""));
            SpeedUpForVideo();
        }, canShow =>
        {
            if (canShow || !this.IsAlive()) return;
            btnWatchAd.Interactable = true;
            if (GameUtils.HasInternet()) UIUtils.NoInternetNotice(title: "no_ads_available", content: "no_available_ads");
            else UIUtils.NoInternetNotice(title: "no_internet_connection", content: "please_check_internet");
        });
    }

    /// <summary>Gems are paid when the server has agreed, and at the price that the player saw.</summary>
    void OnClickBtnGem()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The price is held here because the ticks go on lowering geemNeedBuySpeedUp while the
        // server is asked.
        var (currency, price) = (DataManager.GetDataModel().currency, geemNeedBuySpeedUp);
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (currency.Gems < price) UIUtils.OpenSmallIAP(price);
        else if (speeding.Begin()) new SpeedUpClaim { kind = kind, price = price, until = timeExpried }.Send(answer =>
        {
            if (speeding.End(answer, btnGem!.Node)) Close();
        });
    }

    void SpeedUpForVideo()
    {
        if (speeding.Begin()) Social.API.SpeedUpRequest(kind, isReset, answer =>
        {
            if (!speeding.End(answer, btnWatchAd.Node)) return;
            // A coin reset closes at once. A heart reset stays until the new times arrive, and
            // OnGetRequestTimeEvent closes it.
            if (isReset && kind == MESSAGE_TYPE.COIN) Close();
            Socket.EmitGetUserRequestTimeIfConnected();
            GameAnalyticManager.TrackEvent("WATCHAD_SPEEDUP_" + TrackedAs);
        });
    }

    void OnGetRequestTimeEvent(DateTime boostRequest, DateTime heartRequest, DateTime coinRequest, DateTime serverTime)
    {
        // Only the time of this popup's kind matters. UpdateTimer runs right away instead of at
        // the next tick, and closes the popup if no wait is left.
        timeExpried = kind == MESSAGE_TYPE.COIN ? coinRequest : heartRequest;
        if (isReset && kind == MESSAGE_TYPE.HEART) Close();
        else UpdateTimer();
    }

    void Close()
    {
        // Several paths can end the popup, such as a tick and an answer, so one already gone or
        // hidden is left alone.
        if (this.IsAlive() && Node.Active) OnClickBtnClose();
    }
}
