using SkilletStorm;

namespace Social.Guild;

/// <summary>
/// The quests of teams: what all members do together, and how their team stands in its league. The server says which run. Without a team the
/// player only knows that there is one.
/// </summary>
public static partial class GuildQuestManager
{
    const float AgainAfter = 20;

    static readonly Dictionary<int, GuildQuestRankingData> dictMyRankingData = [];
    static readonly Dictionary<int, List<GuildQuestReward>> rewards = [];

    static GuildQuestManager() => StageHost.Stopped += () =>
    {
        (listGuildQuestConfigs, currentGuildQuest, guildQuestScore, unsent) = ([], null, new(), NewUnsent());
        (listEventIdsReward, listEventIdMember) = ([], []);
        dictMyRankingData.Clear();
        rewards.Clear();
    };

    /// <summary>The quests that run.</summary>
    public static List<GuildQuestServerConfig> listGuildQuestConfigs { get; private set; } = [];

    /// <summary>The one that screens show.</summary>
    public static GuildQuestServerConfig? currentGuildQuest { get; set; }

    /// <summary>What the last level brought.</summary>
    public static GuildQuestScore guildQuestScore { get; private set; } = new();

    /// <summary>Quests in which the team's place, or the player's among its members, is still to be paid.</summary>
    public static List<int> listEventIdsReward { get; private set; } = [];
    public static List<int> listEventIdMember { get; private set; } = [];

    static int MyTeam => SocialManager.GetMyTeamData2().id;

    public static bool IsUnlockSocialAndJoinedTeam() => SocialManager.IsUnlockSocial() && SocialManager.Instance.IsJoinTeam();

    public static void SubscribeAllEvents() => EventManager.onTeamDataEvent += OnTeamData;

    public static void UnSubscribeAllEvents() => EventManager.onTeamDataEvent -= OnTeamData;

    static void OnTeamData(TeamData? oldTeam, TeamData? newTeam) => NewTeamDataEvent();

    /// <summary>The player has another team, or none.</summary>
    public static void NewTeamDataEvent()
    {
        dictMyRankingData.Clear();
        UpdateButtons();
        if (!SocialManager.Instance.IsJoinTeam()) return;
        if (GetAvailableEvent() == null) FetchListCurrentGuildQuest(null);
        else listGuildQuestConfigs.ForEach(SendFakeScoreToCreateLeagueId);
        GetRewardEvents(null);
    }

    static void UpdateButtons()
    {
        if (GuildQuestButtonController.Instance.IsAlive()) GuildQuestButtonController.Instance.Init();
    }

    public static void ForgetQuests() => (listGuildQuestConfigs, currentGuildQuest) = ([], null);

    /// <summary>An answer without any keeps those that were known.</summary>
    /// <param name="onLoaded">In any case.</param>
    public static void FetchListCurrentGuildQuest(Action? onLoaded)
    {
        if (DataLoginUtils.SyncUserId == 0)
        {
            onLoaded?.Invoke();
            return;
        }
        GuildQuestAPI.GetListGuildQuestEvent(answer =>
        {
            if (answer.Has(out var quests) && quests.Count > 0)
            {
                (listGuildQuestConfigs, currentGuildQuest) = (quests, quests[0]);
                dictMyRankingData.Clear();
                if (IsUnlockSocialAndJoinedTeam()) quests.ForEach(SendFakeScoreToCreateLeagueId);
            }
            onLoaded?.Invoke();
            UpdateButtons();
            DoRetrySendScore();
        });
    }

    /// <summary>Asks for the team's place again, and for the next quest when the last one is over.</summary>
    public static void ForceGetTeamQuestMeLeaderBoard(Action? callback)
    {
        if (IsUnlockSocialAndJoinedTeam() && GetAvailableEvent() == null)
        {
            FetchListCurrentGuildQuest(callback);
            GetRewardEvents(null);
            return;
        }
        if (IsUnlockSocialAndJoinedTeam() && currentGuildQuest != null) ForceGetTeamQuestMe(currentGuildQuest.id, null);
        callback?.Invoke();
    }

