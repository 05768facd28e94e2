namespace SkilletStorm;

/// <summary>Remembers on this device which version's news the player has seen.</summary>
public static class SupportWhatNew
{
    const string Key = "what_new";

    /// <summary>To somebody who has just installed the game, everything is new.</summary>
    public static bool IsShowWhatNew()
    {
        if (!Settings.Has(Key)) SetKeyShowWhatNew();
        return Settings.GetText(Key) != App.Version;
    }

    public static void SetKeyShowWhatNew() => Settings.Set(Key, App.Version);
}
