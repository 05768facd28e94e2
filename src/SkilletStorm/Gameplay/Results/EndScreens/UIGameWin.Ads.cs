/*
 * Offers the player a multiple of the level's coins for watching a rewarded ad. PrepareAdOffer,
 * called while the screen opens, decides whether the button is there and what it multiplies by;
 * OnAdLoaded redraws it when an ad has arrived. A tap goes through OnClickButtonAds to
 * OnWatchAdsFinished, which pays what is missing to the multiplied sum and then leaves the screen.
 * The multiplier lives in the static multiCoinsAd, because the map reads it again for the flight
 * of the coins.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// Watching an ad for more coins.
public sealed partial class UIGameWin
{
    /// <summary>
    /// Goes by the multiplier's position in lstMultiAdGameWin; positions past the end take the last
    /// colour.
    /// </summary>
    static readonly Color[] multiplierOutlines =
        [Color.FromHex("65099c"), Color.FromHex("00706f"), Color.FromHex("8a0b4b"), Color.FromHex("0564d3"), Color.FromHex("0564d3")];

    [FromTemplate] Button btnAds = null!;
    [FromTemplate] Label txt2x = null!;
    [FromTemplate] Image iconCoinAds = null!, btnWatchIconImg = null!;
    [FromTemplate] Sprite watchAdsSprite_Inactive = null!, watchAdsIconSprite_Active = null!, watchAdsIconSprite_Inactive = null!;
    [FromTemplate] List<Sprite> spritesButtonAds = [], spritesIconAds = [];
    [FromTemplate] Color watchAdsTextOutline_Inactive = Color.White;
    /// <summary>
    /// Set before the money is paid, so a second answer pays nothing; it also ends the waiting in
    /// IsAdLessonWaiting.
    /// </summary>
    bool isAdPaid;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;

    void PrepareAdOffer()
    {
        btnAds.Node.Active = Services.HasAds && !IsReplayLevel && !EventSP.SpecialEventManager.IsPlaySpecialEvent() && IsAllowedAdsButton();
        if (!btnAds.Node.Active) return;
        // HasDoubleCoinTut asks whether the button is active, so this has to come after it was
        // switched on.
        multiCoinsAd = HasDoubleCoinTut() ? 2 : CoinMeterManager.GetRatioMulti(coins, idRes, level);
        UpdateWatchAdsButton();
    }

    static bool IsAllowedAdsButton() =>
        !GameplayManager.IsReplayedLevel && AdsServiceCommon.IsShowDoubleCoinV2() && GameUtils.IsFeatureUnlocked(Table.unlock_ads_double);

    /// <summary>The win that teaches the button.</summary>
    bool HasDoubleCoinTut() => btnAds is { Node.Active: true } && Table.unlock_ads_double is { } lesson
        && lesson.NumLevel - 1 == GameplayManager.CurrentLevel && GameplayManager.CurrentClass == 1 && lesson.RestID == idRes
        && !APIManager.Instance.IsFinishedTutorial(TutorialEvent.ShowAdsButton, -1, -1, -1);

    /// <summary>The lesson is on the screen and an ad can be watched. Without one the player must not wait for it.</summary>
    bool IsAdLessonWaiting() =>
        !isAdPaid && HasDoubleCoinTut() && TutorialManager.HasTutorial() && GameUtils.HasInternet() && Ads.IsRewardVideoAvailable(adPlace);

    /// <summary>
    /// Turns a grey button into a live one. It never brings back a hidden button, since it asks for
    /// an active one first.
    /// </summary>
    void OnAdLoaded()
    {
        if (btnAds is { Node.Active: true } && !isLeaving && IsAllowedAdsButton()) UpdateWatchAdsButton();
    }

    void UpdateWatchAdsButton()
    {
        // Below 2 an ad would add nothing: coins * 1 - coins is 0.
        if (multiCoinsAd < 2)
        {
            btnAds.Node.Active = false;
            return;
        }
        if (GameUtils.HasInternet() && Ads.IsRewardVideoAvailable(adPlace))
        {
            // Stays only where spritesIconAds has no icon for the multiplier's position; otherwise
            // the next call replaces it.
            SetSprite(btnWatchIconImg, watchAdsIconSprite_Active);
            UpdateWatchAdsMultiplier(multiCoinsAd);
            return;
        }
        // Only the looks turn grey: the button still takes taps, and OnClickButtonAds then tells
        // what is missing.
        SetSprite(btnAds.Node.Get<Image>(), watchAdsSprite_Inactive);
        SetSprite(btnWatchIconImg, watchAdsIconSprite_Inactive);
        ShowMultiplier(multiCoinsAd, watchAdsTextOutline_Inactive);
    }

    void UpdateWatchAdsMultiplier(int multiplier)
    {
        var last = Table.lstMultiAdGameWin.Count - 1;
        // With a list of 2, 3, 5 a multiplier of 3 gives position 1, and an unlisted 4 gives the
        // last, 2. An empty list gives -1, which leaves outline and sprites as they are.
        var position = Table.lstMultiAdGameWin.IndexOf(multiplier) is var found and >= 0 ? found : last;
        if (HasDoubleCoinTut()) multiplier = 2;
        if (multiplier < 2)
        {
            btnAds.Node.Active = false;
            return;
        }
        ShowMultiplier(multiplier, position >= 0 ? multiplierOutlines[Math.Min(position, multiplierOutlines.Length - 1)] : null);
        if (position >= 0 && position < spritesButtonAds.Count) SetSprite(btnAds.Node.Get<Image>(), spritesButtonAds[position]);
        if (position >= 0 && position < spritesIconAds.Count) SetSprite(btnWatchIconImg, spritesIconAds[position]);
        // From 10 on the label is a digit longer, so the coin beside it is moved.
        if (multiplier >= 10) iconCoinAds.Node.AnchorOffset = iconCoinAds.Node.AnchorOffset with { X = 90 };
    }

    void ShowMultiplier(int multiplier, Color? outline)
    {
        txt2x.Text = multiplier.ToString(CultureInfo.InvariantCulture) + "x";
        if (outline is { } color && txt2x.Node.Get<Outline>() is { } line) line.Color = color;
    }

    static void SetSprite(Image? image, Sprite? sprite)
    {
        if (image != null && sprite != null) image.Sprite = sprite;
    }

    void OnClickButtonAds()
    {
        if (isLeaving) return;
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice(title: "no_internet_connection", content: "please_check_internet");
            return;
        }
        // Both buttons rest while the ad is pending, so that the player neither leaves nor asks
        // for a second one. A refusal, the ad's end or the delay below wakes them.
        SetButtons(false);
        AudioManager.Instance?.PlaySoundBtn();
        // A service that never answers must not hold the player here.
        Tween.Delay(ButtonsBackAfter).For(this).InRealTime().Finally(() => SetButtons(!isLeaving));
        Ads.ShowRewardedVideo2(adPlace, OnWatchAdsFinished, canShow =>
        {
            if (canShow) return;
            SetButtons(true);
            UIUtils.NoAdNotice();
        });
    }

    /// <summary>The answer may come after the player has gone on: the coins are paid all the same, and once.</summary>
    void OnWatchAdsFinished(bool isFinished)
    {
        // The service may answer after the window is gone, and then there are no buttons left to
        // touch.
        if (this.IsAlive()) SetButtons(!isLeaving);
        if (!isFinished || isAdPaid) return;
        isAdPaid = isWatchedAdsAndNotShowInterAds = true;
        // After the level's scene is unloaded this stays false: Open on the map clears the flag
        // only once, and one set later would multiply the coins shown for the next win.
        isWatchAds = !isOnMap;
        // Init has already paid the coins once, so only the rest is due: 120 coins at 3x give 360
        // - 120 = 240.
        AddCoinDoubleCoin(coins * multiCoinsAd - coins);
        NoteWatchedAd();
        if (!this.IsAlive() || isLeaving) return;
        isLeaving = true; // from here on it leaves by itself
        btnAds.Node.Active = groupBtn.Active = false;
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        // Waits for a streak count that is still running, as both write to the same label. Leave
        // doesn't look at isLeaving, so it works although that is already set.
        Tween.Count(CountSeconds, coins, coins * multiCoinsAd, shown => txtCoin.Text = "+" + shown.ToShown())
            .After(streakCount is { IsActive: true } ? 1.05f : 0).For(this).InRealTime().Finally(Leave);
    }

    void NoteWatchedAd()
    {
        var common = DataManager.GetDataModel().common;
        common.SetString("RewardDoubleCoinDay", DateTimeUtils.ToShortDateStringExact(TimeUtils.GetStableServerTime()));
        common.SetInt("RewardDoubleCoinCount", common.GetInt("RewardDoubleCoinCount") + 1);
        DataUtils.SetInt("RewardDoubleCoinCountWin", 0);
        TrackDoubledCoins();
        DailyQuestManager.TrackWatchAd();
        GameAnalyticManager.TrackWatchAdsEvent("GAME_WIN");
    }
}
