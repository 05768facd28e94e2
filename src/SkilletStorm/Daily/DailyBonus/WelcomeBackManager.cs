using QX.Tools;

namespace SkilletStorm;

/// <summary>A gift for players who return after days.</summary>
public static class WelcomeBackManager
{
    const string KeyTime = "wcb_t", KeyGifts = "wcb_g";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Data => DataManager.GetDataModel().common;

    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? nextStep) => () =>
    {
        if (IsDue()) ShowGift(nextStep);
        else nextStep?.Invoke();
    };

    public static DateTime Now() => TimeUtils.GetStableLocalTime();

    /// <summary>The player was away long enough. Looking notes the visit, so it is true once.</summary>
    public static bool IsDue()
    {
        if (Table.enable_welcome_back == 0 || !GameUtils.IsFeatureUnlocked(Table.welcome_back_unlock)) return false;
        var now = Now();
        var isKnown = DateTimeUtils.TryParseExactShortDateFormat(Data.GetString(KeyTime), out var last);
        var today = DateTimeUtils.ToShortDateStringExact(now);
        if (Data.GetString(KeyTime) != today) Data.SetString(KeyTime, today);
        // A clock that goes back and forth does not make an absence.
        return isKnown && (now - last.Date).TotalDays >= Table.welcome_back_days && !GiftDays.Has(Data, KeyGifts, now, Table.welcome_back_days - 1);
    }

    static void ShowGift(Action? nextStep)
    {
        var gift = new GameRewards(Table.welcome_back_reward);
        var box = UIUtils.CreateGiftBox(new RouteSetup(new(0, 1), Vector2.Zero, new ScaleSetup(0.5f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE), gift, () =>
        {
            GiftDays.Add(Data, KeyGifts, Now());
            GameUtils.SaveGameRewards(gift, null, false,
                new() { ["change_type"] = nameof(EVENT_NAME.WELCOME_BACK), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) }, CURRENCY_CHANGE_TYPE.EARNED);
        }, nextStep, true, false, addImmediately: false, boxType: BoxType.Event);
        box.SetupBoxTypeEvent(BoxTypeEvent.Box_3);
        box.ShowWelcomeBackUi();
        box.SetTexTitle("GamePlay/welcome_back_giftbox_title");
        box.DisableTextTapAnywhere();
        box.DisableTextCongralutations();
        box.ShowTitleReward();
    }
}
