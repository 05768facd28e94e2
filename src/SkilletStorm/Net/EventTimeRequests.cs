namespace SkilletStorm;

/// <summary>Asks when the next events begin.</summary>
public sealed class APIEventTimeGetOn : APIBase
{
    public override string protocol => "apix/check_all_event_time_next";
}

public sealed class APIEventTimeGetOnResult : APIResultBase
{
    public DateTime eventRirarerEdedu, eventVxk, eventTeamQuest;
    public bool haseventRirarerEdedu, haseventVxk, haseventTeamQuest; // the server named a time
}
