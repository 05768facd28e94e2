namespace Stage;

/// <summary>Bones that carry sprites and play animations; there is one track.</summary>
public class Skeleton : Graphic
{
    public SkeletonData? Data { get; set; }
    public bool IsReady => Data != null;
    public string StartAnimation { get; set; } = "";
    public string StartSkin { get; set; } = "";
    public bool StartLoops { get; set; }
    public void Restart() => throw new NotImplementedException();
    public SkeletonRun Play(string animation, bool loop) => throw new NotImplementedException();
    public SkeletonRun Queue(string animation, bool loop) => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();
    public SkeletonRun? Current => throw new NotImplementedException();
    public string Skin { get; set; } = "";
    public float Speed { get; set; } = 1;
    public bool Frozen { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    public void ResetPose() => throw new NotImplementedException();
    public void ResetSlots() => throw new NotImplementedException();
    /// <summary>In the world.</summary>
    public Vector3 BonePosition(string bone) => throw new NotImplementedException();
    public event Action<SkeletonRun>? Started;
    public event Action<SkeletonRun>? Completed;
    public event Action<SkeletonRun, string>? Marked;
    protected override void Draw(IPainter painter) => throw new NotImplementedException();
    void Use() { Started?.Invoke(null!); Completed?.Invoke(null!); Marked?.Invoke(null!, ""); }
}

/// <summary>One playing of an animation.</summary>
public sealed class SkeletonRun
{
    internal SkeletonRun() { }
    public string Animation => throw new NotImplementedException();
    public float Length => throw new NotImplementedException();
    public float Time { get; set; }
    public float End { get; set; }
    public float Speed { get; set; } = 1;
    public bool Loop { get; set; }
    public bool IsComplete => throw new NotImplementedException();
    public SkeletonRun? Next => throw new NotImplementedException();
    public event Action<SkeletonRun>? Completed;
    internal void Raise() => Completed?.Invoke(this);
}
