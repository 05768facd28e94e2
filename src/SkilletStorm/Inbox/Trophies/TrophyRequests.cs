using System.Text.Json;

namespace SkilletStorm;

/// <summary>Asks for the trophies of the player.</summary>
public sealed class APIUserTrophyGet : APIBase
{
    public APIUserTrophyGet() => AddUserInfoParams();

    public override string protocol => "user/user_trophy_get";
}

[ResultOf("user/user_trophy_get")]
public sealed class APIUserTrophyGetResult : APIResultBase
{
    public List<Dictionary<string, JsonElement>> listUserTrophy = [];

    protected override void ReadData()
    {
        if (dataJArray != null) listUserTrophy = DataAs<List<Dictionary<string, JsonElement>>>()!;
    }
}
