using System.Text.Json;
using System.Text.Json.Serialization;

namespace RoyalPass;

// What lies in the file of a season.

/// <summary>A gift. Each step has one for everybody and one that comes with the pass.</summary>
public sealed class RoyalPassRewardData
{
    public int id; // rises with the steps: nothing of a later step has a lower one
    public int step; // the first is 0: its gift is for joining
    public int maxScore; // the stars of the step, in the row of the free gift

    [JsonConverter(typeof(JsonInText))]
    public string rewardGift = "[]"; // a list of GiftData

    public int idChest = -1; // the picture of a gift with several things
    public string type = ""; // "FREE", or anything else for the pass
}

/// <summary>What stars are worth after the last step.</summary>
public sealed class RoyalPassBonusBankData
{
    public int numStep, score;

    [JsonConverter(typeof(JsonInText))]
    public string rewardGift = "{}"; // a GiftData
}

/// <summary>A season with a theme may say things its own way.</summary>
public sealed class RoyalPassThemeData
{
    public string theme = EventRoyalPassController.themeDefault;
    public RoyalPassLocalizeConfig[]? arLocalize;

    public RoyalPassLocalizeConfig? Find(string key) => Array.Find(arLocalize ?? [], entry => entry.key == key);
}

public sealed class RoyalPassLocalizeConfig
{
    public string key = "";
    public bool isDefault; // keeps its plain text
}

public sealed class GiftData
{
    [JsonConverter(typeof(RewardTypeConverter))]
    public int type;
    public int quantity;

    public GameRewardItem ToReward()
    {
        var reward = new GameRewardItem { type = type, quantity = quantity };
        reward.icon = GameUtils.GetGameRewardItemSpriteName(reward, false);
        return reward;
    }
}

/// <summary>JSON that is kept as a text. Files may write it as a text or as it is.</summary>
sealed class JsonInText : JsonConverter<string>
{
    public override string Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String) return reader.GetString()!;
        using var value = JsonDocument.ParseValue(ref reader);
        return value.RootElement.GetRawText();
    }

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}

// And how the game sees it.

public enum RPGiftState
{
    Locked = 0,
    Unclaimed = 1,
    Claimed = 2,
}

public sealed class GiftMilestoneData
{
    public int id, score;
    public GiftSmallData freeGift = new(), passGift = new();
}

public sealed class GiftSmallData
{
    public int idMilestone, id, idChest = -1;
    public bool isFree;
    public List<GiftData> gifts = [];

    public RPGiftState Get_State() => EventRoyalPassController.giftData is { } season ? Get_StateIn(season) : RPGiftState.Locked;

    internal RPGiftState Get_StateIn(RoyalPassGiftData season) => season.Get_GiftsUnclaimed().Contains(id) ? RPGiftState.Unclaimed
        : season.Get_GiftsClaimed().Contains(id) ? RPGiftState.Claimed : RPGiftState.Locked;
}

/// <summary>Takes the stars after the last step, and pays for each full step of its own.</summary>
public sealed class GiftBonusBankData
{
    public int numStep, score;
    public GiftData gift = new();

    public int Get_MaxStar() => numStep * score;

    /// <summary>What one step is worth.</summary>
    public int Get_GiftBankInStep() => numStep > 0 ? gift.quantity / numStep : 0;
}
