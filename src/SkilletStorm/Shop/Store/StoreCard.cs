namespace SkilletStorm;

/// <summary>A card of the store. Cards come one after the other, and go that way too.</summary>
public class StoreCard : Component
{
    public const float Shrinks = 0.12f;

    /// <summary>What is seen of it.</summary>
    [FromTemplate] protected Node root = null!;

    /// <summary>It may also lie further along its list.</summary>
    public bool IsInSight
    {
        get
        {
            if (Node.GetAbove<Scroll>() is not { } list) return true;
            var ((low, _, high, _), (left, _, right, _)) = (Node.WorldCorners, list.Node.WorldCorners);
            return low.X < right.X && left.X < high.X && low.Y < right.Y && left.Y < high.Y;
        }
    }

    public void SetDelayShow(float delay)
    {
        root.Active = false;
        Tween.Delay(delay, () => root.Active = true).For(this).InRealTime();
    }

    public void DelayHide(float delay) => root.ScaleTo(Shrinks, 0).After(delay).Eased(Ease.InQuad).InRealTime();

    /// <summary>A new card from a hidden one, beside it unless a parent is given.</summary>
    public static T Make<T>(T template, Node? parent = null) where T : Component
    {
        var card = template.Node.Copy(parent ?? template.Node.Parent);
        card.Active = true;
        return card.Get<T>()!;
    }
}
