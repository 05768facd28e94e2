/*
 * Builds a canvas of its own with a coloured image and, inside it, a label that fills it, and
 * returns the label so that the caller can set the text.
 */
namespace Hearthkit;

/// <summary>A box with a text over everything else, for what developers want to see.</summary>
static class DebugBox
{
    public static Label Create(Node owner, string name, Box place, Color color)
    {
        var box = new Node(name, owner) { LowerAnchor = Vector2.Zero, UpperAnchor = Vector2.Zero, Pivot = Vector2.Zero, ExtraSize = place.Size };
        box.WorldPosition = Screen.ToWorld(new(place.X, place.Y));
        var canvas = box.Add<Canvas>();
        (canvas.Layer, canvas.Order, canvas.TakesHits) = ("UITop", 30000, false);
        box.Add<Image>().Color = color;
        var text = new Node("text", box);
        Utilities.ExpandMaxRectTransform(text);
        var label = text.Add<Label>();
        // Half the height of the box: one that is 40 high gets size 20.
        label.FontSize = place.Height / 2;
        label.BestFit = true;
        return label;
    }
}
