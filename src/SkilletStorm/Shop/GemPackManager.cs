namespace SkilletStorm;

/// <summary>The piggy bank.</summary>
public static partial class GemPackManager
{
    /// <summary>The bank in use, chosen from the tables when it is first needed.</summary>
    public static PiggyBankData? piggyBankData;

    public static void ResetPiggyBankCurrentData() => piggyBankData = null;
}
