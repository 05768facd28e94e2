using Gameplay;

namespace SkilletStorm;

/// <summary>
/// Each restaurant has boxes that open at a number of stars, in stages. Every won level brings one star, also one that is played again.
/// </summary>
public static class StarGiftBoxManager
{
    const string KeyStage = "sg", KeyClaimBox = "cbx", KeyCurrentStar = "stg", KeyHide = "hidesgb";

    /// <summary>The level whose star was not seen arriving on the map yet; -1 without one.</summary>
    static int addStarLevel = -1;

    static StarGiftBoxManager() => StageHost.Stopped += ResetCacheAddStar;

    static DataRestaurant Data(int restId) => GameUtils.GetDataRest(restId);

    /// <summary>All boxes of the restaurant are taken, or hidden for good.</summary>
    public static bool IsHide(int restId) => Data(restId).GetInt(KeyHide + DataUtils.Key(restId)) == 1 || GetStage(restId).Count == 0;

    public static void SetHideKey(int restId) => Data(restId).SetInt(KeyHide + DataUtils.Key(restId), 1);

    public static int GetCurrentStage(int restId) => Data(restId).GetInt(KeyStage);

    public static int GetIndexBoxClaimed(int restId) => Data(restId).GetInt(KeyClaimBox);

    /// <summary>Whoever played before there were boxes has earned them too.</summary>
    public static int GetNumStar(int restId) => Math.Max(Data(restId).GetInt(KeyCurrentStar), Data(restId).Stars);

    static List<StarGiftBoxModel> Boxes(int restId) =>
        restId == 1 ? GameConfigManager.Instance.tableStarGift.rest1 : GameConfigManager.Instance.tableStarGift.restAll;

    /// <summary>The boxes that the map shows now. The last one is the big one.</summary>
    public static List<StarGiftBoxModel> GetStage(int restId) => Boxes(restId).FindAll(box => box.stage == GetCurrentStage(restId));

    /// <summary>The number of stars at which the present stage began.</summary>
    public static int GetStarsBefore(int restId) => Boxes(restId).FindLast(box => box.stage == GetCurrentStage(restId) - 1)?.requireStar ?? 0;

    /// <summary>A level was won.</summary>
    public static void AddStar(int restId)
    {
        if (IsHide(restId)) return;
        Data(restId).SetInt(KeyCurrentStar, Math.Max(Data(restId).GetInt(KeyCurrentStar) + 1, Data(restId).Stars));
        addStarLevel = GameplayManager.CurrentLevel;
    }

    public static bool HasCacheAddStar() => addStarLevel != -1;

    public static void ResetCacheAddStar() => addStarLevel = -1;

    /// <summary>The box that the player has enough stars for.</summary>
    public static StarGiftBoxModel? GetDueBox(int restId) =>
        IsHide(restId) ? null : GetStage(restId).Find(box => GetNumStar(restId) >= box.requireStar && GetIndexBoxClaimed(restId) < box.giftId);

    /// <summary>Gives the player what is in the box, which has to be the one that is due.</summary>
    public static void Claim(int restId, StarGiftBoxModel box)
    {
        if (GetDueBox(restId) != box) return;
        var isLast = GetStage(restId)[^1] == box;
        Data(restId).SetInt(KeyClaimBox, box.giftId);
        if (isLast)
        {
            Data(restId).SetInt(KeyStage, box.stage + 1);
            GameAnalyticManager.TrackEvent("StarBoxClaim", new() { ["level"] = restId, ["boxId"] = box.giftId });
            if (IsHide(restId)) SetHideKey(restId);
        }
        GameUtils.SaveGameRewards(box.rewards, null, false,
            new() { ["change_type"] = nameof(EVENT_NAME.STAR_GIFT_BOX), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) }, CURRENCY_CHANGE_TYPE.EARNED);
    }
}
