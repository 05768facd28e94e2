namespace SkilletStorm;

/// <summary>An offer that returns after a rest. It is not on sale yet.</summary>
public static partial class SpecialOfferManagerV2
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? next) => () => next?.Invoke();

    public static bool CanShowBtn(out int timeRemain)
    {
        timeRemain = 0;
        return false;
    }

    // When the player was last here decides when the offer begins.
    public static void ParseLastTimeActive()
    {
    }

    public static void ResetParseLastTimeActive()
    {
    }

    public static void SetLastTimeActive() => DataManager.GetDataModel().common.SetString("spo_lt", DateTimeUtils.ToStringFormatExact(Clock.Local));

    /// <summary>Reminds of the offer before it ends.</summary>
    public static void CheckPushNotification()
    {
    }
}
