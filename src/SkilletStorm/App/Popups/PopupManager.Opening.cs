namespace SkilletStorm;

public sealed partial class PopupManager
{
    /// <summary>
    /// Opens a popup, or brings it to the front with the new arguments when it is open already. Without a template nothing happens.
    /// </summary>
    /// <param name="onLoaded">Gets the popup after it has been shown.</param>
    /// <param name="onShowCallBack">When it has come to rest on the screen.</param>
    /// <param name="onHideCallBack">When it has been closed.</param>
    /// <param name="suffix">Tells two popups of one template apart.</param>
    /// <param name="eventPopupData">The popup was sent by the server and may lie in a bundle of its own.</param>
    public void OpenPopupWindows(string popupName, Action<UIPopWindows?>? onLoaded = null, object? args = null, Action? onShowCallBack = null,
        Action? onHideCallBack = null, bool poolUI = false, bool forceInitData = false, string? suffix = "", EventPopupData? eventPopupData = null)
    {
        var key = popupName + suffix;
        if (Pooled(key) is { } popup)
        {
            UIUtils.Reset(popup.Node);
            InitializeLoadedUiPopup(popup, key, args, onShowCallBack, onHideCallBack, onLoaded, false);
            return;
        }
        if (eventPopupData is { template_type: 0 })
        {
            LoadEventPopup(popupName, Md5Utils.CreateMD5Hash(eventPopupData.asset_url ?? ""), onLoaded, onShowCallBack, onHideCallBack, args, suffix);
            GameAnalyticManager.TrackPopup($"{popupName}_{eventPopupData.id}");
        }
        else LoadInBundles(popupName, onLoaded, onShowCallBack, onHideCallBack, args, suffix);
        TrackOpenPopup(popupName);
        TrackPopupCode(popupName);
    }

    /// <summary>Opens a popup out of a downloaded bundle.</summary>
    public void OpenPopupWindowsByFileId(string fileId, string popupName, Action<UIPopWindows?>? onLoaded = null, object? args = null,
        Action? onShowCallBack = null, Action? onHideCallBack = null)
    {
        if (Pooled(popupName) is { } popup)
        {
            UIUtils.Reset(popup.Node);
            InitializeLoadedUiPopup(popup, popupName, args, onShowCallBack, onHideCallBack, onLoaded, false);
            return;
        }
        if (AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(fileId, LastSegment(popupName)) is not { } template) return;
        InitializeLoadedUiPopup(Place(template, uiCanvasNew!.Node).Get<UIPopWindows>(), popupName, args, onShowCallBack, onHideCallBack, onLoaded, false);
        TrackOpenPopup(popupName);
        TrackPopupCode(popupName);
    }

    /// <summary>One whose node somebody else destroyed is forgotten, so that it opens anew.</summary>
    UIPopWindows? Pooled(string key)
    {
        if (!uiPopupPool.TryGetValue(key, out var popup)) return null;
        if (popup.IsAlive() && !popup.Node.IsDying) return popup;
        uiPopupPool.Remove(key);
        return null;
    }

    public void InitializeLoadedUiPopup(UIPopWindows? component, string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack,
        Action<UIPopWindows?>? onLoaded, bool fromCache)
    {
        if (!component.IsAlive()) return;
        if (UITopbarManager.IsInstanced) UITopbarManager.Instance.ForgetLookOf(component);
        m_OrderInLayer++;
        component.Init(popupName, args, onShowCallBack, onHideCallBack);
        component.OnShow();
        if (fromCache) component.ReloadFromPool();
        m_OrderInLayer += component.OrderInLayer();
        onLoaded?.Invoke(component);
        AddUIPopup(popupName, component);
    }

    public void LoadInBundles(string popupName, Action<UIPopWindows?>? onLoaded = null, Action? onShowCallBack = null, Action? onHideCallBack = null,
        object? args = null, string? suffix = "") =>
        AssetBundleLoader.Instance.LoadUIBundle(popupName, template =>
        {
            if (template.IsAlive()) ShowNew(template, GetParentObjectTransform(popupName), popupName + suffix, onLoaded, args, onShowCallBack, onHideCallBack);
        });

    public void LoadEventPopup(string bundleName, string fileNameMd5, Action<UIPopWindows?>? onLoaded = null, Action? onShowCallBack = null,
        Action? onHideCallBack = null, object? args = null, string? suffix = "") =>
        AssetBundleLoader.Instance.LoadAssetBundleCustom(EventPopupManager.EVENT_POPUP_SAVE_PATH, fileNameMd5, bundleName,
            template => ShowNew(template, uiCanvas!.Node, bundleName + suffix, onLoaded, args, onShowCallBack, onHideCallBack), null);

    void ShowNew(Node template, Node parent, string key, Action<UIPopWindows?>? onLoaded, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        var popup = Place(template, parent).Get<UIPopWindows>();
        m_OrderInLayer++;
        popup?.Init(key, args, onShowCallBack, onHideCallBack);
        popup?.OnShow();
        onLoaded?.Invoke(popup);
        AddUIPopup(key, popup);
    }

    static Node Place(Node template, Node parent)
    {
        var copy = template.Copy(parent);
        copy.LocalPosition = Vector3.Zero;
        copy.LocalScale = Vector3.One;
        return copy;
    }

    /// <summary>Makes a template of the build without keeping it as a popup.</summary>
    public Node? LoadInResources(string popupName) =>
        Content.Get<Node>(popupName) is { } template ? Place(template, GetParentObjectTransform(popupName)) : null;

    public Node GetParentObjectTransform(string popupName) => (AssetBundleSupport.IsNewCanvas(popupName) ? uiCanvasNew : uiCanvas)!.Node;

    public void AddUIPopup(string popupName, UIPopWindows? uiPopupWindows)
    {
        if (!uiPopupWindows.IsAlive()) return;
        uiPopupPool[popupName] = uiPopupWindows;
        UIUtils.StretchRectTransformParent(uiPopupWindows.Node);
    }

    internal static string LastSegment(string path) => path[(path.LastIndexOf('/') + 1)..];
}
