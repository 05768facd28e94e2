/*
 * Pairs the request for the player's trophies with its answer by their common protocol path;
 * ReadData turns the answer into a list with a dictionary for each record.
 */
using System.Text.Json;

namespace SkilletStorm;

/// <summary>Asks for the trophies of the player.</summary>
public sealed class APIUserTrophyGet : APIBase
{
    public APIUserTrophyGet() => AddUserInfoParams();

    public override string protocol => APIPath.USER_USER_TROPHY_GET;
}

[ResultOf(APIPath.USER_USER_TROPHY_GET)]
public sealed class APIUserTrophyGetResult : APIResultBase
{
    public List<Dictionary<string, JsonElement>> listUserTrophy = [];

    protected override void ReadData() => listUserTrophy = DataAsList<Dictionary<string, JsonElement>>();
}
