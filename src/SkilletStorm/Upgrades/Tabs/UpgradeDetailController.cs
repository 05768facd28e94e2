/*
 * Shows the selected upgrade in one of five panels and handles buying it or hurrying its delivery.
 * Init copies the card's step and picks the panel by state; during a delivery it also starts a
 * timer that redraws time, price and car each second. The button handlers are added once and act
 * on the current screen and step, so Init must have run before a press. After a purchase the step
 * is locked, and the controller's refresh of the card leads back to Init.
 */
namespace SkilletStorm;

/// <summary>The selected item of the upgrade screen with tabs: what its next level changes, and how to get it.</summary>
public sealed class UpgradeDetailController : Component
{
    /// <summary>
    /// Limits and shift of the car's local x; the shift is added before the limits apply.
    /// </summary>
    const float RoadEnd = 118, RoadStart = -116, CarOffset = -28;
    /// <summary>
    /// Quarter is in seconds.
    /// </summary>
    const int Quarter = 900, GemsAQuarter = 2;

    [FromTemplate] Node lockRoot = null!, availableRoot = null!, fullRoot = null!, deliverRoot = null!, notClaimRoot = null!, tutDelivery = null!;
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Label txtUnlockAt = null!, txtDeliverAvailable = null!, txtDeliveryTimer = null!, txtSpeedUpGem = null!, txtSpeedUpAds = null!;
    [FromTemplate] Image imgItem = null!;
    [FromTemplate] List<Image> imgStar = [];
    [FromTemplate] CostItem costCoin = null!, costGem = null!, costCoins = null!, costGems = null!;
    [FromTemplate] List<UpgradeProgressController> upgradeProgress = [], upgradeProgressFull = [];
    [FromTemplate] Node deliverTimeAvailable = null!, imgCar = null!, rectLeftProgress = null!, rectRightProgress = null!;
    [FromTemplate] UIProgressBar progressBarDeliver = null!;
    [FromTemplate] Button btnUpgrade = null!, btnSpeedUp = null!, btnSpeedUpAds = null!;
    [FromTemplate] Button btnTutDelivery = null!;
    [FromTemplate] UpgradeEffectController upgradeEffect = null!;
    [FromTemplate] Sprite spriteBoxLock = null!, spriteStarFull = null!, spriteStarEmpty = null!;

    UpgradeController screen = null!;
    UpgradeStep step;
    Routine? timer;
    /// <summary>
    /// The price last worked out by UpdateTimer. A press on the speed-up button passes this number
    /// on, so what is charged for matches what was shown.
    /// </summary>
    int currentGemDelivery = 100;

