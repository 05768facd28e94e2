/*
 * Plays the game at random on a simulated stage, to find where it gets stuck or loses something.
 * Go repeats Act, which rolls one deed and lets time pass, then Check, which compares the purse
 * with the last one seen. At intervals it also demands a way into a level, a light kitchen and,
 * with a server, a save that has arrived. A start replaces the stage and the cook, while the
 * server, the diary and the tap counts last for the whole walk. Choices come from one seeded
 * generator, so an added draw changes what follows it.
 */
using Gameplay;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;
using SkilletStorm.Tests.Play;
using static SkilletStorm.Tests.ScreenFaults;

namespace SkilletStorm.Tests.Walks;

/// <summary>
/// A player who never tires and does, with a seed, whatever a person could do: in the whole game with its server, from the title on.
/// The same seed does the same again.
/// </summary>
sealed partial class Walk : IDisposable
{
    const double Frame = 0.05;
    const int LastSteps = 60;

    readonly string folder = Directory.CreateTempSubdirectory("skillet-walk-").FullName;
    readonly GameServer server = new();
    readonly List<string> diary = [];
    /// <summary>
    /// Taps so far by path, kept over restarts, so that Tap can prefer what he has seldom touched.
    /// </summary>
    readonly Dictionary<string, int> known = [];
    readonly Random chance;
    readonly bool hasServer;
    ServerStage stage = null!;
    LevelPlayer cook = null!;
    int starts;

    /// <param name="levels">Won on the evenings before.</param>
    public Walk(int seed, int levels, bool hasServer)
    {
        (chance, this.hasServer) = (new(seed), hasServer);
        // The game's own dice need the seed too, or the same walk would not come out twice.
        // WinFirst already runs the game, so this stands before it.
        Chance.Seed(seed);
        server.Files.AddShipped();
        Directory.CreateDirectory(Save);
        if (levels > 0) WinFirst(Save, levels, knowsAll: chance.Next(2) == 0);
        Start(new(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc));
    }

    /// <summary>How many steps he did.</summary>
    public int Steps { get; private set; }

    /// <summary>
    /// Follows starts: when the game is broken off, Restart raises the number and copies the files
    /// into the new folder, so the old path must be read before that.
    /// </summary>
    string Save => Path.Combine(folder, $"{starts}");

    public void Go(int steps)
    {
        try
        {
            while (Steps < steps)
            {
                Steps++;
                Act();
                Check();
                // The long checks come at each 40th step and at the last: a walk of 50 steps has
                // them after 40 and 50.
                if (Steps % 40 != 0 && Steps != steps) continue;
                FindWayOn();
                AssertLight();
                if (hasServer) ComeToRest();
            }
        }
        catch (Exception e)
        {
            // Assert.Fail throws anew, so the first message and stack trace go into the text, with
            // the place and the end of the diary.
            Assert.Fail($"{e.Message}\nin {Place()} after {Steps} steps, the last ones:\n{string.Join("\n", diary.TakeLast(LastSteps))}\n{e.StackTrace}");
        }
    }

    void Act()
    {
        // Each bound is the upper end of a share in a thousand: Escape has 6 to 39, so 34. A roll
        // of 100 to 449 cooks only in a running level and otherwise falls through to a tap.
        var dice = chance.Next(1000);
        if (Scenes.Active == "quit") Restart(true, chance.Next(30));
        else if (dice < 6) Restart(chance.Next(2) == 0, chance.Next(chance.Next(10) == 0 ? 500 : 30));
        else if (dice < 40) Press(Key.Escape);
        else if (dice < 55) LookAway(chance.Next(3) == 0 ? chance.Next(40_000) : chance.Next(100));
        else if (dice < 70) ChangeLine();
        else if (dice < 72) PlayElsewhere();
        else if (dice < 85) TurnMap(chance.Next(2) * 2 - 1);
        else if (dice < 100) Drag(Anywhere(), Anywhere());
        else if (dice < 450 && IsCooking) Cook();
        else Tap();
        // From 0.05 s to just under 10 s, evenly spread over the orders of magnitude: half of the
        // waits are shorter than about 0.7 s.
        Wait(0.05 * Math.Pow(200, chance.NextDouble()));
    }

    /// <summary>Not while another chance is on its way.</summary>
    static bool IsCooking => GameplayManager.LevelStarted && GameplayManager.Instance.MayRun && !UIFocusHelper.IsActiveFocus()
        && PopupManager.Instance.IsNoActivePopup();

    void Cook()
    {
        if (chance.Next(3) > 0)
        {
            var seconds = chance.Next(15) == 0 ? 300 : 1 + chance.Next(12);
            Note($"cooks for {seconds} s");
            cook.Play(seconds);
        }
        else EndLevel(chance.Next(3) > 0);
    }

    void EndLevel(bool win)
    {
        Note(win ? "wins the level" : "loses the level");
        // Raised before the end is called, so that a level broken off early still has some coins;
        // more than that is left as it is.
        GameplayManager.Coin = Math.Max(GameplayManager.Coin, win ? 100 : 10);
        GameplayManager.Instance.EndForTester(win);
    }

    void Tap()
    {
        var things = Things();
        var (name, at) = ("nothing", Anywhere());
        if (things.Count > 0 && chance.Next(12) > 0)
        {
            // Two draws, and the less tapped one wins; on a tie the first stays. Both may be the
            // same thing.
            var ((node, place), other) = (things.GetAt(chance.Next(things.Count)), things.GetAt(chance.Next(things.Count)));
            if (known.GetValueOrDefault(PathOf(other.Key)) < known.GetValueOrDefault(PathOf(node))) (node, place) = other; // new things are more fun
            (name, at) = (PathOf(node), place);
        }
        Tap(name, at, chance.Next(6) == 0 ? 2 : 1);
    }

