namespace SkilletStorm;

/// <summary>Asks when the next events begin.</summary>
public sealed class APIEventTimeGetOn : APIBase
{
    public override string protocol => APIPath.APIX_CHECK_ALL_EVENT_TIME_NEXT;
}

[ResultOf(APIPath.APIX_CHECK_ALL_EVENT_TIME_NEXT)]
public sealed class APIEventTimeGetOnResult : APIResultBase
{
    public DateTime eventRirarerEdedu, eventVxk, eventTeamQuest;
    public bool haseventRirarerEdedu, haseventVxk, haseventTeamQuest; // the server named a time

    protected override void ReadData()
    {
        haseventRirarerEdedu = DateTimeUtils.TryParseExactFormat(TextOf("ct"), out eventRirarerEdedu);
        haseventVxk = DateTimeUtils.TryParseExactFormat(TextOf("vxk"), out eventVxk);
        haseventTeamQuest = DateTimeUtils.TryParseExactFormat(TextOf("team_quest"), out eventTeamQuest);
    }
}

/// <summary>The times of four events. One that is missing or unreadable stays the earliest there is.</summary>
[ResultOf(APIPath.APIX_EVENT_TIME_GET_ALL)]
public sealed class APIEventTimeGetAllResult : APIResultBase
{
    public DateTime eventRirarerEdedu, eventWorldTour, eventVxk, eventTeamQuest;

    protected override void ReadData()
    {
        DateTimeUtils.TryParseExact(TextOf("event_ct"), ref eventRirarerEdedu);
        DateTimeUtils.TryParseExact(TextOf("event_wt"), ref eventWorldTour);
        DateTimeUtils.TryParseExact(TextOf("event_vxk"), ref eventVxk);
        DateTimeUtils.TryParseExact(TextOf("team_quest"), ref eventTeamQuest);
    }
}
