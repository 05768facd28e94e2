/*
 * Describes the roads of the teams: founding one, help and gifts in the chat, and the quest with
 * its treasure and league. JoinTeam puts the player into an open team at the server, and FindTeam
 * makes the client learn of it. FillTreasure and EndQuest build on these to reach a finished
 * treasure and an ended quest. trip.Id holds the quest's id, except on the chat roads, where
 * SayInTeam replaces it with the id of the line.
 */
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using Social.Guild;
using static SkilletStorm.Tests.Net.BadLine.Road.Kind;
using static SkilletStorm.Tests.Net.BadLine.Trip;

namespace SkilletStorm.Tests.Net.BadLine;

static partial class Roads
{
    /// <summary>
    /// Null while the player is in no team, which is how the founding road knows that nothing was
    /// delivered.
    /// </summary>
    static Team? TeamOf(Trip trip) => TeamBook.In(trip.Server).Of(trip.Me.Id);

    static TeamTreasureContainer Treasure => TeamTreasureManager.ActiveEvent;

    /// <summary>Shortly after a quest has begun.</summary>
    static void JoinTeam(Trip trip) => trip.Server.Do(() =>
    {
        // Goes to three hours past the end of the present quest, which lies in the next one. The
        // id is read after the clock has moved, so it is that of the new quest.
        trip.Stage.Now = TeamQuest.At(trip.Stage.Now).To.AddHours(3);
        trip.Id = TeamQuest.At(trip.Stage.Now).Id;
        trip.Server.Join(TeamBook.In(trip.Server).Teams.Values.First(team => team.Kind == Team.Open), trip.Me);
    });

    static void FindTeam()
    {
        SocialManager.Instance.Start();
        // FindTeam runs in preparations and again at visits; unsubscribing first keeps the
        // handlers from being registered twice.
        TeamTreasureManager.UnSubscribeAllEvents();
        TeamTreasureManager.SubscribeAllEvents();
        // The treasure and the quests are asked for in the callback, since both depend on the team
        // that this load brings.
        SocialManager.Instance.LoadTeamDatas(() =>
        {
            TeamTreasureManager.TryGetNewEventIfGetTeamDataSuccess();
            GuildQuestManager.FetchListCurrentGuildQuest(null);
        }, true);
    }

    /// <summary>The player has done more than anybody.</summary>
    static void FillTreasure(Trip trip)
    {
        JoinTeam(trip);
        FindTeam();
        // HighestGoal is read next, so the treasure's data must be valid by then.
        trip.Wait(() => Treasure.dataValidated, 10);
        // Ten times the highest goal passes all the milestones: with a highest goal of 100 the
        // score sent is 1000. The wait below ends when a milestone can be claimed.
        GuildQuestAPI.SendScoreMulti([new() { event_id = trip.Id, team_id = TeamOf(trip)!.Id, score = Treasure.HighestGoal * 10 }],
            _ => TeamTreasureManager.OnUpdateScoreFinished(null));
        trip.Wait(() => Treasure.GetUnClaimMileStone() != null, 10);
    }

    static void EndQuest(Trip trip)
    {
        FillTreasure(trip);
        // The score is sent while the quest still runs, and the clock then moves to a minute past
        // its end. trip.Id is left alone and so names the ended quest.
        trip.Stage.Now = TeamQuest.At(trip.Stage.Now).To.AddMinutes(1);
    }

    static void ShowEndedQuest(Func<Action?, Action> step)
    {
        SocialManager.Instance.Start();
        // The step is called once the team is loaded, and the action that it returns goes to
        // GetRewardEvents.
        SocialManager.Instance.LoadTeamDatas(() => GuildQuestManager.GetRewardEvents(step(null)));
    }

    /// <summary>
    /// Adds up what the server holds for this quest over all teams the player scored in.
    /// </summary>
    static int QuestScore(Trip trip) => TeamQuest.PartOf(trip.Me, trip.Id).ScoreInTeam.Values.Sum();

    /// <summary>A level that counts, whatever the quest counts.</summary>
    static bool WinForTeam(bool isKnown)
    {
        // A false tells the walk that the level was not played, so it can be tried again when the
        // quest is known.
        if (!isKnown) return false;
        GuildQuestTracking.TrackCustomersServed(5);
        GuildQuestTracking.TrackStarWon(5);
        GuildQuestTracking.TrackWinLevelWithoutBurning(5);
        GuildQuestTracking.TrackServed(5, 5);
        return true;
    }

    static void SayInTeam(Trip trip, int kind)
    {
        JoinTeam(trip);
        trip.Server.Do(() => trip.Server.Say(TeamOf(trip)!, new() { Kind = kind, From = TeamOf(trip)!.Members[0].Id, About = 2, Until = trip.Stage.Now.AddHours(8) }));
        // Replaces the quest's id from JoinTeam with that of the line just said, which OpenChat
        // looks for.
        trip.Id = TeamOf(trip)!.LastId;
    }

