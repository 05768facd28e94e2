/*
 * Offers one booster in one of three forms, chosen by SetUp: a gift, a reward for an ad, or a pack
 * for money. Each form shows its own group of nodes, and its button leads to Take, directly or
 * after the ad or the purchase has succeeded. Take credits the boosters, closes the popup and
 * restarts the lost level. Closing without taking goes through OnClickBtnClose, which asks first
 * if it is a pack.
 */
using Cores;

namespace SkilletStorm;

/// <summary>A booster for another try: as a gift, for an ad, or as a pack.</summary>
public sealed class UIDynamicOffersRecommendedBoost : UIPopWindows
{
    internal const string adPlace = "OfferBoost";
    const string Template = "Prefabs/UI/GamePlay/UIDynamicOffersRecommendedBoost";
    const float ButtonBackAfter = 3;
    /// <summary>
    /// PackSize counts for each entry of currentBoosts, not for the whole pack.
    /// </summary>
    const int PackSize = 3, RoundsUntilSecondThought = 5;

    [FromTemplate] Button claimBtn = null!, btnWatch = null!, buyBtn = null!;
    [FromTemplate] Node freeGo = null!, adsGo = null!, buyGo = null!;
    [FromTemplate] Skeleton boostAnim = null!;
    [FromTemplate] List<Image> boostImg = [];
    [FromTemplate] List<Label> numBoostTxt = [];
    [FromTemplate] Label titleText = null!, boostNameTxt = null!, saleBuyTxt = null!;

    /// <summary>Tells what the booster does.</summary>
    [FromTemplate] Node bubbleGo = null!;
    [FromTemplate] Label bubbleTxt = null!;

    /// <summary>Twice the same in a pack.</summary>
    List<BOOST_TYPE> currentBoosts = [];
    /// <summary>
    /// Both end up in the tracking of Leave: isPack decides whether the closing is reported,
    /// isBoughtSuccess what it says.
    /// </summary>
    bool isPack, isBoughtSuccess;

    static AdsService Ads => ServiceContainer.Instance.AdsService;

