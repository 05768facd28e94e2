/*
 * Sells two packs that end the ads, and holds the rules for when to offer them. CanShowUINoAds
 * decides from saved counters, CheckSetKey notes a showing, and GetTimeSpan counts down from the
 * noted time. In the popup, btnBuyPack1 takes the plain pack and btnBuy the one with gifts.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Two packs that end the ads: one with nothing else, one with gifts. It also knows when such an offer is due.</summary>
public sealed class UINoAds : NoAdsPopup
{
    public const string Key_ShowNoAd = nameof(Key_ShowNoAd), Key_ShowNoAdCout = nameof(Key_ShowNoAdCout);
    const string Key_saveTimeShow = nameof(Key_saveTimeShow), Key_ShowNoAdInRest = nameof(Key_ShowNoAdInRest);
    const int numHourCoutDown = 2;

    /// <summary>The next showing counts as the first.</summary>
    public static bool isShowInNewRest;

    [FromTemplate] Button btnBuyPack1 = null!;

    /// <summary>
    /// The flag is static and would outlast a stopped stage, so it is cleared here.
    /// </summary>
    static UINoAds() => StageHost.Stopped += () => isShowInNewRest = false;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static GameRewards Gifts => Table.noadRewards ?? new([]);

    /// <summary>
    /// Built anew at each read, so the restaurant is the one current at that moment.
    /// </summary>
    static PackOrder Plain => new(PurchasePack.No_Ads1, Table.noads_pack1 ?? "", new([new() { type = (int)REWARD_TYPE.NO_ADS, quantity = 1 }]))
    {
        code = "NO_ADS_PACK1", restaurant = GameplayManager.CurrentRestaurant,
    };

    /// <summary>After the first ad, and again after every few.</summary>
    public static bool CanShowUINoAds()
    {
        if (GameUtils.IsDisableInterstitial() || GameConfigManager.Instance.tableGlobal.enable_no_ads_pack != 1 || Common.GetInt("showed_inter") != 1) return false;
        int shown = AdsServiceCommon.GetInterstitialShowCountNoad(), stored = Common.GetInt(Key_ShowNoAdCout);
        if (stored > 0 && Common.GetInt(Key_ShowNoAd) == 0) Common.SetInt(Key_ShowNoAd, 1); // it was offered, and only the mark is missing
        // Before the mark is set, one shown ad is enough as long as the stored count is below its
        // limit. With the mark, the ad count must reach countForceAdShowNoadAfter: if that is 5, 4
        // ads give no and 5 give yes.
        return shown > 0 && (Common.GetInt(Key_ShowNoAd) == 1 ? shown >= Table.countForceAdShowNoadAfter : stored < Table.countForceAdShowNoad);
    }

    /// <summary>Notes when and where the player saw such an offer.</summary>
    public static void CheckSetKey()
    {
        // An existing time is kept unless a new rest began, so repeated showings do not restart
        // the countdown.
        if (isShowInNewRest || !Common.HasKey(Key_saveTimeShow)) Common.SetTime(Key_saveTimeShow, Clock.Local);
        Common.SetInt(Key_ShowNoAdInRest + DataUtils.Key(GameplayManager.CurrentRestaurant), 1);
        isShowInNewRest = false;
    }

    /// <summary>
    /// The window is 2 * 3600 = 7200 seconds.
    /// </summary>
    public static TimeSpan GetTimeSpan() => TimeSpan.FromSeconds(Common.SecondsLeft(Key_saveTimeShow, numHourCoutDown * 3600));

    protected override void OnFirstFrame()
    {
        if (GameUtils.InSceneGamePlay())
        {
            // In the gameplay scene the popup closes itself before the base setup and before the
            // plain button gets its handler.
            OnClickBtnClose();
            return;
        }
        base.OnFirstFrame();
        btnBuyPack1.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Take(Plain, btnBuyPack1);
        });
    }

    public void Init(POPUP_SHOW_TYPE type)
    {
        ShowSale("IAP/no_ads_sale_off", "NUM", Table.noads_sale);
        // The plain pack is what the base class gets as the offer, while the rewards drawn next
        // are those of the gift pack, which OnClickBtnBuy orders itself.
        Offer(Plain, IN_APP_POPUP.UINOADS, type);
        ShowRewards(Gifts.config ?? []);
    }

    protected override void OnClickBtnBuy() => Take(new(PurchasePack.No_Ads1, Table.noads_pack5 ?? "", Gifts)
    {
        analytics = Describe(EVENT_NAME.NO_ADS_PACK, Table.noads_pack5), code = "NO_ADS_PACK5",
    }, btnBuy);

    protected override void OnTaken() => btnBuyPack1.Node.Active = false;

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        AchievementManager.SortListAchievement();
        base.Close(how);
    }
}
