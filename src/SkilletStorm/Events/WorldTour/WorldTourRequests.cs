namespace SkilletStorm;

/// <summary>A request that says who the player is.</summary>
public abstract class WorldTourRequest : APIBase
{
    protected WorldTourRequest() => AddUserInfoParams();
}

/// <summary>Asks for the tour that runs.</summary>
public sealed class APIWorldTourGetAll : WorldTourRequest
{
    public override string protocol => APIPath.APIX_WORLD_TOUR_GET_ALL;
}

[ResultOf(APIPath.APIX_WORLD_TOUR_GET_ALL)]
public sealed class APIWorldTourGetAllResult : APIResultBase
{
    /// <summary>Null when none runs.</summary>
    public WorldTourData? config;

    protected override void ReadData()
    {
        if (dataResponse is { Count: > 0 }) config = DataAs<WorldTourData>();
    }
}

/// <summary>Asks what the stars of the tour bring.</summary>
public sealed class APIWorldTourGetReward : WorldTourRequest
{
    public override string protocol => APIPath.APIX_WORLD_TOUR_GET_REWARD;
}

[ResultOf(APIPath.APIX_WORLD_TOUR_GET_REWARD)]
public sealed class APIWorldTourGetRewardResult : APIResultBase
{
    public List<WorldTourRewardData>? config;

    protected override void ReadData()
    {
        if (dataJArray != null) config = DataAs<List<WorldTourRewardData>>();
    }
}

/// <summary>Asks how far the player has come in a tour.</summary>
public sealed class APIWorldTourDataGetInfo : WorldTourRequest
{
    public APIWorldTourDataGetInfo(int event_id) => AddField("event_id", event_id);

    public override string protocol => APIPath.APIX_WORLD_TOUR_DATA_GET_INFO;
}

/// <summary>The progress as the device keeps it, a text for each store.</summary>
[ResultOf(APIPath.APIX_WORLD_TOUR_DATA_GET_INFO)]
public sealed class APIWorldTourDataGetInfoResult : APIResultBase
{
    public string world_tour_data_i = "", world_tour_data_f = "", world_tour_data_s = "", rest_data = "";

    protected override void ReadData() => (world_tour_data_i, world_tour_data_f, world_tour_data_s, rest_data) =
        (TextOf("world_tour_data_i"), TextOf("world_tour_data_f"), TextOf("world_tour_data_s"), TextOf("data"));
}

/// <summary>Takes the player's progress to the server.</summary>
public sealed class APIWorldTourPushData : WorldTourRequest
{
    /// <param name="isForced">The texts hold the whole stores.</param>
    public APIWorldTourPushData(int event_id, string restaurants, string ints, string floats, string texts, bool isForced)
    {
        AddField("event_id", event_id);
        AddField("data_text", restaurants);
        AddField("data_text_i", ints);
        AddField("data_text_f", floats);
        AddField("data_text_s", texts);
        AddField("is_force_update", isForced ? "1" : "0");
    }

    public override string protocol => APIPath.APIX_WORLD_TOUR_DATA_SYNC;
}
