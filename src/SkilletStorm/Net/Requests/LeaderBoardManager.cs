namespace SkilletStorm;

/// <summary>The best scores in one level. Whatever goes wrong, the answer is nothing.</summary>
public static class LeaderBoardManager
{
    public static void GetFriendLeaderBoard(Action<List<MemberData>?>? callBack, int resId, int levelId, int lvlStage) =>
        APIHandler.Ask(new APIHighScoreGetFriend(resId, lvlStage, levelId), (APIHighScoreGetFriendResult found) => found.datas, answer => callBack?.Invoke(answer.Or(null)));

    /// <param name="onLoaded">With the list and the player's own row. A list counts also where it comes with a refusal.</param>
    public static void GetGlobalLeaderBoard(Action<List<MemberData>?, MemberData?>? onLoaded, int resId, int LevelId, int lvlStage) =>
        APIHandler.Ask(new APIHighScoreGlobal(resId, lvlStage, LevelId), answer =>
        {
            if ((answer.Has(out var reply) ? reply : answer.Refusal) is APIHighScoreGlobalResult { globalRank: { } best } found) onLoaded?.Invoke(best, found.myRank);
            else onLoaded?.Invoke(null, null);
        });

    /// <summary>In the level that is being played.</summary>
    public static void GetTeamLeaderBoard(Action<List<MemberData>?>? onLoaded) => APIHandler.Ask(
        new APIHighScoreGetTeam(Gameplay.GameplayManager.CurrentRestaurant, Gameplay.GameplayManager.CurrentClass, Gameplay.GameplayManager.CurrentLevel),
        (APIHighScoreGetTeamResult found) => found.listMember, answer => onLoaded?.Invoke(answer.Or(null)));
}
