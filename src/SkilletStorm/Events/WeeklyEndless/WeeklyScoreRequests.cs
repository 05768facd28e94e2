namespace SkilletStorm;

/// <summary>A score in the weekly endless event. The first three numbers together are its own.</summary>
public sealed class ModelScoreEvent : IScore
{
    public int id_session, event_id, rest_id, score;

    int IScore.Points { get => score; set => score = value; }

    public object CountsFor() => (id_session, event_id, rest_id);
}

public sealed class APIHighScoreEventAdd : APIBase
{
    public APIHighScoreEventAdd(int rest_id, int event_id, int score)
    {
        AddUserInfoParams();
        AddField("rest_id", rest_id);
        AddField("event_id", event_id);
        AddField("score", score);
        AddField("variant", GameConfigManager.Instance.tableGlobal.vvk_event_variant);
    }

    public override string protocol => APIPath.EVENT_VXK_EVENT_USER_SEND_SCORE;
}

/// <summary>Sends scores that did not get through before.</summary>
public sealed class APIHighScoreEventMultiAdd : APIBase
{
    public APIHighScoreEventMultiAdd(List<ModelScoreEvent> scores)
    {
        AddUserInfoParams();
        AddField("scores", Json.Write(scores));
    }

    public override string protocol => APIPath.EVENT_VXK_EVENT_USER_SEND_SCORE_MULTI;
}

[ResultOf(APIPath.EVENT_VXK_EVENT_USER_SEND_SCORE_MULTI)]
public sealed class APIHighScoreEventMultiAddResult : APIResultBase
{
    /// <summary>Those that the server took.</summary>
    public List<ModelScoreEvent> listUpdated = [];

    protected override void ReadData() => listUpdated = DataAsList<ModelScoreEvent>();
}
