/*
 * Tests what a frame draws and what a pointer would hit, mostly by reading the quads and texts
 * that a TestStage records in Drawn. Widget places a component by an offset from the middle of its
 * parent; after a step, a test compares the recorded order, places, colours and source areas with
 * values worked out by hand. Area and Covers make a recorded quad easy to compare. Screen
 * positions have their middle at (960, 540), with y upwards.
 */
namespace SkilletStorm.Tests.Stage;

public class DrawingTests
{
    static T Widget<T>(string name, Node? parent = null, float x = 0, float y = 0, float width = 100, float height = 100) where T : Component, new()
    {
        var node = new Node(name, parent) { AnchorOffset = new(x, y), ExtraSize = new(width, height) };
        return node.Add<T>();
    }

    [Fact]
    public void Canvases_order_what_is_drawn_and_hit()
    {
        using var stage = new TestStage();
        Label Text(string name, Node? parent = null)
        {
            var label = Widget<Label>(name, parent);
            label.Text = name;
            return label;
        }
        // A canvas with a layer or an order is sorted by it, so upper comes last although it was
        // made first. One without them, such as that of child, keeps its place in the tree.
        Text("upper").Node.Add<Canvas>().Layer = "UITop";
        var popup = Text("popup 4");
        popup.Sort("UIManager", 4);
        Text("popup 6").Sort("UIManager", 6);
        // An effect inside a popup leaves its place in the tree.
        Text("effect 5", popup.Node).Sort("UIManager", 5);
        var floor = Text("floor");
        Text("child", floor.Node).Node.Add<Canvas>();
        Text("floor 2");
        stage.Step();
        Assert.Equal(["floor", "child", "floor 2", "popup 4", "effect 5", "popup 6", "upper"], stage.Drawn.Texts.Select(t => t.Text));

        // An index beyond the number of siblings means the last place, and child goes along with
        // its parent. The effect keeps its own order of 5 when its popup moves to 7, so it is now
        // drawn before it.
        floor.Node.Index = int.MaxValue;
        popup.Node.Get<Canvas>()!.Order = 7;
        stage.Step();
        Assert.Equal(["floor 2", "floor", "child", "effect 5", "popup 6", "popup 4", "upper"], stage.Drawn.Texts.Select(t => t.Text));

        // New content takes the place of the old one in the same frame.
        Tween.Delay(0, () =>
        {
            floor.Node.Destroy();
            Text("new floor");
        });
        stage.Step();
        Assert.Equal(["floor 2", "new floor", "effect 5", "popup 6", "popup 4", "upper"], stage.Drawn.Texts.Select(t => t.Text));
    }

    [Fact]
    public void A_group_fades_its_branch_and_a_pressed_button_sinks_without_moving()
    {
        using var stage = new TestStage();
        var button = Widget<Button>("button", height: 40);
        button.Node.Add<Image>();
        var icon = Widget<Image>("icon", button.Node, width: 20, height: 20);
        icon.Alpha = 0.5f;
        button.Node.Add<Group>().Alpha = 0.5f;
        stage.Step();
        Assert.Equal([0.5f, 0.25f], stage.Drawn.Quads.Select(q => q.Color.A));
        Assert.Equal(new Vector2(960, 540), stage.Drawn.Quads[1].Place.Center);

        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        // The button reaches from 520 to 560, so this is just inside its upper edge. Pressed, it
        // is drawn 6 lower and at 0.97 of its size, which leaves the pointer outside the picture.
        // The click still counts, because the node that is hit has not moved.
        stage.Host.MovePointer(new(960, 559));
        stage.Host.PressPointer(true);
        stage.Advance(0.2);
        Assert.Equal(new Vector2(960, 534), stage.Drawn.Quads[1].Place.Center);
        Assert.Equal(19.4f, stage.Drawn.Quads[1].Place.UpperRight.X - stage.Drawn.Quads[1].Place.LowerLeft.X, 0.001f);
        Assert.Equal(Vector3.Zero, icon.Node.WorldPosition);
        stage.Host.PressPointer(false);
        stage.Advance(0.2);
        Assert.Equal(1, clicks);
        Assert.Equal(new Vector2(960, 540), stage.Drawn.Quads[1].Place.Center);
    }

