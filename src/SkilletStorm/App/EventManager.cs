/*
 * Lets one part of the game announce a change to others through static events. Only this class can
 * invoke them, so other code goes through the Raise methods, which run the handlers at once and do
 * nothing when there are none. Static events hold on to their listeners, so whoever subscribes
 * must also unsubscribe.
 */
namespace SkilletStorm;

/// <summary>Changes that several parts of the game watch. Whoever raises one does not know who listens.</summary>
public static partial class EventManager
{
    public delegate void OnAfterLoginEvent(APIResultBase? result, bool loginCloud);
    public delegate void OnAfterChooseDataEvent2(bool chooseLocal);
    public delegate void OnLogoutEvent();
    public delegate void OnBoosterUnlimitChange();

    public static event OnAfterLoginEvent? onAfterLoginEvent;
    public static event OnAfterChooseDataEvent2? onAfterChooseDataEvent2;
    public static event OnLogoutEvent? onLogoutEvent;
    public static event OnBoosterUnlimitChange? onBoosterUnlimitChange;

    /// <summary>
    /// The result may be null, so handlers have to check it. An exception in one handler skips
    /// those after it and reaches the caller.
    /// </summary>
    public static void RaiseAfterLoginEvent(APIResultBase? result, bool loginCloud) => onAfterLoginEvent?.Invoke(result, loginCloud);

    public static void RaiseAfterChooseDataEvent2(bool chooseLocal) => onAfterChooseDataEvent2?.Invoke(chooseLocal);

    public static void RaiseLogoutEvent() => onLogoutEvent?.Invoke();

    public static void RaiseOnBoosterUnlimitChange() => onBoosterUnlimitChange?.Invoke();
}
