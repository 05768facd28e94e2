/*
 * Runs the popup in which the player collects lollipops, pays gems to skip the wait, or upgrades
 * the cart. SetData fills in what depends on the level and ends with ShowWait, which then repeats
 * every second for the stock, the time and the buttons. A collecting click passes from the check
 * for room to Collect, which takes the gems, and on to OnClickButtonCollect, which adds the
 * lollipops and starts the next wait. Level, wait and stock are read through APILollipopSupport,
 * so a change there has to be followed by SetData and RefreshMap.
 */
namespace SkilletStorm;

/// <summary>The lollipop cart: takes what it has made, hurries it for gems, and makes it larger.</summary>
public sealed class UILollipop : UIPopWindows
{
    const string CapacityPopup = "Prefabs/UI/Map/UILollipopCapacity", Location = "LOLLIPOP_TRUCK";
    const float FlySeconds = 0.6f, BarSeconds = 0.5f;

    [FromTemplate] Label txtLevel = null!, txtGetTime = null!, txtYouHave = null!, txtUpgradeCost = null!, txtNextQty = null!, txtMaxQty = null!,
        txtCollectByGemCost = null!, txtTime = null!;
    [FromTemplate] Image progressFillAmount = null!;
    [FromTemplate] Node upgradeAbleRoot = null!, maxRoot = null!, timerRoot = null!, levelObj = null!, progressStart = null!, progressEnd = null!,
        collectFull = null!;
    [FromTemplate] Button btnUpgrade = null!, btnCollect = null!, btnCollectByGem = null!, btnFull = null!;
    /// <summary>
    /// The price last shown by ShowWait. Collect charges this value, so the player pays what the
    /// button said, even if the clock has since passed a threshold.
    /// </summary>
    int costSpeedUp;

    /// <summary>
    /// Instance is static and would otherwise outlive the stage.
    /// </summary>
    static UILollipop() => StageHost.Stopped += () => Instance = null;

    /// <summary>There is one while the cart is open.</summary>
    public static UILollipop? Instance { get; private set; }

