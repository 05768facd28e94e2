/*
 * Runs the countdown of a bought level and the ways to shorten it. StartDeliveryTimer calls
 * UpdateDeliveryTimer at once and then every half second; this reads the saved arrival, and
 * ShowDelivery draws the time, bar and gem price. The price last drawn stays in
 * currentGemDelivery, which the speed-up tap spends. The ad buttons go their own way through the
 * ads service, and ShowAdButton decides which of the two can be seen.
 */
namespace SkilletStorm;

// A bought level on its way, and how to have it at once.
public sealed partial class UIUpgradeItem
{
    const string COLOR_OUTLINE_SHADOW_NORMAL = "7139F5", COLOR_OUTLINE_SHADOW_NORMAL2 = "155FA6", COLOR_OUTLINE_SHADOW_REQUIRED = "9f2e05",
        CountdownPopup = "Prefabs/UI/Map/UICountdownTime";
    const float CountPeriod = 0.5f, AdAnswerSeconds = 5, LightFrom = 0.5f;

    public Button btnSpeedUp = null!, btnSpeedUpFree = null!;
    [FromTemplate] Button btnSpeedUpAds = null!, btnSpeedUpAdsGrey = null!;
    [FromTemplate] Label txtDeliveryTimer = null!, txtSpeedUpGem = null!;
    [FromTemplate] Image imgDeliveryBar = null!, imgDeliveryBg = null!;
    [FromTemplate] Node gemSpeedUpRoot = null!;
    [FromTemplate] Sprite spriteDeliverBg = null!, spriteDeliverBgRequired = null!, spriteDeliverFill = null!, spriteDeliverFillRequired = null!;

    /// <summary>The item of the first restaurant whose first delivery cannot be hurried.</summary>
    public int disableSpeedUpItemId = -1;

    /// <summary>
    /// Holds the price on the button, so the player is asked for what was shown; ShowDelivery
    /// replaces the starting 1000.
    /// </summary>
    int currentGemDelivery = 1000;
    Routine? countdown;

    ModelUpgradeData Record => GameUtils.GetDataRest(RestId).dataUpgrade.GetUpgradeData(currentItemData.id);

    void StartDeliveryTimer()
    {
        // Stopping first keeps a second call from leaving two countdowns running. The direct
        // update below fills the card without waiting for the first half second.
        StopDeliveryTimer();
        countdown = this.InvokeRepeatingSafe(UpdateDeliveryTimer, CountPeriod, CountPeriod);
        UpdateDeliveryTimer();
    }

    void StopDeliveryTimer() => countdown.Stop();

    public void UpdateDeliveryTimer()
    {
        if (Record.GetArrival() is not { } due) return;
        // The cast drops fractions, so 0.9 seconds left already count as 0 and end the countdown.
        // The whole time comes from currentItemData because a level on its way is already the
        // current one.
        int left = (int)(due - Clock.Local).TotalSeconds, whole = currentItemData.waittingTime;
        // During the lesson the card stands still at the full time with an empty bar, and a price
        // of 0 brings up the free button.
        if (controller.currentUpgradedItem == this && TutorialMapManager.Instance.IsShowingUpgradeDeliveryTut())
        {
            ShowDelivery(whole, 0, 0);
            StopDeliveryTimer();
        }
        else if (left > 0) ShowDelivery(left, (whole - left) / (float)whole, CalculateDeliveryCost(left));
        else
        {
            // The card waits like this until the delivery is taken.
            StopDeliveryTimer();
            StopStar();
        }
    }

    void ShowDelivery(int left, float done, int gems)
    {
        currentGemDelivery = gems;
        txtDeliveryTimer.ShowTime(left);
        ChangeColorTextByProgressBar(txtDeliveryTimer, done);
        imgDeliveryBar.FillAmount = done;
        imgDeliveryBar.Sprite = IsRequired ? spriteDeliverFillRequired : spriteDeliverFill;
        imgDeliveryBg.Sprite = IsRequired ? spriteDeliverBgRequired : spriteDeliverBg;
        gemSpeedUpRoot.Active = true;
        // A price of 0 shows the free button and any other the gem button; if hurrying is
        // disabled, neither appears.
        var isOffered = !DisableSpeedUpOption();
        btnSpeedUpFree.Node.Active = isOffered && gems == 0;
        btnSpeedUp.Node.Active = isOffered && gems != 0;
        txtSpeedUpGem.Text = gems.ToShown();
    }

