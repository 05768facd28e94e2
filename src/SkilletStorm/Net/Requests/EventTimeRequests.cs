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
