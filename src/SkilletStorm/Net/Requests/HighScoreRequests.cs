/*
 * Carries best scores in levels to the server and reads back scores and rankings. The requests
 * about one level share a base that adds the player and the level's three numbers, while the one
 * for several scores passes on a prepared text instead. A result is tied to its request by the
 * path that both name, and its ReadData fills the fields that the leaderboard code then reads.
 * Rankings stay null where the server gave none, so callers must handle that or ask the IsNull
 * methods.
 */
namespace SkilletStorm;

/// <summary>A request about the best scores in one level.</summary>
public abstract class LevelScoreRequest : APIBase
{
    /// <summary>
    /// The numbers are plain ints, so a swapped order compiles and asks about another level.
    /// LeaderBoardManager takes the level before the stage, yet must pass the stage here as tier
    /// and then the level.
    /// </summary>
    protected LevelScoreRequest(int rest_id, int tier, int level)
    {
        AddUserInfoParams();
        AddField("rest_id", rest_id);
        AddField("tier", tier);
        AddField("level", level);
    }
}

/// <summary>The server keeps the best.</summary>
public sealed class APIHighScoreAdd : LevelScoreRequest
{
    public APIHighScoreAdd(int rest_id, int tier, int level, int score) : base(rest_id, tier, level) => AddField("score", score);

    public override string protocol => APIPath.APIX_HIGHSCORE_LEVEL_ADD;
}

[ResultOf(APIPath.APIX_HIGHSCORE_LEVEL_ADD)]
public sealed class APIHighScoreAddResult : APIResultBase
{
    public int rest_id, tier, level, score;

    protected override void ReadData()
    {
        // Where the data gives no record, all four numbers keep 0.
        if (DataAs<Kept>() is { } kept) (rest_id, tier, level, score) = kept;
    }

    /// <summary>
    /// The assignment above takes the record apart by parameter order, not by name; reordering
    /// these ints would silently mix up the fields.
    /// </summary>
    sealed record Kept(int rest_id, int tier, int level, int score);
}

/// <summary>Several scores at once.</summary>
public sealed class APIHighScoreAddMulti : APIBase
{
    /// <summary>
    /// Takes the scores as finished text, so the caller has to write them in the form that the
    /// server reads. No level fields are added beside it.
    /// </summary>
    public APIHighScoreAddMulti(string best_scores)
    {
        AddUserInfoParams();
        AddField("scores", best_scores);
    }

    public override string protocol => APIPath.APIX_HIGHSCORE_LEVEL_ADD_MULTI;
}

/// <summary>A best score that the server has raised.</summary>
public sealed class HighScoreObject
{
    public int resId, levelStage, levelId, coinEarn;
}

[ResultOf(APIPath.APIX_HIGHSCORE_LEVEL_ADD_MULTI)]
public sealed class APIHighScoreAddMultiResult : APIResultBase
{
    public List<HighScoreObject> listUpdated = [];

    /// <summary>
    /// A missing list becomes an empty one, so callers can loop without a null check.
    /// </summary>
    protected override void ReadData() => listUpdated = ValueOf<List<HighScoreObject>>("data") ?? [];
}

public sealed class APIHighScoreGetMe(int rest_id, int tier, int level) : LevelScoreRequest(rest_id, tier, level)
{
    public override string protocol => APIPath.APIX_HIGHSCORE_LEVEL_GET_ME;
}

[ResultOf(APIPath.APIX_HIGHSCORE_LEVEL_GET_ME)]
public sealed class APIHighScoreGetMeResult : APIResultBase
{
    public int score;

    protected override void ReadData() => score = IntOf("score");
}

public sealed class APIHighScoreGetFriend(int rest_id, int tier, int level) : LevelScoreRequest(rest_id, tier, level)
{
    public override string protocol => APIPath.APIX_HIGHSCORE_LEVEL_GET_FRIEND;
}

[ResultOf(APIPath.APIX_HIGHSCORE_LEVEL_GET_FRIEND)]
public sealed class APIHighScoreGetFriendResult : APIResultBase
{
    public List<MemberData>? datas;

    public bool IsNullListMemberData() => datas == null;

    protected override void ReadData() => datas = DataAs<List<MemberData>>();
}

public sealed class APIHighScoreGetTeam(int rest_id, int tier, int level) : LevelScoreRequest(rest_id, tier, level)
{
    public override string protocol => APIPath.APIX_HIGHSCORE_LEVEL_GET_TEAM;
}

[ResultOf(APIPath.APIX_HIGHSCORE_LEVEL_GET_TEAM)]
public sealed class APIHighScoreGetTeamResult : APIResultBase
{
    /// <summary>
    /// APIHighScoreManager turns null into an empty list before it puts the player in;
    /// LeaderBoardManager hands null on to its caller.
    /// </summary>
    public List<MemberData>? listMember;

    public bool IsNullListMemberData() => listMember == null;

    protected override void ReadData() => listMember = DataAs<List<MemberData>>();
}

public sealed class APIHighScoreGlobal(int rest_id, int tier, int level) : LevelScoreRequest(rest_id, tier, level)
{
    public override string protocol => APIPath.APIX_HIGHSCORE_LEVEL_GET_GLOBAL;
}

[ResultOf(APIPath.APIX_HIGHSCORE_LEVEL_GET_GLOBAL)]
public sealed class APIHighScoreGlobalResult : APIResultBase
{
    public MemberData? myRank;
    public List<MemberData>? globalRank;

    public bool IsNullMyRank() => myRank == null;

    public bool IsNullGlobalRank() => globalRank == null;

    /// <summary>
    /// The two are read independently: a ranking without the player's own row still counts, and
    /// GetGlobalLeaderBoard then passes null for that row.
    /// </summary>
    protected override void ReadData() => (myRank, globalRank) = (ValueOf<MemberData>("me"), ValueOf<List<MemberData>>("global"));
}