    protected override void OnFirstFrame()
    {
        btnUpgrade.Clicked.Add(OnClickBtnUpgrade);
        btnSpeedUp.Clicked.Add(OnClickBtnSpeedUp);
        // The lesson's button hurries the delivery like the normal one, and a second handler then
        // hides the lesson's node.
        btnTutDelivery.Clicked.Add(OnClickBtnSpeedUp);
        btnTutDelivery.Clicked.Add(() => tutDelivery.Active = false);
        btnSpeedUpAds.Clicked.Add(OnClickBtnSpeedUpAds);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.ADS_LOAD, ShowAdButton);
        ShowAdButton();
    }

    protected override void OnDestroyed() => NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.ADS_LOAD);

    public void Init(UpgradeItemController card, UpgradeController controller)
    {
        (screen, step) = (controller, card.Step);
        // The item shown before may have been on its way, and its timer would go on drawing over
        // this one.
        timer.Stop();
        txtName.SetTextI18n(UpgradeUtils.NameKey(controller.upgradeArgs.upgradeCfg?.previousMulti, controller.mapId, card.ItemId));
        // Stars past the item's number of levels are hidden. With 3 levels and level 1 reached,
        // the first star is full, the next two are empty and the rest are off.
        for (var index = 0; index < imgStar.Count; index++)
            (imgStar[index].Node.Active, imgStar[index].Sprite) = (index < step.Levels, index < step.Current.level ? spriteStarFull : spriteStarEmpty);
        switch (step.State)
        {
            case UPGRADE_STATE.LOCK:
                // A null picture gives the locked box, and two nulls compare as equal, so the rows
                // for a full item are used.
                Fill(lockRoot, null, null, null);
                txtUnlockAt.SetTextI18n("Upgrade/Unlock_at",
                    new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(controller.mapId, step.Current.unlockAt)) });
                break;
            case UPGRADE_STATE.AVAILABLE:
                Fill(availableRoot, step.Next, step.Current, step.Next);
                CostItem.ShowPrice(costCoin, costGem, costCoins, costGems, step.Next.Price);
                // A wait below one second counts as no delivery, and its time is hidden.
                deliverTimeAvailable.Active = step.Next.waittingTime >= 1;
                txtDeliverAvailable.Text = GameUtils.GetTimeStringMapBtn(step.Next.waittingTime);
                CheckIngredientLesson();
                break;
            case UPGRADE_STATE.COUNT_DOWN:
                // During a delivery Current is already the level on its way, so the change runs
                // from Previous to Current and not from Current to Next.
                Fill(deliverRoot, step.Current, step.Previous, step.Current);
                // Stored before the direct call below, because UpdateTimer stops it if the time is
                // already up. That call fills the labels at once, as the first tick comes a second
                // later.
                timer = this.InvokeRepeatingSafe(UpdateTimer, 1, 1);
                UpdateTimer();
                break;
            case UPGRADE_STATE.NOT_CLAIM:
                Fill(notClaimRoot, step.Current, step.Previous, step.Current);
                break;
            default:
                Fill(fullRoot, step.Current, step.Current, step.Current);
                break;
        }
    }

    void CheckIngredientLesson()
    {
        if (TutorialMapManager.IsShowing || !UpgradeLessons.SelectIngredientLesson(step.Current)) return;
        // The node is marked before the tutorial starts, so that the tutorial finds it under this
        // name.
        GetWorldPos.Mark("focus_upgrade_food_price", upgradeProgress[^1].Node, 0);
        TutorialMapManager.Instance.ActiveTutorial();
    }

    void Fill(Node shown, UpgradeData? picture, UpgradeData? from, UpgradeData? to)
    {
        foreach (var root in new[] { lockRoot, availableRoot, fullRoot, deliverRoot, notClaimRoot }) root.Active = root == shown;
        imgItem.Sprite = picture == null ? spriteBoxLock : screen.GetSprite(picture.image);
        // The same row on both sides means that nothing changes, which selects the list of rows
        // for a full item and hides the comparison.
        var isFull = from == to;
        foreach (var (rows, areShown) in new[] { (upgradeProgress, !isFull), (upgradeProgressFull, isFull) })
            UIUpgradeItem.UpdateProgress(areShown ? from : null, to, rows, isFull);
    }

    // On its way

    void UpdateTimer()
    {
        // Without an arrival time the panel stays as it was last drawn.
        if (GameUtils.GetDataRest(screen.mapId).dataUpgrade.GetUpgradeData(step.Current.id).GetArrival() is not { } due) return;
        int left = (int)(due - Clock.Local).TotalSeconds, whole = step.Current.waittingTime;
        // Time is up: the timer ends and the panel changes to the one for claiming. The claim
        // itself is not made here.
        if (left <= 0)
        {
            timer.Stop();
            Fill(notClaimRoot, step.Current, step.Previous, step.Current);
            return;
        }
        var isLesson = TutorialMapManager.Instance.IsShowingUpgradeDeliveryTut();
        // With 3600 seconds in all and 900 left, done is 0.75. The lesson holds it at 0, shows the
        // whole wait and sets the price to 0, which reads as free.
        var done = isLesson ? 0 : (whole - left) / (float)whole;
        currentGemDelivery = isLesson ? 0 : CalculateDeliveryCost(left);
        tutDelivery.Active = isLesson;
        txtDeliveryTimer.ShowTime(isLesson ? whole : left);
        progressBarDeliver.FillAmount = done;
        float start = rectLeftProgress.LocalPosition.X, end = rectRightProgress.LocalPosition.X;
        // Places the car at that share of the way between the two end nodes, shifted by CarOffset
        // and kept within the road.
        imgCar.SetLocalX(Math.Clamp(start + done * (end - start) + CarOffset, RoadStart, RoadEnd));
        txtSpeedUpGem.Text = currentGemDelivery == 0 ? I18nExtension.GetTextI18n("Free") : currentGemDelivery.ToShown();
        txtSpeedUpAds.SetTextI18n(left <= Quarter ? "Upgrade/get_now" : "Upgrade/speed_up_x2");
    }

    /// <summary>Every quarter of an hour that has begun costs the same, the last minute less.</summary>
    public static int CalculateDeliveryCost(int totalSecs)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        // In proportion to the time and rounded, but at least 1: a result of 0.4 rounds to 0 and
        // still costs 1.
        if (!GameUtils.IsNewUserEconomy()) return Math.Max((int)MathF.Round((float)totalSecs / table.deliverCostTimeSecs * table.deliverCostRate), 1);
        // Above deliverMinTime the division rounds up: 900 seconds are one quarter and cost 2,
        // while 901 are two quarters and cost 4.
        return totalSecs <= table.deliverMinTime ? table.deliverCostMinTime : GemsAQuarter * Math.Max((totalSecs + Quarter - 1) / Quarter, 1);
    }

    /// <summary>Ends the delivery for gems.</summary>
    public void OnClickBtnSpeedUp()
    {
        // The timer stops only when Hurry succeeds; after a refusal the countdown goes on.
        if (step.State == UPGRADE_STATE.COUNT_DOWN && UpgradeTill.Hurry(screen.mapId, step.Current, currentGemDelivery)) timer.Stop();
    }

    /// <summary>An ad ends a short delivery and shortens a long one.</summary>
    void OnClickBtnSpeedUpAds()
    {
        var button = btnSpeedUpAds;
        // Locked until an answer comes, so that a second press cannot ask for another ad. The
        // first callback unlocks it whether or not the ad was watched, the second only when no ad
        // can be shown.
        button.Interactable = false;
        Cores.ServiceContainer.Instance.AdsService.ShowRewardedVideo2(UpgradeAds.Place, isWatched =>
        {
            button.Interactable = true;
            if (!isWatched) return;
            UpgradeAds.Count();
            ShowAdButton();
            Shorten();
            UpgradeAds.Report(screen.mapId, step.Current);
        }, canShow =>
        {
            if (canShow) return;
            button.Interactable = true;
            TipText.Create(screen.Node, TipDirection.Up, "no_ads_available_msg");
        });
    }

    void Shorten()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        var upgrades = GameUtils.GetDataRest(screen.mapId).dataUpgrade;
        var record = upgrades.GetUpgradeData(step.Current.id);
        if (record.GetArrival() is not { } due) return;
        var left = (int)(due - Clock.Local).TotalSeconds;
        // A long wait loses a share of what is left, rounded up to whole seconds: a ratio of 0.5
        // with 3601 left brings the arrival 1801 seconds closer. At or below the limit, forcedv is
        // set instead and the time stays.
        if (left > table.upgrade_reduce_time_finish)
            record.timedv = DateTimeUtils.ToStringFormatExact(due.AddSeconds(-Math.Ceiling(table.upgrade_reduce_ratio * left)));
        else record.forcedv = 1;
        // The timer is left running, since UpdateTimer asks the player's data for the arrival
        // again at each tick.
        upgrades.SetData(record);
    }

    void ShowAdButton() => btnSpeedUpAds.Node.Active = UpgradeAds.CanWatch();

    // Buying

    public void OnClickBtnUpgrade()
    {
        // Kept from the moment of the press. The condition given to Buy compares it with the step
        // of that later moment, so it turns false once another item is selected.
        var next = step.Next;
        UpgradeTill.Buy(screen.mapId, next, () => step.State == UPGRADE_STATE.AVAILABLE && step.Next == next, () =>
        {
            // Makes that condition false for a second purchase of the same row.
            step = step with { State = UPGRADE_STATE.LOCK }; // until the screen fills it anew
            UpgradeTill.Record(screen.mapId, next, () => UpgradeLessons.StartDelivery(progressBarDeliver.Node, btnTutDelivery.Node));
            PlayEffect();
            GameAnalyticManager.TrackEventWithBB("Upgrade_Made", UpgradeTill.DescribeMade(screen.mapId, next));
            // Follows Record, because it makes the card read its step from the player's data.
            screen.OnUpgradeSuccess(next);
        });
    }

    void PlayEffect()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Success);
        var item = imgItem.Node;
        // Ends a bounce that is still running, so that two tweens do not pull at the same scale.
        Tween.KillAll(item);
        new Sequence().Then(item.ScaleTo(0.3f, 1.2f).Eased(Ease.OutBack)).Then(item.ScaleTo(0.3f, 1)).For(item).InRealTime();
        upgradeEffect.Init(screen.orderInLayer);
        // Switching the node off and on restarts the effect when it is already active.
        upgradeEffect.Node.Active = false;
        upgradeEffect.Node.Active = true;
    }
}
