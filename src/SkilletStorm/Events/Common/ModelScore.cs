namespace KD.Event.Common;

/// <summary>Points that an event still has to tell its server.</summary>
public sealed class ModelScore
{
    public int event_id;
    public int score;

    /// <summary>The group or match inside the event.</summary>
    public string? group_id;
}