    void Tap(string name, Vector2 at, int times = 1)
    {
        Note($"taps {name}{(times > 1 ? " twice" : "")} at {at.X:0} {at.Y:0}");
        // Counted here, so the taps of FindWayOn make a thing less new as well.
        known[name] = known.GetValueOrDefault(name) + 1;
        for (; times > 0; times--)
        {
            stage.Tap(at);
            Check(); // it may buy something, and a gift come right after it
        }
        if (Input.IsTyping) stage.Host.Type("Pim");
    }

    Vector2 Anywhere() => new(chance.Next((int)Screen.Width), chance.Next((int)Screen.Height));

    /// <summary>To the next island or the one before. On another screen it may scroll something.</summary>
    void TurnMap(int by) => Drag(new(Screen.Width * (0.5f - 0.25f * by), Screen.Height * 0.6f), new(Screen.Width * (0.5f + 0.25f * by), Screen.Height * 0.6f));

    void Drag(Vector2 from, Vector2 to)
    {
        Note($"drags from {from.X:0} {from.Y:0} to {to.X:0} {to.Y:0}");
        stage.Drag(from, to);
    }

    /// <summary>What answers a click, and where the pointer meets it.</summary>
    OrderedDictionary<Node, Vector2> Things()
    {
        // He feels the screen out on a grid of 60 with a random offset, so a small thing missed
        // now may be met next time. The first point that meets a thing is kept, and the order of
        // finding makes GetAt repeatable.
        const int grain = 60;
        OrderedDictionary<Node, Vector2> things = [];
        // With input off the list is empty: Tap then hits a random spot, and FindWayOn waits.
        if (!Input.Enabled) return things;
        for (float y = chance.Next(grain); y < Screen.Height; y += grain)
            for (float x = chance.Next(grain); x < Screen.Width; x += grain)
                if (Pointing.Taker(Drawing.Hit(new(x, y))?.Node, Hook.Click | Hook.PointerDown) is { } node && node.Get<Button>() is null or { Interactable: true })
                    things.TryAdd(node, new(x, y));
        return things;
    }

    void Press(Key key)
    {
        Note($"presses {key}");
        stage.Press(key);
    }

    /// <summary>Another window, or the machine sleeps.</summary>
    void LookAway(int seconds)
    {
        Note($"looks away for {seconds} s");
        stage.Host.SetFocus(false);
        // Under ten seconds the game runs on without focus, frame by frame. From ten on it is
        // paused, and the clock and one single step jump the whole time.
        if (seconds < 10) Wait(seconds);
        else
        {
            stage.Host.SetPaused(true);
            stage.Now += TimeSpan.FromSeconds(seconds);
            stage.Host.Step(seconds);
            stage.Host.SetPaused(false);
        }
        stage.Host.SetFocus(true);
    }

    /// <summary>None, a good one, a slow one, or one on which each answer takes its own time and some never come.</summary>
    void ChangeLine()
    {
        var kind = chance.Next(4);
        var lag = kind == 2 ? 5 * chance.NextSingle() : 0;
        (stage.IsConnected, stage.Lag) = (kind > 0, lag);
        // One answer in twelve gets -1 and never comes; the others draw up to 30 s each.
        if (kind == 3) stage.NextLag = () => chance.Next(12) == 0 ? -1 : 30 * chance.NextSingle();
        Note(kind switch
        {
            0 => "loses the line",
            3 => "has a line with answers after up to 30 s, or never",
            _ => $"has a line with answers after {lag:0.0} s",
        });
    }

    /// <summary>The same account on another device: he finds some gems there.</summary>
    void PlayElsewhere()
    {
        // Only when nothing waits to be pushed and the server knows the account; else the step
        // passes without a note.
        if (!ServerStage.IsAllPushed || server.Accounts.Find(DataLoginUtils.SyncUserId)?.State<SavedGame>() is not { } save) return;
        Note("plays on another device");
        server.Do(() =>
        {
            // Adds 5 to what the server holds, not to the running game. If the game takes that
            // save over, isReplaced keeps Check from counting gifts against it.
            save.Apply(new() { ["cr_i"] = Json.Write(new { ch = new { pg = save.Number("cr_i", "pg") + 5 } }) });
            save.Stamp("another device", stage.Now);
        });
    }

    void Wait(double seconds)
    {
        // The last slice is only the rest: 0.12 s make steps of 0.05, 0.05 and 0.02. Zero makes
        // none.
        for (; seconds > 0; seconds -= Frame) stage.Step(Math.Min(seconds, Frame));
    }

    void Note(string what) => diary.Add($"{Steps} {stage.Now:HH:mm:ss.ff} {what}");

    void Start(DateTime now)
    {
        // Drawn from the walk's own generator, so each start has other dice and still the same
        // ones for the same seed.
        Chance.Seed(chance.Next());
        stage = new("StartGame", Save, server: server, now: now) { HearsAtOnce = true };
        if (!hasServer) App.ServerUrl = "";
        // Bound to one stage, so a new stage needs a new cook.
        cook = new(stage);
        DataSyncUtils.GameDatasReplaced += () => isReplaced = true;
        EventManager.onClaimGiftBoxLogin += () => hasSignedIn = true;
        Services.Ads = new HomeAds();
        Services.SignIn = new HomeSignIn("Ada");
        Note("starts the game");
        if (chance.Next(2) == 0) ChangeLine();
    }

    public void Dispose()
    {
        // The stage goes first, as it uses both the server and the folder.
        stage.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
    }
}
