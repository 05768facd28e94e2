namespace SkilletStorm;

/// <summary>What every card of the store has.</summary>
public class StoreItemCfg
{
    public string? name;
    public int id;
    public int type;
    public string? img;
    public float posX;
    public float posY;
    public float iconPosX;
    public float iconPosY;
    public float iconWidth;
    public float iconHeight;
    public int sales;
    public string? saleImg;
    public int hide;
}

/// <summary>A gem pack, or the pack of a bundle.</summary>
public class IAPItemCfg : StoreItemCfg
{
    public string? productId;
    public string? promoteId;
    public GameRewards? rewards;
    public List<GameRewardItem>? reward2;
    public GameRewards? rewards_new;
    public int discount;
    public int oldGemValue;
    public int packageType; // 1 most popular, 2 best value
    public float price;
    public GameRewards? promoteRewards;
    public int promoteOldGemValue;
    public string? promoteExpriedAt;

    public bool IsForceFreeGem => name == "free_gem";
    public bool IsForceOfferWall => name == "offer_wall";

    /// <summary>A promotion without a readable end goes on.</summary>
    bool IsPromoteAvailable => !string.IsNullOrEmpty(promoteExpriedAt) && promoteRewards?.config is { Count: > 0 } && !string.IsNullOrEmpty(promoteId)
        && !(DateTimeUtils.TryParseExactFormat(promoteExpriedAt, out var end) && end <= Clock.Local);

    /// <summary>What is sold now, and under which name.</summary>
    public (string Product, GameRewards Rewards) GetOffer() =>
        IsPromoteAvailable ? (promoteId!, promoteRewards!) : (productId ?? "", StoreManager.IsNewIapReward() ? WithNewGems() : rewards ?? new());

    GameRewards WithNewGems()
    {
        var items = (rewards?.config ?? []).ConvertAll(item => item.Clone());
        if (items.Find(item => item.IsGem()) is { } gems && rewards_new?.config?.Find(item => item.IsGem()) is { } more) gems.quantity = more.quantity;
        return new(items);
    }
}

/// <summary>A bundle card. Its first pack is what it sells.</summary>
public class BundleItemCfg
{
    public int id;
    public string? name;
    public int type;
    public string? imgIcon;
    public int packageType;
    public int discount;
    public List<IAPItemCfg> dataCfg = [];
    public List<IAPItemCfg> promoteDataCfg = [];
}

/// <summary>A booster: its texts, its prices in gems and where it opens.</summary>
public partial class BoosterItemCfg : StoreItemCfg
{
    public string? name_more;
    public string? des;
    public int costX1 = 90;
    public int costX3 = 180;
    public int costX2 = 180;
    public int costX1New;
    public int costNew;
    public int unlockLvl;
    public int unlockRes;
    public int unlockTier = 1;
    public int rewards; // boosters per purchase
    public int rewards_new;
    public int is_comming_soon;
    public string? unlockKeyTut;
    public int show_order_infor;
    public string? content_info;
    public string? key_multi_unlock_infor;
    public int unlockLvl_infor;
    public string[]? tutorialKeys;

    /// <summary>Gems for the pack of three, in which boosters are sold.</summary>
    public int PackPrice => costX3;
}

/// <summary>Which two packs are shown to a player who lacks a number of gems.</summary>
public sealed class IAPSmallConfig
{
    public int type;
    public int check_pack1;
    public int check_pack2;
    public int show_pack1;
    public int show_pack2;
    public int more_offer;
}
