namespace SkilletStorm;

/// <summary>The endless event of a week.</summary>
public sealed class ModelEvent
{
    public int id;
    public string time_to = "";
    public int status; // 1: it runs, 2: it ended and the places are final
}
