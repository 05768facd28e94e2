/*
 * Builds the list of restaurants, shows the totals above it and passes requests to the right row.
 * OnShow marks the current restaurant, and InitNavi then makes a fresh NaviItem for each row of
 * the map's configuration. Unlock and download requests run through Ask to
 * NaviItem.OnClickUnlockRestaurant, whose callbacks drive the downloading popup and the mark. The
 * rows find the list through the static Instance, which is set only while it is enabled.
 * mapIdPlayAnimUnLock is static too, so an unlocking can be noted before the list opens.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>All restaurants in a list, with what each still asks for.</summary>
public sealed partial class UINavigation : UIPopWindows
{
    const string DownloadingPopup = "Prefabs/UI/Map/UIRestDownloading";

    [FromTemplate] Label txtTotalStar = null!, txtTotalKey = null!, txtTotalUpgrade = null!;
    [FromTemplate] Button btnTotalStars = null!, btnKeys = null!;

    /// <summary>Keeps taps away while a restaurant opens.</summary>
    [FromTemplate] Node touchBlock = null!;
    [FromTemplate] Node gridView = null!, itemCommingPrefab = null!;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] NaviItem itemnaviPrefab = null!;

    /// <summary>
    /// In the order of the map: the row at position 0 has indexRest 1.
    /// </summary>
    readonly List<NaviItem> lstItemNavi = [];
    (int, int) currentTotalStars, currentTotalKeys;
    /// <summary>
    /// The first two remember how each total is shown; the third keeps the downloading popup from
    /// being opened twice.
    /// </summary>
    bool showPercentageStar, showPercentageKey, showDownloadingPopup;

    /// <summary>The open list.</summary>
    public static UINavigation? Instance { get; private set; }

    /// <summary>The restaurant whose opening is still to be seen; -1 for none.</summary>
    public static int mapIdPlayAnimUnLock = -1;

    /// <summary>The restaurant that is marked.</summary>
    public int mapIdHightLight { get; private set; } = 1;

    /// <summary>Where closing the list leads to.</summary>
    NaviItem? currentNaviItem, itemTutorial;

    /// <summary>
    /// Static values outlive a stopped host, so they are put back for the next start.
    /// </summary>
    static UINavigation() => StageHost.Stopped += () => (Instance, mapIdPlayAnimUnLock) = (null, -1);

    protected override void OnEnabled()
    {
        // Set before the base call, so that whatever runs inside it already finds the list.
        Instance = this;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        // Another list may have taken the place already; only its own entry is cleared.
        if (Instance == this) Instance = null;
        fadeBlurTween?.Kill();
        base.OnDisabled();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The click flips the flag and passes on the new value, so taps switch between count and
        // percentage.
        btnTotalStars.Clicked.Add(() => ShowTotal(txtTotalStar, currentTotalStars, showPercentageStar = !showPercentageStar));
        btnKeys.Clicked.Add(() => ShowTotal(txtTotalKey, currentTotalKeys, showPercentageKey = !showPercentageKey));
    }

    public override void OnShow()
    {
        base.OnShow();
        if (UISelectLevel.Instance is { } levels && levels.IsAlive()) levels.OnNavigationSeen();
        // Must come before InitNavi, because the rows read the mark while they are laid out.
        mapIdHightLight = GameplayManager.CurrentRestaurant;
        InitNavi();
        touchBlock.Active = false;
        (currentTotalStars, currentTotalKeys) = (APIItemMapSupport.CountAllStarByRest(), APIItemMapSupport.CountAllKeyByRest());
        ShowTotal(txtTotalStar, currentTotalStars, false);
        ShowTotal(txtTotalKey, currentTotalKeys, false);
        txtTotalUpgrade.Text = Percent(APIItemMapSupport.CalculateUpgradePercentageAllRest() * 100);
        // Waits a second before it scrolls and asks for the tester's chosen restaurant.
        if (CheatRestaurantManager.hasDownloadRes) Schedule(DownloadForTester, 1);
    }

    void DownloadForTester()
    {
        // Cleared first, so the next showing does not ask again.
        CheatRestaurantManager.hasDownloadRes = false;
        ScrollToRest(CheatRestaurantManager.idResChoose);
        Download(APIItemMapSupport.GetIndexResById(CheatRestaurantManager.idResChoose), true);
    }

    void InitNavi()
    {
        // The list is made anew at each showing; old rows unsubscribe from their downloads when
        // they are destroyed.
        lstItemNavi.ForEach(item => item.Node.Destroy());
        lstItemNavi.Clear();
        // Both templates stay hidden while copies are made, so each copy has to be switched on by
        // itself.
        itemnaviPrefab.Node.Active = itemCommingPrefab.Active = false;
        foreach (var row in APIItemMapSupport.ListItemMap)
        {
            var entry = itemnaviPrefab.Node.Copy(gridView);
            entry.Active = true;
            lstItemNavi.Add(entry.Get<NaviItem>()!);
            lstItemNavi[^1].InitData(lstItemNavi.Count - 1, row);
        }
        // The largest index puts the coming-soon entry behind all the rows just added.
        itemCommingPrefab.Index = int.MaxValue;
        itemCommingPrefab.Active = true;
    }

    static void ShowTotal(Label? label, (int earned, int total) sum, bool inPercent)
    {
        // 45 of 60 gives 75%. A total of zero counts as 0% instead of being divided by.
        label?.Text = inPercent ? Percent(sum.total == 0 ? 0 : 100f * sum.earned / sum.total) : $"{sum.earned.ToShown()}/{sum.total.ToShown()}";
    }

    /// <summary>Below one per cent every bit counts.</summary>
    static string Percent(float share) =>
        (share >= 1 ? MathF.Truncate(share) : MathF.Round(share, 1)).ToString(CultureInfo.InvariantCulture).Replace(".", Texts.Get("Numbers/DECIMAL") ?? ".") + "%";

    // Which one is meant: restaurants are counted from 1 in the order of the map.

    public NaviItem? GetNaviItemByIndexRest(int indexRest) => lstItemNavi.Find(item => item.indexRest == indexRest);

    NaviItem? ItemOf(int restaurant) => lstItemNavi.Find(item => item.idRest == restaurant);

    public void ScrollToIndex(int indexRest, bool hightLightItem)
    {
        if (GetNaviItemByIndexRest(indexRest) is not { } item) return;
        // Freshly copied rows need their positions worked out before the scroll can aim at one.
        Layout.Rebuild(gridView);
        scrollRect.FocusOnItemVertical(item.Node);
        if (!hightLightItem) return;
        // Only a marked row becomes the place that closing leads to; plain scrolling leaves that
        // as it was.
        currentNaviItem = item;
        ForceHightLightItem(item.idRest);
    }

    public void ScrollToRest(int restId) => ScrollToIndex(APIItemMapSupport.GetIndexResById(restId), false);

    public void ForceHightLightItem(int mapId)
    {
        // Set before the rows are redrawn, as each compares itself with it; the old mark
        // disappears in the same pass.
        mapIdHightLight = mapId;
        lstItemNavi.ForEach(item => item.UpdateLayoutItem());
    }

    public void OpenToMapRestIndex(int indexRest)
    {
        ScrollToIndex(indexRest, false);
        GetNaviItemByIndexRest(indexRest)?.OnClickBtnNavi();
    }

    // Unlocking and downloading.

    public void Download(int index, bool isDownload)
    {
        // With false the call does nothing.
        if (isDownload) Ask(GetNaviItemByIndexRest(index), null, null, null);
    }

    /// <summary>
    /// Unlike Download, this also makes the row the goal of closing; an unknown index clears that
    /// goal.
    /// </summary>
    public void Download3(int index) => Ask(currentNaviItem = GetNaviItemByIndexRest(index), null, null, null);

    public void DownloadRestaurant(int index)
    {
        if (GetNaviItemByIndexRest(index) is not { } item) return;
        currentNaviItem = item;
        // The popup opens only when the download really starts. If the restaurant opens at once,
        // just the completion callback runs.
        Ask(item, ShowDownloadingPopup, () =>
        {
            HideDownloadingPopup();
            // The download may end after the list was closed, so the rows are only touched while
            // it is alive.
            if (this.IsAlive()) ForceHightLightItem(item.idRest);
        }, HideDownloadingPopup);
    }

    void Ask(NaviItem? item, Action? onDownloading, Action? onComplete, Action? onError)
    {
        item?.OnClickUnlockRestaurant(onDownloading, onComplete, onError);
        // During a lesson the row is remembered, so that ClickTutDownloadRest can act on it later.
        if (item != null && TutorialMapManager.Instance.CheckHasCurrentTutorial()) itemTutorial = item;
    }

    public void ShowDownloadingPopup()
    {
        if (showDownloadingPopup) return;
        showDownloadingPopup = true;
        PopupManager.Instance.OpenPopupWindows(DownloadingPopup);
    }

    public void HideDownloadingPopup()
    {
        showDownloadingPopup = false;
        PopupManager.Instance.DestroyUIPopup(DownloadingPopup);
    }

    // The map's lessons.

    public void AddFocusToItem(int indexRest)
    {
        // GetOrAdd keeps a second call from adding the component again.
        if (GetNaviItemByIndexRest(indexRest)?.focusTut is { } place) place.GetOrAdd<GetWorldPos>().ConfigureName = "navi_item";
    }

    public void ClickTutDownloadRest() => itemTutorial?.OnClickBtnNavi();

    // The opening of a restaurant.

    public static void SetMapIdPlayAnim(int mapId) => mapIdPlayAnimUnLock = mapId;

    public static void ResetMapIdPlayAnim() => mapIdPlayAnimUnLock = -1;

    /// <summary>Without a restaurant to open nothing happens, and nobody is called back.</summary>
    public void PlayAnimKeyUnLockRest(Action? completeAction)
    {
        // The default -1 matches no row, and the first restaurant, with indexRest 1, is left out
        // as well.
        if (ItemOf(mapIdPlayAnimUnLock) is not { indexRest: > 1 } item) return;
        touchBlock.Active = true;
        item.PlayAnimUnLock(() =>
        {
            // Reset before the callback, so that a new id set by the caller is not wiped out.
            ResetMapIdPlayAnim();
            touchBlock.Active = false;
            completeAction?.Invoke();
        });
    }

    // Closing.

    public override void OnClickBtnClose()
    {
        // Turns the map to the chosen row first, if there is one. A row whose main button was
        // tapped uses ClosePopup instead, because it has turned the map itself and this would turn
        // it to currentNaviItem.
        currentNaviItem?.OpenNewestMapOK();
        base.OnClickBtnClose();
    }

    /// <summary>Without going anywhere else.</summary>
    public void ClosePopup() => base.OnClickBtnClose();
}
