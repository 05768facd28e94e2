using System.Text.Json.Serialization;
using EventCT;

namespace RirarerEdedu;

/// <summary>A tournament as the server tells it.</summary>
public sealed class EventData
{
    const int Grace = 600;

    public int id;
    public int count_by; // an EVENT_TYPE
    public string time_to = "";
    public bool is_join;
    public int user_id; // whose record this is
    public int reward_group;
    public int max_rest_id = 1; // -1: the last restaurant

    int cachedMaxRestId = 1;

    [JsonIgnore]
    public EVENT_TYPE count_by_enum => (EVENT_TYPE)count_by;

    /// <summary>Seconds; none are left of a time that cannot be read.</summary>
    public int GetTimeRemain() => SecondsLeft(0);

    /// <summary>Ten minutes more, for what may come late.</summary>
    public int GetTimeRemainFake() => SecondsLeft(Grace);

    int SecondsLeft(int more) => (int)(TimeUtils.SecondsUntil(time_to) + more);

    public void SetCachedMaxRestId(int restaurantId) => cachedMaxRestId = restaurantId;

    public void SetMaxRestIdFromCached() => max_rest_id = cachedMaxRestId;
}

/// <summary>A player's place in a tournament.</summary>
public sealed class EventRankData
{
    public int user_id, score, rank, team_id;
    public string last_time_update = "";
    public EventRewardConfig? reward_config;
    public int can_play_new_match; // in a race

    long lastTimeUpdateLong = -1;

    /// <summary>Of two equal scores the older one is ahead. Without a time it is now, and stays so.</summary>
    public long LastTimeUpdate()
    {
        if (lastTimeUpdateLong == -1)
            lastTimeUpdateLong = new DateTimeOffset(DateTimeUtils.TryParseExactFormat(last_time_update, out var time) ? time : Clock.Local).ToUnixTimeSeconds();
        return lastTimeUpdateLong;
    }

    public bool HasReward() => reward_config?.HasReward() == true;

    /// <summary>For the board, with the picture of its gift.</summary>
    public ItemRanking ToItem() => new()
    {
        rank = rank, score = score, userId = user_id, reward_gift_list = score > 0 ? reward_config?.GetRewards() : null, gift = reward_config?.GetPicture(),
    };
}

/// <summary>What some places pay.</summary>
public sealed class EventRewardConfig
{
    public int id;
    public string reward_gift = "";
    public int rank_from, rank_to; // both included
    public int gift_id; // a BoxTypeEvent: how the gift looks
    public int event_type, reward_group;

    List<GameRewardItem>? rewards;

    public List<GameRewardItem> GetRewards() => rewards ??= GameRewards.Read(reward_gift);

    public bool HasReward() => GetRewards().Count > 0;

    public Sprite? GetPicture() => Content.Get<Sprite>($"{AssetBundleDefine.FILE_BUNDLE_KR_EVENT}/{GiftBoxEventReward.GetBoxName((BoxTypeEvent)gift_id)}");
}
