/*
 * Opens with the day whose gift waits, fills one card for each day and lets the player claim,
 * plainly or doubled by an ad. All ways to claim meet in Claim, which has the manager pay first
 * and then plays the flight. When the gift has landed, the window either leaves or stays open for
 * the pack. Closing before a claim goes the same way, so the gift is paid then too.
 */
namespace SkilletStorm;

/// <summary>The calendar of daily gifts. Nobody leaves it without today's.</summary>
public sealed partial class DailyBonusController : UIPopWindows
{
    const float LeavesAfter = 1;
    const string AdPlace = "DailyBonus";

    [FromTemplate] List<DailyBonusItem> listDailyItem = [];
    [FromTemplate] Button btnClaim = null!, btnClaimX2 = null!;
    [FromTemplate] Node txtComeBack = null!;

    DailyBonusItem? today;

    /// <summary>What today's gift was when it was taken.</summary>
    List<GameRewardItem> taken = [];
    /// <summary>
    /// Read once in OnShow and kept, because the manager answers -1 as soon as today's gift is
    /// taken, while the cards still need the day.
    /// </summary>
    int dayReward;
    bool isClaimed, hasLanded;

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
        // Added before the base call so that the callback is in place when showing begins.
        onShowCallBack += CheckShowTut;
        base.OnShow();
        dayReward = DailyBonusManager.GetDayRewards();
        ShowDays();
        ShowPack();
        var gifts = DailyBonusManager.RowOf(dayReward)?.rewards ?? new();
        UITopbarManager.Instance?.ShowTopBarCustom(true, gifts.HasCoin(), gifts.HasHeart(), gifts.HasBoost(), true, false, true,
            DataManager.GetInstance().GetNewestResId(), true);
        // The doubled claim needs all of these: ads in this build, a day that allows it, a video
        // that is ready and the feature unlocked.
        btnClaimX2.Node.Active = Services.HasAds && DailyBonusManager.RowOf(dayReward)?.enable_x2 == 1 && Ads.IsRewardVideoAvailable(AdPlace)
            && GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlock_ads_dailybonus);
        GameAnalyticManager.TrackEventWithBB("DAILY_BONUS_POPUP_SHOW", new() { ["day"] = DataUtils.Key(dayReward) });
        TrackPack(IN_APP_EVENT.IAP_POPUP_SHOW, []);
    }

    /// <summary>A pack adds nothing to the days that were taken before it.</summary>
    void ShowDays()
    {
        // Days past the last card stay on it: on day 9 this is 6, so cards 1 to 5 are ticked and
        // card 6 is today's.
        var todays = Math.Min(dayReward, DailyBonusManager.NUM_DAILY);
        for (var day = 1; day <= listDailyItem.Count; day++)
        {
            if (DailyBonusManager.RowOf(day) is not { } row) continue;
            var isTaken = day < todays || (day == todays && isClaimed);
            // A waiting day shows its gift with the pack's gems. Today's, once taken, shows what
            // was really paid, doubled or not, and earlier days show the plain gift.
            var gifts = !isTaken ? DailyBonusManager.RewardsOf(row) : day == todays ? taken : row.rewards?.config ?? [];
            listDailyItem[day - 1].Init(row, gifts, day == todays && !isClaimed, isTaken);
        }
        today = listDailyItem.ElementAtOrDefault(todays - 1);
    }

    public override void InitBtnEvents()
    {
        btnClaim.Clicked.Add(OnClickBtnClaim);
        btnClaimX2.Clicked.Add(OnClickBtnClaimX2);
        btnBuyIAP.Clicked.Add(OnClickBtnBuyIAP1);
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
            // The gift may have been claimed in another way while the video ran.
            if (!isWatched || isClaimed) return;
            Claim(true);
            DailyQuestManager.TrackWatchAd();
        });
    }

    /// <param name="leaves">The player wanted to go, and does when the gift has landed.</param>
    void Claim(bool isDoubled, bool leaves = false)
    {
        if (isClaimed) return;
        // Set before anything is paid or flies, so a second press or a late video cannot claim
        // again.
        isClaimed = true;
        taken = DailyBonusManager.Claim(isDoubled);
        // With nothing paid or no card to fly from there is no flight to wait for, so the window
        // closes at once.
        if (today == null || taken.Count == 0)
        {
            Leave();
            return;
        }
        btnClaim.Node.Active = btnClaimX2.Node.Active = false;
        txtComeBack.Active = true;
        // Stays locked until OnLanded, so the window is not closed under the flying gifts.
        btnClose?.Interactable = false;
        today.PlayFlyAnim(taken, () =>
        {
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            // isClaimed is set by now, so today's card is drawn as taken, and the pack counts one
            // gift less.
            ShowDays();
            ShowPack();
            Tween.Delay(LeavesAfter, leaves ? Leave : OnLanded).For(this).InRealTime();
        });
    }

    /// <summary>The pack can still be taken.</summary>
    void OnLanded()
    {
        hasLanded = true;
        CheckShowTutPack();
        btnClose?.Interactable = true;
    }

    void Leave()
    {
        TrackPack(IN_APP_EVENT.IAP_POPUP_CLOSE, new() { ["close_type"] = nameof(POPUP_CLOSE_TYPE.CLICK_CLOSE), ["is_bought"] = isBuy ? "1" : "0" });
        UITopbarManager.Instance?.UpdateTopBarState();
        // Calls the base directly; the override below would turn to Claim as long as nothing has
        // landed.
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() { }

    /// <summary>Closing takes the gift too.</summary>
    public override void OnClickBtnClose()
    {
        // Before landing this claims and then leaves. If a claim is already under way, Claim
        // returns at once and nothing happens.
        if (hasLanded) Leave();
        else Claim(false, leaves: true);
    }
}
