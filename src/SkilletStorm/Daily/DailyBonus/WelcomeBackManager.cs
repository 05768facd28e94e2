namespace SkilletStorm;

/// <summary>A gift for players who return after days.</summary>
public static class WelcomeBackManager
{
    const string KeyTime = "wcb_t", KeyGifts = "wcb_g";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Data => DataManager.GetDataModel().common;

    public static Action CanAutoPopup(Action? nextStep) => () =>
    {
        var isDue = IsDue();
        NoteVisit();
        if (isDue) ShowGift(nextStep);
        else nextStep?.Invoke();
    };

    public static DateTime Now() => TimeUtils.GetStableLocalTime();

    /// <summary>Where there is a server, only its clock can tell an absence.</summary>
    static bool IsOn => Table.enable_welcome_back != 0 && GameUtils.IsFeatureUnlocked(Table.welcome_back_unlock) && (TimeUtils.useServerTime || !App.HasServer);

    /// <summary>The player was away long enough. A clock that goes back and forth does not make an absence.</summary>
    public static bool IsDue() => IsOn && Data.GetDay(KeyTime) is { } last
        && (Now() - last.Date).TotalDays >= Table.welcome_back_days && !GiftDays.Has(Data, KeyGifts, Now(), Table.welcome_back_days - 1);

    public static void NoteVisit()
    {
        var today = DateTimeUtils.ToShortDateStringExact(Now());
        if (IsOn && Data.GetString(KeyTime) != today) Data.SetString(KeyTime, today);
    }

    static void ShowGift(Action? nextStep)
    {
        GiftDays.Add(Data, KeyGifts, Now());
        var gift = new RewardBox(Table.welcome_back_reward, nameof(EVENT_NAME.WELCOME_BACK))
        {
            Title = "GamePlay/welcome_back_giftbox_title", From = new(0, 1), OnTaken = nextStep,
        };
        var box = UIUtils.CreateGiftBox(gift.Pay());
        box.ShowWelcomeBackUi();
        box.DisableTextTapAnywhere();
        box.DisableTextCongralutations();
        box.SetTextWelcomeBack();
        box.ShowTitleReward();
    }
}
