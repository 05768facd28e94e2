/*
 * Lets a player without world tour hearts wait, pay gems or watch a video, and holds the small
 * popup that shows the video's reward. Each second UpdateUi lets WorldTourHeartController grant
 * the hearts that are due, then sets labels and buttons from the result. Paying and watching both
 * lead to AddHeart, which caps the total at MaxHeart, and then to closing. The OK button and a tap
 * outside close through the same method, so the top bar is updated each time.
 */
namespace SkilletStorm;

/// <summary>No hearts for the world tour: wait, pay gems, or watch a video.</summary>
public sealed class UIBuyHeartWorldTour : UIPopWindows
{
    public const string Template = "Prefabs/UI/Map/world_tour/UIBuyHeartWorldTour";
    const string AdPlace = "HeartRecoveryWorldTour", Reward = "Prefabs/UI/Map/world_tour/UIRewardHeartWorldTour";

    [FromTemplate] Label txtPrice = null!, txtContent = null!, txtNumHeart = null!, txtTimer = null!;
    [FromTemplate] Button btnBuy = null!, btnWatchAds = null!, btnOk = null!;
    [FromTemplate] Node countDownObject = null!, txtFull = null!;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public override void InitBtnEvents()
    {
        btnOk.Clicked.Add(OnClickBtnClose);
        btnBuy.Clicked.Add(OnClickButtonBuy);
        btnWatchAds.Clicked.Add(OnClickWatch);
    }

    /// <summary>
    /// Clears the handlers that InitBtnEvents added; if they stayed, adding them again would make
    /// one tap pay twice.
    /// </summary>
    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnOk.Clicked.Clear();
        btnBuy.Clicked.Clear();
        btnWatchAds.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarCustom(true, false, false, false, true, false, true, -1, true);
        var price = Table.world_tour_live_refill_cost.ToShown();
        txtPrice.Text = price;
        txtContent.SetTextI18n("UIBuyHeart/Content_wt", new Dictionary<string, string> { ["PRICE"] = price });
        this.EverySecond(UpdateUi);
    }

    void UpdateUi()
    {
        // Refill comes first because it adds the due hearts as well as returning the seconds left.
        // With 5 missing, an interval of 1800 and 4000 seconds waited, it adds 2 and returns 1800,
        // so the count read next already includes both.
        var left = WorldTourHeartController.Refill();
        var hearts = WorldTourHeartController.GetCurrentHeart();
        txtNumHeart.Text = $"{hearts}/{WorldTourHeartController.MaxHeart}";
        txtFull.Active = left == 0;
        countDownObject.Active = left > 0;
        WorldTourHeartController.OnCountTimeHeart(txtTimer, left);
        btnOk.Node.Active = hearts > 0;
        btnBuy.Node.Active = hearts <= 0;
        btnWatchAds.Node.Active = hearts <= 0 && WorldTourManager.CanWatchAdsHeart();
    }

    void OnClickButtonBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        var (currency, price) = (DataManager.GetDataModel().currency, Table.world_tour_live_refill_cost);
        if (currency.Gems < price)
        {
            UIUtils.OpenSmallIAP(price - currency.Gems);
            return;
        }
        currency.CostGem(price, new() { ["change_type"] = nameof(EVENT_NAME.BUY_HEART_WORLD_TOUR), ["location"] = "MAP" }, true);
        WorldTourHeartController.AddHeart(Table.world_tour_live_refill_buy_reward);
        GameAnalyticManager.TrackEvent("BUY_HEART_WT", new() { [WorldTourManager.worldtour_lvl] = WorldTourManager.GetLevelTrackingFormat() });
        OnClickBtnClose();
    }

    void OnClickWatch()
    {
        AudioManager.Instance.PlaySoundBtn();
        Cores.ServiceContainer.Instance.AdsService.ShowRewardedVideo2(AdPlace, isWatched =>
        {
            if (!isWatched) return;
            // The hearts are credited before the alive check, so a popup closed during the video
            // does not cost the player the reward; the closing and the reward popup are what need
            // it alive.
            WorldTourManager.OnWatchAdsHeartSuccess();
            WorldTourHeartController.AddHeart(Table.world_tour_reward_live_ads);
            if (!this.IsAlive()) return;
            OnClickBtnClose();
            PopupManager.Instance.OpenPopupWindows(Reward);
        });
    }

    public override void OnClickBtnClose()
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}

/// <summary>The hearts that a video has brought.</summary>
public sealed class UIRewardHeartWorldTour : UIPopWindows
{
    [FromTemplate] Label txtNumber = null!;

    /// <summary>
    /// Only displays the configured amount; OnClickWatch has already added the hearts.
    /// </summary>
    public override void OnShow()
    {
        base.OnShow();
        txtNumber.Text = "+" + GameConfigManager.Instance.tableGlobal.world_tour_reward_live_ads.ToShown();
    }
}