    /// <summary>Without any of the two it is a pack.</summary>
    public static void ShowPopup(List<BOOST_TYPE> listBoosts, bool isOfferFree, bool isAds) =>
        PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UIDynamicOffersRecommendedBoost)?.SetUp(listBoosts[0], isOfferFree, isAds));

    void SetUp(BOOST_TYPE booster, bool isFree, bool isAd)
    {
        isPack = !isFree && !isAd;
        currentBoosts = isPack ? [booster, booster] : [booster];
        // A gift has no close button, and a tap outside does nothing, so the claim button is the
        // way on.
        btnClose!.Node.Active = !isFree;
        (freeGo.Active, adsGo.Active, buyGo.Active) = (isFree, isAd, isPack);
        titleText.SetTextI18n(isFree ? "UIPopup/title_gift_upgrade" : "UIPopup/boost_offer_title");
        saleBuyTxt.SetTextI18n("UIPopup/boost_offer_bonus_text",
            new Dictionary<string, string> { ["NUM"] = $"{GameConfigManager.Instance.tableGlobal.numbonus_OfferBoost}" });
        // The amount of one entry: a pack shows x3 on each label, though it brings 6 in all.
        numBoostTxt.ForEach(count => count.Text = $"x{(isPack ? PackSize : 1)}");
        if (GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(booster) is { } row)
        {
            boostNameTxt.SetTextI18n(row.name ?? "");
            // Puts quotes around the translated name, so it has to follow SetTextI18n, which fills
            // the label.
            if (isPack) boostNameTxt.Text = $"\"{boostNameTxt.Text}\"";
            bubbleTxt.SetTextI18n(row.content_info ?? "");
            ResourceManager.LoadSpriteFromCommonAtlas(row.img ?? "", sprite => boostImg.ForEach(image => image.Sprite = sprite));
        }
        if (isFree) Animate(booster);
        if (isPack) Track(IN_APP_EVENT.IAP_POPUP_SHOW, []);
    }

    /// <summary>
    /// Used for gifts alone. A booster without an animation here gets scale 0, which makes the
    /// skeleton invisible.
    /// </summary>
    void Animate(BOOST_TYPE booster)
    {
        var (animation, scale) = booster switch
        {
            BOOST_TYPE.TEFLON => ("boost1-idle", 0.9f), BOOST_TYPE.FLASH_FRY => ("boost2-idle", 0.8f), BOOST_TYPE.MONEY_MAKER => ("boost3-idle", 1.1f),
            _ => (null, 0),
        };
        boostAnim.Node.LocalScale = new(scale);
        if (animation != null) boostAnim.Play(animation, true);
    }

    /// <summary>For the pictures of the booster too.</summary>
    [FromTemplate] public void OnPressed_OpenBubble() => bubbleGo.Active = !bubbleGo.Active;

    public override void InitBtnEvents()
    {
        claimBtn.Clicked.Add(() => Take(claimBtn, 1));
        btnWatch.Clicked.Add(OnPressed_WatchAds);
        buyBtn.Clicked.Add(OnPressed_Buy);
    }

    /// <summary>The boosters come without a box.</summary>
    void OnPressed_Buy() => PurchaseManager.Buy(new(PurchasePack.Recommend_Boosts, GameConfigManager.Instance.tableStoreCommon.offer_booster_pack, new()),
        buyBtn, () => Take(buyBtn, PackSize));

    void OnPressed_WatchAds()
    {
        btnWatch.Interactable = false;
        // A service that never answers must not hold the offer back.
        Tween.Delay(ButtonBackAfter).For(this).InRealTime().Finally(() => btnWatch.Interactable = true);
        GameAnalyticManager.TrackEvent("WATCHAD_BOOST_OFFER");
        Ads.ShowRewardedVideo(adPlace, isWatched =>
        {
            // The answer comes later, when the popup and its button may already be gone.
            if (!this.IsAlive()) return;
            // Take ignores a button that is not interactable, so without this line a watched ad
            // could bring nothing.
            btnWatch.Interactable = true;
            if (isWatched) Take(btnWatch, 1);
        }, canShow =>
        {
            // If the ad can be shown, the other callback deals with the outcome; here only the
            // refusal is handled.
            if (canShow || !this.IsAlive()) return;
            btnWatch.Interactable = true;
            UIUtils.NoAdNotice();
        });
    }

    /// <summary>Another try begins. The boosters are only seen to arrive there: that screen may be gone before they land.</summary>
    void Take(Button button, int quantityOfEachBoost)
    {
        // A button that has been used is locked, so a second call does not credit the boosters
        // twice.
        if (!button.Interactable) return;
        button.Interactable = false;
        // Has to be set before Leave, which reports it as is_bought.
        isBoughtSuccess = isPack;
        // A pack has two entries of the same booster: 3 * 2 = 6. A gift or an ad has one: 1 * 1 =
        // 1.
        var (booster, quantity) = (currentBoosts[0], quantityOfEachBoost * currentBoosts.Count);
        // Raised before the event is sent, so that total_quantity includes this one.
        DynamicOffersRecommendedBoosters.TotalGotBoostCount += quantity;
        GameAnalyticManager.TrackEvent("GOT_OFFER_BOOSTER", new()
        {
            ["quantity"] = quantity, ["total_quantity"] = DynamicOffersRecommendedBoosters.TotalGotBoostCount, ["boost_1_type"] = booster.ToString(),
            ["boost_1_quantity"] = quantityOfEachBoost, ["boost_2_type"] = isPack ? booster.ToString() : "none",
            ["boost_2_quantity"] = isPack ? quantityOfEachBoost : 0,
        });
        DataManager.GetDataModel().currency.AddBooster(booster, quantity, new()
        {
            ["change_type"] = "RETRY_GAMEPLAY_OFFER_BOOSTER", ["change_location"] = "GAMEPLAY", ["boost_type"] = booster.ToString(),
            ["detail"] = booster.ToString(),
        }, CURRENCY_CHANGE_TYPE.EARNED);
        Leave(POPUP_CLOSE_TYPE.AUTO_CLOSE);
        // Without a living lose screen the boosters stay credited, but no level is restarted.
        if (UIGameLose.Instance.IsAlive()) UIGameLose.Instance.RetryLevel(booster, null);
    }

    /// <summary>A tap beside it refuses nothing.</summary>
    public override void OnClickBtnOutSide() { }

    /// <summary>Nobody throws a pack away by mistake.</summary>
    public override void OnClickBtnClose()
    {
        if (!isPack)
        {
            Leave(POPUP_CLOSE_TYPE.CLICK_CLOSE);
            return;
        }
        // The texts are swapped: the button labelled btn_yes is the "no" button of the box, so
        // chooseNo is what runs when the player does want to leave.
        UIUtils.ShowMsgBox(new()
        {
            title = "UIPopup/are_you_sure", message = "UIPopup/miss_offer_boost", yesText = "btn_no", noText = "btn_yes", revertBtn = true, chooseNo = () =>
            {
                Leave(POPUP_CLOSE_TYPE.CLICK_CLOSE);
                // From LoopCount 5 on, and if an ad is ready, the refused pack returns as an ad
                // offer. ShowPopup takes the first entry of the list, so that one brings a single
                // booster.
                if (DynamicOffersRecommendedBoosters.LoopCount >= RoundsUntilSecondThought && Ads.IsRewardVideoAvailable(adPlace))
                    ShowPopup(currentBoosts, false, true);
            },
        });
    }

    void Leave(POPUP_CLOSE_TYPE how)
    {
        // Gifts and ads are not reported here, just as SetUp reports the showing of packs alone.
        if (isPack) Track(IN_APP_EVENT.IAP_POPUP_CLOSE, new() { ["close_type"] = how.ToString(), ["is_bought"] = isBoughtSuccess ? "1" : "0" });
        // Calls the base directly, because the override here would ask the question about a pack
        // again.
        base.OnClickBtnClose();
    }

    static void Track(IN_APP_EVENT name, Dictionary<string, object?> values) =>
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.BOOST_OFFER, POPUP_SHOW_TYPE.AUTO_POP, values);
}
