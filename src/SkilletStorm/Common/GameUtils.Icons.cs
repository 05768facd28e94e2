/*
 * Maps rewards and boosters to sprite names. GetGameRewardItemSpriteName holds the base table, and
 * the other methods alter its result with an exception or a suffix. Boosters are first translated
 * to their reward kind by ConvertBoostTypeToRewardType.
 */
namespace SkilletStorm;

// What rewards look like: sprites of the common atlas.
public static partial class GameUtils
{
    /// <summary>
    /// The flag changes only the coin picture. A kind without an entry gives an empty name, which
    /// callers have to expect.
    /// </summary>
    public static string GetGameRewardItemSpriteName(GameRewardItem gameRewardItem, bool boxEventItem) => (REWARD_TYPE)gameRewardItem.type switch
    {
        REWARD_TYPE.COIN => boxEventItem ? "coin_group" : "coin",
        REWARD_TYPE.GEM => "Gem",
        REWARD_TYPE.MONEY_MAKER => "money_maker_booster",
        REWARD_TYPE.TELFON => "teflon_booster",
        REWARD_TYPE.FLASH_FRY => "flash_fry_booster",
        REWARD_TYPE.LOLLIPOP => "lollipop_booster",
        REWARD_TYPE.HAPPY_HOUR => "happy_hour_booster",
        REWARD_TYPE.GROCERIES => "groceries_booster",
        REWARD_TYPE.HEART => "unlimit-heart",
        REWARD_TYPE.HEART_ONE => "img_heart",
        REWARD_TYPE.KEY => "key",
        REWARD_TYPE.NMT => "iconTime",
        REWARD_TYPE.NMC => "iconCus",
        REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART => "unlimit-heart-wt",
        REWARD_TYPE.COMBO => "combo_booster",
        REWARD_TYPE.HAPPY_HAND => "happy_hand_booster",
        REWARD_TYPE.MONEY_MAKER_UNLIMIT => "money_maker_unlimit",
        REWARD_TYPE.TELFON_UNLIMIT => "teflon_unlimit",
        REWARD_TYPE.FLASH_FRY_UNLIMIT => "flash_fry_unlimit",
        REWARD_TYPE.NSC => "iconSecond",
        REWARD_TYPE.STAR => "star",
        REWARD_TYPE.COMBO_UNLIMIT => "combo_unlimit",
        REWARD_TYPE.HELPING_HAND_UNLIMIT => "happy_hand_unlimit",
        REWARD_TYPE.NO_ADS => "no_ads",
        REWARD_TYPE.NODELIVERY => "nodelivery",
        REWARD_TYPE.UPGRADE_FULL_ITEM => "upgrade_full",
        _ => "",
    };

    public static string GetGameRewardItemSpriteName2(GameRewardItem gameRewardItem) =>
        (REWARD_TYPE)gameRewardItem.type == REWARD_TYPE.LOLLIPOP ? "iconLollipop" : GetGameRewardItemSpriteName(gameRewardItem, false);

    /// <summary>For small places; some kinds have no picture of their own there.</summary>
    public static string GetSmallItemName(GameRewardItem gameRewardItem)
    {
        var name = GetGameRewardItemSpriteName(gameRewardItem, false);
        // The suffix goes by a range of REWARD_TYPE numbers, so a new kind placed between
        // MONEY_MAKER and HEART would get "_s" as well and need such a sprite.
        return (REWARD_TYPE)gameRewardItem.type is REWARD_TYPE.GEM or (>= REWARD_TYPE.MONEY_MAKER and <= REWARD_TYPE.HEART) or REWARD_TYPE.NMT or REWARD_TYPE.NMC
            ? name + "_s" : name;
    }

    /// <summary>
    /// Asks with the flag set, so coins give "coin_group_glow". NO_ADS gives a bare "_glow", as
    /// does a kind without a sprite name.
    /// </summary>
    public static string GetGameRewardItemSpriteNameGlow(GameRewardItem gameRewardItem) =>
        ((REWARD_TYPE)gameRewardItem.type == REWARD_TYPE.NO_ADS ? "" : GetGameRewardItemSpriteName(gameRewardItem, true)) + "_glow";

    /// <summary>
    /// The range check keeps out BOOST_TYPE_COUNT, which the conversion would turn into GEM and so
    /// into the gem picture.
    /// </summary>
    public static string GetBoostImg(BOOST_TYPE type) =>
        type is >= BOOST_TYPE.MONEY_MAKER and < BOOST_TYPE.BOOST_TYPE_COUNT
            ? GetGameRewardItemSpriteName(new() { type = (int)ConvertBoostTypeToRewardType(type) }, false) : "";
}
