namespace Hearthkit;

/// <summary>Tells the shape of the screen when it is first seen and, unless it goes after that, whenever it changes.</summary>
public sealed class ScreenSizeManager : SingletonPersistent<ScreenSizeManager>
{
    public bool destroyAfterFirstChange = true;
    static Action<double>? onChanged;
    (float Width, float Height) current;

    static ScreenSizeManager() => StageHost.Stopped += Dispose;

    /// <summary>Width by height, with two decimal places.</summary>
    public static double Ratio => Math.Round(Screen.Width / Screen.Height, 2);

    public static event Action<double> OnChanged { add => onChanged += value; remove => onChanged -= value; }
    public static void Dispose() => onChanged = null;

    protected override void OnFrame()
    {
        if (current == (Screen.Width, Screen.Height)) return;
        current = (Screen.Width, Screen.Height);
        onChanged?.Invoke(Ratio);
        if (!destroyAfterFirstChange) return;
        Dispose();
        this.Destroy();
    }
}
