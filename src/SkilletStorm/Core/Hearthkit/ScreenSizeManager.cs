namespace Hearthkit;

/// <summary>Tells the shape of the screen, once when it is first seen: the view itself never changes.</summary>
public sealed class ScreenSizeManager : SingletonPersistent<ScreenSizeManager>
{
    public bool destroyAfterFirstChange = true;
    static Action<double>? onChanged;

    static ScreenSizeManager() => StageHost.Stopped += Dispose;

    /// <summary>Width by height, with two decimal places.</summary>
    public static double Ratio { get; } = Math.Round(Screen.Width / Screen.Height, 2);

    public static event Action<double> OnChanged { add => onChanged += value; remove => onChanged -= value; }
    public static void Dispose() => onChanged = null;

    protected override void OnFirstFrame()
    {
        onChanged?.Invoke(Ratio);
        if (!destroyAfterFirstChange) return;
        Dispose();
        this.Destroy();
    }
}
