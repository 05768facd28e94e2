/*
 * Turns a press and the release after it into one of four directions. OnFrame notes where the
 * press began and, at the release, lets GetDirection judge the way between; PointerHoverHandler
 * uses the same static method for its own node.
 */
namespace Hearthkit;

public enum Direction { None, Right, Left, Up, Down }

/// <summary>Notices swipes anywhere on the screen.</summary>
public sealed class Swipe : Component
{
    /// <summary>The shortest way that counts.</summary>
    public float limit = 20;
    public Action<Direction>? OnSwipe { get; set; }
    bool isActive = true, tracking;
    Vector2 mouseDownPos;

    public bool IsActive
    {
        get => isActive;
        set
        {
            // Any assignment drops a press under way, so a swipe begun before the switch does not
            // count after it.
            isActive = value;
            tracking = false;
        }
    }

    /// <summary>An exact diagonal counts as sideways.</summary>
    public static Direction GetDirection(Vector2 screenStartPos, Vector2 screenEndPos, float limit)
    {
        var way = screenEndPos - screenStartPos;
        var upright = Math.Abs(way.X) < Math.Abs(way.Y);
        var length = upright ? way.Y : way.X;
        // With a limit of 20, the way (15, -30) is upright with length -30 and gives Down, while
        // (19, 5) gives None. The test for zero keeps a tap None even with a limit of 0.
        if (Math.Abs(length) < limit || length == 0) return Direction.None;
        return upright ? length > 0 ? Direction.Up : Direction.Down : length > 0 ? Direction.Right : Direction.Left;
    }

    protected override void OnFrame()
    {
        if (!isActive) return;
        if (Input.Pressed) (mouseDownPos, tracking) = (Input.Position, true);
        if (!Input.Released || !tracking) return;
        tracking = false;
        var direction = GetDirection(mouseDownPos, Input.Position, limit);
        if (direction != Direction.None) OnSwipe?.Invoke(direction);
    }
}
