namespace SkilletStorm;

/// <summary>A pass during which upgrades need no delivery.</summary>
public static partial class DeliveryOfferManager
{
    const string Start = "timebuydelivery", Days = "numdaydelivery", Bought = "numbuydelivery";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool HasDeliveryOffer() =>
        DateTimeUtils.TryParseExactFormat(Common.GetString(Start), out var start) && (Clock.Local - start).TotalDays <= Common.GetInt(Days);

    public static void SaveDelivery(int days)
    {
        Common.SetString(Start, DateTimeUtils.ToStringFormatExact(Clock.Local));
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
        if (HasDeliveryOffer() && DateTimeUtils.TryParseExactFormat(Common.GetString(Start), out var start))
            Common.SetString(Start, DateTimeUtils.ToStringFormatExact(start.AddSeconds(seconds)));
    }
}
