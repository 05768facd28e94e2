namespace SkilletStorm;

/// <summary>Darkens the screen but for what the player should look at.</summary>
public sealed partial class UIFocusHelper : SingletonPersistent<UIFocusHelper>
{
    public static bool IsActiveFocus() => false;

    public void HideForcus() { }
}