    /// <summary>A first score of nothing gives the team its place in a league, which the map then shows.</summary>
    public static void SendFakeScoreToCreateLeagueId(GuildQuestServerConfig config)
    {
        if (GetTimeLeft(config) >= 0 && SocialManager.Instance.IsJoinTeam())
            GuildQuestAPI.SendScoreMulti([new() { event_id = config.id, team_id = MyTeam }], _ => ForceGetTeamQuestMe(config.id, null));
    }

    // Places and rewards.

    /// <summary>The teams of the league in which the player's team plays. The others score all the time: nothing of it is kept.</summary>
    public static void GetCurrentLeaderBoardData(int event_id, Action<Answer<List<GuildQuestRankingData>>> callBack) =>
        GuildQuestAPI.GetCurrentRankData(event_id, MyTeam, callBack);

    /// <summary>The team's own place, as it is known or else from the server.</summary>
    public static void GetTeamQuestMe(int event_id, Action<Answer<GuildQuestRankingData?>> callBack)
    {
        if (dictMyRankingData.TryGetValue(event_id, out var known)) callBack(Answer.Of<GuildQuestRankingData?>(known));
        else ForceGetTeamQuestMe(event_id, callBack);
    }

    public static void ForceGetTeamQuestMe(int event_id, Action<Answer<GuildQuestRankingData?>>? callBack) => GuildQuestAPI.GetTeamQuestMe(event_id, answer =>
    {
        if (answer.Has(out var mine) && mine != null) dictMyRankingData[event_id] = mine;
        UpdateButtons();
        callBack?.Invoke(answer);
        // The next map asks by itself.
        if (answer.IsNotReached && GuildQuestButtonController.Instance is var map && map.IsAlive() && !map.IsScheduled(AskAgain)) map.Schedule(AskAgain, AgainAfter);
    });

    static void AskAgain() => ForceGetTeamQuestMeLeaderBoard(null);

    /// <summary>The rules of all leagues and milestones of a quest.</summary>
    public static void GetRewardConfig(int event_id, Action<Answer<List<GuildQuestReward>>> onLoaded)
    {
        if (rewards.TryGetValue(event_id, out var known)) onLoaded(Answer.Of(known));
        else GuildQuestAPI.GetRewardConfig(event_id, dictMyRankingData.GetValueOrDefault(event_id)?.league_id ?? 0, answer =>
        {
            if (answer.Has(out var found) && found.Count > 0) rewards[event_id] = found;
            onLoaded(answer);
        });
    }

    /// <summary>What a quest pays its best members, once its rules are known.</summary>
    public static List<GuildQuestReward> FindRewardForTopMember(int event_id) => rewards.GetValueOrDefault(event_id)?.FindAll(rule => rule.IsOfMember) ?? [];

    /// <summary>Looks for quests that ended and are still to be paid. The map shows them.</summary>
    public static void GetRewardEvents(Action? callBack)
    {
        if (!IsUnlockSocialAndJoinedTeam() || DataLoginUtils.SyncUserId == 0) callBack?.Invoke();
        else GuildQuestAPI.GetRewardEvents(null, answer =>
        {
            if (answer.Has(out var found)) (listEventIdsReward, listEventIdMember) = (found.listEventID, found.listEventMemberID);
            callBack?.Invoke();
            MapController.Instance?.WhenAtRest(GuildQuestPopupLogic.CanAutoPopupRewardTeamQuest(null));
        });
    }

    /// <summary>Gives the members of the player's team what they have done for its quest, and what it pays the best, as their rankingData.</summary>
    /// <param name="quest">Without it the one that runs.</param>
    public static void RankMembers(List<MemberData> members, Action onRanked, GuildQuestServerConfig? quest = null)
    {
        quest ??= GetAvailableEvent();
        if (!IsUnlockSocialAndJoinedTeam() || quest == null)
        {
            onRanked();
            return;
        }
        GetRewardConfig(quest.id, _ => GuildQuestAPI.GetLeaderBoardMember(quest.id, places =>
        {
            foreach (var place in places.Or([]))
            {
                if (members.Find(member => member.id == place.user_id) is not { } member) continue;
                member.rankingData = place;
                place.reward = place.score > 0 ? FindRewardForTopMember(quest.id).Find(rule => rule.Holds(place.rank))?.reward_gift ?? "" : "";
            }
            onRanked();
        }));
    }

