namespace SkilletStorm;

/// <summary>
/// Opens one screen alone, with something to show, so that it can be looked at without playing up to it. Each part adds its screens to one of the
/// tables, by the name of the template; a name may have "+" and a variant behind it.
/// </summary>
public static partial class ScreenPreview
{
    const string Background = "images/restaurant_1/Wall#1", Foreground = "images/restaurant_1/Counter#1";

    /// <summary>What a popup is opened with, and what is done with it then.</summary>
    static readonly Dictionary<string, (object? Args, Action<UIPopWindows?>? OnLoaded)> Samples = [];

    /// <summary>For what does not open like a popup.</summary>
    static readonly Dictionary<string, Action> Openers = [];

    /// <summary>What opens over the map: how many levels of the first restaurant are won, and how it opens then.</summary>
    static readonly Dictionary<string, (int Won, Action Open)> mapPopups = [];

    /// <summary>What opens over a level of the first restaurant: which one, and how it opens there.</summary>
    static readonly Dictionary<string, (int Level, Action Open)> levelPopups = [];

    /// <summary>What the screen that was asked for is called, until it shows: it may come after a login, or over others.</summary>
    static string? awaited;

    /// <summary>When that screen opened, in true seconds since the start. Null while the map or the level below it is being made.</summary>
    public static double? OpenedAt { get => awaited == null ? field : null; private set; }

    /// <summary>All that <see cref="Show"/> has been prepared for.</summary>
    public static IEnumerable<string> Names()
    {
        Prepare();
        return Prepared();
    }

    static List<string> Prepared() =>
        [.. starts.Keys, .. Scenery, .. Samples.Keys, .. Openers.Keys, .. mapPopups.Keys.Select(key => MapPopups + key), .. levelPopups.Keys.Select(key => LevelPopups + key)];

    static void Prepare()
    {
        MakeManagers();
        // With a server, events wait for the time that a login brings.
        if (App.HasServer) TimeUtils.SyncServerTime(Clock.Utc);
        AddCommon();
        AddScenes();
        AddAccounts();
        AddLevelEntry();
        AddLevelPopups();
        AddResults();
        AddServices();
        AddShop();
        AddOffers();
        AddInbox();
        AddTeams();
        AddTeamEvents();
        AddFriends();
        AddTournaments();
        AddContests();
        AddRaces();
        AddShellRush();
        AddSeason();
        AddStoryEvents();
        AddBook();
        AddTour();
    }

    public static void Show(string name)
    {
        (OpenedAt, awaited) = (Clock.Real, null);
        if (starts.TryGetValue(name, out var start))
        {
            Scenes.Load(SceneName.SCENE_START_GAME);
            start();
            return;
        }
        Prepare();
        if (Prepared() is var names && !names.Contains(name)) name = names.Find(path => PopupManager.LastSegment(path) == name) ?? name;
        Await(Content.Get<Node>(TemplateOf(name))?.Name);
        if (ShowOverLevel(name) || ShowOverMap(name)) return;
        if (name.StartsWith(Debug, StringComparison.Ordinal)) ShowDebugLevel(name);
        else if (name.StartsWith(Level, StringComparison.Ordinal)) ShowLevel(name);
        else if (name.StartsWith(Lesson, StringComparison.Ordinal)) ShowLesson(name);
        else if (name.StartsWith(Map, StringComparison.Ordinal))
        {
            HoldOffersBack();
            ShowMap(name);
        }
        else ShowAlone(name);
    }

    static void Await(string? screen)
    {
        awaited = screen;
        if (screen != null) Wait(() => IsThere(screen), () =>
        {
            awaited = null;
            if (OpenedAt != null) OpenedAt = Clock.Real;
        });
    }

    /// <summary>Some popups keep what they show back for a moment.</summary>
    static bool IsThere(string screen) =>
        (Scenes.Find(screen) ?? Scenes.Find(screen + "(Clone)")) is { } node && node.Get<UIPopWindows>()?.root is not { ActiveInScene: false };

    static string TemplateOf(string name)
    {
        var path = name.Split('+')[0];
        if (Content.HasTemplate(path)) return path;
        path = PopupManager.LastSegment(path);
        return Content.Templates.FirstOrDefault(template => PopupManager.LastSegment(template) == path) ?? path;
    }

    static void OpenIn(float seconds, Action? open)
    {
        OpenedAt = null;
        Tween.Delay(seconds, () =>
        {
            OpenedAt = Clock.Real;
            open?.Invoke();
        }).InRealTime();
    }

    static void ShowAlone(string name)
    {
        ShowKitchen();

        var path = TemplateOf(name);
        if (Openers.TryGetValue(PopupManager.LastSegment(name), out var open)) open();
        else if (Content.Get<Node>(path) is not { } template) StageLog.Error($"There is no template \"{path}\" in the build");
        else if (template.Get<UIPopWindows>() == null) template.Copy(PopupManager.Instance.uiCanvas!.Node);
        else
        {
            var (args, onLoaded) = Samples.GetValueOrDefault(PopupManager.LastSegment(name));
            PopupManager.Instance.OpenPopupWindows(path, onLoaded, args);
        }
    }

    /// <summary>What is seen behind a screen. The wall is stretched, as it was drawn to end at the counter.</summary>
    static void ShowKitchen()
    {
        const float wallHeight = 640; // inside the heart of the screen
        var kitchen = new Node("Kitchen");
        kitchen.Add<Canvas>().Order = -1; // else it hides a part that has no layer of its own
        var wall = Part("Background", Background);
        wall.ExtraSize *= new Vector2(1, Screen.HeartHeight / wallHeight);
        wall.AnchorOffset = new(0, (wall.ExtraSize.Y - Screen.HeartHeight) / 2);
        Part("Foreground", Foreground).AnchorOffset = new(0, -382);

        Node Part(string name, string picture)
        {
            var image = new Node(name, kitchen).Add<Image>();
            image.Sprite = Content.Get<Sprite>(picture);
            image.UseSpriteSize();
            return image.Node;
        }
    }

    /// <summary>Not only a place for managers: what they show lies below it, and stands at the edges of the screen.</summary>
    static Node Filling(string name) => new(name) { LowerAnchor = Vector2.Zero, UpperAnchor = Vector2.One, ExtraSize = Vector2.Zero };

    static void MakeManagers()
    {
        var managers = new Node("Managers");
        managers.Add<DataManager>();
        managers.Add<GameConfigManager>();
        managers.Add<I18nManager>();
        managers.Add<AudioManager>();
        managers.Add<AssetBundleLoader>();
        new Node("Effects").Add<EffectManager>();
        new Node("PopupManager").Add<PopupManager>();
        Filling("TopBar").Add<UITopbarManager>();
        if (Cores.ServiceContainer.Instance.FileService.LoadInBuildFileMetas()) GameConfigManager.Instance.Init();
        AssetBundleLoader.Instance.LoadListAudioCommon(() => { });
    }
}
