namespace Hearthkit;

/// <summary>Tells of the Escape key and, apart from it, of any other key or press.</summary>
public sealed class InputMan : SingletonPersistentStatic<InputMan>
{
    public static event Action? DoOnKeyDown_Escape;
    public static event Action? DoOnAnyKeyDown;

    static InputMan() => StageHost.Stopped += () => (DoOnKeyDown_Escape, DoOnAnyKeyDown) = (null, null);

    protected override void OnFrame()
    {
        if (Input.KeyPressed(Key.Escape)) DoOnKeyDown_Escape?.Invoke();
        else if (Input.AnyPressed) DoOnAnyKeyDown?.Invoke();
    }
}
