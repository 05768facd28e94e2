/*
 * Registers previews for two separate tournaments, one run by the EventCT managers and one by
 * those of RirarerEdedu, and for the flying pickups, the reward bubble and the ranking list.
 * AddTournaments only fills the shared tables; nothing opens until ShowAlone or ShowOverMap picks
 * an entry by its name. Some entries open on made-up data at once, while others go through
 * LoggedIn first. Those that join or score then wait for each answer of the server before the next
 * step, and open their screen last.
 */
using EventCT;
using RirarerEdedu;

namespace SkilletStorm;

// Tournaments and what event screens share.
public static partial class ScreenPreview
{
    static void AddTournaments()
    {
        // Worked out once, when the tables are filled, and shared by the entries below, so events
        // end three hours after Prepare ran and not after the screen opened.
        var end = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(3));
        // One object caught by several of the lambdas below. Its join_reward is JSON text, which
        // AllBoosts parses into a single reward of type 1, quantity 5.
        var cup = new EventCT.ModelEvent
        {
            id = 1, time_to = end, count_by = EventCountType.Dish, join_require = 60, join_reward = """[{"type":1,"quantity":5}]""",
        };
        Openers["UIKRQuest"] = () => UIKRQuest.Open(new() { time_to = end });
        Openers["UIQuestEventCT"] = () => UIQuest.Open(cup, new() { rest_id = 1, score = 40 }, null);
        Openers["UIKRLeaderBoard"] = () => UIKRLeaderBoard.Open(new(new() { id = 1, time_to = end }));
        Samples["UIIntroEventCT"] = (null, popup => ((UIIntro)popup!).Setup(cup.id));
        Openers["UILeaderEventCT"] = () => LoggedIn(() =>
        {
            (EventCT.APIManager.eventModel, EventCT.APIManager.currentEventId) = ([cup], cup.id);
            // UILeaderBoard.Open gets an empty object and no event, so the cup and the player's
            // record have to stand in the static state of the API manager before it is called.
            EventCT.APIManager.dicUserInfor[cup.id] = new() { rest_id = 1 };
            UILeaderBoard.Open(new(), null);
        });
        Samples["UIKRUnlock"] = (null, popup => ((UIKRUnlock)popup!).Setup(new() { count_by = 1 }));
        Openers["UIKRIntro"] = () => Alone<UIKRIntro>("RirarerEdedu").Setup(new() { count_by = 2, time_to = end });
        Openers["UIKRLeaderBoard+joined"] = () => InTournament(running => UIKRLeaderBoard.Open(running));
        Openers["UIKRLeaderBoardLite"] = () => ShowLite(new(new() { time_to = end }));
        Openers["UIKRLeaderBoardLite+joined"] = () => InTournament(ShowLite);
        // Takes the first event that GetCurrentEvent has brought, so the server must have at least
        // one.
        Openers["UIQuestEventCT+reached"] = () => LoggedIn(() => EventCT.APIManager.GetCurrentEvent(() => ReachGoal(EventCT.APIManager.eventModel![0])));
        Openers["UILeaderEventCT+champion"] = () => LoggedIn(() =>
        {
            // No event is left in the list here. The next line sets the current id and uses it as
            // the key of the player's record in one go.
            EventCT.APIManager.eventModel = [];
            EventCT.APIManager.dicUserInfor[EventCT.APIManager.currentEventId = cup.id] = new() { rest_id = 1, is_champions = 1 };
            UILeaderBoard.Open(new() { is_champions = 1 }, null);
        });
        // These fly to the social button of the map, so they are map entries with 14 levels won
        // and not plain openers.
        foreach (var (flight, picture, score) in new[] { ("RirarerEdedu/UIKRFlyItem", "iconEvent/combo", 0), ("Champion/UIChampionFlyItem", "iconEvent/crown", 2) })
            mapPopups[flight] = (14, () => UIEventFlyItem.Open("Prefabs/UI/" + flight, null,
                popup => popup.Fly(Content.Get<Sprite>(picture), WorldMapUIController.Instance!.btnSocialController.Node.Get<Button>()!, null, score)));
        Openers["AllBoosts"] = () =>
        {
            var bubble = Alone<MsgRewardInfor>("Common");
            bubble.SortingOrder(PopupManager.UI_LAYER, 1);
            bubble.SetInfor(new(cup.TryParseJoinReward()), 2);
        };
        Openers["RankingList"] = ShowRanking;
    }

    /// <summary>The gift for entering the cup comes, and then its board.</summary>
    static void ReachGoal(EventCT.ModelEvent cup) => EventCT.APIManager.GetUserInforByEventId(EventCT.APIManager.currentEventId = cup.id, player =>
        APIHandler.Ask(new APIAddMulti([new() { event_id = cup.id, score = player!.score = cup.join_require }]), _ => UIQuest.Open(cup, player, null)));

    static void ShowLite(EventBase running)
    {
        var board = Alone<UIKRLeaderBoardLite>("RirarerEdedu");
        // Anchors and pivot all at one half keep the board centred, whatever the size of the
        // screen.
        board.Node.LowerAnchor = board.Node.UpperAnchor = board.Node.Pivot = new(0.5f, 0.5f);
        board.Node.Add<Canvas>().Layer = PopupManager.UI_LAYER;
        board.Init(running);
    }

    /// <summary>The player has joined the one that runs, and has done well.</summary>
    static void InTournament(Action<EventBase> open) => LoggedIn(() => RirarerEdedu.APIManager.GetEvent(events =>
    {
        // A null or empty list matches nothing, and then no screen opens. Otherwise the first
        // event is joined, 400 points are added, and only then is it passed on.
        if (events.Or([]) is [var running, ..])
            RirarerEdedu.EventManager.Join(running, _ => RirarerEdedu.APIManager.AddScore(running.id, 400, _ => open(new(running))));
    }));

    static void ShowRanking()
    {
        var board = Alone<RankingList>("Event/Parts");
        (board.Node.Add<Canvas>().Layer, DataLoginUtils.SyncUserId) = (PopupManager.UI_LAYER, 7);
        board.Icon = Content.Get<Sprite>("iconEvent/combo");
        // Covers ids 1 to 29, so place 0 below has no member data. Avatars stay within 1 to 19: id
        // 18 gets 19, id 19 gets 1.
        for (var id = 1; id < 30; id++) SocialManager.dictMemberDatas[id] = new() { id = id, name = $"Chef {id}", avatar_id = id % 19 + 1 };
        // Places 0 to 3 form group 1 and the rest group 2, each led by the one marked isFirst.
        // Scores fall by 7 a place, from 400 to 197; user 7, set as the player above, has 351.
        board.Show(Enumerable.Range(0, 30).Select(place => new ItemRanking
        {
            isFirst = place is 0 or 4, groupId = place < 4 ? 1 : 2, rank = place, userId = place, score = 400 - place * 7,
            gift = Content.Get<Sprite>("rirarerEdedu/box1"), reward_gift_list = [new() { type = (int)REWARD_TYPE.GEM, quantity = 10 }],
        }));
        // MyPlace and Mine are read when the delay ends, after Show has filled the board.
        Tween.Delay(0.5f, () => board.ShowReward(board.MyPlace, board.Mine!)).InRealTime();
    }
}
