using System.Text.RegularExpressions;
using Group = Stage.Group;

namespace SkilletStorm.Tests;

/// <summary>What a player would see at a glance to be wrong.</summary>
static partial class ScreenFaults
{
    /// <summary>A line is higher than its letters, and may stand out of its box by that share of their size.</summary>
    const float Leading = 0.4f;
    const float Slack = 2, SmallestLetters = 14;

    public static IEnumerable<string> Find()
    {
        List<Graphic> graphics = [];
        Scenes.All(graphics);
        foreach (var graphic in graphics.Where(IsSeen))
            if (FaultOf(graphic) is { } fault) yield return $"{PathOf(graphic.Node)}: {fault}";
    }

    /// <summary>Where a term is asked for, a sentence or a translation may stand in its place. Any other word is a term that nobody wrote.</summary>
    public static bool IsUnknownTerm(string? given) => given != null && OneWord().IsMatch(given) && !Texts.IsTranslation(given);

    public static string PathOf(Node node) =>
        (node.Parent == null || node.Get<UIPopWindows>() != null ? "" : PathOf(node.Parent) + "/") + node.Name.Replace("(Clone)", "");

    static string? FaultOf(Graphic graphic) => graphic switch
    {
        Label { Text: not "" } label when FaultOf(label) is { } fault => $"\"{label.Text}\" {fault}",
        Image { Sprite: null, FillAmount: > 0 } image and not HoleImage when image.Color == Color.White => "the picture is missing",
        Image { Sprite: { } sprite } when !sprite.IsAlive() => "the picture has been unloaded",
        Skeleton { Data: null } => "the skeleton is missing",
        Image { Blend: Blend.Normal } when EndsWithHeart(graphic.Node) => "covers a screen of 1920 x 1080, and this one only in part",
        _ => null,
    };

    static string? FaultOf(Label label)
    {
        if (label.Node.GetAbove<TextInput>() != null) return null;
        if (label.Term != null && !Texts.Has(label.Term) || Texts.Has(label.Text) && label.Text.Contains('_') || RawTerm().IsMatch(label.Text))
            return "is a raw term";
        if (BareThousands().IsMatch(label.Text)) return "has no mark between its thousands";
        var (text, box) = (label.TextArea, label.Node.Size);
        if (text.Width > box.X + Slack || text.Height > box.Y + Leading * label.FontSize)
            return $"needs {text.Width:0} x {text.Height:0} and has {box.X:0} x {box.Y:0}";
        if (label.ShownSize < Math.Min(SmallestLetters, label.FontSize)) return $"fits only in letters of {label.ShownSize:0}";
        return !IsClipped(label.Node) && IsCutByScreen(label.Node.ToScreen(text)) ? "leaves the screen" : null;
    }

    /// <summary>What lies wholly outside has been moved away.</summary>
    static bool IsCutByScreen(Corners place)
    {
        var (low, high) = (Vector2.Min(place.LowerLeft, place.UpperRight), Vector2.Max(place.LowerLeft, place.UpperRight));
        return high.X > 0 && high.Y > 0 && low.X < Screen.Width && low.Y < Screen.Height
            && (low.X < -Slack || low.Y < -Slack || high.X > Screen.Width + Slack || high.Y > Screen.Height + Slack);
    }

    /// <summary>Veils and grounds of popups. What is clipped shows something that has a shape of its own, such as a film.</summary>
    static bool EndsWithHeart(Node node) => Screen.More != Vector2.Zero && node.GetAbove<UIPopWindows>() != null && !IsClipped(node)
        && CoversAllBut(node, Screen.More + Vector2.One) && !CoversAllBut(node, Vector2.One);

    static bool CoversAllBut(Node node, Vector2 rim) => node.Covers(rim) && node.Covers(new(Screen.Width - rim.X, Screen.Height - rim.Y));

    public static bool IsClipped(Node node) => node.GetAbove<Scroll>() != null || node.GetAbove<PageView>() != null || node.GetAbove<Clip>() != null;

    static bool IsSeen(Graphic graphic)
    {
        var alpha = graphic.Alpha;
        for (var node = graphic.Node; node != null; node = node.Parent) alpha *= node.Get<Group>()?.Alpha ?? 1;
        return graphic.Enabled && alpha > 0.5f && Math.Abs(graphic.Node.WorldScale.X * graphic.Node.WorldScale.Y) > 0.01f;
    }

    /// <summary>"Shop/TITLE", "btn_yes", or a place for a value that nobody has filled.</summary>
    [GeneratedRegex(@"^[A-Za-z]{2,}/[A-Za-z]\w+$|\b([a-z]+_[a-z0-9_]+|[A-Z]{2,}_[A-Z0-9_]+)\b|\{\[\w+\]\}|\{\d\}")]
    private static partial Regex RawTerm();

    [GeneratedRegex(@"^\d*[A-Za-z][\w/]*$")]
    private static partial Regex OneWord();

    /// <summary>"1250", "+1250" or "900/1250", but no date and no code.</summary>
    [GeneratedRegex(@"(?<![\w(]|\d\.|UserId : )\d{4,}(?!\w|[/-]\d\d[/-])")]
    private static partial Regex BareThousands();
}
