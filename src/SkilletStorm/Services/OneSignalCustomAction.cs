namespace SkilletStorm;

/// <summary>What a notification from the server asks for when the player opens it.</summary>
public static partial class OneSignalCustomAction
{
    /// <summary>Does what is pending, then the next step. No notification brings an action yet.</summary>
    public static void CheckOneSignalCustomAction(Action? nextStep) => nextStep?.Invoke();
}
