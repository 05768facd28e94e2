/*
 * Describes the roads of the events: tournaments, the world tour and the races over the socket. A
 * walk runs Prepare once, Come at each visit and Do until it returns true, and reads Count before
 * and after. The Find and Join helpers bring the player into a running event; the Find helpers
 * leave its id in trip.Id, which later steps use as a key into the server's records. Prizes are
 * made ready by writing a winning entry straight into the server's state, and Come then lets the
 * client discover it.
 */
using RirarerEdedu;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using static SkilletStorm.Tests.Net.BadLine.Road.Kind;
using static SkilletStorm.Tests.Net.BadLine.Trip;
using Champion = EventChampion.EventManager;
using Cup = EventCT.APIManager;
using Duels = EventRace1vs1.EventManager;
using Jamboree = RirarerEdedu.EventManager;
using Rush = AnHourEvent.EventManager;

namespace SkilletStorm.Tests.Net.BadLine;

static partial class Roads
{
    /// <summary>
    /// Hands the condition back as the result of Do, so a false means that nothing was done and the
    /// walk may try again later.
    /// </summary>
    static bool Once(bool isPossible, Action action)
    {
        if (isPossible) action();
        return isPossible;
    }

    /// <summary>Every event is open, and the player has finished the last restaurant.</summary>
    static void FinishAll(Trip trip)
    {
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            // Each restaurant is unlocked before its level is set to 30, for all the ids in the
            // map list.
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            DataManager.GetInstance().SetRestaurantLevels(restaurant, 30);
        }
    }

    /// <summary>Learns which one runs.</summary>
    static void Find(Trip trip, Action fetch, Func<int?> running)
    {
        // The restaurants are finished before the fetch, so the event is asked for by a player who
        // has them all. If nothing runs after the wait, reading the value throws and the
        // preparation fails there.
        FinishAll(trip);
        fetch();
        trip.Wait(() => running() != null, 10);
        trip.Id = running()!.Value;
    }

    static void FindJamboree(Trip trip) => Find(trip, Jamboree.SetupData, () => Jamboree.GetAnyEventBaseAvailable()?.eventId);

    static void FindChampions(Trip trip) => Find(trip, Champion.FetchEvent, () => Champion.champion?.eventID);

    /// <summary>
    /// The pattern matches a list of exactly one cup. Its id is given only once the user's own data
    /// is there too, so steps that call GetUser can rely on it.
    /// </summary>
    static void FindCup(Trip trip) => Find(trip, () => Cup.GetCurrentEvent(), () => Cup.eventModel is [var cup] && Cup.GetUser(cup.id) != null ? cup.id : null);

    static TournamentEntry Best(Trip trip) => new() { Score = 99999, Since = trip.Stage.Now };

    static Dictionary<int, HarbourCup.Entry> Cups(Trip trip) => trip.Me.State<HarbourCup.Cups>().Played;

    /// <summary>
    /// Takes the first ended cup and stores its id as the current one in the same expression that
    /// shows the board. A null or empty list opens nothing, as on a visit after the prize was
    /// taken.
    /// </summary>
    static void ShowEndedCup(Trip trip) => Cup.GetRewardEndEvent(ended =>
    {
        if (ended is [var id, ..]) Open<EventCT.UILeaderBoard>(EventCT.UILeaderBoard.Template, board => board.ShowEnded(Cup.currentEventId = id));
    });

    static readonly Road[] Tournaments =
    [
        new("points in the jamboree", Score, "event_kr")
        {
            Prepare = trip =>
            {
                // Must come first, since it sets the trip.Id under which the next line enters the
                // player at the server.
                FindJamboree(trip);
                trip.Me.State<ScoreTournaments.Joined>().Tournaments[trip.Id] = new() { Since = trip.Stage.Now };
            },
            Come = _ => Jamboree.Refresh(),
            Do = _ => Once(Jamboree.GetAnyEventBaseAvailable()?.IsJoinEvent() == true, () => Jamboree.GetAnyEventBaseAvailable()!.AddScore(5)),
            Count = trip => trip.Me.State<ScoreTournaments.Joined>().Tournaments[trip.Id].Score,
        },
        new("the jamboree's prize", Gift, "event_kr")
        {
            Prepare = trip =>
            {
                FindJamboree(trip);
                // The entry goes under the id before the running one. If 7 is running, the player
                // has a winning score in 6, which is over and can pay its prize.
                trip.Me.State<ScoreTournaments.Joined>().Tournaments[trip.Id - 1] = Best(trip);
            },
            Come = _ => Jamboree.GetRewardEvent(Jamboree.CanAutoPopupRewardEvents(null)),
        },
        new("points among the champions", Score, "champion-")
        {
            Prepare = FindChampions,
            Come = _ => Champion.FetchEventAndRewardEventIfNeed(),
            Do = _ => Once(Champion.champion != null, () => Champion.AddScore(EVENT_TYPE.GOLDEN_KNIFE, 5)),
            Count = trip => trip.Me.State<Champions.Joined>().Tournaments.GetValueOrDefault(trip.Id)?.Score ?? 0,
        },
        new("the champions' prize", Gift, "champion-")
        {
            Prepare = trip =>
            {
                FindChampions(trip);
                // Again the tournament before the running one, so the prize does not depend on the
                // points of the current one.
                trip.Me.State<Champions.Joined>().Tournaments[trip.Id - 1] = Best(trip);
            },
            Come = _ => Champion.CheckReward(Champion.CanAutoPopupRewardEvent(null)),
        },
        new("points in the cup", Score, "event_ct")
        {
            EndsWithRefusal = true,
            Prepare = FindCup,
            Come = _ => Cup.GetCurrentEvent(Cup.RetrySendScore),
            Do = trip => Once(Cup.GetUser(trip.Id) != null, () =>
            {
                (Gameplay.GameplayManager.CurrentRestaurant, Gameplay.GameplayManager.OrderCompleted50PercentBarCount) = (Cup.GetRestPlayByEventId(trip.Id), 5);
                // The assignment above has already put the player into the restaurant that belongs
                // to this cup; both calls report their counts for that restaurant.
                Cup.CountLevel(5, 5);
                Cup.CountServed(5, 5);
            }),
            Count = trip => Cups(trip)[trip.Id].Score,
        },
        new("entering the cup's board", Gift, "event_ct")
        {
            Prepare = trip =>
            {
                FindCup(trip);
                // Written at the server after FindCup, because the player's entry is looked up by
                // the id that FindCup stores.
                Cups(trip)[trip.Id].Score = 99999;
            },
            Come = trip => Cup.GetCurrentEvent(() => Cup.GetUserInforByEventId(Cup.currentEventId = trip.Id, player =>
            {
                // Opens the quest popup while the server's copy says 0 for unlocked. A null player
                // or another value opens nothing, which keeps a later visit from entering again.
                if (player?.unlocked == 0) EventCT.UIQuest.Open(Cup.GetEventModelByEventId(trip.Id)!, player, null);
            })),
        },
        new("the cup's prize", Gift, "event_ct")
        {
            Prepare = trip =>
            {
                FindCup(trip);
                Cups(trip)[trip.Id - 1] = new() { Score = 99999, Since = trip.Stage.Now, Restaurant = 1, IsIn = true };
            },
            Come = ShowEndedCup,
        },
        new("the prize of the cup's champions", Gift, "event_ct")
        {
            Prepare = trip =>
            {
                FindCup(trip);
                // Differs from the road above by IsChampion alone; both share ShowEndedCup.
                Cups(trip)[trip.Id - 1] = new() { Score = 99999, Since = trip.Stage.Now, Restaurant = 1, IsIn = true, IsChampion = true };
            },
            Come = ShowEndedCup,
        },
        new("a long night's takings", Score, "send_score")
        {
            EndsWithRefusal = true,
            Prepare = FinishAll,
            Come = _ =>
            {
                // The fetch fills eventModel, and Do holds the score of 500 back until that is
                // there. Count adds up all nights of all weeks, so it does not matter under which
                // night the score is filed.
                APIEventManager.GetEventData();
                APIScheduleBehavior.StartScheduleHighScoreEventSend();
            },
            Do = _ => Once(APIEventManager.eventModel != null, () => APIEventManager.HighScoreSend(1, 500)),
            Count = trip => trip.Me.State<LongNights.Nights>().Weeks.Values.Sum(week => week.Values.Sum(night => night.Total)),
        },
    ];

    /// <summary>The star that he has is lost if an unknown copy is taken for an empty one.</summary>
    static readonly Road Tour = new("a star of the world tour", Gift, "world_tour_data")
    {
        Prepare = trip =>
        {
            // The files are added before the event is fetched, so that the server can already hand
            // them out.
            trip.Server.Files.AddFolder(Path.Combine(AppContext.BaseDirectory, "Files"));
            // The id stays null until the user's data has been fetched as well, so no star is
            // added before the stored progress is known.
            Find(trip, () => WorldTourManager.FetchEvent(), () => WorldTourUserDataManager.fetchedUserData ? WorldTourManager.event_data!.id : null);
            // This star is in step with the server before the first count, so it belongs to the
            // starting value. The one from Do makes the worth, and losing this one shows as too
            // little at the end.
            DataManager.GetDataModel().dataWorldTourProgress.TotalStars++;
            trip.Wait(() => WorldTourUserDataManager.State == TourSync.InStep, 10);
        },
        Come = _ => WorldTourManager.FetchNewEvent(),
        Do = _ => Once(!WorldTourUserDataManager.IsWaitingFetchingData(), () => DataManager.GetDataModel().dataWorldTourProgress.TotalStars++),
        Count = trip => Events.WorldTourSyncTests.StarsAt(trip.Me),
    };

    /// <summary>
    /// Takes the latest group that has the player, and throws while there is none; callers must
    /// have joined first.
    /// </summary>
    static ShellGroup GroupOf(Trip trip) => trip.Server.State<ShellBook>().Groups.Last(group => group.Of(trip.Me.Id) != null);

    static void JoinRush(Trip trip)
    {
        FinishAll(trip);
        // Runs the road's own Come, which fetches the race. Each wait after it guards the next
        // step: the container must exist before its id is sent, and the player must be in a group
        // before GroupOf is asked for its start.
        trip.Come();
        trip.Stage.UntilHeard(() => Rush.GetEventContainer() != null, "the race");
        AnHourEvent.SocketService.Instance.EmitJoinMatch(Rush.GetEventContainer()!.GetEventData()!.id);
        trip.Stage.UntilHeard(() => Rush.GetEventContainer()!.IsJoin(), "a group");
        trip.Wait(() => GroupOf(trip).Start != null, 30);
    }

    static Duel DuelOf(Trip trip) => DuelBook.In(trip.Server).Duels.Last(duel => duel.Of(trip.Me.Id) != null);

    static void JoinDuel(Trip trip)
    {
        FinishAll(trip);
        trip.Come();
        // The client must know whether a match already exists before it begins to search for one.
        trip.Stage.UntilHeard(() => Duels.HasAnswer, "whether there is a match");
        EventRace1vs1.UIEventRace1vs1Searching.SetupSearching();
        trip.Stage.UntilHeard(() => trip.Server.Heard("user_search_event_1vs1").Count > 0);
        // Being heard is not yet being paired, so this waits until the book holds a duel with the
        // player; DuelOf would throw before that.
        trip.Wait(() => DuelBook.In(trip.Server).Of(trip.Me.Id) != null, 30);
    }

    /// <summary>
    /// In the score roads Do returns false until the race is ready or the duel is being fought, so
    /// no point is given before there is a match to take it.
    /// </summary>
    static readonly Road[] Races =
    [
        new("shells in the rush", Score, "1hour")
        {
            NeedsSocket = true,
            Prepare = JoinRush,
            Come = _ =>
            {
                Rush.GetEvent();
                Rush.EmitUserGetJoinIfNeed();
            },
            Do = _ => Once(Rush.GetEventContainer()?.IsReadyToPlay() == true, Rush.TrackGoldenStar),
            Count = trip => GroupOf(trip).Of(trip.Me.Id)!.Score,
        },
        new("the rush's prize", Gift, "1hour")
        {
            NeedsSocket = true,
            Prepare = trip =>
            {
                JoinRush(trip);
                // Score and end are set in one step on the server, after JoinRush, as GroupOf
                // needs a group to find.
                trip.Server.Do(() => (GroupOf(trip).Of(trip.Me.Id)!.Score, GroupOf(trip).IsOver) = (50, true));
            },
            Come = _ =>
            {
                // Clears what the client remembers of the race, so the prize has to come from a
                // new fetch. CanAutoPopupRewardEvent is called at once, and the action that it
                // returns waits until the list has an event.
                Rush.ResetAll();
                Rush.GetEvent();
                When(() => Rush.listEventID.Count > 0, Rush.CanAutoPopupRewardEvent(null));
            },
        },
        new("points in a duel", Score, "1vs1")
        {
            NeedsSocket = true,
            Prepare = JoinDuel,
            Come = _ => Duels.FetchEvent(),
            Do = _ => Once(Duels.State == EventRace1vs1.Race1vs1State.Battling && Duels.GetRaceEvent().IsJoin, () => Duels.AddScore(1)),
            Count = trip => DuelOf(trip).Of(trip.Me.Id)!.Score,
        },
        new("a duel's prize", Gift, "1vs1")
        {
            NeedsSocket = true,
            Prepare = trip =>
            {
                JoinDuel(trip);
                // Gives the player 5 points and ends the duel together, so the client cannot meet
                // one without the other.
                trip.Server.Do(() => (DuelOf(trip).Of(trip.Me.Id)!.Score, DuelOf(trip).IsOver) = (5, true));
            },
            Come = _ =>
            {
                Duels.FetchEvent();
                // Here the popup's action is made and run inside the callback, when the list of
                // rewards has come.
                Duels.GetListRewardToClaim(_ => Duels.CanAutoPopupRewardEvent(null)());
            },
            Presses = ["btnContinue", "btnClaim"],
        },
    ];
}
