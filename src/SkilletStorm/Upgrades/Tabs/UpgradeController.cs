/*
 * Drives a screen of two upgrade tabs and a detail panel. OnShow sets the rows, the level limit
 * and the recommended row, then opens a tab, which builds its cards the first time and selects
 * one. The selected card comes back through OnSelectItem, which fills the panel. A purchase
 * returns through OnUpgradeSuccess and a claimed delivery through the onDeliverClaim event; both
 * go through Refresh, which rereads the card before it redraws what depends on it.
 */
namespace SkilletStorm;

/// <summary>
/// The upgrades of a restaurant in two tabs, ingredients and machines, with everything about the selected item beside them. The game opens
/// <see cref="UIUpgrade"/> instead; both take the same arguments. There is an instance while it is open.
/// </summary>
public sealed class UpgradeController : UIPopWindows
{
    static UpgradeController? instance;

    public UpgradeDetailController upgradeDetailController = null!;
    [FromTemplate] UpgradeTabController upgradeIngredientTab = null!, upgradeMachineTab = null!;
    [FromTemplate] UpgradeBtnController btnIngredient = null!, btnMachine = null!;
    [FromTemplate] Node selectAnimation = null!;
    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Label txtProgressAmount = null!, txtTitle = null!;

    public UpgradeArgs upgradeArgs { get; private set; } = new();
    public UpgradeData[] upgradeData { get; private set; } = [];
    public UpgradeData? dataRecomend { get; private set; }

    /// <summary>The highest level that the player may play here. What it does not open is locked.</summary>
    public int levelCanPlayInRes { get; private set; } = 1;

    public Action? closeCallBack;
    UpgradeItemController? selectedItem;

    static UpgradeController() => StageHost.Stopped += () => instance = null;

    /// <summary>
    /// The field is not cleared when the screen is destroyed; the IsAlive test makes a destroyed
    /// screen read as null.
    /// </summary>
    public static UpgradeController? Instance => instance.IsAlive() ? instance : null;

    public int mapId => upgradeArgs.mapId;

    public static bool IsUnlockUpgrade() => UpgradeManager.IsUnlockUpgrade();

