namespace SkilletStorm;

/// <summary>Which pack would help a player who is short of gems for an upgrade.</summary>
public static class UpgradeIAPLogic
{
    const int FewGems = 15;

    public static TableSpecialOfferV2? GetAvailablePackData() => GameUtils.IsPurchasePlayer() ? GetAvailablePackDataPurchaser() : GetAvailablePackDataNonPurchaser();

    /// <summary>Of the offers that are running, the one with the highest discount.</summary>
    public static TableSpecialOfferV2? GetAvailablePackDataNonPurchaser()
    {
        if (DataManager.GetDataModel().currency.Gems > FewGems) return null;
        var tables = GameConfigManager.Instance;
        List<TableSpecialOfferV2> running = [];
        if (FlavorPackManager.CanShowBtn(out _) && tables.tableFlavorPack.data is { } flavor)
            running.Add(new() { product_id = flavor.product_id, product_id_orginal = flavor.product_id_orginal, rewards = flavor.rewards, discount = flavor.discount });
        if (DynamicOfferNonPurchaser.CanShowBtn(out _) && tables.tableDynamicOffer.non_purchaser_data is { } offer)
            running.Add(new() { product_id = offer.product_id, product_id_orginal = offer.product_id_orginal, rewards = offer.reward, discount = offer.discount });
        if (SpecialOfferManagerV2.CanShowBtn(out _)) running.Add(tables.tableSpecialOfferV2);
        return running.MaxBy(pack => pack.discount);
    }

    /// <summary>Who has taken a pack before knows where to find them.</summary>
    public static TableSpecialOfferV2? GetAvailablePackDataPurchaser() => null;

    /// <summary>No upgrade is ever on sale.</summary>
    public static bool IsSaleOffRecommendedItem(int restId, int gemsNeeded) => false;
}
