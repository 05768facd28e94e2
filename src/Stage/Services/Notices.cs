/*
 * Builds an alert with one or two buttons, and a toast that fades by itself, out of nodes made in
 * code. Both start with Cover, which makes a root with a canvas of its own; Picture and Write then
 * hang images and labels below it. The root holds the whole notice, so destroying it removes
 * everything: a button does that for an alert, the end of the sequence for a toast.
 */
namespace Stage;

/// <summary>Boxes and short notices of the application itself: above every canvas, in every scene, and without any template.</summary>
static class Notices
{
    /// <summary>
    /// Half of the int range leaves about a billion steps for the counter that is added to it.
    /// </summary>
    const int Above = int.MaxValue / 2;
    static readonly Color veil = Color.FromHex("123A63C7"), paper = Color.FromHex("FFF6E0"), ink = Color.FromHex("7A3D28"), night = Color.FromHex("143D63E6");
    static int shown;

    public static void Alert(string title, string text, string yes, string? no, Action<bool> answer)
    {
        var root = Cover("Alert");
        var back = root.Add<Image>();
        back.Color = veil;

        var panel = Picture(root, "panel", "ui/panel", paper, new(940, 560));
        Write(panel, title, "main", 56, new(0, 190), new(800, 90));
        Write(panel, text, "text", 38, new(0, 40), new(800, 210));
        // A single button stands in the middle. Two stand 205 to either side and are 350 wide,
        // which leaves a gap of 60 between them.
        Choice(yes, "ui/button_green", "6CC52F", "236629", no == null ? 0 : 205, true);
        if (no != null) Choice(no, "ui/button_red", "F04B36", "8A1832", -205, false);

        void Choice(string caption, string sprite, string color, string line, float x, bool says)
        {
            var node = Picture(panel, says ? "yes" : "no", sprite, Color.FromHex(color), new(350, 120));
            node.AnchorOffset = new(x, -165);
            var label = Write(node, caption, "main", 46, new(0, 4), new(300, 80));
            label.Color = Color.White;
            var outline = label.Node.Add<Outline>();
            (outline.Color, outline.Offset) = (Color.FromHex(line), new(5, 0));
            node.Add<Button>().Clicked.Add(() =>
            {
                // A second click, on either button, can arrive while the box is going away; this
                // keeps the answer to one.
                if (root.IsDying) return;
                // Comes before the answer, so the box goes even if the answer throws, and the
                // answer may open another one.
                root.Destroy();
                answer(says);
            });
        }
    }

    public static void Toast(string text)
    {
        var root = Cover("Toast");
        var group = root.Add<Group>();
        group.TakesHits = false;
        // The sequence below fades in from here.
        group.Alpha = 0;
        var strip = Picture(root, "strip", "ui/pill", night, new(1000, 90));
        // Both anchors at one point, the middle of the lower edge, so the size comes from
        // ExtraSize alone.
        strip.LowerAnchor = strip.UpperAnchor = new(0.5f, 0);
        strip.AnchorOffset = new(0, 170);
        var label = Write(strip, text, "text", 34, default, new(940, 70));
        label.Color = Color.White;
        // Needs the finished label. A text 400 wide gets a strip of 480; from 920 on the strip
        // stays at 1000, and BestFit has to fit the text into the label's 940.
        strip.ExtraSize = new(Math.Min(1000, label.PreferredSize.X + 80), 90);
        // Lasts 0.2 + 2.5 + 0.4 = 3.1 seconds, then removes the root.
        new Sequence().Then(group.FadeTo(0.2f, 1)).Wait(2.5f).Then(group.FadeTo(0.4f, 0)).Call(root.Destroy).For(root).InRealTime();
    }

    /// <summary>A node over the whole screen that outlives its scene; the latest is in front.</summary>
    static Node Cover(string name)
    {
        var root = new Node(name) { LowerAnchor = Vector2.Zero, UpperAnchor = Vector2.One, ExtraSize = Vector2.Zero };
        root.KeepOverScenes();
        var canvas = root.Add<Canvas>();
        // The last configured layer; the list must not be empty.
        canvas.Layer = StageHost.Setup.CanvasLayers[^1];
        canvas.Order = Above + shown++;
        return root;
    }

    static Node Picture(Node parent, string name, string sprite, Color without, Vector2 size)
    {
        var node = new Node(name, parent) { ExtraSize = size };
        var image = node.Add<Image>();
        image.Sprite = Content.Get<Sprite>(sprite);
        // Without the sprite a plain area in this colour takes its place, so a notice does not
        // depend on the game's pictures.
        if (image.Sprite == null) image.Color = without;
        return node;
    }

    static Label Write(Node parent, string text, string font, float size, Vector2 at, Vector2 room)
    {
        var label = new Node("text", parent) { ExtraSize = room, AnchorOffset = at }.Add<Label>();
        (label.Text, label.Font, label.FontSize, label.BestFit, label.Color) = (text, font, size, true, ink);
        return label;
    }
}
