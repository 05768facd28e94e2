namespace RoyalPass;

/// <summary>A season as the server names it.</summary>
public sealed class RoyalPassConfig
{
    /// <summary>The values of <see cref="status"/> that count.</summary>
    public const int Open = 1, Ended = 2;

    public int id;
    public int status;
    public string? time_from, time_to, show_from, show_to;

    /// <summary>The file with what the season holds and how it looks.</summary>
    public string? key_bundle;
}

/// <summary>Asks for the season that runs.</summary>
public sealed class APIGetRoyalPass : APIBase
{
    public APIGetRoyalPass()
    {
        AddUserInfoParams();
        AddField("os", "ANDROID");
    }

    public override string protocol => APIPath.ROYAL_PASS_GET_CURRENT;
}

/// <summary>Asks for a season that the player was in.</summary>
public sealed class APIGetRPConfig : APIBase
{
    public APIGetRPConfig(int seasonId)
    {
        AddField("event_id", seasonId);
        AddField("user_id", DataLoginUtils.SyncUserId);
    }

    public override string protocol => APIPath.ROYAL_PASS_GET_CONFIG_INFO_BY_ID;
}

public abstract class SeasonResult : APIResultBase
{
    /// <summary>Empty when there is none.</summary>
    public RoyalPassConfig config = new();

    protected override void ReadData()
    {
        if (dataResponse != null) config = DataAs<RoyalPassConfig>() ?? config;
    }
}

[ResultOf(APIPath.ROYAL_PASS_GET_CURRENT)]
public sealed class APIGetRoyalPassResult : SeasonResult;

[ResultOf(APIPath.ROYAL_PASS_GET_CONFIG_INFO_BY_ID)]
public sealed class APIGetRpConfigResult : SeasonResult;

/// <summary>Sends what the player did in a season.</summary>
public sealed class APIChangelog : APIBase
{
    public APIChangelog(int seasonId, string logs)
    {
        AddUserInfoParams();
        AddField("event_id", seasonId);
        AddField("list_data", logs);
    }

    public override string protocol => APIPath.ROYAL_PASS_SYNC_CHANGE_LOGS_HISTORY;
}