    /// <summary>With that line alone.</summary>
    static void OpenChat(Trip trip)
    {
        SocialManager.Instance.Start();
        SocialManager.Instance.LoadTeamDatas(() => When(() => SocialHelper.listCurrentChatMessage.Exists(line => line.request_id == trip.Id), () =>
        {
            // Other lines may have buttons of the same name; without them a press can only reach
            // the line whose gift is counted. It must wait until that line has arrived, hence the
            // condition above.
            SocialHelper.listCurrentChatMessage.RemoveAll(line => line.request_id != trip.Id);
            UIUtils.OpenSocialPopup();
        }), true);
    }

    static readonly Road[] Teams =
    [
        new("founding a team", Price, "team_create", "team_me")
        {
            Come = _ => SocialManager.Instance.LoadTeamDatas(() =>
            {
                // On a visit after the team was founded nothing opens, so the button that costs
                // gems is not there to be pressed again.
                if (SocialManager.Instance.IsJoinTeam()) return;
                UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.CREATE_TEAM });
                When(() => SocialController.Instance.IsAlive(), () => Type(SocialController.Instance!, "inputName", "Night Owls"));
            }),
            Presses = ["btnCreate"],
            IsDelivered = trip => TeamOf(trip) != null,
        },
        new("ending the wait for help", Price, "speedup")
        {
            Prepare = trip =>
            {
                JoinTeam(trip);
                // Both waits start 200 minutes ahead, so either of them can be ended for gems.
                trip.Me.State<HelpWaits>().Coin = trip.Me.State<HelpWaits>().Heart = trip.Stage.Now.AddMinutes(200);
            },
            Come = trip =>
            {
                var waits = trip.Me.State<HelpWaits>();
                // Opens while both waits still run. Once one is paid off, its time has passed and
                // the popup stays shut, so a return does not buy the other. IsDelivered accepts
                // either.
                if (waits.Coin > trip.Stage.Now && waits.Heart > trip.Stage.Now)
                    Open<UISpeedUpRequest>("Prefabs/UI/Map/social/UISocialSpeedUp", popup => popup.Init(waits.Coin));
            },
            Presses = ["btnGem"],
            IsDelivered = trip => trip.Me.State<HelpWaits>() is var waits && (waits.Coin < trip.Stage.Now || waits.Heart < trip.Stage.Now),
        },
        new("the gift for a member's new restaurant", Gift, "system_gift")
        {
            NeedsSocket = true,
            Prepare = trip => SayInTeam(trip, Server.Routes.Line.Restaurant),
            Come = OpenChat,
            Presses = ["btnAccept"],
            Count = _ => DataManager.GetDataModel().currency.Coins,
        },
        new("help in the team's chat", Gift)
        {
            NeedsSocket = true,
            Emits = [HelpClaim.Heart],
            Prepare = trip => SayInTeam(trip, Server.Routes.Line.Heart),
            Come = OpenChat,
            Presses = ["btnHelp"],
            Count = _ => DataManager.GetDataModel().currency.Coins,
        },
        new("points for the treasure", Score, "team_me", "team_quest") { Prepare = JoinTeam, Come = _ => FindTeam(),
            Do = _ => WinForTeam(Treasure.dataValidated && GuildQuestManager.IsUnlockSocialAndJoinedTeam()), Count = QuestScore },
        new("points for the league", Score, "add_multi")
        {
            Prepare = FillTreasure,
            Come = _ => FindTeam(),
            Do = _ => WinForTeam(Treasure.dataValidated && GuildQuestManager.GetAvailableEvent() != null),
            Count = QuestScore,
        },
        new("the treasure's gifts", Gift, "team_quest")
        {
            Prepare = FillTreasure,
            Come = _ =>
            {
                FindTeam();
                // FindTeam returns before its answers are in, so the popup waits for valid data.
                When(() => Treasure.dataValidated, () => UITeamTreasure.Open(null));
            },
            Presses = ["btnClaim"],
        },
        new("the team's place in its league", Gift, "team_quest")
        {
            Prepare = trip =>
            {
                // Comes first because it stores the id of the quest whose record the next line
                // changes.
                EndQuest(trip);
                TeamQuest.PartOf(trip.Me, trip.Id).Claimed.Add(-1); // the member's own place is the next road
            },
            Come = _ => ShowEndedQuest(GuildQuestPopupLogic.CanAutoPopupRewardTeamQuest),
        },
        new("the player's place in his team", Gift, "team_quest", "get_info") { Prepare = EndQuest, Come = _ => ShowEndedQuest(GuildQuestPopupLogic.CanAutoPopupRewardMyTeam) },
    ];
}
