using System.Reflection;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // the stage is one at a time

namespace SkilletStorm.Tests;

/// <summary>The stage without a window, whose time the test moves by hand.</summary>
public class TestStage : IDisposable
{
    const double Frame = 1 / 60.0;
    /// <summary>SHAPE=21x9 plays every test on a screen of that shape.</summary>
    static readonly (int Width, int Height) shape = Environment.GetEnvironmentVariable("SHAPE")?.Split('x') is [var width, var height]
        ? (int.Parse(width), int.Parse(height)) : (16, 9);
    readonly StageHost host;
    readonly Answers web = new();
    readonly bool ownsData;

    /// <param name="data">Where progress is kept; a folder of its own, removed at the end, if none is given.</param>
    /// <param name="content">The packed content; none if not given.</param>
    public TestStage(string scene = "", string? data = null, string? content = null, params Assembly[] game) : this("", scene, data, content, game)
    {
    }

    protected TestStage(string server, string scene, string? data, string? content, Assembly[] game, DateTime? now = null)
    {
        Now = now ?? Now;
        Screen.Fit(shape.Width, shape.Height);
        ownsData = data == null;
        DataFolder = data ?? Directory.CreateTempSubdirectory("skillet-test-").FullName;
        StageLog.Written += Hear;
        host = new StageHost(new StageSetup
        {
            Painter = Drawn, Sound = Heard, DataFolder = DataFolder, BuildFolder = content ?? Path.Combine(DataFolder, "no-content"),
            Game = [typeof(TestStage).Assembly, .. game], FirstScene = scene, Web = web, UtcNow = () => Now, ServerUrl = server, ReadsAtOnce = true,
        });
    }

    public string DataFolder { get; }
    public DateTime Now { get; set; } = new(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc);
    /// <summary>What the last frame drew.</summary>
    public DrawnFrame Drawn { get; } = new();
    public HeardSounds Heard { get; } = new();
    /// <summary>Errors that the test does not expect end it at the next frame.</summary>
    public List<LogLine> Errors { get; } = [];
    public List<LogLine> Log { get; } = [];
    public bool ExpectsErrors { get; set; }
    /// <summary>Answers web calls; without it there is no network.</summary>
    public Func<HttpRequestMessage, HttpResponseMessage>? Web { set => web.Answer = value == null ? null : request => Task.FromResult(value(request)); }
    /// <summary>Answers web calls that take their time.</summary>
    protected Func<HttpRequestMessage, Task<HttpResponseMessage>> SlowWeb { set => web.Answer = value; }
    public StageHost Host => host;

    /// <summary>In frames of a sixtieth of a second.</summary>
    public void Advance(double seconds)
    {
        for (var frames = (int)Math.Ceiling(seconds / Frame - 1e-6); frames > 0; frames--) Step(Frame);
    }

    public virtual void Step(double seconds = Frame)
    {
        Drawn.Clear();
        Now += TimeSpan.FromSeconds(seconds);
        host.Step(seconds);
        if (Errors.Count > 0 && !ExpectsErrors) Assert.Fail(string.Join("\n", Errors.Select(e => e.Text)));
    }

    /// <summary>Moves time until something is true; fails after the given time.</summary>
    public void Until(Func<bool> done, double atMost = 30, string? what = null)
    {
        for (double spent = 0; !done(); spent += Frame)
        {
            if (spent > atMost) Assert.Fail($"still not {what ?? "done"} after {atMost} s");
            Step();
        }
    }

    /// <summary>Presses and releases the pointer on the middle of a node.</summary>
    public void Tap(Node node) => Tap(Middle(node));

    public void Tap(Vector2 point)
    {
        host.MovePointer(point);
        host.PressPointer(true);
        Step();
        host.PressPointer(false);
        Step();
    }

    public void Press(Key key)
    {
        host.PressKey(key, true);
        Step();
        host.PressKey(key, false);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 6)
    {
        host.MovePointer(from);
        host.PressPointer(true);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            host.MovePointer(Vector2.Lerp(from, to, i / (float)frames));
            Step();
        }
        host.PressPointer(false);
        Step();
    }

    /// <summary>A button that a screen shows, wherever it stands.</summary>
    public static Button ButtonIn(Component screen, string name)
    {
        List<Button> buttons = [];
        screen.Node.AllBelow(buttons);
        return buttons.Find(button => button.Node.Name == name && button.Node.ActiveInScene)
            ?? throw new InvalidOperationException($"{screen.Node.Name} shows no {name}");
    }

    public static Vector2 Middle(Node node) => Screen.FromWorld(new(node.WorldCorners.Center, 0));

    void Hear(LogLine line)
    {
        Log.Add(line);
        if (line.Level == LogLevel.Error) Errors.Add(line);
    }

    public virtual void Dispose()
    {
        host.Dispose();
        StageLog.Written -= Hear;
        if (ownsData) Directory.Delete(DataFolder, true);
        GC.SuppressFinalize(this);
    }

    sealed class Answers : HttpMessageHandler
    {
        public Func<HttpRequestMessage, Task<HttpResponseMessage>>? Answer;
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            Answer == null ? throw new HttpRequestException("no network in this test") : Answer(request).WaitAsync(stop);
    }
}

/// <summary>Records a frame instead of drawing it.</summary>
public sealed class DrawnFrame : IPainter
{
    public readonly record struct DrawnQuad(Texture? Texture, Corners Place, Box Source, Color Color);
    public readonly record struct DrawnText(string Text, Vector2 At, float Size, Color Color, int Masks);
    public List<DrawnQuad> Quads { get; } = [];
    public List<DrawnText> Texts { get; } = [];

    int masks;

    public void Clear() { Quads.Clear(); Texts.Clear(); }
    public void Quad(Texture? texture, in Corners place, in Box source, Color color, Blend blend) => Quads.Add(new(texture, place, source, color));
    public void Text(TextRun run, in Matrix3x2 place, Color color) => Texts.Add(new(run.Text, place.Translation, run.Size, color, masks));
    public void PushMask(Sprite? shape, in Corners place, bool outside) => masks++;
    public void PopMask() => masks--;

    /// <summary>Without them every letter is half as wide as high.</summary>
    internal Desktop.Fonts? Fonts { get; set; }

    public bool Has(System.Text.Rune letter) => Fonts?.Has(letter) != false;

    public Vector2 Measure(TextRun run)
    {
        if (Fonts != null) return Desktop.TextLayout.Of(run, Fonts).Size;
        var letter = run.Size / 2;
        float width = 0, lines = 0;
        foreach (var line in run.Text.Split('\n'))
        {
            var whole = line.Length * letter;
            var rows = run.WrapWidth > 0 ? Math.Max(1, MathF.Ceiling(whole / Math.Max(letter, run.WrapWidth))) : 1;
            lines += rows;
            width = Math.Max(width, rows > 1 ? run.WrapWidth : whole);
        }
        return new(width, lines * run.Size * 1.2f);
    }
}

/// <summary>Records sounds instead of playing them.</summary>
public sealed class HeardSounds : ISoundOut
{
    public readonly record struct Voice(Sound Sound, float Volume, bool Loop);
    public List<string> Names { get; } = [];
    public Dictionary<int, Voice> Playing { get; } = [];

    public int Start(Sound sound, float volume, bool loop, float at)
    {
        Names.Add(sound.Name);
        Playing[Names.Count] = new(sound, volume, loop);
        return Names.Count;
    }

    public void Set(int voice, float volume, bool paused)
    {
        if (Playing.TryGetValue(voice, out var playing)) Playing[voice] = playing with { Volume = volume };
    }

    public void Stop(int voice) => Playing.Remove(voice);
}
