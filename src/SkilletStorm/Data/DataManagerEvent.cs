namespace SkilletStorm;

/// <summary>Tells the displays of coins, gems and boosters to read their values again.</summary>
public static class DataManagerEvent
{
    public delegate void OnCurrencyChange(DATA_CURRENCY type, int delta);

    public static event OnCurrencyChange? onCurrencyChange;

    static DataManagerEvent() => StageHost.Stopped += () => onCurrencyChange = null;

    public static void RaiseCurrencyEvents(DATA_CURRENCY type, int delta) => onCurrencyChange?.Invoke(type, delta);
}
