/*
 * Previews the team treasure, the team quest and the league page. Every entry logs in as a team
 * member through WithTeams, then waits until the treasure event is validated and a guild quest is
 * known, and only then opens its screen. Help and Collect first bring in progress, the one by
 * sending a score, the other by counting what a level would. OnLeaguePage shows a part that sits
 * inside the social screen.
 */
using Social.Guild;

namespace SkilletStorm;

// What teams do together. These screens want --server.
public static partial class ScreenPreview
{
    static void AddTeamEvents()
    {
        // The shared wait at the end of the loop is what lets the actions use currentGuildQuest
        // without a test. The member list gives rank 2 to the player and takes the others from
        // memberDatas; scores fall by 9 a rank, from 81 to 18. The results entry asks for the
        // quest whose id is one below the current one and passes it on as the tab's data.
        foreach (var (name, open) in (ReadOnlySpan<(string, Action)>)[
            ("TeamTreasure/UITeamTreasure", () => UITeamTreasure.Open(null)),
            ("TeamTreasure/UITeamTreasure+help", () => Help(3000)),
            ("TeamTreasure/UITeamTreasureIntro", () => UITeamTreasureIntro.Open(GuildQuestManager.currentGuildQuest!, null)),
            ("TeamTreasure/UITeamTreasureJoinTeam", () => UITeamTreasureIntro.OpenForOthers(GuildQuestManager.currentGuildQuest!)),
            ("social/UITeamQuestIntro", () => UITeamQuestIntro.Open(GuildQuestManager.currentGuildQuest!, null)),
            ("social/UITeamQuestIntro2", () => GuildQuestManager.ShowPopupPlayToUnLock2(GuildQuestManager.currentGuildQuest!, null)),
            ("social/UIGuildQuestMember", () => UIGuildQuestMember.Open([.. Enumerable.Range(1, 8).Select(rank => new GuildQuestRankingData
            {
                rank = rank, score = 90 - rank * 9, user_id = rank == 2 ? DataLoginUtils.SyncUserId : SocialManager.Instance.memberDatas[rank].id,
            })], 7, 20, null)),
            ("social/UISocial+league", () => UIUtils.OpenSocial(SOCIAL_TAB.GUILD_QUEST)),
            ("social/UISocial+results", () => GuildQuestPopupLogic.LoadTeamQuestEventInfo(GuildQuestManager.currentGuildQuest!.id - 1,
                ended => UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.GUILD_QUEST, data = ended }))),
            ("TeamTreasure/UITeamTreasureFlyItem", Collect),
            ("social/UISocial+leagues", () => OnLeaguePage<GuildQuestTips>(tips => tips.Init(2))),
            ("social/UISocial+up", () => OnLeaguePage<GuildQuestFx>(effect => effect.Play(1, 2))),
            ("social/UISocial+down", () => OnLeaguePage<GuildQuestFx>(effect => effect.Play(3, 2)))])
            mapPopups[name] = (29, () => WithTeams(true, () => Wait(() => TeamTreasureManager.ActiveEvent.dataValidated && GuildQuestManager.currentGuildQuest != null, open)));
    }

    /// <summary>The player's own levels fill the treasure.</summary>
    static void Help(int score)
    {
        // Only reached after the wait for dataValidated, so an active event is expected here.
        var quest = TeamTreasureManager.ActiveEvent.CachedCurrentActiveEvent!;
        // The steps are nested because each needs the one before it: the score is sent, then the
        // treasure is updated, and the screen opens from that last answer.
        GuildQuestAPI.SendScoreMulti([new() { event_id = quest.id, score = score, team_id = SocialManager.GetMyTeamData2().id }],
            _ => TeamTreasureManager.OnUpdateScoreFinished(_ => UITeamTreasure.Open(null)));
    }

    /// <summary>As after a level.</summary>
    static void Collect()
    {
        GuildQuestTracking.TrackCustomersServed(12);
        GuildQuestTracking.TrackStarWon(1);
        GuildQuestTracking.TrackServed(3, 12);
        GuildQuestTracking.TrackWinLevelWithoutBurning(1);
        // The counts above must be tracked first. CanAutoPlayAnimCollect then returns an action,
        // and the second pair of brackets runs it.
        TeamTreasureManager.CanAutoPlayAnimCollect(null)();
    }

    static void OnLeaguePage<T>(Action<T> show) where T : Component
    {
        UIUtils.OpenSocial(SOCIAL_TAB.GUILD_QUEST);
        // The social screen may not exist when OpenSocial returns, so its controller is polled,
        // and a further delay of 1 gives the page time to build.
        Wait(() => SocialController.Instance != null, () => Tween.Delay(1, () =>
        {
            List<T> found = [];
            SocialController.Instance!.Node.AllBelow(found, true);
            // Takes the first component of this type below the screen; there has to be one.
            show(found[0]);
        }).InRealTime());
    }
}
