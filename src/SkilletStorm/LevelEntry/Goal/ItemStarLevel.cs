namespace SkilletStorm;

/// <summary>The star of one stage on a level's card: won, to be won now, or later.</summary>
public sealed class ItemStarLevel : Component
{
    const int GiftTier = 3;

    public int tier = 1;
    [FromTemplate] Image iconStar = null!, iconKhung = null!;
    [FromTemplate] Node objStarYell = null!, objStarSilver = null!, iconKey = null!, iconGift = null!, bubbleGift = null!, bubbleGiftBoxImg = null!,
        bubbleGiftGemImg = null!;
    [FromTemplate] Sprite sprKhungDone = null!, sprKhungCurrent = null!, sprKhungLock = null!;

    /// <summary>Of a star that is not won yet, by the hardness of the level.</summary>
    [FromTemplate] Sprite[] sprStar = [];

    /// <param name="indexTier">The stage that is to be won next.</param>
    /// <param name="levelReplay">-1 outside a replay.</param>
    public void SetUI(int indexRes, int indexLevel, int indexTier, int levelReplay, int hardLv)
    {
        bool isReplay = levelReplay != -1, isWon = isReplay || tier < indexTier;
        var hasKey = !isReplay && APIItemMapSupport.CheckLevelHasKey(indexRes, indexLevel, tier);
        objStarSilver.Active = isWon && !isReplay && GameUtils.GetDataRest(indexRes).IsContainInGameLoseData(indexLevel, tier);
        objStarYell.Active = isWon && !objStarSilver.Active;
        iconStar.Node.Active = !isWon;
        updateStarNoDone(hardLv);
        iconKhung.Sprite = isWon ? sprKhungDone : tier == indexTier ? sprKhungCurrent : sprKhungLock;
        iconKey.Active = hasKey && !isWon;
        ShowGift(!isReplay && tier == GiftTier && indexRes != 1 && GameConfigManager.Instance.tableLucky.enableAllReward == 0, hasKey);
    }

    public void updateStarNoDone(int hardLv) => iconStar.Sprite = sprStar[Hardness.LookOf(hardLv)];

    /// <summary>The key has the star's corner, so the gift moves into a bubble. Whoever sees ads finds gems in it.</summary>
    void ShowGift(bool isThere, bool hasKey)
    {
        var hasGems = isThere && AdsServiceCommon.GetAdsRemoteConfigForUser().levelUnlockNoAds is { } gate && GameUtils.IsFeatureUnlocked(gate);
        iconGift.Active = isThere && !hasKey;
        bubbleGift.Active = isThere && (hasKey || hasGems);
        (bubbleGiftGemImg.Active, bubbleGiftBoxImg.Active) = (hasGems, !hasGems);
    }
}