    /// <summary>The letters take the line colour of what lies under them.</summary>
    void ChangeColorTextByProgressBar(Label label, float done)
    {
        List<Shadow> lines = [];
        label.Node.AllBelow(lines);
        // A required card keeps one colour throughout. On others the colour changes when the bar
        // is half full: 0.49 gives the first, 0.5 the second.
        foreach (var line in lines)
            line.Color = Color.FromHex(IsRequired ? COLOR_OUTLINE_SHADOW_REQUIRED
                : done < LightFrom ? COLOR_OUTLINE_SHADOW_NORMAL : COLOR_OUTLINE_SHADOW_NORMAL2);
    }

    public static int CalculateDeliveryCost(int secondsLeft) => UpgradeTill.PriceOfHurry(secondsLeft);

    public bool DisableSpeedUpOption() => RestId == 1 && currentItemData.id == disableSpeedUpItemId;

    /// <summary>The screen finds it among what has arrived.</summary>
    public void OnClickBtnSpeedUp()
    {
        if (currentItemState == UPGRADE_STATE.COUNT_DOWN) UpgradeTill.Hurry(RestId, currentItemData, currentGemDelivery);
    }

    // By watching an ad

    public void OnClickBtnSpeedUpAds()
    {
        var button = btnSpeedUpAds;
        button.Interactable = false;
        // The button is locked while the ad is awaited. Either callback unlocks it, and so does
        // this delay, so a service that does not answer cannot leave it locked.
        UIUtils.DelayCall(AdAnswerSeconds, () => button.Interactable = true).For(button);
        Cores.ServiceContainer.Instance.AdsService.ShowRewardedVideo2(UpgradeAds.Place, isWatched =>
        {
            button.Interactable = true;
            if (!isWatched) return;
            controller.WatchAdsCount();
            UpdateBtnSpeedUpAds();
            controller.UpdateBtnSpeedAdsAllItems();
            // The delivery may be over by the time the ad ends. Then there is nothing left to
            // force, but the watched ad is still counted and reported.
            if (Record.GetArrival() != null) UpgradeTill.Force(RestId, currentItemData);
            UpgradeAds.Report(RestId, currentItemData);
        }, canShow =>
        {
            button.Interactable = true;
            if (!canShow) TipText.Create(controller.Node, TipDirection.Up, "no_ads_available_msg");
        });
    }

    public void OnClickBtnSpeedUpAdsGrey()
    {
        // At the limit the popup counts down to the next local midnight, so at 21:30 it starts
        // from two and a half hours.
        if (controller.IsWatchAdsLimit())
            PopupManager.Instance.OpenPopupWindows(CountdownPopup,
                popup => (popup as UICoundownTime)?.Init("no_ads_available", "time_left_to_watch_ads", Clock.Local.Date.AddDays(1)));
        else UIUtils.NoAdNotice();
    }

    public void CheckUpdateBtnSpeedUpAds() => ShowAdButton(DisableSpeedUpOption());

    public void UpdateBtnSpeedUpAds() => ShowAdButton(false);

    /// <summary>
    /// Unless hurrying is disabled, exactly one of the two buttons is visible. If it is disabled,
    /// the grey one appears only when the caller asks for it, and it does not answer taps.
    /// </summary>
    void ShowAdButton(bool isGreyWhenWithheld)
    {
        bool isWithheld = DisableSpeedUpOption(), canWatch = !isWithheld && controller.IsEnableSpeedUpBtn();
        btnSpeedUpAds.Node.Active = canWatch;
        btnSpeedUpAdsGrey.Node.Active = isWithheld ? isGreyWhenWithheld : !canWatch;
        btnSpeedUpAdsGrey.Interactable = !isWithheld;
    }
}
