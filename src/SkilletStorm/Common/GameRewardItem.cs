using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>One reward of one kind.</summary>
public sealed class GameRewardItem
{
    /// <summary>The kind as picked in a screen template. Everything else goes by <see cref="type"/>.</summary>
    [JsonIgnore]
    public REWARD_TYPE typeEnum;

    [JsonConverter(typeof(RewardTypeConverter))]
    public int type; // a REWARD_TYPE
    public int quantity; // an amount, or seconds for the kinds that last
    public string? icon; // a sprite, where the usual one will not do
    public int weight; // chance in per cent when one item of a list is drawn
    public int resId;
    public int key;
    public int star;

    public GameRewardItem Clone() => new() { type = type, quantity = quantity, icon = icon, weight = weight, resId = resId, key = key, star = star };

    public bool IsUnlimitBoost() => (REWARD_TYPE)type is REWARD_TYPE.MONEY_MAKER_UNLIMIT or REWARD_TYPE.TELFON_UNLIMIT or REWARD_TYPE.FLASH_FRY_UNLIMIT;

    public bool IsHeart() =>
        (REWARD_TYPE)type is REWARD_TYPE.HEART or REWARD_TYPE.HEART_ONE or REWARD_TYPE.WORLD_TOUR_HEART or REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART;

    public bool IsGem() => type == (int)REWARD_TYPE.GEM;

    public bool IsCoin() => type == (int)REWARD_TYPE.COIN && quantity >= 1;

    public bool IsBoost() => GameRewards.IsBoost((REWARD_TYPE)type);

    /// <summary>The quantity as it stands under an icon: a time, a plain number, or a number after a cross.</summary>
    public string GetQuantityText()
    {
        switch ((REWARD_TYPE)type)
        {
            case REWARD_TYPE.HEART:
            case REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART:
            case REWARD_TYPE.MONEY_MAKER_UNLIMIT:
            case REWARD_TYPE.TELFON_UNLIMIT:
            case REWARD_TYPE.FLASH_FRY_UNLIMIT:
            case REWARD_TYPE.COMBO_UNLIMIT:
            case REWARD_TYPE.HELPING_HAND_UNLIMIT:
                return quantity == 0 ? "0s" : GameUtils.GetTimeString(quantity);
            case REWARD_TYPE.COIN:
            case REWARD_TYPE.GEM:
                return quantity.ToShown();
            default:
                return "×" + quantity.ToShown();
        }
    }
}
