namespace SkilletStorm;

/// <summary>Asks for the popups that the server wants to show.</summary>
public sealed class APIEventPopupGet : APIBase
{
    public APIEventPopupGet()
    {
        AddUserInfoParams();
        AddField("os", "ANDROID"); // the only name that the popups are written for
        AddField("version", App.Version);
    }

    public override string protocol => APIPath.EVENT_POPUP_EVENT_POPUP_GET;
}

[ResultOf(APIPath.EVENT_POPUP_EVENT_POPUP_GET)]
public sealed class APIEventPopupGetResult : APIResultBase
{
    public List<EventPopupData> listEvents = [];

    public bool HasEventDatas => listEvents.Count > 0;

    protected override void ReadData() => listEvents = DataAsList<EventPopupData>().FindAll(data => data != null);
}

/// <summary>Tells that a button of a popup was pressed.</summary>
public sealed class APIEventPopupCallback : APIBase
{
    /// <param name="callback_data">What the button says, as JSON.</param>
    public APIEventPopupCallback(string callback_data, int event_id)
    {
        AddUserInfoParams();
        AddField("callback_data", callback_data);
        AddField("event_id", event_id);
    }

    public override string protocol => APIPath.EVENT_POPUP_EVENT_POPUP_CALLBACK;
}

/// <summary>Asks for the gift of a popup.</summary>
public sealed class APIEventPopupClaim : APIBase
{
    public APIEventPopupClaim(string? reward_code, int event_id)
    {
        AddUserInfoParams();
        AddField("reward_code", reward_code);
        AddField("event_id", event_id);
    }

    public override string protocol => APIPath.EVENT_POPUP_EVENT_POPUP_CLAIM;
}
