/*
 * Registers previews of the weekly endless event, its leaderboards and rewards, and two screens of
 * the champions' tournament. MakeNights puts a running event, the player and a set of named
 * members into shared static state, and the event screen and boards are opened after it.
 * OpenNightBoard adds made-up places and passes them to the board together with nightGifts. The
 * tournament screens do without MakeNights: they log in and build their own event.
 */
using EventCT;

namespace SkilletStorm;

// The weekly endless event and the champions' tournament in their middle.
public static partial class ScreenPreview
{
    /// <summary>
    /// The rank ranges follow each other without gap or overlap: 1, 2 to 3, 4 to 10, 11 to 99999.
    /// Rank 7, used for UIRewardEvent below, falls in the third.
    /// </summary>
    static readonly ModelRewardEvent[] nightGifts =
    [
        new() { rank_from = 1, rank_to = 1, trophy_type = 3, reward_gift = """[{"type":1,"quantity":40},{"type":8,"quantity":7200},{"type":2,"quantity":2}]""" },
        new() { rank_from = 2, rank_to = 3, trophy_type = 2, reward_gift = """[{"type":1,"quantity":25},{"type":8,"quantity":3600}]""" },
        new() { rank_from = 4, rank_to = 10, reward_gift = """[{"type":1,"quantity":8}]""" },
        new() { rank_from = 11, rank_to = 99999, reward_gift = """[{"type":0,"quantity":300}]""" },
    ];

    static void AddContests()
    {
        const string Event = "Prefabs/UI/Event/";
        Openers["UIEvent"] = () =>
        {
            MakeNights();
            PopupManager.Instance.OpenPopupWindows(Event + "UIEvent");
        };
        Openers["UIEvent+help"] = () =>
        {
            MakeNights();
            // MakeNights calls SetKeyTutorial, so this key is set to 0 after it and before the
            // popup opens.
            DataManager.GetDataModel().tutorial.SetInt("tut_vxk", 0);
            PopupManager.Instance.OpenPopupWindows(Event + "UIEvent");
        };
        Openers["UIEventLeaderboard"] = () => OpenNightBoard(WeeklyBoard.Best);
        Openers["UIEventLeaderboard+team"] = () => OpenNightBoard(WeeklyBoard.Team);
        // The extra action runs once the tab is shown, and places the invitation on the open
        // board.
        Openers["UIEventLeaderboard+invite"] = () => OpenNightBoard(WeeklyBoard.Total, screen =>
        {
            var invite = screen.Node.GetBelow<UIInviteJoinTeam>(true)!;
            invite.Init(4);
            invite.SetPosition(new(-2.4f, -1.4f, 0));
            invite.Show();
        });
        Samples["UIGoalEndless"] = (null, null);
        // The tournament is built when the preview opens, so it ends nine hours from then, in UTC.
        foreach (var (name, open) in new (string, Action<EventChampion.ChampionEvent>)[]
            { ("UILeaderChampion", champion => EventChampion.UILeaderChampion.Open(champion)), ("UIIntroChampion", champion => EventChampion.UIIntroChampion.Open(champion)) })
            Openers[name] = () => LoggedIn(() => open(new(new() { id = 1, count_by = 3, time_to = DateTimeUtils.ToStringFormatExact(Clock.Utc.AddHours(9)) })));
        Openers["UIRewardEvent"] = () => UIRewardEvent.Open([.. nightGifts], WeeklyBoard.Best, 1, 7);
    }

    static void OpenNightBoard(WeeklyBoard kind, Action<UIEventLeaderBoard>? then = null)
    {
        MakeNights();
        // The team board gets an empty list, the others 30 places. Scores fall by 70 a place, from
        // 2310 for the first to 280 for the last. User ids equal the places and stay within the 39
        // members that MakeNights names.
        List<DataItemEvent> places = [.. Enumerable.Range(1, kind == WeeklyBoard.Team ? 0 : 30)
            .Select(place => new DataItemEvent { rank = place, user_id = place, score = (34 - place) * 70 })];
        UIEventLeaderBoard.Open(screen =>
        {
            screen.ShowTabWithIndex(new(kind, 0));
            then?.Invoke(screen);
        }, null, new(new(kind, 0), [.. nightGifts], places));
    }

    static void MakeNights()
    {
        (DataLoginUtils.SyncUserId, DataLoginUtils.SyncFullName) = (7, "Marisol");
        // Avatars run from 1 to 19 and then repeat: member 18 has avatar 19, and member 19 has
        // avatar 1 again.
        for (var id = 1; id < 40; id++) SocialManager.dictMemberDatas[id] = new() { id = id, name = $"Chef {id}", avatar_id = id % 19 + 1 };
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        APIEventManager.SetKeyTutorial();
        // The model is filled in before Complete is called on it. It ends 2.4 days from now by
        // server time, which is 2 days, 9 hours and 36 minutes.
        APIEventManager.eventModel = new()
        {
            id = 1, status = ModelEvent.Runs, time_to = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddDays(2.4)), rest_ids = "[1,2,3]",
            lead_0 = """{"score":2330,"user_id":"1","avatar_id":"1"}""", lead_1 = """{"score":1145,"user_id":"2","avatar_id":"2"}""",
        };
        APIEventManager.eventModel.Complete();
        // A best rank of 7 agrees with the board, where user 7 holds place 7.
        APIEventManager.dicScoreMe = new() { [1] = new() { rank_best = 7, best_score = 1910, rank_total = 12, total_score = 6405 } };
    }
}
