namespace Gameplay;

/// <summary>One step of the endless mode.</summary>
[Serializable]
public sealed class GameplayDataRowEndless
{
    public int Level;
    public int TimeInitCus; // seconds between customers
    public int TimeBar; // seconds that a customer waits
    public int TimeBurn; // seconds from cooked to burnt
    public int Goal;
    public int RefillOrder = 100;
    public int DelayFirstCus = -1;
}

[Serializable]
public sealed class DataRowEndless
{
    public GameplayDataRowEndless gameplay = new();
}
