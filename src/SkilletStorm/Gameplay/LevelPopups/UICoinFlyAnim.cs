namespace SkilletStorm;

/// <summary>A coin that fades in and bobs in the air until it flies off.</summary>
public sealed class UICoinFlyAnim : Component
{
    const float FramesASecond = 60;

    /// <summary>In world units and, for the acceleration, by frame and second.</summary>
    public float HalfDistance = 1, Acceleration = 1, AlphaSpeed = 0.2f;

    public Skeleton skeleton = null!;
    float centerY, velocity, alpha;
    bool isPlaying;

    public void Play()
    {
        isPlaying = true;
        centerY = Node.WorldPosition.Y - HalfDistance;
        velocity = alpha = 0;
        ChangeColor();
    }

    public void Stop() => isPlaying = false;

    public void ChangeColor() => skeleton.Alpha = alpha;

    protected override void OnFrame()
    {
        if (!isPlaying) return;
        alpha = Math.Min(1, alpha + AlphaSpeed * Clock.Delta);
        ChangeColor();
        var at = Node.WorldPosition;
        velocity += (at.Y < centerY ? Acceleration : -Acceleration) * Clock.Delta;
        Node.WorldPosition = at with { Y = at.Y + velocity * FramesASecond * Clock.Delta };
    }
}
