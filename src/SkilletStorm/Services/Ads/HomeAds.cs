namespace SkilletStorm;

/// <summary>
/// The ads of a game that has no advertisers: a postcard from one of its own islands, for a few seconds. Its one offer is a round trip
/// over all of them, which pays once a day.
/// </summary>
public sealed class HomeAds : IAds
{
    public const int TripGems = 5;
    const string TripDay = "home_trip_day";

    int island = Clock.Local.DayOfYear; // each day begins with another postcard

    public event Action<AdIncome>? Earned;
    public event Action<int>? Credited;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static bool HasOffer => IronSourceOfferWallManager.IsEnable() && IronSourceOfferWallManager.IsUnLock() && !Common.IsToday(TripDay);

    public bool IsReady(AdKind kind) => kind != AdKind.Banner;

    public void Load(AdKind kind, Action<bool> answer) => Tween.Delay(0, () => answer(IsReady(kind))).InRealTime();

    public void Show(AdKind kind, string place, Action<AdEnd> answer)
    {
        var isRewarded = kind == AdKind.Rewarded;
        island = island % VideoCard.Islands + 1;
        VideoCard.Show(island, isRewarded, isRewarded && HasOffer ? PayTrip : null, isSeen => answer(isSeen && isRewarded ? AdEnd.Rewarded : AdEnd.Closed));
        Earned?.Invoke(new(kind, 0, "home", "postcard", kind.ToString()));
    }

    void PayTrip()
    {
        Common.SetToday(TripDay);
        Credited?.Invoke(TripGems);
    }
}
