namespace TsmEvent;

/// <summary>When the book is open. Times are UTC.</summary>
public sealed class EventConfig
{
    public int id;
    public string time_from = "", time_to = "";

    /// <summary>Whole seconds; -1 while the server has not told the time yet.</summary>
    public int GetTimeRemain()
    {
        if (time_to == "" || !TimeUtils.useServerTime && APIConstants.API_URL_CONFIG != "") return -1;
        return (int)TimeUtils.SecondsUntil(time_to);
    }
}

/// <summary>Asks when the book is open.</summary>
public sealed class APIGetEvent : APIBase
{
    public APIGetEvent() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_TSM_EVENT_GET_CURRENT;
}

[ResultOf(APIPath.EVENT_TSM_EVENT_GET_CURRENT)]
public sealed class APIGetEventResult : APIResultBase
{
    public List<EventConfig> listEventConfig = [];

    protected override void ReadData() => listEventConfig = DataAsList<EventConfig>();
}
