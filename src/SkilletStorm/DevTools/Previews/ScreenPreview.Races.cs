/*
 * Sets up a race against one opponent and opens its screens over the map. AddRaces stores an
 * action for each screen, and each action calls ShowRace with a state, two scores, an optional
 * screen and an optional last step. ShowRace fills the static race manager with event data,
 * rewards and, once the race has begun, an opponent, and only then opens the screen.
 */
using EventRace1vs1;
using Races = EventRace1vs1.EventManager;

namespace SkilletStorm;

// The race against one other player. With "UICanvasMap+race" the map has its button, and the game plays the opponent itself.
public static partial class ScreenPreview
{
    const string RaceScreens = "event_race1vs1/";

    static void AddRaces()
    {
        // The 14 is the number of levels recorded as won. Without a screen only the race data is
        // prepared, and the map itself is what shows.
        mapPopups["UICanvasMap+race"] = (14, () => ShowRace(Race1vs1State.Init, 0, 0, null));
        // The race stands at 2 to 1 before a point is added. The collecting animation starts half
        // a second later.
        mapPopups[RaceScreens + "UIRace1vs1FlyItem"] = (14, () => ShowRace(Race1vs1State.Battling, 2, 1, null, () =>
        {
            Races.AddScore(1);
            Tween.Delay(0.5f, Races.CanAutoPlayAnimCollect(null)).InRealTime();
        }));
        mapPopups[RaceScreens + "UIIntroRace1vs1"] = (14, () => ShowRace(Race1vs1State.Init, 0, 0, null, () => Races.OpenStart(null)));
        mapPopups[RaceScreens + "UIEventRace1vs1"] = (14, () => ShowRace(Race1vs1State.Init, 0, 0, Races.Start));
        // The help needs the race screen to be open already, since it is searched for there.
        // ShowRace runs this step after opening the screen.
        mapPopups[RaceScreens + "UIEventRace1vs1+help"] = (14, () => ShowRace(Race1vs1State.Init, 0, 0, Races.Start, () =>
            Races.OnClickBtnInfor(Scenes.First<UIEventRace1vs1>()!.Node.GetBelow<KD.Event.Common.UIHelpInfor>(true)!)));
        mapPopups[RaceScreens + "UIEventRace1vs1Searching"] = (14, () => ShowRace(Race1vs1State.Init, 0, 0, Races.Searching));
        mapPopups[RaceScreens + "UIEventRace1vs1Battling"] = (14, () => ShowRace(Race1vs1State.Battling, 3, 2, Races.Battling));
        mapPopups[RaceScreens + "UIEventRace1vs1MatchOver"] = (14, () => ShowRace(Race1vs1State.Finished, 5, 3, Races.MatchOver));
        mapPopups[RaceScreens + "UIEventRace1vs1MatchOver+lost"] = (14, () => ShowRace(Race1vs1State.Finished, 4, 5, Races.MatchOver));
        // ShowRace has filled the rank list by now, so it is cleared again. The screen is
        // therefore opened here by hand and not passed as an argument, which would open it with
        // the list still there.
        mapPopups[RaceScreens + "UIEventRace1vs1MatchOver+unknown"] = (14, () => ShowRace(Race1vs1State.Finished, 0, 0, null, () =>
        {
            Races.SetListRank(null);
            PopupManager.Instance.OpenPopupWindows(Races.MatchOver);
        }));
        mapPopups[RaceScreens + "UIEventRace1vs1ClaimReward"] = (14, () => ShowRace(Race1vs1State.Finished, 5, 3, Races.ClaimReward));
    }

    static void ShowRace(Race1vs1State state, int mine, int others, string? screen, Action? then = null)
    {
        (Races.IsBotMode, Races.IsCheatedUnlockedReachLevel) = (true, true);
        // Five points win, so 5 to 3 is a victory and 4 to 5 a defeat. The player counts as joined
        // in every state but Init, and the race ends 40 hours from the server's time.
        Races.GetRaceEvent().SetEventData(new()
        {
            id = 1, max_score = 5, is_join = state != Race1vs1State.Init, time_random_score_min_config = 40, time_random_score_max_config = 120,
            time_to = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(40)),
        });
        Races.FetchedConfigRewards =
            [new() { rewards = [new() { type = (int)REWARD_TYPE.GEM, quantity = 15 }, new() { type = (int)REWARD_TYPE.LOLLIPOP, quantity = 2 }] }];
        // Raised only after event data and rewards are in place, so that listeners find both.
        EventRace1vs1Listener.RaiseOnDataLoaded();
        // A name that is already set is kept.
        if (DataLoginUtils.SyncFullName == "") DataLoginUtils.SyncFullName = "Marisol";
        Races.SetState(state);
        // In the Init state there is no opponent yet. Otherwise the id 7 has to be the same in the
        // rank list, the opponent id and the member data, as it ties the three together.
        if (state != Race1vs1State.Init)
        {
            Races.SetListRank([new() { user_id = DataLoginUtils.SyncUserId, score = mine, rank = 1 }, new() { user_id = 7, score = others, rank = 2 }]);
            Races.SetOpponentID(7);
            Races.SetOpponentMemberDAta(new() { id = 7, name = "Chef Dario", avatar_id = 2 });
        }
        // The screen opens before the last step runs, so that step can work on it.
        if (screen != null) PopupManager.Instance.OpenPopupWindows(screen);
        then?.Invoke();
    }
}
