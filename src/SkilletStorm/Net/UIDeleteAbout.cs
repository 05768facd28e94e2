namespace SkilletStorm;

/// <summary>The account page of the settings.</summary>
public static partial class UIDeleteAbout
{
    /// <summary>A tester has switched the tester tools off.</summary>
    public static bool PressedDisableCheat => Settings.GetInt("PressedDisableCheat") == 1;
}
