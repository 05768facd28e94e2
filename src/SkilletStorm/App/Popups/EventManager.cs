/*
 * Holds static events about login, the choice of save and the player's own things, as a rule in
 * three pieces: a delegate type, an event of that type and a public method that raises it. Other
 * classes can only add or remove listeners on an event, so they must go through the Raise methods
 * to fire one. A raise runs its listeners synchronously and returns after the last of them.
 * Nothing is remembered, so whoever subscribes after a raise does not learn of it.
 */
namespace SkilletStorm;

/// <summary>
/// Changes that several parts of the game watch. Whoever raises one does not know who listens. Listeners hear it in the order in which
/// they subscribed; one that fails ends the raise.
/// </summary>
public static partial class EventManager
{
    /// <summary>
    /// The static constructor runs before the first use of the class, so the hook is in place,
    /// once, before anybody can subscribe. Static events keep their listeners reachable until these
    /// are removed, beyond the life of a scene.
    /// </summary>
    static EventManager() => StageHost.Stopped += ForgetListeners;

    // Login and the choice between the save on the device and that on the server.
    public delegate void OnBeforeLoginEvent();
    /// <summary>
    /// The result may be null and is passed on unchecked, so a listener has to test it before
    /// reading it.
    /// </summary>
    public delegate void OnAfterLoginEvent(APIResultBase? result, bool loginCloud);
    public delegate void OnBeforeChooseDataEvent();
    public delegate void OnAfterChooseDataEvent();
    /// <summary>
    /// Independent of OnAfterChooseDataEvent: raising one does not raise the other. Only this one
    /// tells which save was taken.
    /// </summary>
    public delegate void OnAfterChooseDataEvent2(bool chooseLocal);
    public delegate void OnLogoutEvent();
    public delegate void OnFaceBookConnected();
    public delegate void OnForceSetData();

    public static event OnBeforeLoginEvent? onBeforeLoginEvent;
    public static event OnAfterLoginEvent? onAfterLoginEvent;
    public static event OnBeforeChooseDataEvent? onBeforeChooseDataEvent;
    public static event OnAfterChooseDataEvent? onAfterChooseDataEvent;
    public static event OnAfterChooseDataEvent2? onAfterChooseDataEvent2;
    public static event OnLogoutEvent? onLogoutEvent;
#pragma warning disable CS0067 // Nothing raises it.
    public static event OnFaceBookConnected? onFaceBookConnected;
#pragma warning restore CS0067
    public static event OnForceSetData? onForceSetData;

    /// <summary>
    /// Without listeners the event is null and the raise does nothing. The list of listeners is
    /// fixed when the raise begins: if A removes B while it is being called, B is still called this
    /// time and left out from the next raise on.
    /// </summary>
    public static void RaiseBeforeLoginEvent() => onBeforeLoginEvent?.Invoke();
    public static void RaiseAfterLoginEvent(APIResultBase? result, bool loginCloud) => onAfterLoginEvent?.Invoke(result, loginCloud);
    public static void RaiseBeforeChooseDataEvent() => onBeforeChooseDataEvent?.Invoke();
    public static void RaiseAfterChooseDataEvent() => onAfterChooseDataEvent?.Invoke();
    public static void RaiseAfterChooseDataEvent2(bool chooseLocal) => onAfterChooseDataEvent2?.Invoke(chooseLocal);
    public static void RaiseLogoutEvent() => onLogoutEvent?.Invoke();
    public static void RaiseOnForceSetDataEvent() => onForceSetData?.Invoke();

    // The player's own things.
    public delegate void OnUserChangeProfile();
    public delegate void OnUpgradeItem();
    public delegate void OnUpgradeRedDot();
    public delegate void OnHeartChange();
    public delegate void OnHeartUnlimitChange();
    public delegate void OnBoosterUnlimitChange();
    public delegate void UpdateEmailRedDot();
    public delegate void OnDailyQuestScoreChange();
    public delegate void OnClaimGiftBoxLogin();
    public delegate void OnUpdatePlayLevelText();

    public static event OnUserChangeProfile? onUserChangeProfile;
    public static event OnUpgradeItem? onUpgradeItem;
    public static event OnUpgradeRedDot? onUpgradeRedDot;
    public static event OnHeartChange? onHeartChange;
    public static event OnHeartUnlimitChange? onHeartUnlimitChange;
    public static event OnBoosterUnlimitChange? onBoosterUnlimitChange;
    public static event UpdateEmailRedDot? updateEmailRedDot;
    public static event OnDailyQuestScoreChange? onDailyQuestScoreChange;
    public static event OnClaimGiftBoxLogin? onClaimGiftBoxLogin;
    public static event OnUpdatePlayLevelText? onUpdatePlayLevelText;

    /// <summary>The player claimed the last stage of a restaurant. A plain callback: its users add and remove themselves.</summary>
    public static Action? onNewRestUnlocked;

    public static void RaiseOnUserChangeProfileEvent() => onUserChangeProfile?.Invoke();
    public static void RaiseOnUpgradeItemEvent() => onUpgradeItem?.Invoke();
    /// <summary>
    /// Fires onUpgradeRedDot, although the two names differ.
    /// </summary>
    public static void RaiseOnUpdateRedDot() => onUpgradeRedDot?.Invoke();
    public static void RaiseOnHeartChangeEvent() => onHeartChange?.Invoke();
    /// <summary>
    /// Fires onHeartUnlimitChange alone; listeners of onHeartChange need their own raise.
    /// </summary>
    public static void RaiseOnUnlimitHeartChangeEvent() => onHeartUnlimitChange?.Invoke();
    public static void RaiseOnBoosterUnlimitChange() => onBoosterUnlimitChange?.Invoke();
    public static void RaiseUpdateEmailRedDotEvent() => updateEmailRedDot?.Invoke();
    public static void RaiseOnDailyQuestScoreChange() => onDailyQuestScoreChange?.Invoke();
    public static void RaiseOnClaimGiftBoxLogin() => onClaimGiftBoxLogin?.Invoke();
    public static void RaiseOnUpdatePlayLevelText() => onUpdatePlayLevelText?.Invoke();
    /// <summary>
    /// The callback is a field and not an event, so any class can also assign it. Users have to
    /// keep to += and -=, since a plain = would drop everybody else.
    /// </summary>
    public static void RaiseOnNewRestUnLocked() => onNewRestUnlocked?.Invoke();
}
