namespace SkilletStorm;

/// <summary>The calendar of daily gifts. Nobody leaves it without today's.</summary>
public sealed partial class DailyBonusController : UIPopWindows
{
    const float LeavesAfter = 0.9f;
    const string AdPlace = "DailyBonus";

    [FromTemplate] List<DailyBonusItem> listDailyItem = [];
    [FromTemplate] Button btnClaim = null!, btnClaimX2 = null!;

    DailyBonusItem? today;
    bool isClaimed;

    static DailyBonusController() => StageHost.Stopped += () => Instance = null;

    /// <summary>There is one while the calendar is open.</summary>
    public static DailyBonusController? Instance { get; private set; }

    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
    }

    public override void OnShow()
    {
        base.OnShow();
        var day = ShowDays();
        ShowPack();
        var gifts = DailyBonusManager.RowOf(day)?.rewards ?? new();
        UITopbarManager.Instance?.ShowTopBarCustom(true, gifts.HasCoin(), gifts.HasHeart(), gifts.HasBoost(), true, false, true,
            DataManager.GetInstance().GetNewestResId(), true);
        btnClaimX2.Node.Active = Services.HasAds && DailyBonusManager.RowOf(day)?.enable_x2 == 1 && Ads.IsRewardVideoAvailable(AdPlace)
            && GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlock_ads_dailybonus);
    }

    /// <returns>The day whose gift waits.</returns>
    int ShowDays()
    {
        var day = DailyBonusManager.GetDayRewards();
        for (var index = 0; index < listDailyItem.Count; index++)
        {
            if (DailyBonusManager.RowOf(index + 1) is not { } row) continue;
            var isToday = index + 1 == Math.Min(day, DailyBonusManager.NUM_DAILY);
            listDailyItem[index].Init(row, isToday, index + 1 < day && !isToday);
            if (isToday) today = listDailyItem[index];
        }
        return day;
    }

    public override void InitBtnEvents()
    {
        btnClaim.Clicked.Add(OnClickBtnClaim);
        btnClaimX2.Clicked.Add(OnClickBtnClaimX2);
        btnBuyIAP.Clicked.Add(OnClickBtnBuyIAP);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnClaim.Clicked.Clear();
        btnClaimX2.Clicked.Clear();
        btnBuyIAP.Clicked.Clear();
    }

    public void OnClickBtnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        Claim(false);
    }

    void OnClickBtnClaimX2()
    {
        AudioManager.Instance.PlaySoundBtn();
        Ads.ShowRewardedVideo2(AdPlace, isWatched =>
        {
            if (!isWatched || isClaimed) return;
            Claim(true);
            DailyQuestManager.TrackWatchAd();
        });
    }

    void Claim(bool isDoubled)
    {
        if (isClaimed) return;
        isClaimed = true;
        var gifts = DailyBonusManager.Claim(isDoubled);
        if (today == null || gifts.Count == 0)
        {
            Leave();
            return;
        }
        btnClaim.Node.Active = btnClaimX2.Node.Active = btnBuyIAP.Node.Active = false;
        btnClose?.Node.Active = false;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        today.PlayFlyAnim(gifts, () =>
        {
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            Tween.Delay(LeavesAfter, Leave).For(this).InRealTime();
        });
    }

    void Leave()
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() { }

    /// <summary>Closing takes the gift too.</summary>
    public override void OnClickBtnClose() => Claim(false);
}
