/*
 * Draws one scene through the painter into a real window of 960 x 540 and compares the pixels read
 * back with colours worked out by hand. The scene is laid out on 1920 x 1080 units with y up, so a
 * pixel covers two units each way. TestCanvas runs the game loop, draws until a frame has arrived,
 * keeps its pixels and exits; the test then looks them up by place. Within the same frame it also
 * tries the stores of pictures and of letters, since both need a living graphics device.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkilletStorm.Desktop;
using Blend = Stage.Blend;
using Color = Stage.Color;
using Texture = Stage.Texture;
using Vector2 = System.Numerics.Vector2;

namespace SkilletStorm.Tests.Window;

/// <summary>Draws into a real window and looks at single pixels.</summary>
public class PainterTests
{
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1), grey = new(0.5f, 0.5f, 0.5f);

    [Fact]
    public void Colours_blends_masks_and_letters_reach_the_window()
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null, "there is no screen here: ./test brings one");
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "windows belong to the main thread here");
        using var canvas = new TestCanvas(Draw);
        canvas.Run();
        (string What, int X, int Y, Color Expected)[] looks =
        [
            ("the background", 1900, 1060, grey),
            ("a quad", 100, 100, red),
            ("half transparent", 300, 100, new(0.75f, 0.25f, 0.25f)),
            ("added", 500, 100, new(0.5f, 1, 0.5f)),
            ("multiplied", 700, 100, new(0, 0, 0.5f)),
            ("a picture's lower left pixel", 820, 20, red),
            ("its lower right pixel", 980, 20, green),
            ("its upper left pixel", 820, 180, blue),
            ("its transparent pixel", 980, 180, grey),
            ("the first rows of a large picture", 1300, 10, red),
            ("its last rows", 1300, 190, green),
            ("inside an upright mask", 100, 400, green),
            ("outside of it", 100, 480, grey),
            ("inside a turned mask", 400, 400, green),
            ("at the corner that it cuts off", 310, 310, grey),
            ("in the hole of a shape", 700, 400, grey),
            ("at the corner that the round shape leaves", 606, 306, blue),
            ("in both of two masks", 1000, 400, red),
            ("in one of them", 1000, 330, grey),
            ("after all masks", 1200, 400, blue),
        ];
        foreach (var (what, x, y, expected) in looks)
        {
            // The window holds bytes and blending rounds, so a channel may be off by up to 0.05.
            Color found = canvas.At(x, y);
            Assert.True(Distance(found, expected) < 0.05f, $"{what}: {found.ToHex()}, not {expected.ToHex()}");
        }
        // Pixels at the edges of letters mix two colours and count as others, so they are merely
        // kept fewer than the clear ones.
        var (letters, outlines, strangers) = canvas.Count(new(100, 600, 900, 160), red, blue, grey);
        Assert.True(letters > 300 && outlines > 300 && strangers < letters + outlines,
            $"{letters} pixels of letters, {outlines} of outlines, {strangers} of others");
    }

    /// <summary>
    /// The largest difference in one channel; alpha is left out.
    /// </summary>
    static float Distance(Color a, Color b) => Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));

    /// <summary>
    /// Corners run from the lower left to the upper left, upper right and lower right. The pictures
    /// below rely on this order to stand upright.
    /// </summary>
    static Corners Box(float x, float y, float size = 200) => new(new(x, y), new(x, y + size), new(x + size, y + size), new(x + size, y));

    static void Draw(IPainter p)
    {
        p.Quad(null, new(new(0, 0), new(0, 1080), new(1920, 1080), new(1920, 0)), default, grey, Blend.Normal);
        p.Quad(null, Box(0, 0), default, red, Blend.Normal);
        // Half red over grey gives 0.5 + 0.25 = 0.75 in red and 0.25 in the other two.
        p.Quad(null, Box(200, 0), default, red with { A = 0.5f }, Blend.Normal);
        // Grey plus green would be 1.5 in green, which the window cuts to 1.
        p.Quad(null, Box(400, 0), default, green, Blend.Add);
        // Grey times blue leaves 0.5 in blue and nothing else.
        p.Quad(null, Box(600, 0), default, blue, Blend.Multiply);
        // Pixels are listed from the bottom row up: red and green lie below, blue and the
        // transparent one above.
        var picture = new Texture(2, 2) { Pixels = [red, green, blue, new Color32(255, 255, 255, 0)] };
        p.Quad(picture, Box(800, 0), new(0, 0, 2, 2), Color.White, Blend.Normal);
        // 900 of the 1000 rows are red, so on a box of 200 units the colour changes at a height of
        // 180, between the two places looked at.
        var large = new Texture(1024, 1000) { Pixels = [.. Enumerable.Range(0, 1024 * 1000).Select(i => (Color32)(i < 1024 * 900 ? red : green))] };
        p.Quad(large, Box(1200, 0), new(0, 0, 1024, 1000), Color.White, Blend.Normal);

        // The mask ends at a height of 450 while the quad reaches 500, so the place at 480 must
        // stay grey.
        p.PushMask(null, Box(0, 300, 150), false);
        p.Quad(null, Box(0, 300), default, green, Blend.Normal);
        p.PopMask();

        // A square standing on its corner, 100 units from centre to tip. The place (310, 310) is
        // 90 + 90 = 180 away along the axes, so it is cut off although the quad covers it.
        p.PushMask(null, new(new(400, 300), new(300, 400), new(400, 500), new(500, 400)), false);
        p.Quad(null, Box(300, 300), default, green, Blend.Normal);
        p.PopMask();

        const int side = 64;
        var disc = new Texture(side, side);
        // A disc of radius 32 around the middle of the 64 pixels, which lies at 31.5 because
        // pixels count from 0 to 63.
        disc.Pixels = [.. Enumerable.Range(0, side * side)
            .Select(i => (Color32)Color.White.WithAlpha(new Vector2(i % side - 31.5f, i / side - 31.5f).Length() < 32 ? 1 : 0))];
        // With true the mask works the other way round: the quad shows where the sprite is
        // transparent, so the centre stays grey and the corner turns blue.
        p.PushMask(new Sprite(disc, new(0, 0, side, side), new(0.5f)), Box(600, 300), true);
        p.Quad(null, Box(600, 300), default, blue, Blend.Normal);
        p.PopMask();

        p.PushMask(null, new(new(1000, 300), new(900, 400), new(1000, 500), new(1100, 400)), false);
        // The second mask narrows the first. At (1000, 330) the place is inside the turned square
        // but below this band, which begins at 350. One corner is half a unit higher than its
        // neighbour, so the band is not quite an upright rectangle.
        p.PushMask(null, new(new(900, 350), new(900, 450), new(1100, 450.5f), new(1100, 350)), false);
        p.Quad(null, Box(900, 300), default, red, Blend.Normal);
        p.PopMask();
        p.PopMask();
        // Each mask has been popped by now, so this quad must show in full; one left over would
        // cut it away.
        p.Quad(null, Box(1100, 300), default, blue, Blend.Normal);

        var run = new TextRun { Text = "Skillet", Font = "main", Size = 120, Stroke = 8, StrokeColor = blue };
        Assert.InRange(p.Measure(run).X, 250, 700);
        p.Text(run, System.Numerics.Matrix3x2.CreateTranslation(120, 610), red);
    }

    sealed class TestCanvas : Game
    {
        const int Width = 960, Height = 540;
        readonly Action<IPainter> draw;
        readonly Color32[] pixels = new Color32[Width * Height];

        public TestCanvas(Action<IPainter> draw)
        {
            this.draw = draw;
            // The manager registers itself with the game, so no reference is kept. The format asks
            // for a stencil buffer beside the colours.
            _ = new GraphicsDeviceManager(this)
            {
                PreferredBackBufferWidth = Width, PreferredBackBufferHeight = Height, GraphicsProfile = GraphicsProfile.HiDef,
                PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            };
        }

        protected override void Draw(GameTime gameTime)
        {
            // A new painter for each frame, released at its end; a second frame therefore repeats
            // everything from the start.
            using var painter = new Painter(GraphicsDevice, new Fonts(Path.Combine(global::Stage.Content.FindFolder(), "fonts")));
            painter.Begin(new(0, 0, Width, Height));
            // Both checks use the device between Begin and the drawing, so they also show that the
            // painter's picture survives other work on it.
            MakeRoom(GraphicsDevice);
            WriteAnew(GraphicsDevice);
            draw(painter);
            // The back buffer is wiped after the drawing and before Present, so the scene reaches
            // the window only if the painter kept it elsewhere until then.
            GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil, Microsoft.Xna.Framework.Color.Black, 1, 0);
            painter.Present();
            GraphicsDevice.GetBackBufferData(pixels);
            // The first frame may come before the window itself.
            if (pixels[0].A > 0) Exit();
        }

        /// <summary>Of three pictures that do not fit together, the one that was not drawn for long goes, and comes back when it is wanted.</summary>
        static void MakeRoom(GraphicsDevice device)
        {
            // Three pictures of 10 x 10 make 300 pixels, so a limit of 250 holds two of them.
            using var pictures = new Pictures(device, 250);
            Texture old = new(10, 10), shown = new(10, 10), next = new(10, 10);
            var (first, second) = (pictures.Of(old), pictures.Of(shown));
            for (var frame = 0; frame < 60; frame++) pictures.BeginFrame(1);
            // Wanting this one again makes the other the one unused for longest, so that the next
            // picture pushes out the first.
            pictures.Of(shown);
            pictures.Of(next);
            Assert.Equal((true, false), (first.IsDisposed, second.IsDisposed));
            // The first is made again before the second is checked. The second was wanted in this
            // same frame and has to stay, even though all three are now over the limit.
            Assert.Equal((false, false), (pictures.Of(old).IsDisposed, second.IsDisposed));
        }

        /// <summary>In a window of another size letters are made anew, and nothing of the old ones may show at their edges.</summary>
        static void WriteAnew(GraphicsDevice device)
        {
            var face = new Fonts(Path.Combine(global::Stage.Content.FindFolder(), "fonts")).Get("main")[0];
            using var letters = new GlyphAtlas(device);
            // A large letter is drawn and cleared first, so that its remains would show around the
            // small one that follows.
            letters.Get(face, face.Glyph('M'), 200, 0, 0);
            letters.Clear();
            var (letter, side) = (letters.Get(face, face.Glyph('i'), 100, 0, 0), GlyphAtlas.Side);
            // The source is given as fractions of the page; times its side they are pixels. One
            // more pixel is taken on each side to see the border.
            var (from, to) = (letter.SourceFrom * side - Vector2.One, letter.SourceTo * side + Vector2.One);
            var (width, height) = ((int)(to.X - from.X), (int)(to.Y - from.Y));
            var found = new Color32[width * height];
            letter.Page!.GetData(0, new Rectangle((int)from.X, (int)from.Y, width, height), found, 0, found.Length);
            Assert.Contains(found, pixel => pixel.A > 0);
            // Picks the first and last column and the first and last row, the ring of one pixel
            // around the letter, which must be wholly transparent.
            Assert.DoesNotContain(found.Where((_, i) => i % width == 0 || i % width == width - 1 || i < width || i >= width * (height - 1)), pixel => pixel.A > 0);
        }

        /// <summary>By the place on the screen of 1920 x 1080, y up.</summary>
        public Color32 At(int x, int y) => pixels[(Height - 1 - y / 2) * Width + x / 2];

        /// <summary>
        /// Steps of two units meet each pixel of the area once. As y runs up, Top is here the lower
        /// edge.
        /// </summary>
        public (int First, int Second, int Others) Count(Rectangle area, Color first, Color second, Color ignored)
        {
            int one = 0, two = 0, others = 0;
            for (var y = area.Top; y < area.Bottom; y += 2)
                for (var x = area.Left; x < area.Right; x += 2)
                {
                    Color found = At(x, y);
                    if (Distance(found, first) < 0.05f) one++;
                    else if (Distance(found, second) < 0.05f) two++;
                    else if (Distance(found, ignored) > 0.05f) others++;
                }
            return (one, two, others);
        }
    }
}
