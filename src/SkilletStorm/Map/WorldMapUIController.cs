/*
 * Keeps only a flag for the hidden state; ShowCanvas tests it for the callback before clearing it,
 * so that order matters.
 */
namespace SkilletStorm;

/// <summary>The panels around the map.</summary>
public sealed partial class WorldMapUIController : Singleton<WorldMapUIController>
{
    public StoreBtnController? storeBtnCtrl;

    public bool IsHideCanvas { get; private set; }

    public void HideCanvas() => IsHideCanvas = true;

    public void ShowCanvas(Action? callback)
    {
        if (!IsHideCanvas) callback?.Invoke();
        IsHideCanvas = false;
    }
}
