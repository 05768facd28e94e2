namespace SkilletStorm;

/// <summary>
/// Opens, keeps, orders and closes the popups. Each is known by the path of its template and a suffix, so that the same popup can be
/// open twice. It survives scene changes, and so do the popups.
/// </summary>
public sealed partial class PopupManager : SingletonPersistent<PopupManager>
{
    public const string UI_LAYER = "UIManager";
    const string LoadingTimePopup = "Prefabs/UI/Loading/UILoadingTime";
    static int m_OrderInLayer = 1;

    /// <summary>The canvases under which popups lie; some ask for the new one in the bundle table.</summary>
    [NonSerialized] public Canvas? uiCanvas, uiCanvasNew;

    readonly OrderedDictionary<string, UIPopWindows> uiPopupPool = [];

    static PopupManager() => StageHost.Stopped += () => m_OrderInLayer = 1;

    /// <summary>The order of the popup on top. It only grows.</summary>
    public static int popupOrderInLayer { get => m_OrderInLayer; set => m_OrderInLayer = value; }

    public static int IncreasePopupOrder(int num) => m_OrderInLayer += num;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIUtils.StretchRectTransformParent(Node);
        uiCanvas ??= MakeCanvas("Popups");
        uiCanvasNew ??= MakeCanvas("Popups New");
    }

    Canvas MakeCanvas(string name)
    {
        var node = new Node(name, Node);
        UIUtils.StretchRectTransformParent(node);
        return node.Add<Canvas>();
    }

    /// <summary>Whether the build has a popup. Buttons of features that are still to come stay away.</summary>
    public static bool HasTemplate(string popupName) => Content.HasTemplate(popupName);

    public bool IsActivePopup(string popupName) => uiPopupPool.TryGetValue(popupName, out var popup) && IsShown(popup);

    public bool IsActivePopup<T>() where T : UIPopWindows
    {
        foreach (var popup in uiPopupPool.Values)
            if (popup is T && IsShown(popup)) return true;
        return false;
    }

    public bool IsNoActivePopup()
    {
        foreach (var popup in uiPopupPool.Values)
            if (IsShown(popup)) return false;
        return true;
    }

    /// <summary>No other popup lies over it.</summary>
    public bool IsInFront(UIPopWindows popup)
    {
        foreach (var other in uiPopupPool.Values)
            if (other.orderInLayer > popup.orderInLayer && IsShown(other)) return false;
        return true;
    }

    /// <summary>Also one that is hidden.</summary>
    public UIPopWindows? GetActiveUIPopup(string popupName) => uiPopupPool.GetValueOrDefault(popupName);

    public T? GetActivePopup<T>(string popupName) where T : UIPopWindows => GetActiveUIPopup(popupName) as T;

    public UIPopWindows? GetUIUpgradeOrUIUpgradeIphoneX() => GetActiveUIPopup("Prefabs/UI/Map/Upgrade/UIUpgrade");

    static bool IsShown(UIPopWindows popup) => popup.IsAlive() && popup.Node.Active;
}
