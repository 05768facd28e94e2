namespace SkilletStorm;

/// <summary>A pass during which upgrades need no delivery.</summary>
public static partial class DeliveryOfferManager
{
    const string Start = "timebuydelivery", Days = "numdaydelivery", Bought = "numbuydelivery";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>Null before the first pass.</summary>
    static DateTime? End => Common.GetTime(Start)?.AddDays(Common.GetInt(Days));

    public static bool HasDeliveryOffer() => Clock.Local <= End;

    /// <summary>A pass begins now, unless the one that runs lasts longer.</summary>
    public static void SaveDelivery(int days)
    {
        if (End > Clock.Local.AddDays(days)) return;
        Common.SetTime(Start, Clock.Local);
        Common.SetInt(Days, days);
    }

    /// <summary>There was a pass at some time, the free one included.</summary>
    public static bool IsPurchaserDeliveryOffer() => Common.GetString(Start) != "";

    public static void AddNumberBuyOffer() => Common.SetInt(Bought, GetNumberBuyOffer() + 1);

    /// <summary>How many passes the player took.</summary>
    public static int GetNumberBuyOffer() => Common.GetInt(Bought);

    /// <summary>Makes a running pass last longer.</summary>
    public static void AddTimeToDeliveryOffer(int seconds)
    {
        if (HasDeliveryOffer() && Common.GetTime(Start) is { } start) Common.SetTime(Start, start.AddSeconds(seconds));
    }
}
