namespace SkilletStorm;

/// <summary>The piggy bank: every level won puts gems in, and from some amount on the player can take what is in it.</summary>
public static partial class GemPackManager
{
    const string Amount = "gp_amount", Timer = "gp_timer", Rest = "gp_reactive", RestSince = "gp_resid", Row = "gp_id", NextRow = "gp_next_id";
    const int Current = -1, NoNext = -1;

    /// <summary>The bank in use, chosen from the tables when it is first needed.</summary>
    public static PiggyBankData? piggyBankData;

    /// <summary>Gems were added, and the map has yet to show it.</summary>
    public static bool needPlayEffect;

    static GemPackManager() => StageHost.Stopped += () => (piggyBankData, needPlayEffect) = (null, false);

    static DataManagerBase Store => DataManager.GetDataModel().store;

    public static void ResetPiggyBankCurrentData() => piggyBankData = null;

    public static PiggyBankData? GetActivePiggyBankData() => piggyBankData ??= ChooseRow();

    static PiggyBankData? ChooseRow()
    {
        if (GameConfigManager.Instance.tablePiggyBank.configs is not { Count: > 0 } rows) return null;
        var common = GameConfigManager.Instance.tableStoreCommon;
        var id = Store.GetInt(Row);
        if (id is not Current and < 1)
        {
            // Somebody who saved more than the newest banks hold keeps the old one.
            var old = Store.HasKey(NextRow) && Store.GetInt(NextRow) != NoNext ? Store.GetInt(NextRow) : common.piggyBankPackOldId;
            id = GetGemPackAmount() > rows[^1].maxAmmount ? old : Current;
            Store.SetInt(Row, id);
        }
        if (id == Current) id = common.piggyBankPackId;
        return rows.Find(row => row.id == id) ?? rows[0];
    }

    public static int GetGemPackAmount() => Store.GetInt(Amount);

    /// <summary>What a level won adds.</summary>
    public static int GetGemPackAddAmount() => GetActivePiggyBankData()?.addAmmount ?? 0;

    public static int GetGemPackMaxAmount() => GetActivePiggyBankData()?.maxAmmount ?? 0;

    /// <summary>From here on it can be bought.</summary>
    public static int GetGemPackUnLockAmount() => GetActivePiggyBankData()?.unlockAmmount ?? 0;

    /// <summary>The amount at which the countdown begins.</summary>
    public static int GetCountDownAmount() => GetActivePiggyBankData()?.countDownMode == 1 ? GetGemPackMaxAmount() : GetGemPackUnLockAmount();

    public static bool IsUnlock() => GetActivePiggyBankData() is { } bank
        && (GetGemPackAmount() > 0 || GameUtils.IsFeatureUnlocked(bank.unlockAt));

    public static bool CanBuy() => IsUnlock() && GetGemPackAmount() >= GetGemPackUnLockAmount();

    public static bool IsFull() => GetActivePiggyBankData() != null && GetGemPackAmount() >= GetGemPackMaxAmount();

    /// <summary>An emptied bank rests for some time, or until the next restaurant opens.</summary>
    public static bool CanShowGemPackBtn()
    {
        if (!IsUnlock()) return false;
        if (GetActivePiggyBankData() is { reactiveInterval: > 0 and var rest }) return !Store.IsWaiting(Rest, rest);
        return Store.GetInt(RestSince) is var since && (since == 0 || since != DataManager.GetInstance().GetNewestResId());
    }

    /// <summary>A level was won.</summary>
    public static void AddGemPackAmount()
    {
        if (!CanShowGemPackBtn() || IsFull()) return;
        Store.SetInt(Amount, Math.Min(GetGemPackMaxAmount(), GetGemPackAmount() + GetGemPackAddAmount()));
        StartTimerIfDue();
        needPlayEffect = true;
    }

    // A full bank is emptied when its time is up.

    public static DateTime GetGemPackTimer() => Store.GetTime(Timer) ?? DateTime.MinValue;

    public static void SetGemPackTimer() => Store.SetTime(Timer, Clock.Local.AddSeconds(GetActivePiggyBankData()?.countDown ?? 0));

    static void StartTimerIfDue()
    {
        if (GetGemPackAmount() >= GetCountDownAmount() && Store.GetString(Timer) == "") SetGemPackTimer();
    }

    public static bool IsCountDown() => GetGemPackTimer() > Clock.Local;

    public static int SecondsLeft() => (int)Store.SecondsLeft(Timer, 0);

    public static bool NeedReset() => IsFull() && Store.GetString(Timer) != "" && !IsCountDown();

    /// <summary>Empties a bank whose time is up, and starts the time of one that has enough in it.</summary>
    /// <returns>True when the gems were lost just now.</returns>
    public static bool KeepTime()
    {
        var isOver = NeedReset();
        if (isOver)
        {
            Reset();
            SetGemPackReactiveTimeIfHasLogic();
        }
        StartTimerIfDue();
        return isOver;
    }

    public static void Reset()
    {
        Store.SetInt(Amount, 0);
        Store.SetString(Timer, "");
        Store.SetInt(RestSince, DataManager.GetInstance().GetNewestResId());
        Store.SetInt(Row, Current);
    }

    public static void SetGemPackReactiveTimeIfHasLogic()
    {
        if (GetActivePiggyBankData() is { reactiveInterval: > 0 and var seconds }) Store.SetTime(Rest, Clock.Local.AddSeconds(seconds));
    }

    /// <summary>The player took the gems.</summary>
    public static void OnBuy()
    {
        if (GetActivePiggyBankData() is { nextPackId: not 0 and var next })
        {
            Store.SetInt(NextRow, next);
            piggyBankData = null;
        }
        Reset();
        SetGemPackReactiveTimeIfHasLogic();
    }
}