    // The quest and its time.

    /// <summary>Whole seconds; -1 without a quest.</summary>
    public static int GetTimeLeft(GuildQuestServerConfig? config) => SecondsUntil(config?.time_to);

    /// <inheritdoc cref="GetTimeLeft(GuildQuestServerConfig?)"/>
    public static int GetTimeShowTo(GuildQuestServerConfig? config) => SecondsUntil(config?.show_to);

    static int SecondsUntil(string? time) => time == null ? -1 : (int)TimeUtils.SecondsUntil(time);

    public static int GetTimeLeft(int event_id) => GetTimeLeft(listGuildQuestConfigs.Find(quest => quest.id == event_id));

    public static GuildQuestServerConfig? GetAvailableEvent() => listGuildQuestConfigs.Find(quest => GetTimeLeft(quest) > 0);

    public static bool IsUnLockAndHasEvent() => SocialManager.IsUnlockSocial() && currentGuildQuest != null;

    /// <summary>It runs, or its results are still to come.</summary>
    public static bool NeedOpenTeamQuestTab() => currentGuildQuest is { } quest && (GetTimeLeft(quest) >= 1 || quest.status == 1);

    /// <summary>What a quest counts, as a picture.</summary>
    public static Sprite? GetIcon(GuildQuestType type) => Content.Get<Sprite>(GetIconName(type));

    public static string GetIconName(GuildQuestType type) => type switch
    {
        GuildQuestType.Customers_Served => "commonAtlas/guild_customer_icon",
        GuildQuestType.Dish_Served => "commonAtlas/guild_disk_icon",
        GuildQuestType.Star_Won => "commonAtlas/golden_star",
        GuildQuestType.Daily_Quest => "ui/calendar",
        GuildQuestType.Tips_Earned => "results/tip_jar",
        GuildQuestType.Win_Level_Without_Trash => "commonAtlas/guild_no_trash",
        GuildQuestType.Win_Level_Without_Burning => "commonAtlas/guild_no_burnt",
        GuildQuestType.Win_Level_Without_Cus_Left => "commonAtlas/guild_no_cus_leave",
        GuildQuestType.Drink_Served => "iconEvent/drink",
        _ => "commonAtlas/coin",
    };

    public static Sprite? CurrentIcon => GetIcon(currentGuildQuest?.Type ?? GuildQuestType.None);

    public static string GetGoal(GuildQuestType type) => "Event/ev_gq_des" + DataUtils.Key((int)type);

    /// <summary>Shortly before the end the player hears of it, if his team has something to lose.</summary>
    public static void CheckPushNoti()
    {
        if (!IsUnLockAndHasEvent() || GetTimeLeft(currentGuildQuest) is not (> 0 and var left)
            || dictMyRankingData.GetValueOrDefault(currentGuildQuest!.id) is not { score: > 0 }) return;
        DeviceNotification.RemindOfEnd(left, GameConfigManager.Instance.tableGlobal.eventTeamQuestPushNoti,
            I18nExtension.GetTextI18n("event_team_quest_push_noti"), LocalNotificationEnum.Event_Team_Quest);
    }

    /// <summary>Says from which level on teams are open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack)
    {
        var gate = GameConfigManager.Instance.tableGlobal.socialCfg;
        UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "event_tq_unlock_title", message = "event_tq_unlock_content", yesText = "event_tq_unlock_button", chooseYes = chooseOkCallBack,
            msgI18n_params = new() { ["LEVEL"] = DataUtils.Key(gate.NumLevel), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(gate.RestID) },
        });
    }

    /// <summary>Asks whoever has no team to find one.</summary>
    public static void ShowPopupPlayToUnLock2(GuildQuestServerConfig data, Action? nextStep) =>
        MapController.OpenOrGoOn(UITeamQuestIntro2.Template, nextStep, popup => (popup as UITeamQuestIntro2)?.Init(data));
}
