namespace SkilletStorm;

/// <summary>Takes the save along: what changed in it, or all of it.</summary>
public sealed class APIPushData : APIBase
{
    /// <param name="force">This save wins over any other.</param>
    public APIPushData(string data, bool force)
    {
        AddUserInfoParams();
        AddField("data_sync", data);
        AddField("last_time_sync", DataLoginUtils.SyncLastTime);
        AddField("is_force_update", force ? "1" : "0");
        var isKnownElsewhere = DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK;
        if (force || isKnownElsewhere && GameConfigManager.Instance.tableGlobal.enable_basic_info_sync == 1)
            AddField("client_info", DataLoginUtils.ClientDataToJson());
        if (force) AddField("basic_info", DataLoginUtils.BasicDataToJson());
    }

    public override string protocol => APIPath.USER_USER_SYNC_DATA;
}

[ResultOf(APIPath.USER_USER_SYNC_DATA)]
public sealed class APIPushDataResult : APIResultBase
{
    /// <summary>1 with a refusal: another device has pushed since, and this is its save.</summary>
    public int showChoicePopup;

    public string allDatas = "", fullName = "";
    public int avatarId;

    /// <summary>1 with a refusal: only a new login helps.</summary>
    public int needReLogin;

    public string lastTimeSync = "";

    /// <summary>Null when the server says nothing new.</summary>
    public int? sync_other_device;

    protected override void ReadData()
    {
        (showChoicePopup, needReLogin, avatarId) = (IntOf("show_choice_popup"), IntOf("need_relogin"), IntOf("avatar_id"));
        (allDatas, fullName, lastTimeSync) = (TextOf("all_data"), TextOf("fullname"), TextOf("last_time_sync"));
        if (dataResponse?["sync_other_device"] is { } other) sync_other_device = IntOf(other);
    }
}
