namespace SkilletStorm;

/// <summary>A list of rewards, as tables and the server write it: {"config":[...]}.</summary>
public sealed class GameRewards
{
    public List<GameRewardItem>? config;

    public GameRewards() => config = [];

    public GameRewards(List<GameRewardItem>? config) => this.config = config;

    public bool HasHeart() => config?.Exists(item => item.IsHeart()) ?? false;

    public bool HasGem() => config?.Exists(item => item.IsGem()) ?? false;

    public bool HasCoin() => config?.Exists(item => item.IsCoin()) ?? false;

    public bool HasBoost() => config?.Exists(item => item.IsBoost()) ?? false;

    public bool HasReward() => config is { Count: > 0 };

    public static bool IsBoost(REWARD_TYPE type) => type is (>= REWARD_TYPE.MONEY_MAKER and <= REWARD_TYPE.GROCERIES)
        or REWARD_TYPE.NMT or REWARD_TYPE.NMC
        or (>= REWARD_TYPE.COMBO and <= REWARD_TYPE.NSC)
        or REWARD_TYPE.COMBO_UNLIMIT or REWARD_TYPE.HELPING_HAND_UNLIMIT or REWARD_TYPE.NO_ADS;

    /// <summary>A list of rewards as servers write it. One that cannot be read is empty.</summary>
    public static List<GameRewardItem> Read(string? json)
    {
        if (string.IsNullOrEmpty(json)) return [];
        try
        {
            return OnlyKnown(Json.Read<List<GameRewardItem>>(json));
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"Rewards cannot be read: {exception.Message} - {json}");
            return [];
        }
    }

    /// <summary>What a server gives, as far as the player can get it. A gift never takes anything away.</summary>
    /// <param name="own">A kind that the feature gives by itself.</param>
    public static List<GameRewardItem> OnlyKnown(List<GameRewardItem>? items, REWARD_TYPE? own = null) => items?.FindAll(item =>
    {
        if (item is { quantity: >= 0, key: >= 0, star: >= 0 } && ((REWARD_TYPE)item.type == own || GameUtils.IsCredited((REWARD_TYPE)item.type))) return true;
        StageLog.Error($"The server gives what nobody can pay: {Json.Write(item)}");
        return false;
    }) ?? [];

    /// <summary>Adds one item to the list. An item of the same kind takes up its quantity.</summary>
    public static List<GameRewardItem> AdToListReward(List<GameRewardItem> list, GameRewardItem item)
    {
        var same = list.Find(other => other.type == item.type);
        if (same == null) list.Add(item);
        else same.quantity += item.quantity;
        return list;
    }

    /// <summary>Merges the second list into the first, kind by kind. What was matched leaves the second list.</summary>
    public static List<GameRewardItem> TotalGameReward(List<GameRewardItem> first, List<GameRewardItem> second)
    {
        foreach (var item in first)
        {
            var match = second.FindIndex(other => other.type == item.type);
            if (match < 0) continue;
            item.quantity += second[match].quantity;
            second.RemoveAt(match);
        }
        first.AddRange(second);
        return first;
    }
}
