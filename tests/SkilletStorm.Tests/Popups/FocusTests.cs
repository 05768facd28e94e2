/*
 * Checks the mask that leaves tappable holes in a covered screen, and the choice of the lesson
 * that is due. Show opens a hole through UIFocusHelper and runs one frame; Tap then hits a place
 * given in the same world coordinates. The callbacks write into taps, whose order and content the
 * tests compare. The last test instead fills the lesson table and the saved progress and asks
 * TutorialMapManager.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Popups;

public sealed class FocusTests : IDisposable
{
    readonly GameStage game = new();
    readonly List<string> taps = [];

    public FocusTests() => new Node("Sounds").Add<AudioManager>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// For the name a, one tap logs "a", a double tap "aa" and a tap beside the hole "not a".
    /// Without isDouble the double tap callback is null. AddOneFocus keeps the holes that are
    /// shown, while SetFocusOne starts over.
    /// </summary>
    void Show(UIFocusType type, Vector3 at, string name, bool isDouble = false, bool adds = false)
    {
        var mask = UIFocusHelper.Instance;
        Action one = () => taps.Add(name), two = () => taps.Add(name + name), beside = () => taps.Add("not " + name);
        if (adds) mask.AddOneFocus(type, true, UIFocusHandAnim.NONE, beside, one, isDouble ? two : null, null, at, new(100, 60));
        else mask.SetFocusOne(type, true, UIFocusHandAnim.CLICK, beside, one, isDouble ? two : null, null, at, new(100, 60));
        game.Stage.Step(); // one taps what one sees
    }

    void Tap(float x, float y) => game.Stage.Tap(Screen.FromWorld(new(x, y, 0)));

    [Theory]
    [InlineData(true, 0.1, "aa")]
    [InlineData(true, 0.4, "a a")]
    [InlineData(false, 0.1, "a")] // a second tap means nothing here: it must not count for the next step
    [InlineData(false, 0.4, "a a")]
    public void Two_taps_are_one_double_tap_when_they_are_quick(bool waitsForTwo, double between, string expected)
    {
        Show(UIFocusType.Rect1, new(3, 2, 0), "a", waitsForTwo);
        Tap(3, 2);
        game.Stage.Advance(between);
        Tap(3, 2);
        // A hole that waits for two taps holds a single one back until no second can follow, so
        // the log is complete after this pause.
        game.Stage.Advance(0.5);
        Assert.Equal(expected, string.Join(' ', taps));
    }

    [Fact]
    public void Circles_add_up_a_second_rectangle_replaces_and_nothing_below_is_reached()
    {
        var below = new Node("Below") { ExtraSize = new(Screen.Width, Screen.Height) };
        below.Add<Image>();
        below.Add<Button>().Clicked.Add(() => taps.Add("below"));
        Show(UIFocusType.Circle1, new(-4, 0, 0), "a");
        Show(UIFocusType.Circle2, new(4, 0, 0), "b", adds: true);
        Tap(-4, 0);
        Tap(4, 0);
        Tap(0, 3);
        // The last tap misses both circles, and each of them reports it, in the order in which
        // they were shown.
        Assert.Equal("a b not a not b", string.Join(' ', taps));
        taps.Clear();
        Show(UIFocusType.Rect1, new(-4, 0, 0), "c");
        Show(UIFocusType.Rect1, new(4, 0, 0), "d", adds: true);
        Tap(-4, 0);
        Tap(4, 0);
        // The second Rect1 has taken the place of the first, so a tap where c was now counts as
        // beside d.
        Assert.Equal("not d d", string.Join(' ', taps));
        UIFocusHelper.Instance.HideForcus();
        Tap(0, 3);
        Assert.Equal("below", taps[^1]);
    }

    [Fact]
    public void While_a_hole_is_shown_the_screen_keeps_its_shape()
    {
        Show(UIFocusType.Rect1, default, "a");
        var width = Screen.Width;
        // Picks a shape unlike the present one, so that an unchanged width proves the request was
        // held off.
        GameUtils.FitScreen(width > 2000 ? 1600 : 2100, 900);
        Assert.Equal(width, Screen.Width);
        UIFocusHelper.Instance.HideForcus();
        GameUtils.FitScreen(2100, 900);
        // 2100 to 900 at a height of 1080 makes 1080 × 2100 / 900 = 2520.
        Assert.Equal(2520, Screen.Width);
    }

    /// <summary>Each of them shows other holes while the others still have to be told.</summary>
    [Fact]
    public void A_tap_beside_may_show_the_next_step()
    {
        var mask = UIFocusHelper.Instance;
        // One tap beside must reach all three callbacks, although the first already replaces the
        // circles. The rectangles they open must not take this same tap for their own, or "too
        // early" would show up.
        for (var type = UIFocusType.Circle1; type <= UIFocusType.Circle3; type++)
            mask.AddOneFocus(type, false, UIFocusHandAnim.NONE, () =>
            {
                taps.Add("next");
                mask.SetFocusOne(UIFocusType.Rect1, false, UIFocusHandAnim.NONE, () => taps.Add("too early"), null, null, null, default, new(50));
            }, null, null, null, default, new(50));
        game.Stage.Step();
        Tap(5, 3);
        Assert.Equal("next next next", string.Join(' ', taps));
    }

    [Theory]
    [InlineData(LocationTutorial.Map, -1, -1, 0, "map")]
    [InlineData(LocationTutorial.SelectLevel, 6, 2, 0, "tier 2")]
    [InlineData(LocationTutorial.SelectLevel, 6, 1, 0, "any tier")]
    [InlineData(LocationTutorial.SelectLevel, 7, 1, 0, null)]
    [InlineData(LocationTutorial.Map, -1, -1, 1, "second")]
    public void The_first_lesson_that_fits_and_was_not_seen_is_due(LocationTutorial location, int level, int tier, int seen, string? expected)
    {
        // Row order decides, as the first fitting row wins: "tier 2" stands before "any tier",
        // whose -1 fits every tier. "later" has level_show 6 against 5 finished levels, and "after
        // map" is marked as seen below, so "map" comes next and, once seen, "second".
        GameConfigManager.Instance.tableTutorialMap.datas =
        [
            Row("other tier", LocationTutorial.SelectLevel, 0), Row("tier 2", LocationTutorial.SelectLevel, 2),
            Row("any tier", LocationTutorial.SelectLevel, -1),
            Row("later", LocationTutorial.Map, -1, 6), Row("after map", LocationTutorial.Map, -1, 5, "map"), Row("map", LocationTutorial.Map, -1),
            Row("second", LocationTutorial.Map, -1),
        ];
        GameStage.Data.tutorial.SetInt("after map", 1);
        GameStage.Data.tutorial.SetInt("map", seen);
        GameplayManager.CurrentRestaurant = 2;
        GameUtils.GetDataRest(2).Levels = 5;
        // This call makes the choice that _currentTut holds afterwards, so it has to come before
        // the next line.
        Assert.Equal(expected != null, TutorialMapManager.Instance.CheckHasTutorialByLevel(location, level, tier));
        Assert.Equal(expected, TutorialMapManager.Instance._currentTut?.key_tut);

        static TutorialModel Row(string key, LocationTutorial location, int tier, int level = 5, string? ignored = null) =>
            new() { key_tut = key, res_id = 2, level_show = level, location = location, tier = tier, ignored_keys = ignored == null ? null : [ignored] };
    }
}