    static Box Area(DrawnFrame.DrawnQuad quad) =>
        new(quad.Place.LowerLeft.X - 960, quad.Place.LowerLeft.Y - 540, quad.Place.UpperRight.X - quad.Place.LowerLeft.X,
            quad.Place.UpperRight.Y - quad.Place.LowerLeft.Y);

    [Fact]
    public void Sprites_keep_their_borders_and_trimmed_edges()
    {
        using var stage = new TestStage();
        var texture = new Texture(64, 64);
        var image = Widget<Image>("image", width: 200, height: 100);
        // The borders of 10 and 20 leave a middle of 170 in the width of 200. Half the fill is 100
        // wide: 10 of border and 90 of the middle, whose source of 40 - 30 = 10 is cut by the same
        // 90 / 170. Nothing is drawn for the right border.
        image.Sprite = new(texture, new(10, 10, 40, 20), new(0.5f)) { Borders = new(10, 0, 20, 0) };
        (image.Fill, image.FillAmount) = (Fill.FromLeft, 0.5f);
        stage.Step();
        // The end of the border on the left stays, and the middle is cut half-way.
        Assert.Equal([new Box(-100, -50, 10, 100), new Box(-90, -50, 90, 100)], stage.Drawn.Quads.Select(Area));
        Assert.Equal(new Box(20, 10, 10 * 90 / 170f, 20), stage.Drawn.Quads[1].Source);

        // With 60 trimmed on the left and 30 at the top, the sprite counts as 100 by 50 and is
        // shown at twice that size. Its pixels begin at -100 + 120 = 20 and take 80 by 40.
        image.Sprite = new(texture, new(10, 10, 40, 20), new(0.5f)) { Padding = new(60, 0, 0, 30) };
        image.Fill = Fill.Whole;
        image.KeepAspect = true;
        stage.Step();
        Assert.Equal([new Box(20, -50, 80, 40)], stage.Drawn.Quads.Select(Area));
        image.UseSpriteSize();
        Assert.Equal(new Vector2(100, 50), image.Node.Size);
    }

    [Theory]
    [InlineData(0.125f), InlineData(0.25f), InlineData(0.4f), InlineData(0.66f), InlineData(0.97f)]
    public void A_clockwise_fill_covers_its_part_of_the_turn(float part)
    {
        using var stage = new TestStage();
        var image = Widget<Image>("image", width: 200, height: 100);
        image.Sprite = new(new Texture(64, 64), new(8, 16, 40, 20), new(0.5f));
        (image.Fill, image.FillAmount) = (Fill.Clockwise, part);
        stage.Step();
        for (var i = 0; i < 400; i++)
        {
            var point = new Vector2(960 - 99 + i % 20 * 10.3f, 540 - 49 + i / 20 * 4.97f);
            var way = point - new Vector2(960, 540);
            // With x given before y, the angle counts clockwise from the top: up is 0 and right is
            // 0.25. The left half comes out negative and gets 1 added. Points close to the cut are
            // left out, since rounding could put them on either side.
            var turn = MathF.Atan2(way.X, way.Y) / MathF.Tau;
            if (turn < 0) turn++;
            if (Math.Abs(turn - part) < 0.005f) continue;
            var hits = stage.Drawn.Quads.Where(q => Covers(q, point)).ToArray();
            // A count of exactly 1 also shows that the pieces of the fill do not overlap.
            Assert.Equal(turn < part ? 1 : 0, hits.Length);
            if (hits.Length == 0) continue;
            // The picture lies as in the whole image.
            var (place, source) = (hits[0].Place, hits[0].Source);
            var anchor = place.LowerLeft;
            Assert.Equal(8 + 40 * (anchor.X - 860) / 200, source.X, 0.01f);
            Assert.Equal(16 + 20 * (anchor.Y - 490) / 100, source.Y, 0.01f);
        }
    }

