/*
 * Lets a player driven by a seeded random generator loose on the game and fails if anything
 * throws, if progress shrinks or if nothing changes for too long. The theory prepares a save
 * folder, with levels won and a server where asked, and then rolls dice for each action: break
 * off, Escape, look away, play the kitchen or tap. Every start has its own numbered folder below
 * one temporary root, and BreakOff copies the files into the next one before it starts again.
 * Start replaces both stage and player, so neither may be kept across a BreakOff. The end of the
 * diary goes into the message of a failure.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Play;

/// <summary>Somebody who cannot wait plays the whole game, from the title on.</summary>
public sealed class RestlessPlayerTests : IDisposable
{
    /// <summary>
    /// Patience is how many actions in a row may leave Place() as it was: the 150th repetition
    /// fails.
    /// </summary>
    const int Actions = 600, Patience = 150;

    readonly string folder = Directory.CreateTempSubdirectory("skillet-restless-").FullName;
    readonly List<string> diary = [];
    TestStage stage = null!;
    LevelPlayer player = null!;
    GameServer? server;
    int starts;

    /// <summary>
    /// The stage goes first, because it works with the server and the folder that are removed after
    /// it.
    /// </summary>
    public void Dispose()
    {
        stage.Dispose();
        server?.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Taps whatever can be tapped, also several times, plays levels in between, looks away, and breaks the game off anywhere. Nothing may
    /// fail, nothing may be lost, and there must always be a way on.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 0, false)]
    [InlineData(3, 14, true)]
    [InlineData(4, 50, true)]
    public void Taps_everything_and_never_gets_stuck(int seed, int levels, bool online)
    {
        Random chance = new(seed);
        if (online) server = new GameServer();
        Directory.CreateDirectory(Data);
        // Must come before Start, because it opens and closes a game of its own on the same
        // folder, whose save the real start then finds.
        if (levels > 0) Win(levels);
        Start(new(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc));
        var (lastPlace, same) = ("", 0);
        try
        {
            for (var action = 0; action < Actions; action++)
            {
                // Of 1000 values 6 break off, 14 press Escape, 6 look away and 824 play, but these
                // only in a running level without popup or focus. Otherwise they fall through to
                // tapping: 300 on the map is a tap. In 600 actions that makes three or four
                // breaks.
                var dice = chance.Next(1000);
                if (dice < 6 || Scenes.Active == "quit") BreakOff(chance.Next(30));
                else if (dice < 20) Press(Key.Escape);
                else if (dice < 26) LookAway(chance.Next(4000));
                else if (dice < 850 && GameplayManager.LevelStarted && !GameplayManager.Instance.IsShowingGameplayPopup && !UIFocusHelper.IsActiveFocus()) player.Play(1 + chance.Next(12));
                else TapSomething(chance);
                stage.Advance(chance.NextDouble() * (chance.Next(3) == 0 ? 3 : 0.5));

                var place = Place();
                same = place == lastPlace ? same + 1 : 0;
                lastPlace = place;
                Assert.True(same < Patience, "there is no way on");
            }
        }
        catch (Exception e) { Assert.Fail($"{e.Message}\nin {Place()} after\n{string.Join("\n", diary.TakeLast(15))}"); }
    }

    /// <summary>
    /// Computed from starts, so it names another folder as soon as that is raised.
    /// </summary>
    string Data => Path.Combine(folder, $"{starts}");

    /// <summary>The evenings before: kitchens played so far, and some gems left.</summary>
    void Win(int levels)
    {
        using var game = new GameStage(Data);
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            // Fills one restaurant after the other. If the first had 40 levels, 50 would become 40
            // there and 10 in the second; the loop stops at 0, so later ones stay locked.
            var won = Math.Min(levels, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            GameStage.Player.SetRestaurantLevels(restaurant, won);
            levels -= won;
            if (levels == 0) break;
        }
        GameStage.Data.currency.Gems = 200;
    }

    void Start(DateTime now)
    {
        stage = server != null ? new ServerStage("StartGame", Data, server: server) : new TestStage("StartGame", Data, Content.FindFolder(), typeof(GameManager).Assembly);
        stage.Now = now;
        player = new(stage);
        diary.Add("starts the game");
    }

    /// <summary>The next start finds what was on the disk at that moment, some hours later.</summary>
    void BreakOff(int hours)
    {
        var before = Progress();
        Settings.Flush();
        // Has to be kept before starts is raised, or the copy would look into the new folder.
        var old = Data;
        starts++;
        Directory.CreateDirectory(Data);
        // Copied while the old game still runs. What it may write when it is disposed no longer
        // reaches the next start.
        foreach (var file in Directory.GetFiles(old)) File.Copy(file, Path.Combine(Data, Path.GetFileName(file)));
        stage.Dispose();
        diary.Add($"broke the game off with {string.Join(", ", before)}");
        Start(stage.Now.AddHours(hours));
        stage.Advance(1);
        // Compared pair by pair. If there was no DataManager before the break, the list is empty
        // and nothing is checked.
        Assert.All(Progress().Zip(before), pair => Assert.True(pair.First >= pair.Second, $"{pair.Second} became {pair.First}"));
    }

    /// <summary>Levels, coins and gems.</summary>
    static int[] Progress() => !DataManager.IsInstanced ? [] :
        [DataManager.GetInstance().GetRestaurantLevels(1), DataManager.GetInstance().GetRestaurantLevels(2), DataManager.GetDataModel().currency.Coins, DataManager.GetDataModel().currency.Gems];

    /// <summary>
    /// Served customers and progress are part of it, so somebody who stays in one scene but earns
    /// coins still gets on.
    /// </summary>
    static string Place()
    {
        List<UIPopWindows> popups = [];
        Scenes.All(popups);
        return $"{Scenes.Active} {string.Join(" ", popups.Select(popup => popup.Node.Name))} {UIFocusHelper.IsActiveFocus()} {GameplayManager.ServedCusNumber} {string.Join(" ", Progress())}";
    }

    /// <summary>
    /// Press and release each get a step of their own, so that the game can see the key held down.
    /// </summary>
    void Press(Key key)
    {
        diary.Add($"presses {key}");
        stage.Host.PressKey(key, true);
        stage.Step();
        stage.Host.PressKey(key, false);
        stage.Step();
    }

    void LookAway(int seconds)
    {
        diary.Add("looks away");
        stage.Host.SetFocus(false);
        stage.Host.SetPaused(true);
        // The clock jumps without a step in between, so the game meets the whole gap, up to 3999
        // seconds, at once when it comes back.
        stage.Now += TimeSpan.FromSeconds(seconds);
        stage.Host.SetPaused(false);
        stage.Host.SetFocus(true);
    }

    void TapSomething(Random chance)
    {
        List<FocusActionHandle> holes = [];
        Scenes.All(holes);
        List<Button> buttons = [];
        Scenes.All(buttons);
        List<TextInput> inputs = [];
        Scenes.All(inputs);
        List<Node> nodes =
        [
            .. holes.Select(hole => hole.Node).Concat(buttons.Where(button => button.Interactable).Select(button => button.Node))
                .Concat(inputs.Select(input => input.Node)).Where(IsOnTop),
        ];
        var node = nodes.Count == 0 ? null : nodes[chance.Next(nodes.Count)];
        // One time in three the first visible button that leads on is preferred, else the random
        // choice stays. Without this, chance alone would have to find the way.
        if (chance.Next(3) == 0) node = nodes.Find(other => other.Name is "btnPlay" or "btnNextLevel" or "btnGreat" or "btnRetry") ?? node;
        // With nothing to tap, and one time in twenty anyway, the tap goes to any point of 1920 by
        // 1080.
        var at = node == null || chance.Next(20) == 0 ? new Vector2(chance.Next(1920), chance.Next(1080)) : TestStage.Middle(node);
        var times = chance.Next(6) == 0 ? 4 : 1;
        diary.Add($"taps {times} x {node?.Name} at {at} in {Place()}");
        for (; times > 0; times--) stage.Tap(at);
        stage.Host.Type("Pim");
    }

    static bool IsOnTop(Node node)
    {
        // The hit is often a child, such as a label on a button, so the way up through the parents
        // decides. Something else lying over the middle, or no hit, gives false.
        var hit = Drawing.Hit(TestStage.Middle(node))?.Node;
        while (hit != null && hit != node) hit = hit.Parent;
        return hit != null;
    }
}
