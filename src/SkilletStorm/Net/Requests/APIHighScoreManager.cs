namespace SkilletStorm;

/// <summary>The best scores of the player's team in a level, the player's newest one among them.</summary>
public static class APIHighScoreManager
{
    /// <summary>The highest comes first; who reached a score earlier stands before the player.</summary>
    public static void GetTeamHighScore(int restId, int tier, int level, int score, Action<List<MemberData>> onLoaded, Action? onLoadFail = null) =>
        APIHandler.SendPost(new APIHighScoreGetTeam(restId, tier, level), answer =>
        {
            UIUtils.HideLoadIndicator();
            if (answer is APIHighScoreGetTeamResult team && team.IsSucessRequest())
            {
                onLoaded(WithPlayer(team.listMember ?? [], score));
                return;
            }
            UIUtils.UnexpectErrorNotice();
            onLoadFail?.Invoke();
        }, (_, _) =>
        {
            UIUtils.HideLoadIndicator();
            onLoadFail?.Invoke();
        });

    static List<MemberData> WithPlayer(List<MemberData> members, int score)
    {
        var me = members.Find(member => member.id == DataLoginUtils.SyncUserId);
        if (me == null || me.score < score)
        {
            if (me != null) members.Remove(me);
            var social = DataManager.GetDataModel().social;
            me ??= new() { id = DataLoginUtils.SyncUserId, name = DataLoginUtils.SyncFullName, avatar_id = social.avatarId, avatar_url = social.avatarUrl };
            me.score = score;
            members.Add(me);
        }
        return [.. members.OrderByDescending(member => member.score)];
    }
}
