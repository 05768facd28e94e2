/*
 * Compares the cost of a stage frame with that of plain SpriteBatch calls for the same pictures.
 * Measure starts a child process, whose Open runs this Game; a single Draw call does all the
 * measuring, sets found and exits, and Open then prints the three numbers. The screen draws into
 * Recorder, which hands everything to the Painter and, for one frame, also notes each textured
 * quad and glyph. ShowBare replays that list, so recording has to come before any bare frame.
 */
using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkilletStorm.Desktop;
using Color = Stage.Color;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Texture = Stage.Texture;
using Vector2 = System.Numerics.Vector2;

namespace SkilletStorm.Benchmarks;

/// <summary>A scene in a window of 1280 x 720, against the same quads drawn by the bare drawing library.</summary>
sealed class DrawnScene : Game
{
    public const string Child = "--draw", Busy = "busy";
    const int Frames = 40, Rounds = 6, WarmUp = 60;
    /// <summary>
    /// One result for each scene name, so asking again for another number of the same scene starts
    /// no second child.
    /// </summary>
    static readonly Dictionary<string, Found> known = [];

    readonly Recorder recorder = new();
    readonly string name;
    Painter painter = null!;
    OpenScreen screen = null!;
    SpriteBatch batch = null!;
    Found found;

    /// <param name="Ratio">The time of a frame, against the bare library.</param>
    /// <param name="Longest">Milliseconds of the longest frame. It says something only where nothing else runs.</param>
    /// <param name="Allocation">Bytes in each frame.</param>
    public readonly record struct Found(double Ratio, double Longest, double Allocation);

    /// <param name="name">"busy", or a screen as "play --show" takes it; "level/1" is its full kitchen.</param>
    public static Found Measure(string name)
    {
        if (known.TryGetValue(name, out var found)) return found;
        // The drawing library opens one window in a process.
        var numbers = ChildProcess.Run(Child, name);
        return known[name] = new(numbers[0], numbers[1], numbers[2]);
    }

    public static void Open(string name)
    {
        Sdl.Find();
        using var scene = new DrawnScene(name);
        scene.Run();
        // Measure reads these by position, so the order here and there must stay the same.
        ChildProcess.Answer(scene.found.Ratio, scene.found.Longest, scene.found.Allocation);
    }

