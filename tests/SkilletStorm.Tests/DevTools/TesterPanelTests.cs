/*
 * Drives the testers' cheat panel through its own buttons and text fields, against a test server
 * that decides whether this device belongs to a tester. Map logs in and waits for that decision;
 * OpenKitchens goes on to the map scene and the page of restaurants. Press and Field search below
 * BroiloCheatManager.Instance, so the panel must exist before they are called. The tests then
 * compare the save, the settings or the level tables with what was typed or downloaded.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.DevTools;

public sealed class TesterPanelTests
{
    /// <summary>
    /// Gives null when no node has that name, so a renamed field shows up as a null reference in
    /// the calling test.
    /// </summary>
    static T Field<T>(string name) where T : Component
    {
        List<T> fields = [];
        BroiloCheatManager.Instance.Node.AllBelow(fields, true);
        return fields.Find(field => field.Node.Name == name)!;
    }

    /// <summary>
    /// The caption must match exactly and the first match is clicked; an unknown caption throws.
    /// Restaurant names are translated, so callers fetch them through GetTextI18n.
    /// </summary>
    static void Press(string text)
    {
        List<Button> buttons = [];
        BroiloCheatManager.Instance.Node.AllBelow(buttons);
        buttons.Find(button => button.Node.GetBelow<Label>(true)?.Text == text)!.Click();
    }

    static ServerStage Map(bool isTester)
    {
        var stage = new ServerStage();
        stage.LogIn();
        new Node("Application").Add<GameManager>();
        // The device has to be registered before the game asks on the next line, as that answer
        // decides about the panel.
        if (isTester) stage.Server.State<Testers>().Devices.Add(DataLoginUtils.GetDeviceID());
        GameManager.Instance.NeedCheckTesterDevice();
        stage.Until(() => stage.Server.Heard("zazizod-odid/utc").Count > 0);
        // The server has only heard the question by now; this gives its answer time to reach the
        // game.
        stage.Advance(0.2);
        return stage;
    }

    static void OpenKitchens(ServerStage stage)
    {
        // The nodes and the gameplay copy are in place before the map scene loads. The win of
        // level 1 gives restaurant 1 some progress, which a later reset can wipe.
        new Node("Helper").Add<MonoManager>();
        new Node("Effects").Add<EffectManager>();
        new Node("TopBar").Add<UITopbarManager>();
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        GameUtils.OnGameWin(1, 1, 1, 20, 5, out _);
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(1);
        Press("Kitchens");
    }

    [Fact]
    public void Nobody_else_gets_it_whoever_asks()
    {
        using var stage = Map(false);
        BroiloCheatManager.IsShowing = true;
        GameManager.Instance.UpdateCheatCanvas(true);
        Assert.False(BroiloCheatManager.IsShowing);
        // The exception comes for players and testers alike; a tester also gets the text on the
        // panel.
        Assert.Throws<InvalidDataException>(() => BroiloCheatManager.ShowErrMsgCanvas("bad level"));
    }

    [Fact]
    public void Gems_and_coins_come_as_typed()
    {
        using var stage = Map(true);
        var currency = DataManager.GetDataModel().currency;
        var (gems, coins) = (currency.Gems, currency.Coins);
        Press("Player");
        (Field<TextInput>("fieldGem").Text, Field<TextInput>("fieldCoin").Text) = ("5", "many");
        Press("Add");
        // A word in the coin field adds no coins and does not keep the gems from being added.
        Assert.Equal((gems + 5, coins), (currency.Gems, currency.Coins));
        Field<TextInput>("fieldCoin").Text = "30";
        Press("Add");
        // The gem field still holds 5, so the second press adds it again: 5 + 5 = 10.
        Assert.Equal((gems + 10, coins + 30), (currency.Gems, currency.Coins));

        Assert.Throws<InvalidDataException>(() => BroiloCheatManager.ShowErrMsgCanvas("bad level"));
        Assert.EndsWith("]\n\nbad level", Field<Label>("errMsgCanvasText").Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Settings_come_from_the_clipboard()
    {
        using var stage = Map(true);
        Press("Reports");
        // A type may be given as a number or as a name.
        App.Clipboard = """[{ "Type": 2, "Key": "pans", "Value": 5 }, { "Type": "String", "Key": "dish", "Value": "soup" }]""";
        Press("Restore settings");
        Assert.Equal((5, "soup"), (Settings.GetInt("pans"), Settings.GetText("dish")));
        stage.ExpectsErrors = true;
        App.Clipboard = "soup";
        Press("Restore settings");
        // Text that is not JSON ends in one logged error, not in an exception.
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void The_tier_of_a_special_level_is_its_set()
    {
        using var stage = Map(true);
        var special = GameConfigManager.Instance.tableSpecialEvent.data!;
        EventSP.SpecialEventManager.SetEventData(special);
        // Picks the set after the running one and wraps within 1 to voyages: with 3 sets, 2 leads
        // to 3 and 3 to 1.
        var other = special.Voyage % special.voyages + 1;
        OpenKitchens(stage);
        List<RestaurantChooseDow> entries = [];
        CheatRestaurantManager.Instance.Node.AllBelow(entries);
        entries[^1].Node.GetBelow<Button>()!.Click();
        (Field<TextInput>("inputLevel").Text, Field<TextInput>("inputTier").Text) = ("2", $"{other}");
        Press("Set");
        Press("Play");
        Assert.NotNull(Scenes.First<EventSP.UILevelGoal>());
        // Asked without a set, the lookup must return the very object of the chosen set, so the
        // choice has become the current one.
        Assert.Same(GameplayDataManager.Instance.GetSpecialLevel(special.restaurantId, 2, other), GameplayDataManager.Instance.GetSpecialLevel(special.restaurantId, 2));
    }

    /// <summary>On the map: a broken table changes nothing, a fresh one is there at once, and any level can be played.</summary>
    [Fact]
    public void Restaurants_are_filled_played_and_wiped()
    {
        using var stage = Map(true);
        OpenKitchens(stage);
        Press(I18nExtension.GetTextI18n("REST_NAME_2"));
        var panel = CheatRestaurantManager.Instance;

        var goal = GameplayDataManager.Instance.GetGameplayData(2, 3, 1)!.winScore;
        // A web page arrives in place of the table. The download still reaches its closing
        // message, but the goal must stay as it was.
        stage.Server.Mischief.Answer("sheets/exec", SkilletStorm.Server.Reply.File("<html>sign in</html>"u8.ToArray()));
        Fetch("Write file config");
        Assert.Equal(goal, GameplayDataManager.Instance.GetGameplayData(2, 3, 1)!.winScore);
        // Starts from the table in the build, so only the goal differs. The comma in the pattern
        // keeps a goal of 500 from matching the start of 5000.
        var changed = EncryptUtils.DecryptStringDefault(Cores.ServiceContainer.Instance.FileService.LoadTextFileInBuild("Restaurant_2/DataFile.json")!)
            .Replace($"\"winScore\":{goal},", "\"winScore\":7777,", StringComparison.Ordinal);
        stage.Server.Mischief.Answer("sheets/exec", SkilletStorm.Server.Reply.File(System.Text.Encoding.UTF8.GetBytes(changed)));
        Fetch("COMPLETE");
        Assert.Equal(7777, GameplayDataManager.Instance.GetGameplayData(2, 3, 1)!.winScore);

        Field<TextInput>("inputTier").Text = "9";
        Press("Set");
        Press("Play");
        // With tier 9 no level starts, and the panel asks for Ready instead.
        Assert.Equal("Click button Ready", Field<Label>("txtLog1").Text);
        Press(I18nExtension.GetTextI18n("REST_NAME_1"));
        Press("Reset restaurant");
        // OpenKitchens had won a level here, so the zeros come from the reset.
        Assert.Equal((0, 0, 0), (GameUtils.GetDataRest(1).Levels, GameUtils.GetDataRest(1).Stars, DataManager.GetInstance().GetLevelStage(1, 1)));
        Press(I18nExtension.GetTextI18n("REST_NAME_2"));
        (Field<TextInput>("inputLevel").Text, Field<TextInput>("inputTier").Text) = ("4", "1");
        Press("Set");
        Press("Play");
        stage.Until(() => GameplayManager.LevelStarted, 30, "in the level");
        Assert.Equal((2, 4, false), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, panel.Node.ActiveInScene));

        // The two calls wait for different texts, as the label could still show the end of the
        // previous download.
        void Fetch(string end)
        {
            Press("Download Config " + I18nExtension.GetTextI18n("REST_NAME_2"));
            stage.Until(() => Field<Label>("txtLog2").Text.Contains(end, StringComparison.Ordinal), 10, end);
        }
    }
}
