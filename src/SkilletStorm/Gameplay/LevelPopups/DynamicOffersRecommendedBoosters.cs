namespace SkilletStorm;

/// <summary>Offers a booster to who loses the same level again and again. There are no offers yet.</summary>
public static partial class DynamicOffersRecommendedBoosters
{
    public static void OnGameLose() { }

    /// <summary>What to offer now; BOOST_TYPE_COUNT alone for nothing.</summary>
    public static List<BOOST_TYPE> IsMeetCondition() => [BOOST_TYPE.BOOST_TYPE_COUNT];

    /// <summary>Whether the offer has opened.</summary>
    public static bool CheckAndShowPopup() => false;
}
