using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>The window. It moves the game one step for each frame that it shows.</summary>
class GameWindow : Game
{
    const double Frame = 1 / 60.0, LinkInterval = 0.5;
    const string FirstScene = "StartGame";
    /// <summary>How long a minimised window sleeps at a time. It notices no later that it is wanted again.</summary>
    static readonly TimeSpan nap = TimeSpan.FromSeconds(0.05);
    static readonly Color bars = new(0x12, 0x2A, 0x44);
    static readonly string build = Stage.Content.FindFolder();
    static readonly System.Reflection.Assembly[] game = [typeof(ScreenPreview).Assembly];

    readonly GraphicsDeviceManager graphics;
    readonly Options options;
    readonly Uptime time = new();
    /// <summary>What is published is compiled already.</summary>
    readonly CodeAhead? code = BuildSettings.Get("IsCompiled", typeof(GameWindow).Assembly) == "true" ? null : new(game);
    readonly SoundOut? sound;
    readonly DataFolder? folder;
    readonly ServerInside? server;
    Painter? painter;
    StageHost? stage;
    WindowInput? input;
    DesktopNotifications? notifications;
    double stepped, lookedForLink;
    (int Width, int Height) windowed;

    /// <summary>Those who wait for a picture of the next frame.</summary>
    readonly List<(Action<Texture?> Answer, Node? Alone)> wantedPictures = [];

    /// <summary>Before any window, whose making takes as long as reading the title.</summary>
    static GameWindow() => Stage.Content.OpenAhead(build, game, FirstScene);

