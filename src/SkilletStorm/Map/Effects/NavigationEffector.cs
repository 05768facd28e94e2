/*
 * Shows the entries of the grid that holds itemSample, once in the life of the component.
 * RunShowItemsEffect picks them by name, makes them visible and scales them up from zero, while
 * the background pulses on its own from creation.
 */
namespace MapSupporter;

/// <summary>Lets the entries of a grid pop in, from the last to the first, in front of a pulsing background.</summary>
public sealed class NavigationEffector : Component
{
    const float PopSeconds = 0.3f, Apart = 0.1f;

    public Node itemSample = null!, background = null!;
    bool runed;

    protected override void OnCreated() => background.ScaleTo(PopSeconds, 1.2f).Loop(-1, back: true);

    public void RunShowItemsEffect()
    {
        if (runed) return;
        runed = true;
        var (grid, started) = (itemSample.Parent!, 0);
        for (var index = grid.ChildCount - 1; index >= 0; index--)
        {
            var entry = grid.Child(index);
            if (!entry.Name.Contains(itemSample.Name, StringComparison.Ordinal) && !entry.Name.Contains("CommingSoon", StringComparison.Ordinal)) continue;
            if (entry.Get<Group>() is not { } group)
            {
                StageLog.Error(entry.Name);
                continue;
            }
            group.Alpha = 1;
            if (Tween.IsMoving(entry)) continue;
            entry.LocalScale = Vector3.Zero;
            // Counts the entries that really start, so skipped ones leave no gap: the third to
            // start waits 0.2 seconds.
            entry.ScaleTo(PopSeconds, 1).Eased(Ease.InOutQuad).After(Apart * started++);
        }
    }
}
