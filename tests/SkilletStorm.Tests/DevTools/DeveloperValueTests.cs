/*
 * Checks the aids a developer gets inside the game: values from a cheat file or a settings key,
 * levels started directly, keys that end or slow a level, and a log of errors. Several tests set
 * App.IsDeveloper, add a component to a new Node and then read the game's managers. The theories
 * run with the flag on and off, so the same setup also shows that a player sees no change. The
 * flag is static, and where it is set relative to Enter or Add is part of what is tested.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm.Tests.DevTools;

using LevelStage = SkilletStorm.Tests.Play.LevelStage;

public sealed class DeveloperValueTests
{
    [Fact]
    public void Switches_are_lines_of_a_text_file()
    {
        // This local name hides the File class, so the calls in this method spell out
        // System.IO.File.
        const string File = "cheat.txt";
        try
        {
            System.IO.File.WriteAllLines(File, ["numOT3\\5", "numOT3\\9", "off\\7*", "plain", "speed\\2.5", "word\\two", "least\\-2147483648"]);
            using var stage = new TestStage();
            // The first of two lines with one name wins, so numOT3 is 5 and not 9, and asking for
            // num finds that line too. A star after the value turns a line off. A line without a
            // value, or with one that is no number, gives the caller's fallback, as word does with
            // 3.
            Assert.Equal((5, 5, 0, 0, 3, 2.5f, "two"),
                (Cheat.Get("numOT3", 0), Cheat.Get("num", 0), Cheat.Get("off", 0), Cheat.Get("plain", 0), Cheat.Get("word", 3), Cheat.Get("speed", 0f), Cheat.Get("word", "")));
            Assert.Equal((true, false, false), (Cheat.Get("plain"), Cheat.Get("off"), Cheat.Get("missing")));
            Assert.False(Cheat.Get("word", out int number));
            // A failed read leaves int.MinValue in the out variable. That number marks failure, so
            // a line that really holds it, like least, is reported as not found.
            Assert.Equal((int.MinValue, false), (number, Cheat.Get("least", out int _)));
        }
        finally { System.IO.File.Delete(File); }
    }

    /// <summary>The same file does nothing for a player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Values_of_a_developer_take_the_place_of_the_games_own(bool isDeveloper)
    {
        using var game = new LevelStage();
        // The entries give tags as numbers and as a name, repeat tag 3, switch one entry off and
        // leave one without a value.
        File.WriteAllText(CheatManager.Filepath, """
            [{ "tag": 6, "value": {} }, { "tag": 3, "value": { "floatValue": 20 } }, { "tag": 3, "value": { "floatValue": 200.9 } },
             { "tag": "MAX_UPGRADE_ALL", "value": {} }, { "tag": 4, "value": { "active": false, "floatValue": 9 } }, { "tag": 1 }]
            """);
        game.Enter(1, 12);
        // The baseline comes from a level entered without the manager; the second Enter builds the
        // level again with it present.
        var guests = CustomersManager.Instance.TotalOrdersCount;
        App.IsDeveloper = isDeveloper;
        new Node("Developer").Add<CheatManager>();
        game.Enter(1, 12);

        // Half is taken away by integer division, so an odd count keeps the larger part: 13 guests
        // become 13 - 6 = 7.
        Assert.Equal(isDeveloper ? guests - guests / 2 : guests, CustomersManager.Instance.TotalOrdersCount);
        // Of two entries for one tag the later counts, and 200.9 is cut to 200, not rounded to
        // 201.
        Assert.Equal(isDeveloper ? 200 : 7, CheatManager.GetValue(CHEAT_TAG.BUBBLE_WAIT_TIME, 7));
        Assert.Equal(7, CheatManager.GetValue(CHEAT_TAG.LEVEL_TIME, 7));
        Assert.Equal(isDeveloper, RestaurantUpgradeManager.Instance.GetUpgradeIndex("Grill") > 0);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_setting_upgrades_everything_only_for_developers(bool isDeveloper)
    {
        using var game = new LevelStage();
        // The stored value is 0 and the developer still gets the upgrade, so a zero must not be
        // read as off.
        Settings.Set("editor_cheat_max_upgrade", 0);
        game.Enter(1, 12);
        App.IsDeveloper = isDeveloper;
        Assert.Equal(isDeveloper, RestaurantUpgradeManager.Instance.GetUpgradeIndex("Grill") > 0);
    }

    [Fact]
    public void A_level_that_is_started_directly_stands_alone()
    {
        using var stage = new TestStage(content: Content.FindFolder(), game: typeof(GameManager).Assembly);
        App.IsDeveloper = true;
        new Node("Developer").Add<Hero>().logSetupSpineTimescale = true;
        // The path names restaurant 1 and level 12; the class is not given and is expected to be
        // 1.
        ScreenPreview.Show("debug/1/12");
        DebugGo.Instance.findModeGameplay = MODE_GAMEPLAY.LIKE;
        stage.Until(() => GameplayManager.LevelStarted, 30, "in the level");
        Assert.Equal((1, 12, 1), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass));
        Assert.True(File.Exists(BroiloUtilities.GetRestaurantFolderPath(1, true, false) + "Customers.json"), "the guests cannot be changed");
        GameplayManager.Instance.EndForTester(true);
        stage.Advance(6);
        Assert.All(["Speeds of Grill", "LIKE: ", "Win popup!!"], text => Assert.Contains(stage.Log, line => line.Text.Contains(text, StringComparison.Ordinal)));
        // The win went as far as its popup, yet the save must still show no finished level.
        Assert.Equal(0, GameUtils.GetDataRest(1).Levels);
    }

    [Fact]
    public void Keys_end_a_level_and_change_its_speed_only_for_developers()
    {
        using var game = new LevelStage();
        new Node("Nobody").Add<Hero>();
        game.Enter(1, 1, withLesson: true);
        // Nobody is a developer yet, so the key that ends the level further down must do nothing
        // here.
        game.Stage.Press(Key.W);
        Assert.True(GameplayManager.LevelStarted);

        App.IsDeveloper = true;
        new Node("Developer").Add<Hero>().notFinishedTutorial = BOOL_EXTRA.USELESS;
        // Control goes down and stays down, so D5 and then W are both pressed while it is held.
        game.Stage.Host.PressKey(Key.Control, true);
        game.Stage.Press(Key.D5);
        Assert.Equal(0.5f, Clock.Scale);
        game.Stage.Press(Key.W);
        Assert.Equal((false, PREVIOUS_GAMEPLAY_STATE.WON), (GameplayManager.LevelStarted, GameplayManager.PreviousGameplayState));
        Assert.False(APILevelSupport.IsFirstTimePlay()); // else each start would lead into this level again
    }

    [Fact]
    public void The_errors_of_a_run_are_kept_for_a_report()
    {
        using var stage = new TestStage { ExpectsErrors = true };
        // The setter runs twice on purpose of the check below: the numbers #1 and #2 show that
        // each error is still recorded once.
        LogMan.IsActive = LogMan.IsActive = true;
        Assert.Null(LogMan.Text);
        StageLog.Error("The pan is gone");
        StageLog.Warning("Smoke");
        StageLog.Error("Local Notification failed");
        StageLog.Guard(EndEvent, new Node("UIEvent"));
        // Cuts each header at the first space after its number. The warning and the notification
        // error use up no number, so the exception caught by Guard is #2.
        Assert.Equal(["[Error] #1", "[Exception] #2"], LogMan.Text!.Split('\n').Where(line => line.StartsWith('[')).Select(line => line[..line.IndexOf(' ', line.IndexOf('#'))]));
        Assert.DoesNotContain("Notification", LogMan.Text, StringComparison.Ordinal);

        static void EndEvent() => throw new InvalidOperationException("No pan");
    }
}
