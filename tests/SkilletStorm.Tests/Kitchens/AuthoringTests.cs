/*
 * Checks the aids for building kitchens: reading layouts from scene nodes, explaining why a rule
 * was refused, placing heat gauges, announcing new appliances and reading file versions. The
 * layout test needs only a bare stage, while the tests about rules, gauges and appliances enter a
 * level and work on its live items. BroiloUtilities turns nodes into rectangles, and the widths
 * given to the nodes serve as labels to recognise them by.
 */
using Gameplay;
using Hearthkit;
using Evening = SkilletStorm.Tests.Play.LevelStage;

namespace SkilletStorm.Tests.Kitchens;

/// <summary>What helps the author of a kitchen.</summary>
public sealed class AuthoringTests
{
    [Fact]
    public void Layouts_are_taken_from_the_scene_by_their_names()
    {
        using var stage = new TestStage();
        var oven = Make("Oven", 0, null);
        Make("Size", 1, oven);
        Touch(Make("a@1", 2, oven), 3);
        Make("b", 4, oven);
        Touch(Make("c@2", 5, oven), 6);
        // Number 3 is left out on purpose: the upgrade positions are read upwards from 1 and stop
        // at the gap, so the 40 of Oven#4 must not appear.
        foreach (var number in new[] { 1, 2, 4 }) Make($"Oven#{number}", 10 * number, null).Add<Image>();

        Assert.Equal("2 4 5", Widths(BroiloUtilities.GetRectTransformDatas(oven)));
        Assert.Equal("3", Widths(BroiloUtilities.GetTouchAreas(oven)!)); // up to the first without one
        Assert.Equal("10 20", Widths(BroiloUtilities.GetRectsOfUpgradePositions(oven, false).SelectMany(parts => parts).SelectMany(rects => rects)));
        // Now the oven has a touch area of its own. The search with "@" skips that node and gives
        // one entry for each other child: nothing for Size and b, 2 for a@1 and 5 for c@2. In the
        // last check the oven itself counts as the only part, with its width of 0.
        Touch(oven, 7);
        Assert.Equal("- 2 - 5", Widths(BroiloUtilities.GetAllRectsInsideExcludeTouchAreaGo(oven, "@")));
        Assert.Equal("0", Widths(BroiloUtilities.GetRectTransformDatas(oven)));

        static Node Make(string name, float width, Node? parent) => new(name, parent) { ExtraSize = new(width, 1) };
        static void Touch(Node part, float width) => Make("Touch", width, part).Add<PointerDownHandler>();
        static string Widths(IEnumerable<RectTransformData?> rects) => string.Join(' ', rects.Select(rect => rect == null ? "-" : $"{rect.size.x}"));
    }

    [Fact]
    public void A_followed_rule_says_which_condition_fails()
    {
        using var game = new Evening();
        game.Enter(1, 3);
        App.IsDeveloper = true;
        var hero = new Node("Hero").Add<Hero>();
        (hero.interactToChangeStateItemName, hero.interactToChangeStateElementIndex, game.Stage.ExpectsErrors) = ("PattyTray", 0, true);
        var tray = RestaurantController.Instance!.TryGetHierachyItem("PattyTray")!;
        // The first press succeeds and sets the grill cooking. The second finds "cooking" where
        // the rule is configured for "empty", and the second line has to name both states.
        tray.OnPointerDown(tray.GetPart(0));
        tray.OnPointerDown(tray.GetPart(0));
        Assert.Collection(game.Stage.Errors, line => Assert.Contains("THÀNH CÔNG! (ở Grill, index 0)", line.Text, StringComparison.Ordinal),
            line => Assert.EndsWith("đã config: empty\nanim (TARGET) hiện tại trên game: cooking", line.Text, StringComparison.Ordinal));
        game.Stage.Errors.Clear();
    }

    [Fact]
    public void A_heat_gauge_stands_at_its_part_and_fills_with_its_animation()
    {
        using var game = new Evening();
        game.Enter(1, 3);
        var grill = RestaurantController.Instance!.TryGetHierachyItem("Grill")!.GetPart(0);
        var rect = BroiloUtilities.GetRectTransformData(GeneralResourcesManager.Instance.timerBundleGo);
        // The layout counts y the other way round from the stage, so -1 here puts the gauge 1
        // above the grill's own y in the check below.
        rect.localPosition.y = -1;
        GeneralResourcesManager.Instance.BuildHeatTimer(RestaurantController.Instance.Node, [new() { name = "Grill", rects = [rect] }]);
        grill.SetState("cooking", false, false);
        grill.HeatTimer!.State = HeatTimer.TimerState.Upping;
        game.Stage.Advance(4);
        Assert.Equal(grill.go.WorldPosition.Y + 1, grill.HeatTimer.WorldPosition.Y, 0.01f);
        Assert.Equal(0.5f, grill.HeatTimer.Node.Find("FillFather/Fill")!.Get<Image>()!.FillAmount, 0.05f);
    }

    [Fact]
    public void A_new_appliance_shows_itself_in_its_first_level()
    {
        using var game = new Evening();
        game.Enter(1, 8);
        // Entering the level is enough to mark the effect as played; nothing is pressed.
        Assert.True(GameplayManager.Instance.GetPlayedUnlockEffectNoTutorial("Fryer"));
    }

    /// <summary>
    /// The result is the raw piece of text from the key to the closing quote of its value, not a
    /// parsed value, and it is empty when the key is missing. The blank at the end of the first
    /// expected text only separates its quote from the literal's end, and TrimEnd removes it.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"fileVersion": "3/1/2026v4","b":"c"}""", """fileVersion": "3/1/2026v4" """)]
    [InlineData("""{"a":"b"}""", "")]
    public void The_version_of_a_file_is_read_without_the_rest(string file, string version) =>
        Assert.Equal(version.TrimEnd(), BroiloUtilities.ReadFileVersionRaw(file));
}
