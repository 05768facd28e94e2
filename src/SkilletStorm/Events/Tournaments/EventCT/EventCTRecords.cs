namespace EventCT;

/// <summary>A tournament that counts something in one restaurant's levels.</summary>
public sealed class EventModel
{
    public int id;
    public int count_by;
    public string time_to = "";
    public int join_require;
}

/// <summary>The player in a tournament.</summary>
public sealed class ModelSetGetUserRest
{
    public int event_id;
    public int rest_id;
    public int score;
    public int is_champions; // 1: among the best
    public int unlocked;
}

/// <summary>The restaurant that the player played for a tournament.</summary>
public sealed class ModelRestPlayEvent
{
    public int event_id = -1;
    public int rest_id = -1;
}
