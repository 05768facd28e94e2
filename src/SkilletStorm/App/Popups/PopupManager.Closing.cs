/*
 * Closes popups and reports to the analytics where the player is afterwards. A popup closes
 * through ClosePopupWindows, which hides a pooled one and destroys the others. The entry must
 * leave uiPopupPool before TrackClosePopup runs, because that reads the position from what
 * remains.
 */
namespace SkilletStorm;

public sealed partial class PopupManager
{
    /// <summary>Called by the popup when it is off the screen.</summary>
    public void ClosePopupWindows(string popupName, UIPopWindows component)
    {
        // The entry stays in uiPopupPool, so the next opening finds this popup and shows it again.
        if (component.IsPoolUI()) component.Node.Active = false;
        else DestroyUIPopup(popupName, component);
    }

    public void DestroyUIPopup(string popupName, UIPopWindows? uiPopupWindows)
    {
        // The popup stored under the name takes precedence; the argument is released only if the
        // name is unknown.
        if (uiPopupPool.Remove(popupName, out var popup)) popup.Release();
        else uiPopupWindows?.Release();
        TrackClosePopup(popupName);
    }

    /// <summary>Takes a popup away without its callbacks.</summary>
    public void DestroyUIPopup(string popupName)
    {
        if (uiPopupPool.Remove(popupName, out var popup) && popup.IsAlive()) popup.Release();
    }

    public void HidePopupWindows(string uiName)
    {
        if (uiPopupPool.TryGetValue(uiName, out var popup) && popup.IsAlive()) popup.Node.Active = false;
    }

    public void ClearAllPopWindows()
    {
        // Goes over a copy, since entries are removed inside the loop.
        foreach (var (key, popup) in uiPopupPool.ToArray())
        {
            if (popup.IsPersistent) continue;
            if (popup.IsAlive())
            {
                popup.LeavePicture();
                popup.Release();
            }
            uiPopupPool.Remove(key);
        }
    }

    static void TrackOpenPopup(string popupName)
    {
        if (popupName != LoadingTimePopup) GameAnalyticManager.TrackPopup(LastSegment(popupName));
    }

    static void TrackPopupCode(string popupName)
    {
        // A missing model or an empty code sends nothing.
        if (AssetBundleSupport.GetAssetModelUI(LastSegment(popupName)) is { key_code: { Length: > 0 } code }) GameAnalyticManager.TrackPosition(code);
    }

    /// <summary>The player is now in the popup below, or in the scene.</summary>
    void TrackClosePopup(string popupName)
    {
        if (uiPopupPool.Count == 0)
            GameAnalyticManager.TrackPosition(GameUtils.InSceneDownloadData() ? "S1" : GameUtils.InSceneMap() ? "S2" : "S3");
        else if (popupName != LoadingTimePopup && uiPopupPool.GetAt(uiPopupPool.Count - 1).Key is { Length: > 0 } below)
            GameAnalyticManager.TrackPopup(LastSegment(below));
    }
}
