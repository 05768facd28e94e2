namespace SkilletStorm;

/// <summary>Counts the levels between two interstitial ads.</summary>
public static partial class NoAdsManager
{
    const string SinceAd = "interstitial_adbreak_count", BreakLeft = "has_interstitial_adbreak_count";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static void CountInterstitialAdBreakCount() => Common.SetInt(SinceAd, Common.GetInt(SinceAd) + 1);

    public static void ReduceBreakCount()
    {
        if (Common.GetInt(BreakLeft) > 0) Common.SetInt(BreakLeft, Common.GetInt(BreakLeft) - 1);
    }
}