    public override int OrderInLayer() => 5;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A screen that is still alive keeps its place, and a destroyed one is replaced.
        if (Instance == null) instance = this;
        UpgradeManager.onDeliverClaim += OnDeliveryClaimEvent;
        btnIngredient.Init(() => OpenUpgradeTab(UpgradeTab.Ingredient, false));
        btnMachine.Init(() => OpenUpgradeTab(UpgradeTab.Machine, false));
    }

    protected override void OnDestroyed()
    {
        UpgradeManager.onDeliverClaim -= OnDeliveryClaimEvent;
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        // Missing arguments, or arguments of another type, leave the previous ones in force.
        upgradeArgs = args as UpgradeArgs ?? upgradeArgs;
        upgradeData = upgradeArgs.upgradeCfg?.datas ?? [];
        // Must precede the opening of a tab, because the cards compare this level with their
        // unlockAt while they are built.
        levelCanPlayInRes = APIItemMapSupport.GetLevelCanPlay(mapId);
        dataRecomend = FindRecommendData();
        // Invalid means that the caller has no preference: machines open first, and
        // OpenAvailableTab may then move on. A named tab is opened without that search.
        if (upgradeArgs.tab == UpgradeTab.Invalid) OpenUpgradeTab(UpgradeTab.Machine, true);
        else OpenUpgradeTab(upgradeArgs.tab, false);
        txtTitle.SetTextI18n("Upgrade/upgr_title_" + DataUtils.Key(mapId), new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(mapId) });
        UIUpgrade.PlayMusic();
        OnUpdateUpgradeProgress(false);
        // Opens over this screen, not before it.
        this.InvokeRepeatingSafe(() => UpgradeDeliverController.OpenArrived(mapId, upgradeArgs.atlasHub), Wait.RealSeconds(0), Wait.RealSeconds(1));
        UITopbarManager.Instance?.ShowTopBarUpgrade(false, mapId, true);
    }

    public Sprite? GetSprite(string? name) => upgradeArgs.atlasHub?.GetSprite(name);

    // Tabs

    public void OpenUpgradeTab(UpgradeTab tab, bool needOpenAvailableTab)
    {
        var isMachine = tab == UpgradeTab.Machine;
        var (shown, hidden) = isMachine ? (upgradeMachineTab, upgradeIngredientTab) : (upgradeIngredientTab, upgradeMachineTab);
        var (chosen, other) = isMachine ? (btnMachine, btnIngredient) : (btnIngredient, btnMachine);
        // A tab without rows is not shown. The other one opens instead, if it has rows.
        if (!Array.Exists(upgradeData, row => row.tab == tab))
        {
            if (Array.Exists(upgradeData, row => row.tab != tab)) OpenUpgradeTab(isMachine ? UpgradeTab.Ingredient : UpgradeTab.Machine, false);
            // Has to follow the call above, since opening the other tab runs Dis on this button
            // and makes it pressable again.
            chosen.DisableClick();
            return;
        }
        chosen.Select();
        other.Dis();
        // The tab is activated before its Init, because a new card plays its unlocking animation
        // only when its node is active in the scene.
        shown.Node.Active = true;
        hidden.Node.Active = false;
        shown.Init(upgradeData, this);
        GameAnalyticManager.TrackPosition(isMachine ? "TG" : "TF");
        if (needOpenAvailableTab) OpenAvailableTab();
        UpdateRedDots();
    }

    /// <summary>The tab with something to buy, and rather that of the recommended item.</summary>
    void OpenAvailableTab()
    {
        // With no machine to buy, ingredients are opened before they are asked, as a tab knows its
        // restaurant only after its first Init. If they have nothing either, the screen goes back
        // to machines unless each of those is at its full level.
        if (!upgradeMachineTab.IsUpgradeAvailable())
        {
            OpenUpgradeTab(UpgradeTab.Ingredient, false);
            if (!upgradeIngredientTab.IsUpgradeAvailable() && !upgradeMachineTab.IsFullUpgrade()) OpenUpgradeTab(UpgradeTab.Machine, false);
        }
        // Comes last, so a recommended ingredient wins even when a machine could be bought.
        if (dataRecomend?.tab == UpgradeTab.Ingredient) OpenUpgradeTab(UpgradeTab.Ingredient, false);
    }

    void UpdateRedDots()
    {
        // A null answer leaves both dots as they are.
        if (UpgradeUtils.CanShowRedDot(mapId) is not { } dots) return;
        btnMachine.SetRedNote(dots.Machine);
        btnIngredient.SetRedNote(dots.Ingredient);
    }

    // The recommended item

    public UpgradeData? FindRecommendData(UpgradeTab tab = UpgradeTab.Invalid) =>
        Recommended(tab).Where(row => UpgradeUtils.GetLevel(mapId, row.id) < row.level).MinBy(row => row.recommend);

    /// <summary>The same of a tab where everything may be bought already.</summary>
    public UpgradeData? FindRecommenMax(UpgradeTab type) => Recommended(type).MinBy(row => row.recommend);

    /// <summary>
    /// Invalid stands for both tabs. A row drops out when hide is 1, when recommend is 0, or when
    /// the restaurant has too few levels: unlockAt 5 needs at least 4. The callers take the lowest
    /// recommend number of what remains.
    /// </summary>
    IEnumerable<UpgradeData> Recommended(UpgradeTab tab) => upgradeData.Where(row => row.hide != 1 && row.recommend != 0
        && (tab == UpgradeTab.Invalid || row.tab == tab) && DataManager.GetInstance().GetRestaurantLevels(mapId) >= row.unlockAt - 1);

    public void RefreshRecommended()
    {
        // Set before the two calls below, which compare their cards with it.
        dataRecomend = FindRecommendData();
        upgradeMachineTab.UpdateRecommend();
        upgradeIngredientTab.UpdateRecommend();
    }

    // The selected item

    public void OnSelectItem(UpgradeItemController card)
    {
        // Remembered so that Refresh can tell whether the detail panel shows the card that
        // changed.
        selectedItem = card;
        UpdateDetailsController(card);
        if (!selectAnimation.IsAlive()) return;
        selectAnimation.Active = true;
        // One highlight node serves both tabs and moves to whichever card is selected.
        selectAnimation.SetParent(card.Node);
        selectAnimation.Index = 0;
        UIUtils.StretchRectTransformParent(selectAnimation);
        selectAnimation.ExtraSize = new(20, 20);
    }

    public void UpdateDetailsController(UpgradeItemController card) => upgradeDetailController.Init(card, this);

    /// <summary>Opens the tab of an item and selects it.</summary>
    public void AutoSelectItem(int itemId, bool playSound)
    {
        // An unknown or hidden id does nothing, not even a change of tab.
        if (Array.Find(upgradeData, row => row.id == itemId && row.hide != 1) is not { } item) return;
        // Opening comes first, because the cards that Find searches are built by the first Init of
        // their tab.
        OpenUpgradeTab(item.tab, false);
        TabOf(item).Find(itemId)?.OnSelectItem(false, playSound);
    }

    UpgradeTabController TabOf(UpgradeData row) => row.tab == UpgradeTab.Machine ? upgradeMachineTab : upgradeIngredientTab;

    // What changes

    public void OnUpgradeSuccess(UpgradeData bought)
    {
        // Expects the purchase to be recorded already, since the card reads its state from the
        // player's data.
        Refresh(bought);
        UpgradeUtils.TellKitchen(mapId, bought.configName);
        OnUpdateUpgradeProgress(true);
        DailyQuestManager.TrackUpgrade(mapId, bought.id, bought.level);
        EventManager.RaiseOnUpgradeItemEvent();
    }

    /// <summary>
    /// Redraws as a purchase does, but does not tell the kitchen, count for the daily quest or
    /// raise the upgrade event.
    /// </summary>
    public void OnDeliveryClaimEvent(UpgradeData row)
    {
        Refresh(row);
        OnUpdateUpgradeProgress(true);
    }

    void Refresh(UpgradeData row)
    {
        // There is no card while the tab has not been opened yet.
        if (TabOf(row).Find(row.id) is not { } card) return;
        // The card goes first: the details are filled from its Step, and the recommended mark is
        // given only to a card whose Step is AVAILABLE.
        card.Refresh();
        if (card == selectedItem) UpdateDetailsController(card);
        RefreshRecommended();
        UpdateRedDots();
    }

    public void OnUpdateUpgradeProgress(bool animated)
    {
        UIUpgradeHUD.ShowProgress(mapId, progressBar, txtProgressAmount, animated);
    }

    // Closing

    public override void OnClickBtnClose() => Close(base.OnClickBtnClose);
    public override void OnClickBtnOutSide() => Close(base.OnClickBtnOutSide);

    /// <summary>
    /// Both ways of closing pass their base method in here, so that they share the same steps
    /// around it.
    /// </summary>
    void Close(Action closePopup)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("Upgrade");
        UIUpgrade.StopMusic();
        closePopup();
        // Runs after the popup's own closing, and is then cleared so that another close does not
        // repeat it.
        closeCallBack?.Invoke();
        closeCallBack = null;
        if (WorldMapUIController.Instance is { } map) map.CheckDeliveringTime();
        EventManager.RaiseOnUpdateRedDot();
    }
}
