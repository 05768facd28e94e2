namespace KD.Event.Common;

/// <summary>Points that an event still has to tell its server.</summary>
public sealed class ModelScore : IScore
{
    public int event_id;
    public int score;

    /// <summary>The group or match inside the event, where it has any.</summary>
    public string? group_id;

    int IScore.Points { get => score; set => score = value; }

    object IScore.CountsFor() => (event_id, group_id);
}