    static DataCurrency Currency => DataManager.GetDataModel().currency;
    static LollipopConfigure Config => APILollipopSupport.GetCurrentLevelLollipopConfigure();

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
    }

    protected override void OnDestroyed()
    {
        // Another cart may have taken over Instance by now, and its reference must stay.
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    public override void InitBtnEvents()
    {
        btnCollect.Clicked.Add(() => OnClickBtnCollectCheckCapacity(false));
        // btnFull shows only when there is no room, so its click ends at the message box before
        // any gems are taken.
        foreach (var now in new[] { btnCollectByGem, btnFull }) now.Clicked.Add(() => OnClickBtnCollectCheckCapacity(true));
        btnUpgrade.Clicked.Add(OnClickButtonUpgrade);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnCollect.Clicked.Clear();
        btnCollectByGem.Clicked.Clear();
        btnFull.Clicked.Clear();
        btnUpgrade.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarShop(false, true);
        SetData();
        // SetData has already called ShowWait once, so the first repeat can wait a second.
        this.InvokeRepeatingSafe(ShowWait, 1, 1);
    }

    void SetData(bool updateWithAnim = false)
    {
        var (config, isLast) = (Config, APILollipopSupport.GetLevelLollipop() >= APILollipopSupport.MaxLevelLollipop);
        txtLevel.SetTextI18n("UIPopup/lollipop_level", Value("LEVEL", config.level));
        txtGetTime.SetTextI18n("UIPopup/lollipop_get_lollipop_each_time", new Dictionary<string, string>
        {
            ["NUMBER"] = DataUtils.Key(config.reward), ["TIME"] = GameUtils.GetTimeString(config.time_wait),
        });
        // A bar still moving from an earlier call would go on writing its own fill against the new
        // one.
        Tween.KillAll(progressFillAmount);
        // Level 3 of 6 fills half. Without the cast, whole division would give 0 for every level
        // below the last.
        Tween.Value(updateWithAnim ? BarSeconds : 0, progressFillAmount.FillAmount, (float)config.level / APILollipopSupport.MaxLevelLollipop, ShowLevel)
            .For(progressFillAmount).InRealTime();
        upgradeAbleRoot.Active = !isLast;
        maxRoot.Active = isLast;
        if (isLast) txtMaxQty.SetTextI18n("UIPopup/lollipop_max", Value("NUM", config.capacity));
        else
        {
            txtUpgradeCost.Text = config.upgrade_capacity_cost.ToShown();
            // The current level sits at index level - 1, so the level itself is the index of the
            // next one. On the last level there is no such entry, which is why this stands in the
            // else branch.
            txtNextQty.SetTextI18n("UIPopup/lollipop_next", Value("NUM", APILollipopSupport.ArrayLollipop[APILollipopSupport.GetLevelLollipop()].capacity));
        }
        ShowWait();
    }

    void ShowLevel(float part)
    {
        progressFillAmount.FillAmount = part;
        levelObj.LocalPosition = Vector3.Lerp(progressStart.LocalPosition, progressEnd.LocalPosition, part);
    }

    static Dictionary<string, string> Value(string name, int number) => new() { [name] = DataUtils.Key(number) };

    /// <summary>All that changes while the cart is open: its time runs, and the shop sells lollipops too.</summary>
    void ShowWait()
    {
        txtYouHave.SetTextI18n("UIPopup/lollipop_you_have", new Dictionary<string, string>
        {
            ["CURRENT"] = DataUtils.Key(APILollipopSupport.Stock), ["MAX"] = DataUtils.Key(Config.capacity),
        });
        var left = APILollipopSupport.FollowClock();
        // Exactly one of three buttons shows: btnCollect when no time is left, btnFull when a wait
        // runs and the stock is full, btnCollectByGem when a wait runs and there is room.
        var isFull = APILollipopSupport.IsCurrentFullCapacity();
        btnCollect.Node.Active = left == 0;
        collectFull.Active = isFull && !TutorialMapManager.IsShowing; // a click still tells why, and the lesson's pays all the same
        timerRoot.Active = left > 0;
        btnFull.Node.Active = left > 0 && isFull; // there is nothing to pay for
        // Reads the state of btnFull, so it has to come after the line that sets it.
        btnCollectByGem.Node.Active = left > 0 && !btnFull.Node.Active;
        if (left == 0) return;
        txtTime.ShowTime(left);
        // The first threshold below the time left decides. With the default costs, 5000 seconds
        // are not above 10800 or 7200 but are above 3600, which makes 6 gems.
        costSpeedUp = APILollipopSupport.GetSpeedUpPrice(left);
        txtCollectByGemCost.Text = costSpeedUp.ToShown();
    }

    // Collecting.

    public void OnClickBtnCollectCheckCapacity(bool collectByGem)
    {
        AudioManager.Instance.PlaySoundBtn();
        var (config, room) = (Config, Config.capacity - APILollipopSupport.Stock);
        // No room gives a message, and room for the whole batch collects it at once. Otherwise the
        // player is asked first: a batch of 5 with room for 3 opens the capacity popup, which
        // collects 3.
        if (room <= 0) UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "UIPopup/lollipop_full_title", yesText = "UIPopup/lollipop_full_btn",
            message = APILollipopSupport.GetLevelLollipop() < APILollipopSupport.MaxLevelLollipop ? "UIPopup/lollipop_full_content"
                : "UIPopup/lollipop_full_content2",
        });
        else if (config.reward <= room) Collect(config.reward, collectByGem);
        else PopupManager.Instance.OpenPopupWindows(CapacityPopup, popup =>
            (popup as UILollipopCapacity)?.Init(APILollipopSupport.Stock, config.capacity, () => Collect(room, collectByGem)));
    }

    void Collect(int quantity, bool byGem)
    {
        var price = byGem ? costSpeedUp : 0; // the next wait has a price of its own
        // Too few gems change neither stock nor wait; the shop is opened for the shortfall, such
        // as 2 when 4 of 6 are there.
        if (Currency.Gems < price)
        {
            UIUtils.OpenSmallIAP(price - Currency.Gems);
            return;
        }
        if (price > 0) Currency.CostGem(price, Analytics(nameof(EVENT_NAME.SPEED_UP_LOLLIPOP)), true);
        OnClickButtonCollect(false, quantity);
    }

    /// <param name="isTutorial">The chef gives some.</param>
    public void OnClickButtonCollect(bool isTutorial, int collectQty)
    {
        // The lesson's gift overrides collectQty, and -1 stands for a whole batch. Room is not
        // checked here; OnClickBtnCollectCheckCapacity does that before it comes this way.
        var quantity = isTutorial ? GameConfigManager.Instance.tableGlobal.reward_tut_lollipop : collectQty == -1 ? Config.reward : collectQty;
        Currency.AddBooster(BOOST_TYPE.LOLLIPOP, quantity, Analytics(Location), CURRENCY_CHANGE_TYPE.EARNED);
        // Has to precede SetData, which would otherwise still find no wait and leave btnCollect
        // showing.
        APILollipopSupport.SetTimeLollipop();
        // Read before SetData swaps the buttons, so that the lollipops fly from the one that was
        // clicked.
        var from = (btnCollect.Node.Active ? btnCollect : btnCollectByGem).Node;
        SetData();
        RefreshMap();
        // The lollipops are already in the stock; without a top bar just the flight is left out.
        if (UITopbarManager.Instance?.TopBarMap?.imgAllBoosts is { } bag)
            EffectUtils.CreatOneItemCollect(from, bag.Node, new() { type = (int)REWARD_TYPE.LOLLIPOP, quantity = quantity }, FlySeconds, null, null, false, true,
                false);
        DailyQuestManager.TrackCollectLollipop(quantity);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
    }

    static Dictionary<string, object?> Analytics(string change) => new() { ["change_type"] = change, ["location"] = Location };

    static void RefreshMap()
    {
        if (LollipopManager.Instance is { } cart && cart.IsAlive()) cart.OnUpdateData();
    }

    // A larger cart.

    public void OnClickButtonUpgrade()
    {
        if (SecondClick.IsLikely) return;
        // Read before the level goes up, because Config follows the level and would then give the
        // cost of the next upgrade.
        var price = Config.upgrade_capacity_cost;
        if (Currency.Gems < price)
        {
            UIUtils.OpenSmallIAP(price - Currency.Gems);
            return;
        }
        // Comes after the gem check, so a click refused for lack of gems is not taken for the
        // first of two.
        SecondClick.Expect();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Success);
        APILollipopSupport.AddLevelLollipop();
        Currency.CostGem(price, Analytics("UPGRADE_LOLLIPOP_TRUCK"), true);
        APILollipopSupport.DeleteKeyCountTime(); // it opens with a batch that is ready
        RefreshMap();
        SetData(true);
    }

    public override void OnClickBtnClose()
    {
        // OnShow changed the top bar, so it is updated again on closing; a click outside takes the
        // same way.
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
