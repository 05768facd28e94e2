/*
 * Decides whether the packs give their old or new rewards. CheckNewRewardLogic compares the
 * server's time with the date in the global table, saves the outcome in the currency data and
 * raises onNewRewardEvent; each call moves the countdown text on. The queries below combine that
 * outcome with the table's switches, and the cards ask them for what to show and sell.
 */
namespace SkilletStorm;

/// <summary>A day on which the packs of the store change, and the countdown to it.</summary>
public static partial class StoreManager
{
    const string Changed = "iapnr", Noticed = "sh_new_iap_ui";

    static DateTime? timeNewReward;

    /// <summary>The countdown moved, or the packs changed.</summary>
    public static event Action? onNewRewardEvent;

    static StoreManager() => StageHost.Stopped += () =>
        (onNewRewardEvent, timeNewReward, isNewReward, canShowCountDown, timeCountDownString) = (null, null, false, false, "");

    public static bool isNewReward { get; private set; }
    public static bool canShowCountDown { get; private set; }
    public static string timeCountDownString { get; private set; } = "";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Currency => DataManager.GetDataModel().currency;

    /// <summary>
    /// Read once and kept until the stage stops. A date that cannot be read becomes MinValue, which
    /// lies in the past, so the change counts as done.
    /// </summary>
    public static DateTime GetTimeNewReward() => timeNewReward ??= DateTimeUtils.Read(Table.time_end_change_reward) ?? DateTime.MinValue;

    public static void CheckNewRewardLogic()
    {
        // Tested before the update, so the check that brings the change still raises the event,
        // and later ones do nothing.
        if (IsNewIapReward()) return;
        FollowServer();
        onNewRewardEvent?.Invoke();
    }

    /// <summary>Only the server's clock decides. Without it all stays as it was.</summary>
    static void FollowServer()
    {
        // Until the server's time is known, the saved outcome stands and no countdown is shown.
        if (!TimeUtils.useServerTime)
        {
            (isNewReward, canShowCountDown) = (Currency.GetInt(Changed) == 1, false);
            return;
        }
        var left = GetTimeNewReward() - TimeUtils.GetStableServerTime();
        // With exactly zero left the old packs still hold.
        isNewReward = left < TimeSpan.Zero;
        canShowCountDown = !isNewReward;
        if (Currency.GetInt(Changed) != (isNewReward ? 1 : 0)) Currency.SetInt(Changed, isNewReward ? 1 : 0);
        if (isNewReward) return;
        if (Currency.GetInt(Noticed) != 0) Currency.SetInt(Noticed, 0);
        timeCountDownString = GameUtils.GetTimeStringByTimeSpan(left);
    }

    /// <summary>
    /// The force switch wins even when the logic is disabled or the date lies ahead.
    /// </summary>
    public static bool IsNewIapReward() => Table.force_new_iap_reward == 1 || (Table.enable_new_reward_logic != 0 && isNewReward);

    /// <summary>
    /// Reads the saved outcome instead of isNewReward, so it can answer before the first check of a
    /// run.
    /// </summary>
    public static bool NeedShowNewPrice() => Table.force_new_iap_reward == 1 || (Table.enable_new_reward_logic != 0 && Currency.GetInt(Changed) == 1);

    public static bool NeedShowSale() => !IsNewIapReward() && canShowCountDown;
}
