/*
 * Previews the race of the hour in its different states. MakeHour invents the whole event from a
 * match state and a group: players, scores, rewards, names and times. The board opens on that
 * container directly, while the intro first goes through a login and the loading of the reward
 * configuration. MakeHour also writes to the saved data and to the known members.
 */
using AnHourEvent;

namespace SkilletStorm;

// The race of the hour: "UIAnHourLeaderBoard" in the middle of it, and "+waiting", "+hearts" and "+over".
public static partial class ScreenPreview
{
    static void AddShellRush()
    {
        const string Board = "UIAnHourLeaderBoard";
        Openers["UIAnHourIntro"] = () => LoggedIn(() => AnHourEvent.EventManager.GetRewardConfig(_ => UIIntro.Open(MakeHour(MatchState.None, "seen"))));
        Samples["UIFlyItem"] = (null, popup => ((UIFlyItem)popup!).Fly(null, new Vector3(8, 3, 0)));
        Openers[Board] = () => UILeaderBoard.Open(MakeHour(MatchState.Ready, "seen"));
        Openers[Board + "+waiting"] = () => UILeaderBoard.Open(MakeHour(MatchState.Join, "seen"));
        // MakeHour marks only the group "seen" in the saved data, so the group "new" comes without
        // a mark from here.
        Openers[Board + "+hearts"] = () => UILeaderBoard.Open(MakeHour(MatchState.Ready, "new"));
        Openers[Board + "+over"] = () => UILeaderBoard.Open(MakeHour(MatchState.Finished, "seen"));
    }

    /// <summary>
    /// Builds an event in which the player takes place 3. While players are still joining there are
    /// 4 of them with no score; otherwise there are 10, scoring 13 minus their place, so 12 down to
    /// 3. Places 1 to 6 carry a reward.
    /// </summary>
    static EventContainer MakeHour(MatchState state, string group)
    {
        static string In(double hours) => DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(hours));
        DataManager.GetDataModel().common.SetInt("seen", 1);
        // Only an empty name is filled in, so a name from a real login stays.
        if (DataLoginUtils.SyncFullName == "") DataLoginUtils.SyncFullName = "Marisol";
        var players = Enumerable.Range(1, state == MatchState.Join ? 4 : 10).Select(place => new RirarerEdedu.EventRankData
        {
            user_id = place == 3 ? DataLoginUtils.SyncUserId : 100 + place, rank = place, score = state == MatchState.Join ? 0 : 13 - place,
            reward_config = place > 6 ? null : new() { reward_gift = """[{"type":1,"quantity":12},{"type":5,"quantity":2}]""" },
        }).ToList();
        // Zip ends with the shorter list, so 4 players take just the first 4 names. The blank
        // third name falls to the player, and TryAdd leaves members that are already known as they
        // are.
        foreach (var (player, name) in players.Zip(["Theo", "Mila K.", "", "Chef Ravi", "Sofia77", "little Ole", "Hana", "Bruno cooks", "Noor", "Ida M."]))
            SocialManager.dictMemberDatas.TryAdd(player.user_id, new() { id = player.user_id, name = name, avatar_id = player.rank });
        // A finished race ends at the present moment, the others 0.7 hours ahead, which is 42
        // minutes. The event around it runs for 9 hours more.
        return new(new()
        {
            is_join = state == MatchState.None ? 0 : 1, is_ready = state is MatchState.Ready or MatchState.Finished ? 1 : 0,
            is_finished = state == MatchState.Finished ? 1 : 0, time_end = In(state == MatchState.Finished ? 0 : 0.7), group_id = group,
            list_members_parser = players,
        }, new() { id = 1, time_to = In(9) });
    }
}