    DrawnScene(string name)
    {
        this.name = name;
        // The manager registers itself with the game, so nothing needs to hold it. Waiting for the
        // display's refresh is off, as the wait would otherwise hide the real time of a frame.
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = 1280, PreferredBackBufferHeight = 720, GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8, SynchronizeWithVerticalRetrace = false,
        };
    }

    protected override void LoadContent()
    {
        batch = new SpriteBatch(GraphicsDevice);
        painter = new Painter(GraphicsDevice, new Fonts(Path.Combine(Stage.Content.FindFolder(), "fonts")));
        painter.Begin(GraphicsDevice.Viewport.Bounds);
        // Every call of the recorder goes on to Inner, so it must be set before a screen gets the
        // recorder.
        recorder.Inner = painter;
        // Only the last character gives the level: for "level/1", '1' - '0' is 1. The busy scene
        // opens a screen with an empty name, and Build fills it.
        screen = name.StartsWith("level/", StringComparison.Ordinal) ? new FullKitchen(name[^1] - '0', recorder)
            : new OpenScreen(name == Busy ? "" : name, recorder);
        if (name == Busy) Build();
    }

    /// <summary>2,000 sprites, 40 playing skeletons, 60 labels and 30 tweens.</summary>
    static void Build()
    {
        // A fixed seed puts everything in the same places in each run, so that results can be
        // compared.
        Chance.Seed(7);
        Vector2 Somewhere() => new(Chance.Int(-900, 900), Chance.Int(-500, 500));
        var root = new Node("busy");
        Sprite[] sprites = [.. new[] { "coin", "Gem", "star", "key", "like", "iconTime" }.Select(name => Stage.Content.Get<Sprite>("commonAtlas/" + name)!)];
        for (var i = 0; i < 2000; i++)
        {
            var node = new Node("sprite", root) { ExtraSize = new(48), AnchorOffset = Somewhere(), LocalAngle = i };
            node.Add<Image>().Sprite = sprites[i % sprites.Length];
            // Multiples of 67 below 2000 run from 0 to 1943, which makes the 30 tweens.
            if (i % 67 == 0) node.MoveAnchored(1, x: 0).Loop(-1, true);
        }
        for (var i = 0; i < 40; i++)
        {
            var skeleton = new Node("customer", root) { AnchorOffset = Somewhere(), LocalScale = new(0.3f) }.Add<Skeleton>();
            skeleton.Data = Stage.Content.Get<SkeletonData>("pim/Pim");
            skeleton.Play(skeleton.Data!.Animations[0].Name, true);
        }
        for (var i = 0; i < 60; i++)
        {
            var label = new Node("label", root) { AnchorOffset = Somewhere(), ExtraSize = new(300, 50) }.Add<Label>();
            label.Text = $"Table {i}: 2 burgers";
        }
    }

    protected override void Draw(GameTime gameTime)
    {
        // The first frames pay for compiling and loading, so they stay out of the timing.
        for (var i = 0; i < WarmUp; i++) ShowStage();
        // Exactly one frame is recorded. Left on, the recorder would add each later frame to
        // Quads, and the bare side would draw the scene many times over.
        recorder.IsOn = true;
        ShowStage();
        recorder.IsOn = false;
        for (var i = 0; i < WarmUp; i++) ShowBare();

        var (own, bare) = (new List<double>(), new List<double>());
        var (longest, ignored) = (0.0, 0.0);
        // The two sides take turns, so a machine that slows down during the run burdens both.
        for (var round = 0; round < Rounds; round++)
        {
            own.Add(Time(ShowStage, ref longest));
            bare.Add(Time(ShowBare, ref ignored));
        }
        // Allocation has its own loop, apart from the timing, and counts this thread only.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) ShowStage();
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        // The fastest round is the one least disturbed by other work. Both sums cover 40 frames,
        // so the count cancels out: 0.2 s against 0.1 s gives 2.
        found = new(own.Min() / bare.Min(), longest * 1000, (double)allocated / Frames);
        if (Environment.GetEnvironmentVariable("BENCH_VERBOSE") != null)
            Console.WriteLine(FormattableString.Invariant(
                $"# a frame: {own.Min() * 1000 / Frames:0.00} ms, bare {bare.Min() * 1000 / Frames:0.00} ms, {recorder.Quads.Count} quads"));
        Exit();
        screen.Dispose();
    }

    /// <summary>
    /// Returns the seconds of all frames together. The longest frame is carried from round to round
    /// by the reference, so it covers them all.
    /// </summary>
    static double Time(Action show, ref double longest)
    {
        var all = 0.0;
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            show();
            var frame = Stopwatch.GetElapsedTime(start).TotalSeconds;
            all += frame;
            longest = Math.Max(longest, frame);
        }
        return all;
    }

    void ShowStage()
    {
        painter.Begin(GraphicsDevice.Viewport.Bounds);
        screen.Step();
        // The clear comes after Step but before painter.Present; after Present it would wipe out
        // the picture.
        GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil, Microsoft.Xna.Framework.Color.Black, 1, 0);
        painter.Present();
        GraphicsDevice.Present();
    }

    /// <summary>What a program without a stage would do: the same pictures at known places.</summary>
    void ShowBare()
    {
        GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil, Microsoft.Xna.Framework.Color.Black, 1, 0);
        // Recorded places are in units of the stage, and the matrix turns them into window pixels.
        // Culling is off because the quads have a negative height, which reverses their winding.
        batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, SamplerState.LinearClamp, null, RasterizerState.CullNone, null,
            Matrix.CreateScale(1280 / Screen.Width));
        foreach (var quad in recorder.Quads) batch.Draw(quad.Picture, quad.At, quad.Source, quad.Color, quad.Angle, default, quad.Scale, SpriteEffects.None, 0);
        batch.End();
        GraphicsDevice.Present();
    }

    readonly record struct BareQuad(Texture2D Picture, Microsoft.Xna.Framework.Vector2 At, Rectangle Source, Microsoft.Xna.Framework.Color Color, float Angle,
        Microsoft.Xna.Framework.Vector2 Scale);

    /// <summary>Passes the drawing on, and writes it down when asked.</summary>
    sealed class Recorder : IPainter
    {
        public Painter Inner = null!;
        public bool IsOn;
        public List<BareQuad> Quads { get; } = [];

        public void Quad(Texture? texture, in Corners place, in Box source, Color color, Stage.Blend blend)
        {
            Inner.Quad(texture, place, source, color, blend);
            if (!IsOn || texture == null) return;
            var picture = Inner.PictureOf(texture);
            // The loaded picture may differ in size from what the stage's texture states. With 512
            // pixels for a width of 1024 the share is 0.5, and a source X of 100 becomes 50. The
            // width's share serves for the height as well.
            var share = (float)picture.Width / texture.Width;
            Add(picture, place, new(source.X * share, source.Y * share, source.Width * share, source.Height * share), color);
        }

        void Add(Texture2D picture, in Corners place, in Box source, Color color)
        {
            var (across, up) = (place.LowerRight - place.LowerLeft, place.UpperLeft - place.LowerLeft);
            // The stage counts Y upward and SpriteBatch downward, so Y is taken from the screen's
            // height and the angle changes its sign. The lower left corner is the origin, and the
            // negative scale makes the quad grow upward from it: a height of 48 from a source of
            // 96 gives -0.5. Only lengths and one angle are kept, so a slanted quad becomes a
            // rectangle.
            Quads.Add(new(picture, new(place.LowerLeft.X, Screen.Height - place.LowerLeft.Y),
                new((int)source.X, (int)source.Y, (int)source.Width, (int)source.Height),
                new(color.R, color.G, color.B, color.A), -MathF.Atan2(across.Y, across.X), new(across.Length() / source.Width, -up.Length() / source.Height)));
        }

        public void Text(TextRun run, in Matrix3x2 place, Color color)
        {
            Inner.Text(run, place, color);
            if (!IsOn) return;
            foreach (var glyph in Inner.GlyphsOf(run))
            {
                var at = Vector2.Transform(glyph.At, place);
                // A glyph's source is given in shares of its page, and Add wants pixels: 0.25 of a
                // page 512 wide is 128.
                var source = new Box(glyph.SourceFrom.X * glyph.Page.Width, glyph.SourceFrom.Y * glyph.Page.Height,
                    (glyph.SourceTo - glyph.SourceFrom).X * glyph.Page.Width, (glyph.SourceTo - glyph.SourceFrom).Y * glyph.Page.Height);
                Add(glyph.Page, new(at, at + new Vector2(0, glyph.Size.Y), at + glyph.Size, at + new Vector2(glyph.Size.X, 0)), source, color);
            }
        }

        public Vector2 Measure(TextRun run) => Inner.Measure(run);
        /// <summary>
        /// Masks reach the painter only, and Quads keeps nothing of them.
        /// </summary>
        public void PushMask(Sprite? shape, in Corners place, bool outside) => Inner.PushMask(shape, place, outside);
        public void PopMask() => Inner.PopMask();
    }
}
