namespace SkilletStorm;

/// <summary>
/// Keeps the top bar over all scenes. Each screen can show the part of it that matters there, above itself; when it closes, the bar
/// looks again as the screen below had asked for.
/// </summary>
public sealed partial class UITopbarManager : SingletonPersistent<UITopbarManager>
{
    const string Template = "Prefabs/UI/Map/UITopbarMap";

    /// <summary>The bar is made below this.</summary>
    [NonSerialized] public Node? uiCanvas;

    /// <summary>Its buttons answer.</summary>
    public bool canTouchTopBar = true;

    readonly List<TopBarState> topBarStates = [];

    /// <summary>What the screen that closed last had asked for.</summary>
    TopBarState? left;

    /// <summary>None before the map was shown.</summary>
    public TopbarMap? TopBarMap { get; private set; }

    TopbarMap? Bar => TopBarMap.IsAlive() ? TopBarMap : null;

    public bool IsShown => Bar is { Node: { ActiveInScene: true, LocalScale.X: > 0 } };

    protected override void OnCreated()
    {
        base.OnCreated();
        Scenes.Loaded += ForgetStates;
    }

    protected override void OnDestroyed() => Scenes.Loaded -= ForgetStates;

    void ForgetStates(string scene) => topBarStates.Clear();

    // The whole bar.

    /// <param name="scaleSize">0 makes it ready without showing it.</param>
    public void ShowTopbarMap(float scaleSize)
    {
        if (Bar == null) MakeBar();
        if (Bar is not { } bar) return;
        bar.Node.Active = true;
        bar.Node.LocalScale = scaleSize == 0 ? Vector3.Zero : Vector3.One;
        bar.OnSetDataUI();
        ResetDefault();
    }

    void MakeBar() => AssetBundleLoader.Instance.LoadUIBundle(Template, template =>
    {
        if (template == null) return;
        var bar = template.Copy(uiCanvas.IsAlive() ? uiCanvas : Node);
        UIUtils.Reset(bar);
        UIUtils.StretchRectTransformParent(bar);
        bar.Active = true;
        TopBarMap = bar.Get<TopbarMap>();
    });

    /// <summary>It goes on counting hearts.</summary>
    public void HideTopbarMap()
    {
        if (Bar is { } bar) bar.Node.LocalScale = Vector3.Zero;
    }

    /// <summary>Lets it slide in. Whoever waits for it must not wait for ever where there is none.</summary>
    public void ShowTopBarMapRunAnimMove(Action? onCompleted)
    {
        if (Bar is not { } bar || UIWorldTour.Instance.IsAlive())
        {
            onCompleted?.Invoke();
            return;
        }
        bar.Node.LocalScale = Vector3.One;
        bar.PlayAnimMove(onCompleted);
    }

    /// <summary>As it stands on the map. In a level there is none, and the upgrades have their own.</summary>
    public void ResetDefault()
    {
        Bar?.HideTopBarCustom();
        if (GameUtils.InSceneGamePlay() || UIUpgrade.Instance.IsAlive() || UIWorldTour.Instance.IsAlive()) HideTopbarMap();
    }

    public void SetLayerTopbarMap(int layer) => Bar?.OnSetLayerTopbar(layer);

    public int GetTopBarOrder() => Bar?.GetOrderInLayer() ?? PopupManager.popupOrderInLayer;

    public void UpdateSettingSpriteMode() => Bar?.ChangeSettingSprite(APILevelSupport.IsReplayLevelUnlocked() ? UiAssetMode.Endless : UiAssetMode.Normal);

    // Parts of it, above a popup.

    /// <param name="addToLists">The popup takes the look back with <see cref="UpdateTopBarState"/> when it closes.</param>
    /// <param name="restId">Whose coins it shows; -1 for the restaurant being played.</param>
    /// <param name="updateCoinGem">The counters jump to what the player owns. Rewards that are about to land want them to wait.</param>
    public void ShowTopBarCustom(bool showGem, bool showCoin, bool showHeart, bool allBoost, bool blockClick, bool addGem, bool addToLists, int restId,
        bool updateCoinGem)
    {
        var state = new TopBarState
        {
            showGem = showGem, showCoin = showCoin, showHeart = showHeart, showAllBoost = allBoost, blockClick = blockClick, showAddGem = addGem,
            resId = restId, popupOrder = PopupManager.popupOrderInLayer,
        };
        Show(state, updateCoinGem);
        if (addToLists && Bar != null) topBarStates.Add(state);
    }

    public void ShowTopBarCustom(TopBarState topbar) =>
        ShowTopBarCustom(topbar.showGem, topbar.showCoin, topbar.showHeart, topbar.showAllBoost, topbar.blockClick, topbar.showAddGem, true, -1, true);

    void Show(TopBarState state, bool updateCoinGem)
    {
        if (Bar is not { } bar) return;
        bar.Node.Active = true;
        bar.SetRestId(state.resId);
        if (updateCoinGem) bar.UpdateCoinGemTopbar();
        bar.ShowTopBarCustom(state.showGem, state.showCoin, state.showHeart, state.showAllBoost, state.blockClick, state.showAddGem);
        bar.Node.LocalScale = Vector3.One;
    }

    /// <summary>Back to what the screen below had asked for.</summary>
    public void UpdateTopBarState()
    {
        if (topBarStates.Count > 0)
        {
            left = topBarStates[^1];
            topBarStates.RemoveAt(topBarStates.Count - 1);
        }
        if (topBarStates.Count > 0) ShowLastTopBar();
        else ResetDefault();
    }

    /// <summary>A popup that comes to the front once more asks anew.</summary>
    public void ForgetLookOf(UIPopWindows popup) => topBarStates.RemoveAll(state => state.popupOrder == popup.orderInLayer);

    /// <summary>Also just after it took that back.</summary>
    public bool IsLiftedBy(UIPopWindows popup) => left?.popupOrder == popup.orderInLayer || topBarStates.Exists(state => state.popupOrder == popup.orderInLayer);

    public void ShowLastTopBar()
    {
        if (topBarStates.Count > 0) Show(topBarStates[^1], true);
    }

    public void ShowTopBarGem() => ShowTopBarCustom(true, false, false, false, true, false, true, -1, true);

    public void ShowTopBarAllBoost() => ShowTopBarCustom(false, false, false, true, true, false, true, -1, true);

    public void ShowTopBarShop(bool blockClick, bool showAddButton) => ShowTopBarCustom(true, false, false, true, blockClick, showAddButton, true, -1, true);

    public void ShowTopBarUpgrade(bool blockClick, int restId, bool showAddButton) =>
        ShowTopBarCustom(true, true, false, false, blockClick, showAddButton, true, restId, true);

    public void ShowTopBarFull(bool showAddButton, int restId, bool blockClick) =>
        ShowTopBarCustom(true, true, false, true, blockClick, showAddButton, true, restId, true);

    public void ShowTopBarGemAndHeart(int restId, bool blockClick) => ShowTopBarCustom(true, false, true, false, blockClick, false, true, restId, true);

    public void ShowTopBarHeart(int restId, bool blockClick) => ShowTopBarCustom(false, false, true, false, blockClick, false, true, restId, true);
}