    public GameWindow(Options options, DataFolder? folder = null)
    {
        (this.options, this.folder) = (options, folder);
        server = options.HasOwnServer ? new(options.Show == null ? options.Data : null) : null;
        sound = options.IsMuted ? null : new SoundOut();
        var screen = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        var (width, height) = options.Size ?? SizeOn(screen.Width, screen.Height);
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = width, PreferredBackBufferHeight = height,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8, GraphicsProfile = GraphicsProfile.HiDef,
            HardwareModeSwitch = false, // the whole screen keeps its resolution
        };
        TargetElapsedTime = TimeSpan.FromSeconds(Frame);
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = "Skillet Storm";
    }

    /// <summary>Twice as many pixels where they are half as large, and on a small screen room for the window's frame.</summary>
    internal static (int Width, int Height) SizeOn(int width, int height)
    {
        const float MostOfScreen = 0.9f;
        var times = Math.Max(1, height / (int)Screen.HeartHeight);
        var (usualWidth, usualHeight) = (1280 * times, 720 * times);
        var share = Math.Min(1, MostOfScreen * Math.Min((float)width / usualWidth, (float)height / usualHeight));
        return ((int)(usualWidth * share), (int)(usualHeight * share));
    }

    protected override void LoadContent()
    {
        GraphicsDevice.Present(); // still hidden: the first picture has the size that every window begins with
        FitScreen();
        painter = new Painter(GraphicsDevice, new Fonts(Path.Combine(build, "fonts")));
        painter.Begin(View);
        stage = new StageHost(new StageSetup
        {
            Painter = painter, Sound = (ISoundOut?)sound ?? new Silence(), DataFolder = options.Data, BeginsAnew = options.BeginsAnew,
            BuildFolder = build, DrawsTextures = true, Game = game, FirstScene = options.Show == null ? FirstScene : "",
            Machine = new Machine(Exit, (answer, alone) => wantedPictures.Add((answer, alone))), LaunchLink = options.Link, IsDeveloper = options.IsDeveloper,
            ServerUrl = server != null ? OwnServer.Address : options.Server, OwnServer = server?.Address,
        });
        if (options.Account is { } name) Stage.Services.SignIn = new HomeSignIn(name);
        Stage.Services.Ads = new HomeAds();
        Stage.Services.SupportChat = new HomeSupport();
        Stage.Services.Push = new HomePush();
        if (options.Show == null && OperatingSystem.IsLinux()) Stage.Services.Notifications = notifications = new(ComeForward);
        if (options.Show == null && Stage.Content.Get<Node>($"scenes/{FirstScene}") == null)
            throw new InvalidDataException($"The files of the game in {build} are missing or damaged. Please install it again; your progress is kept.");
        input = new WindowInput(stage) { View = View };
        if (App.IsDeveloper) DeveloperTools.Open(options.Scenario);
        if (options.Show != null) ScreenPreview.Show(options.Show);
        if (options.Server is { Length: > 0 }) DownloadCoroutineRunner.Instance.Run(ServerElsewhere.LookFor());
        time.Start();
    }

    /// <summary>The largest part of the window that has the shape of the screen. Only very wide and very high windows have bars.</summary>
    Rectangle View
    {
        get
        {
            var (width, height) = (Math.Max(1, Window.ClientBounds.Width), Math.Max(1, Window.ClientBounds.Height));
            var scale = Math.Min(width / Screen.Width, height / Screen.Height);
            var (w, h) = (Math.Max(1, (int)MathF.Round(Screen.Width * scale)), Math.Max(1, (int)MathF.Round(Screen.Height * scale)));
            return new((width - w) / 2, (height - h) / 2, w, h);
        }
    }

    void FitScreen() => GameUtils.FitScreen(Window.ClientBounds.Width, Window.ClientBounds.Height);

    protected override void Update(GameTime gameTime)
    {
        notifications?.Update();
        if (input!.TakeScreenKey()) SwitchScreen();
        if (time.Seconds >= lookedForLink + LinkInterval) LookForLink();
        if (stepped > 0) // the first frame has the machine to itself
        {
            server?.Start();
            code?.Start();
        }
        if (stage!.IsPaused) Rest();
        InactiveSleepTime = stage.IsPaused ? nap : TimeSpan.Zero;
    }

    /// <summary>A minimised window draws nothing, but the time goes on.</summary>
    void Rest()
    {
        var seconds = Math.Max(0, time.Seconds - stepped); // the last frame may have been a little ahead
        stepped += seconds;
        stage!.Step(seconds);
        SuppressDraw();
    }

    /// <summary>From the window to the whole screen, or back to the window as it was.</summary>
    void SwitchScreen()
    {
        if (graphics.IsFullScreen) (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = windowed;
        else
        {
            windowed = (Window.ClientBounds.Width, Window.ClientBounds.Height);
            var screen = GraphicsDevice.Adapter.CurrentDisplayMode;
            (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (screen.Width, screen.Height);
        }
        graphics.ToggleFullScreen();
    }

    void LookForLink()
    {
        lookedForLink = time.Seconds;
        if (folder?.TakeLink() is not { } link) return;
        ComeForward();
        stage!.OpenLink(link);
    }

    void ComeForward()
    {
        if (stage!.IsPaused) Sdl.SDL_RestoreWindow(Window.Handle);
        Sdl.SDL_RaiseWindow(Window.Handle);
    }

    protected override void Draw(GameTime gameTime)
    {
        // Whole frames of a sixtieth keep movements even; what is left over goes into the next ones.
        var seconds = Math.Max(1, Math.Round((time.Seconds - stepped) / Frame)) * Frame;
        stepped += seconds;
        FitScreen();
        var view = View;
        input!.View = view;
        foreach (var (answer, alone) in wantedPictures)
            if (alone != null) answer(alone.IsAlive() ? ReadAlone(alone) : null);
        wantedPictures.RemoveAll(wanted => wanted.Alone != null);
        painter!.Begin(view);
        stage!.Step(seconds);
        sound?.Update();
        GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil, bars, 1, 0);
        painter.Present();
        foreach (var (answer, alone) in wantedPictures)
            if (alone == null) answer(ReadWindow());
        wantedPictures.RemoveAll(wanted => wanted.Alone == null);
        if (options.Shot != null && time.Seconds >= options.After) Shoot(options.Shot);
    }

    void Shoot(string file)
    {
        if (ReadWindow() is not { } picture) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, picture.ToPng());
        Exit();
    }

    /// <summary>Drawn on black and on white, and never shown: the more of the ground shines through, the clearer a pixel is.</summary>
    Texture? ReadAlone(Node branch)
    {
        if (DrawOn(Color.Black) is not { } picture || DrawOn(Color.White) is not { } onWhite) return null;
        picture.Pixels = [.. picture.Pixels.Zip(onWhite.Pixels, (dark, light) =>
        {
            var alpha = Math.Clamp(255 - (light.G - dark.G), 0, 255);
            return new Color32(Full(dark.R), Full(dark.G), Full(dark.B), (byte)alpha);
            byte Full(byte part) => (byte)Math.Min(part * 255 / Math.Max(alpha, 1), 255);
        })];
        return picture;

        Texture? DrawOn(Color ground)
        {
            painter!.Begin(View);
            StageHost.DrawAlone(branch);
            GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil, ground, 1, 0);
            painter.Present();
            return ReadWindow();
        }
    }

    Texture? ReadWindow()
    {
        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var pixels = new Color32[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        // The first frame may come before the window itself.
        if (pixels[0].A == 0) return null;
        var upright = new Color32[pixels.Length];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) upright[(height - 1 - y) * width + x] = pixels[y * width + x] with { A = 255 };
        return new Texture(width, height) { Pixels = upright };
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        input?.Dispose();
        stage?.Dispose();
        server?.Dispose();
        notifications?.Dispose();
        sound?.Dispose();
        base.OnExiting(sender, args);
    }

    sealed class Silence : ISoundOut
    {
        int last;
        public int Start(Sound sound, float volume, bool loop, float at) => ++last;
        public void Set(int voice, float volume, bool paused) { }
        public void Stop(int voice) { }
    }
}
