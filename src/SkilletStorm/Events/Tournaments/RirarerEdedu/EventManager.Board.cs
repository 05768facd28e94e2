using KD.Event.Common;

namespace RirarerEdedu;

// A tournament as the player sees it.
public static partial class EventManager
{
    public static string GetTitle(EVENT_TYPE eventType) => "Event/event_kr_quest_type" + DataUtils.Key((int)eventType);
    public static string GetGoal(EVENT_TYPE eventType) => "Event/event_kr_quest_content" + DataUtils.Key((int)eventType);
    public static string GetBadge(EVENT_TYPE eventType) => "icon_badge" + DataUtils.Key((int)eventType);

    /// <summary>The garland under a title. Languages may have their own.</summary>
    /// <param name="size">"_lite" for the small board.</param>
    public static void ShowHeader(Image header, EVENT_TYPE eventType, string size = "") =>
        LoadSprite(I18nExtension.GetTextI18n($"{GetTitle(eventType)}{size}_sprite"), sprite => (header.Sprite, header.Node.Active) = (sprite, sprite != null));

    public static void ShowHelp(UIHelpInfor help, EVENT_TYPE eventType) => LoadIconEvent(eventType, "", sprite =>
    {
        AudioManager.Instance.PlaySoundBtn();
        help.Show(["Event/event_kr_help_text1", "Event/event_kr_help_text_event" + DataUtils.Key((int)eventType), "Event/event_kr_help_text3"],
            [Content.Get<Sprite>("ui/cup"), sprite, Content.Get<Sprite>("rirarerEdedu/box3")]);
    });

    /// <summary>All places with the player's own, and what they pay.</summary>
    public static void LoadBoard(EventBase running, bool isForced, Action<Answer<List<EventRankData>>> onLoaded) =>
        running.GetLeaderBoardMe(me => me.Then(onLoaded, mine => running.GetLeaderBoard(places => places.Then(onLoaded, board => GetRewardConfig(table =>
            onLoaded(table.Select(rewards => CreateListEventRankData(running.currentEventData.reward_group, running.GetEventType(), board, mine, rewards))))),
            isForced)), isForced);

    /// <summary>
    /// Puts the player's own place, which may be newer, among the others, and gives each place its reward. The rows are changed.
    /// </summary>
    /// <param name="filterByThisGroupID">Only rewards of this group; below 0 all.</param>
    public static List<EventRankData> CreateListEventRankData(int filterByThisGroupID, EVENT_TYPE eventType, List<EventRankData>? rankDatas,
        EventRankData? myRankDataRaw, List<EventRewardConfig>? rewardConfigs)
    {
        var me = DataLoginUtils.SyncUserId;
        var mine = myRankDataRaw ?? new EventRankData { user_id = me };
        List<EventRankData> rows = rankDatas is { Count: > 0 } ? [.. rankDatas] : [mine];
        if (rankDatas is { Count: > 0 } && Merge(rows, mine, me))
        {
            rows = [.. rows.OrderByDescending(row => row.score).ThenBy(row => row.LastTimeUpdate())];
            for (var i = 0; i < rows.Count; i++) rows[i].rank = i + 1;
        }
        foreach (var config in rewardConfigs ?? [])
            if (filterByThisGroupID < 0 || config.event_type == (int)eventType && config.reward_group == filterByThisGroupID)
                foreach (var row in rows)
                    if (row.rank >= config.rank_from && row.rank <= config.rank_to) row.reward_config = config;
        return rows;
    }

    /// <returns>False when the server's board is as new as the player's own place.</returns>
    static bool Merge(List<EventRankData> rows, EventRankData mine, int me)
    {
        if (rows.Find(row => row.user_id == me) is not { } known) rows.Add(mine);
        else if (mine.score >= known.score || mine.LastTimeUpdate() != known.LastTimeUpdate()) known.score = mine.score;
        else return false;
        return true;
    }

    /// <summary>A picture that event screens share.</summary>
    public static void LoadSprite(string name, Action<Sprite?>? onLoaded) => LoadSprite(AssetBundleDefine.FILE_BUNDLE_KR_EVENT, name,
        sprite =>
        {
            if (sprite != null) onLoaded?.Invoke(sprite);
            else LoadSprite(AssetBundleDefine.FILE_BUNDLE_EVENT, name, onLoaded);
        });

    /// <summary>What a tournament counts, as a picture.</summary>
    /// <param name="iconNameSuffix">"_s" for the small one.</param>
    public static void LoadIconEvent(EVENT_TYPE eventType, string iconNameSuffix, Action<Sprite?>? onLoaded) =>
        LoadSprite(AssetBundleDefine.FILE_BUNDLE_EVENT, eventType switch
    {
        EVENT_TYPE.COMBO_MANIA => "combo",
        EVENT_TYPE.JOYOUS_JAMBOREE => "like",
        EVENT_TYPE.GOLDEN_STAR_GALA => "star",
        _ => "crown",
    } + iconNameSuffix, onLoaded);

    static void LoadSprite(string atlasName, string name, Action<Sprite?>? onLoaded) =>
        AssetBundleLoader.Instance.LoadAtlasBundle(atlasName, AssetBundleDefine.KEY_UI_EVENT, atlas => onLoaded?.Invoke(atlas?.Get(name)));
}
