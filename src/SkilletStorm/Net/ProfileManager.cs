namespace SkilletStorm;

/// <summary>Takes the player's name and picture to the server.</summary>
public static partial class ProfileManager
{
    /// <summary>The popup that asks for a name was shown in this run.</summary>
    public static bool haveShowPopup { get; private set; }

    static ProfileManager() => StageHost.Stopped += () => haveShowPopup = false;

    public static void SetHaveShowPopup(bool shown) => haveShowPopup = shown;

    /// <summary>Sends again what did not get through. Nothing was sent yet.</summary>
    public static void NeedCheckAndDoRetryPush()
    {
    }
}
