namespace SkilletStorm;

/// <summary>Something that a friend sent to the player: a wish for a heart, or a heart.</summary>
public sealed class FBAppRequestData
{
    public string id = "";
    public string message = "";
    public string created_time = "";
    public string data = ""; // what the game wrote into it, as JSON
    public FBAppRequestUserData to = new(), from = new();

    FBAppRequestInfo? requestInfo;

    /// <summary>Empty when another game wrote it.</summary>
    public FBAppRequestInfo TryParseRequestInfo() => requestInfo ??= ReadInfo();

    FBAppRequestInfo ReadInfo()
    {
        try
        {
            return data == "" ? new() : Json.Read<FBAppRequestInfo>(data) ?? new();
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"A friend's request cannot be read: {exception.Message}");
            return new();
        }
    }
}

public sealed class FBAppRequestUserData
{
    public string id = "";
    public string name = "";
}

public sealed class FBAppRequestInfo
{
    public const string Ask = "ask_lives", Send = "send_lives";

    public string type = "";
    public int userId; // the sender, as the game's server knows him
}
