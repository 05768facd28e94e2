namespace Social.Guild;

/// <summary>What the map shows unasked about the team's quest.</summary>
public static class GuildQuestPopupLogic
{
    const string Intro = "intro";

    static DataManagerBase Data => DataManager.GetDataModel().evtTeamQuest;

    public static bool HasShowIntroPopup(int eventID) => Data.GetInt(Intro + DataUtils.Key(eventID)) == 1;
    public static void SetShowIntroPopup(int eventID) => Data.SetInt(Intro + DataUtils.Key(eventID), 1);

    /// <summary>Tells once what a quest is about, and again to whoever comes for it.</summary>
    public static Action CanAutoPopupTeamQuestIntro(Action? nextStep) => () =>
    {
        var isWanted = GameManager.IsInstanced && GameManager.Instance.IsDeepLinkForThisAction(DEEP_LINK_ACTION.EVENT_TEAM_QUEST);
        if (isWanted) GameManager.Instance.ResetDeepLinkData();
        if (GuildQuestManager.GetAvailableEvent() is not { } quest || !isWanted
            && (!GuildQuestManager.IsUnlockSocialAndJoinedTeam() || HasShowIntroPopup(quest.id))) nextStep?.Invoke();
        else if (SocialManager.IsUnlockSocial()) UITeamQuestIntro.Open(quest, nextStep);
        else GuildQuestManager.ShowPopupPlayToUnLock(nextStep);
    };

    /// <summary>A quest is over: the player sees how his team did in its league, and gets what that brings.</summary>
    public static Action CanAutoPopupRewardTeamQuest(Action? nextStep) => () =>
        OpenFinished(() => GuildQuestManager.listEventIdsReward, SOCIAL_TAB.GUILD_QUEST, CanAutoPopupRewardMyTeam(nextStep));

    /// <summary>The same for his own place among the members.</summary>
    public static Action CanAutoPopupRewardMyTeam(Action? nextAction) => () =>
        OpenFinished(() => GuildQuestManager.listEventIdMember, SOCIAL_TAB.MY_TEAM, nextAction);

    /// <summary>Pays the player for his place among the members.</summary>
    public static void ClaimMemberReward(GuildQuestServerConfig ended, Node from) =>
        GuildQuestManager.GetRewardConfig(ended.id, _ => GuildQuestAPI.GetLeaderBoardMember(ended.id, members =>
        {
            if (members.Or([]).Find(member => member.user_id == DataLoginUtils.SyncUserId) is not { score: > 0 } mine
                || GuildQuestManager.FindRewardForTopMember(ended.id).Find(rule => rule.Holds(mine.rank)) is not { } paid) return;
            var claim = GuildQuestAPI.SetClaimRewardEventMember(ended.id, mine.rank, paid);
            claim.From = from;
            claim.Send();
        }));

    /// <summary>Also one with which the player is done.</summary>
    public static void LoadTeamQuestEventInfo(int eventID, Action<GuildQuestServerConfig?> onLoaded) =>
        GuildQuestAPI.GetEventInfo(eventID, 0, answer => onLoaded(answer.Or(null)));

    /// <summary>After the teams' popup the map begins its popups anew: another quest may wait.</summary>
    static void OpenFinished(Func<List<int>> waiting, SOCIAL_TAB tab, Action? next)
    {
        if (!GuildQuestManager.IsUnlockSocialAndJoinedTeam() || !GameUtils.HasInternet() || waiting() is not [var first, ..]) next?.Invoke();
        else LoadTeamQuestEventInfo(first, quest => MapController.Instance?.WhenFree(() =>
        {
            if (quest is not { IsFinished: true } || !waiting().Contains(first))
            {
                next?.Invoke();
                return;
            }
            UIUtils.OpenSocial(new SocialTabData { tab = tab, data = quest }, () =>
            {
                // Also when it was not paid: the server names the quest again the next time.
                waiting().Remove(first);
                if (MapController.Instance.IsAlive()) MapController.Instance.CanAutoPopLists();
            });
        }));
    }
}