    /// <summary>As painters split a quad: along the line from its lower left to its upper right corner.</summary>
    static bool Covers(DrawnFrame.DrawnQuad quad, Vector2 p)
    {
        var c = quad.Place;
        return Inside(c.LowerLeft, c.UpperLeft, c.UpperRight) || Inside(c.LowerLeft, c.UpperRight, c.LowerRight);

        bool Inside(Vector2 a, Vector2 b, Vector2 d)
        {
            // The sign tells on which side of a line p lies. Three equal signs mean inside,
            // whichever way round the corners run; a point on an edge counts as outside.
            float Side(Vector2 from, Vector2 to) => (to.X - from.X) * (p.Y - from.Y) - (to.Y - from.Y) * (p.X - from.X);
            var (x, y, z) = (Side(a, b), Side(b, d), Side(d, a));
            return x > 0 && y > 0 && z > 0 || x < 0 && y < 0 && z < 0;
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var stage = new TestStage();
        var scroll = Widget<Scroll>("scroll", width: 400, height: 400);
        var column = Widget<Column>("content", scroll.Node, width: 400, height: 900);
        for (var i = 0; i < 50; i++)
        {
            var button = Widget<Button>("button " + i, column.Node);
            button.Node.Add<Image>();
            var label = Widget<Label>("text", button.Node);
            label.Text = "text " + i;
            label.Node.Add<Shadow>();
            label.Node.Add<Outline>();
        }
        // Lets the first frames do their one-time work, such as laying out the texts, before the
        // counting starts.
        stage.Advance(0.1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            stage.Drawn.Clear();
            stage.Host.Step(0.016);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Holes_and_clips_let_pass_what_they_show()
    {
        using var stage = new TestStage();
        var floor = Widget<Image>("floor", width: 1920, height: 1080);
        var veil = Widget<HoleImage>("veil", width: 1920, height: 1080);
        // A hole is given by its middle and half its size, and true makes it round. An offset of
        // (48, 19) lies inside the rectangle of 50 by 20 but outside the ellipse, as 0.96 * 0.96 +
        // 0.95 * 0.95 is more than 1: it hits the veil on the right and the floor on the left.
        veil.Holes.Add(new(true, new(100, 0), new(50, 20)));
        veil.Holes.Add(new(false, new(-100, 0), new(50, 20)));
        var frame = Widget<Clip>("frame", y: 200, width: 100, height: 100).Node;
        // The picture reaches from 0 to 100 across, but the clip ends at 50, so at 60 the hit goes
        // to the veil. At (20, 240), inside the clip but above the picture, the clip itself takes
        // no hit.
        var picture = Widget<Image>("picture", frame, x: 50, width: 100, height: 50);
        stage.Step();
        string? At(float x, float y) => Drawing.Hit(new(960 + x, 540 + y))?.Name;
        Assert.Equal("floor", At(100, 19));
        Assert.Equal("veil", At(148, 19));
        Assert.Equal("floor", At(-148, 19));
        Assert.Equal("picture", At(40, 200));
        Assert.Equal("veil", At(60, 200));
        Assert.Equal("veil", At(20, 240));
    }

    /// <summary>
    /// Drawing is saved only where a picture surely hides the whole screen: a width short by 1, or
    /// one pixel with an alpha of 254, keeps what is behind.
    /// </summary>
    [Theory]
    [InlineData("a cover", false)]
    [InlineData("a clear pixel", true)]
    [InlineData("too narrow", true)]
    [InlineData("fading", true)]
    [InlineData("in a fading group", true)]
    [InlineData("clipped", true)]
    [InlineData("half filled", true)]
    public void Only_what_lies_behind_a_whole_cover_is_not_drawn(string kind, bool isDrawn)
    {
        using var stage = new TestStage();
        Widget<Label>("behind").Text = "behind";
        var frame = Widget<Group>("frame");
        var cover = Widget<Image>("cover", frame.Node, width: kind == "too narrow" ? 1919 : 1920, height: 1080);
        Color32[] pixels = [new(9, 9, 9), new(9, 9, 9, (byte)(kind == "a clear pixel" ? 254 : 255))];
        cover.Sprite = Texture.FromImage(PackedPixels.Pack(pixels, 2, 1, 100, default))!.Whole;
        Widget<Label>("before").Text = "before";
        if (kind == "fading") cover.Alpha = 0.9f;
        if (kind == "in a fading group") frame.Alpha = 0.9f;
        if (kind == "clipped") frame.Node.Add<Clip>();
        if (kind == "half filled") (cover.Fill, cover.FillAmount) = (Fill.FromLeft, 0.5f);
        stage.Step();
        Assert.Equal(isDrawn ? ["behind", "before"] : ["before"], stage.Drawn.Texts.Select(text => text.Text));
    }

    [Theory]
    [InlineData(true, 0.1)]
    [InlineData(false, 1)]
    public void A_scene_waits_for_its_pictures_but_not_for_ever(bool areTaken, double seconds)
    {
        using var stage = new TestStage(content: Content.FindFolder(), game: typeof(SceneName).Assembly);
        Texture.AreDrawn = true;
        var mayBeDrawn = Texture.FromImage(PackedPixels.Pack([new(9, 9, 9)], 1, 1, 100, default));
        var scene = Scenes.LoadHeld(SceneName.SCENE_MAP);
        // While textures are awaited, the scene is not ready after this time. If they are then
        // taken, it gets 0.1 seconds to become ready; if not, it must go on without them within 1
        // second.
        stage.Advance(0.3);
        Assert.False(scene.IsReady);
        while (areTaken && Texture.AreAnyAwaited) Assert.NotSame(mayBeDrawn, Texture.NextExpected());
        stage.Until(() => scene.IsReady, seconds);
    }

    [Fact]
    public void Labels_follow_the_language_and_fit()
    {
        var content = Directory.CreateTempSubdirectory("skillet-texts-").FullName;
        Directory.CreateDirectory(content + "/texts");
        // Inside quotes a doubled quote stands for one, and commas and line breaks belong to the
        // text. ONLY has no German text and falls back to English.
        File.WriteAllText(content + "/texts/Map.csv", "Term,English,Deutsch\r\nHELLO,\"Hello, {[NAME]}!\",\"Hallo,\n\"\"{[NAME]}\"\"\"\r\nONLY,here,\r\n");
        using (var stage = new TestStage(content: content))
        {
            var label = Widget<Label>("label", width: 100, height: 100);
            label.Term = "Map/HELLO";
            label.SetValue("NAME", "<b>");
            Assert.Equal("Hello, <b>!", label.Text);
            Texts.Language = "Klingon";
            Texts.Language = "Deutsch";
            stage.Step();
            Assert.Equal("Hallo,\n\"<b>\"", Assert.Single(stage.Drawn.Texts).Text);
            Assert.Equal(("Deutsch", "here", null), (Settings.GetText("Language"), Texts.Get("ONLY"), Texts.Get("NONE")));

            // Ten letters of half their height: 20 high is the largest that fits into 100.
            (label.Text, label.Wrap, label.BestFit) = ("0123456789", false, true);
            // Setting Text has freed the label from its term, so the change of language leaves the
            // digits alone.
            Texts.Language = "English";
            stage.Step();
            Assert.Equal("0123456789", stage.Drawn.Texts[0].Text);
            Assert.InRange(stage.Drawn.Texts[0].Size, 19.4f, 20.2f);
        }
        Directory.Delete(content, true);
    }

    [Fact]
    public void A_word_is_smaller_rather_than_broken()
    {
        using var stage = new TestStage();
        stage.Drawn.Fonts = new(Path.Combine(Content.FindFolder(), "fonts"));
        var label = Widget<Label>("label", width: 142, height: 60);
        (label.FontSize, label.BestFit) = (24, true);
        // A word that is too wide shrinks before it is broken, but 40 letters without a gap are
        // broken after all. Lines are counted from the height, at 1.2 times the letter size each.
        // The lower bound on the width shows that the text shrinks no further than it needs.
        foreach (var (text, lines) in new[] { ("Expresslieferung", 1), ("Eine Expresslieferung", 2), (new string('m', 40), 3) })
        {
            label.Text = text;
            Assert.Equal(lines, MathF.Round(label.TextArea.Height / label.ShownSize / 1.2f));
            Assert.InRange(label.TextArea.Width, 100, 142.5f);
        }
    }
}
