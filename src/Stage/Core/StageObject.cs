namespace Stage;

/// <summary>Nodes, components and assets: whatever can be destroyed while others still hold it.</summary>
public abstract class StageObject
{
    public string Name { get; set; } = "";
    internal bool IsDead;
    /// <summary>Called once, when it is destroyed at the end of a frame.</summary>
    internal virtual void Release() { }
    /// <summary>Called in the frame of the Destroy.</summary>
    internal virtual void Doom() => StageHost.Dooms.Add(this);
    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class StageObjectExtensions
{
    /// <summary>References are never cleared: this tells whether the object still exists.</summary>
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this StageObject? o) => o is { IsDead: false };

    /// <summary>It lives on until this frame is over.</summary>
    public static void Destroy(this StageObject? o)
    {
        if (o is { IsDead: false }) o.Doom();
    }
}
