namespace SkilletStorm;

// The bar remembers how each screen wanted it.
public sealed partial class UITopbarManager
{
    /// <summary>Back to what the screen below had asked for.</summary>
    public void UpdateTopBarState() { }

    public int GetTopBarOrder() => TopbarMap.Instance.IsAlive() ? TopbarMap.Instance.GetOrderInLayer() : PopupManager.popupOrderInLayer;

    /// <summary>Lets it slide in.</summary>
    public void ShowTopBarMapRunAnimMove(Action? onShown) => onShown?.Invoke();
}
