namespace SkilletStorm;

// The bank fills with every level won and is opened in the store. It stays closed as long as nothing can be taken there.
public static partial class GemPackManager
{
    /// <summary>Gems were added, and the map has yet to show it.</summary>
    public static bool needPlayEffect;

    static GemPackManager() => StageHost.Stopped += () => (piggyBankData, needPlayEffect) = (null, false);

    public static PiggyBankData? GetActivePiggyBankData() => piggyBankData;

    public static bool IsUnlock() => false;

    public static bool CanShowGemPackBtn() => false;

    public static bool CanBuy() => false;

    public static bool IsFull() => false;

    public static bool NeedReset() => false;

    public static bool IsCountDown() => false;

    public static DateTime GetGemPackTimer() => DateTime.MinValue;

    public static int GetGemPackAmount() => DataManager.GetDataModel().store.GetInt("gp_amount");

    /// <summary>What a level won adds.</summary>
    public static int GetGemPackAddAmount() => 0;

    /// <summary>The amount at which the countdown begins.</summary>
    public static int GetCountDownAmount() => 0;

    public static void AddGemPackAmount()
    {
    }

    public static void SetGemPackTimer()
    {
    }

    public static void SetGemPackReactiveTimeIfHasLogic()
    {
    }

    public static void Reset()
    {
    }
}
