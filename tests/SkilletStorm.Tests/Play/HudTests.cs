/*
 * Drives the in-game display of a running level and checks what the player sees: booster buttons,
 * customers' patience bars, the goal bar, the recipe menu and the closing banner. A test opens a
 * level through TestGuests, where it needs set customers and orders, or through LevelStage, where
 * a numbered level will do. It then calls the UI or taps it, lets game time pass with Wait,
 * Advance or Step, and reads the nodes back. The game's managers are static and shared, so the
 * level is held in a using declaration and ends with its test.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;
using static SkilletStorm.Tests.Play.TestGuests;

namespace SkilletStorm.Tests.Play;

public class HudTests
{
    /// <summary>
    /// Looked up anew at each use through the running level, so it is only valid once a level has
    /// been entered; before that configs may be null.
    /// </summary>
    static UIConfigs Hud => Loop.UI.configs!;

    [Fact]
    public void Happy_hour_stops_every_bar_for_its_time_and_costs_one()
    {
        using var level = new TestGuests(1, 2, new() { timeCusWait = 30 }, ["Burger", "Soda"]);
        // The first bar has to drop below 0.8 beforehand, or the later check for a full bar would
        // prove nothing.
        level.Stage.Until(() => Open.Count == 2 && Open[0].BarFillAmount < 0.8f, 20);
        GameStage.Data.currency.SetBooster(BOOST_TYPE.HAPPY_HOUR, 2);
        Loop.UI.ActiveBoostGo_HappyHour = true;
        level.Wait(0.1);
        level.Stage.Tap(Hud.boostHappyHourButton.Node);
        level.Stage.Tap(Hud.boostHappyHourButton.Node); // one at a time
        // Happy hour lasts ten seconds, so after nine the bars must still be full and the check
        // mark must still hide the number.
        level.Wait(9);
        Assert.All(Open, bubble => Assert.Equal(1, bubble.BarFillAmount));
        Assert.True(Hud.boostHappyHourCheck.Active);
        Assert.False(Hud.boostValueGo_HappyHour.Active);
        // About 13 seconds after the tap, patience has run for some 3 of its 30 seconds, which
        // leaves a bar near 0.9. The range allows for the time that the taps take.
        level.Wait(4);
        Assert.All(Open, bubble => Assert.InRange(bubble.BarFillAmount, 0.8f, 0.95f));
        // Of two boosters one is left, which shows that the second tap was not charged.
        Assert.Equal((false, true, "1"), (Hud.boostHappyHourCheck.Active, Hud.boostValueGo_HappyHour.Active, Hud.boostHappyHourNumberText.Text));
    }

    [Fact]
    public void A_double_tap_does_not_waste_a_lollipop_on_who_has_just_got_one()
    {
        using var level = new TestGuests(1, 2, new() { timeCusWait = 30 }, ["Burger", "Soda"]);
        level.Stage.Until(() => Open.Count == 2, 20);
        GameStage.Data.currency.SetBooster(BOOST_TYPE.LOLLIPOP, 3);
        // Each pair holds the pause after a press and the stock expected right after that press.
        // The first press takes 3 to 2, the second comes 0.2 seconds later and is ignored, and the
        // third, 0.7 seconds after the first, takes 2 to 1.
        foreach (var (wait, left) in new[] { (0.2, 2), (0.5, 2), (0, 1) })
        {
            UIManager.Instance.OnBoostButtonPressed_Lollipop(false, false);
            Assert.Equal(left, GameStage.Data.currency.GetBooster(BOOST_TYPE.LOLLIPOP));
            level.Wait(wait);
        }
    }

    [Fact]
    public void A_level_begins_without_the_happy_hour_of_the_last_one()
    {
        using var level = new LevelStage();
        GameStage.WinFirst(15);
        GameStage.Data.currency.SetBooster(BOOST_TYPE.HAPPY_HOUR, 2);
        level.Enter(1, 16);
        UIManager.Instance.OnBoostButtonPressed_HappyHour(false);
        // The level ends while happy hour is still running, so only the start of the next level
        // can clear the display. The booster already spent stays spent: 2 becomes 1.
        GameplayManager.Instance.EndForTester(false);
        level.Enter(1, 16);
        Assert.Equal((false, true, "1"), (Hud.boostHappyHourActiveRoot.Active, Hud.boostValueGo_HappyHour.Active, Hud.boostHappyHourNumberText.Text));
    }

    /// <summary>Without rules no plate is seen but the warning.</summary>
    [Theory]
    [InlineData(9, 0)]
    [InlineData(14, 1)]
    public void The_bar_turns_red_before_a_loss(int number, float alpha)
    {
        using var level = new LevelStage();
        level.Enter(1, number);
        // The shake turns the plate red at full alpha for a moment. Two seconds later the normal
        // sprite must be back, with the alpha it had before: 0 in level 9, which has no rules to
        // show, and 1 in level 14.
        UIManager.Instance.ShakeWholeTopbarEffect();
        Assert.Equal(("row_red", 1), Plate());
        level.Stage.Advance(2);
        Assert.Equal(("row", alpha), Plate());

        // Takes the first plate that is active in the scene. With none active it returns a null
        // name and 0, so the comparison fails instead of throwing.
        static (string, float) Plate() => SupportUIGameplay.Instance.GetListProgressBar().Find(plate => plate.Node.ActiveInScene) is { } plate
            ? (plate.Sprite!.Name, plate.Alpha) : default;
    }

    [Fact]
    public void The_boosters_stand_where_the_shape_of_the_screen_wants_them()
    {
        using var level = new TestGuests(1, 1, new(), ["Burger"]);
        // With a height of 900 the widths give ratios of about 2.33, 1.6 and 1.78. The narrow
        // screen is the only one that shrinks the boosters, and the 1600 case after it proves that
        // the scale returns to 1.
        foreach (var (width, x, scale) in new[] { (2100, -150, 1f), (1440, -60, 0.9f), (1600, -20, 1) })
        {
            Screen.Fit(width, 900);
            level.Stage.Step();
            Assert.Equal((x, scale), (Hud.boosters.AnchorOffset.X, Hud.boosters.LocalScale.X));
        }
    }

    /// <summary>A tap opens it until the next tap; who holds the button closes it by letting go.</summary>
    [Theory]
    [InlineData(0.05, true)]
    [InlineData(1, false)]
    public void The_recipes_can_be_read_without_holding_the_button(double held, bool stays)
    {
        using var level = new LevelStage();
        level.Enter(1, 8);
        level.Stage.Advance(3);
        // The menu counts as open while its component can be found in a loaded scene, so this also
        // notices a menu that was hidden by removal.
        bool IsOpen() => Scenes.First<UIMenuParams>() != null;
        level.Stage.Host.MovePointer(TestStage.Middle(UIManager.Instance.configs!.menuButton.Node));
        level.Stage.Host.PressPointer(true);
        // A press of 0.05 seconds counts as a tap and one of a second as a hold. In both cases the
        // menu must already be open before the button is let go.
        level.Stage.Advance(held);
        Assert.True(IsOpen());
        level.Stage.Host.PressPointer(false);
        level.Stage.Advance(2);
        // The level is paused exactly as long as the menu is open, so both values must change
        // together.
        Assert.Equal((stays, stays ? BOOL_EXTRA.TRUE : BOOL_EXTRA.FALSE), (IsOpen(), GameplayManager.IsPausedOrStoppedAllMotions));
        // Only the tapped menu is still open here, and a tap away from the button has to close it.
        if (stays) level.Stage.Tap(new Vector2(960, 300));
        Assert.False(IsOpen());
    }

    [Fact]
    public void Recipes_that_close_after_the_level_let_nothing_cook_on()
    {
        using var level = new LevelStage();
        level.Enter(1, 8);
        // The order matters: the menu opens during the level and closes after its end. Closing
        // normally lets the level run again, which must not replace the USELESS state of a
        // finished level.
        UIManager.Instance.ChangeMenuState(true);
        GameplayManager.Instance.EndForTester(true);
        UIManager.Instance.ChangeMenuState(false);
        Assert.Equal(BOOL_EXTRA.USELESS, GameplayManager.IsPausedOrStoppedAllMotions);
    }

    [Fact]
    public void The_bar_of_the_goal_fills_and_never_overflows()
    {
        using var level = new TestGuests(1, 1, new() { winScore = 200 }, ["Burger"]);
        var fill = Hud.processBarFillRect;
        var width = fill.Parent!.Size.X;
        Loop.UI.SetProcessBarText(100);
        // The fill moves to its new width over time, so it is measured only after half a second.
        level.Wait(0.5);
        var half = fill.Size.X;
        Assert.Equal(("100/200", true), (Hud.processBarText.Text, half > 0));
        // The text keeps the true score, but the width stops at the full bar. As 100 of 200 is
        // half, the full bar must be exactly twice that width.
        Loop.UI.SetProcessBarText(450);
        level.Wait(0.5);
        Assert.Equal(("450/200", half * 2), (Hud.processBarText.Text, fill.Size.X));
        Assert.InRange(half * 2, width * 0.8f, width);
    }

    [Fact]
    public void The_bar_forgets_the_old_goal_when_a_night_has_a_new_one()
    {
        using var level = new TestGuests(1, 1, new() { winScore = 200 }, ["Burger"]);
        Loop.UI.SetProcessBarText(100);
        // After so short a wait the fill may still be on its way to 100 of 200.
        level.Wait(0.1);
        GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore = 400;
        Loop.UI.UpdateEndlessNextGoal();
        // With the goal at 400 the same score is a quarter, and the width is set at once. If the
        // earlier movement were still alive, it would pull the bar away from this width during the
        // next half second.
        var quarter = Hud.processBarFillRect.Size.X;
        level.Wait(0.5);
        Assert.Equal(quarter, Hud.processBarFillRect.Size.X);
    }

    [Fact]
    public void Served_customers_are_counted_where_they_are_the_goal()
    {
        using var level = new TestGuests(9, 1, new() { winScore = 4 }, ["Burger"]);
        // Code 9 makes served customers the goal, so the text has to come from this counter and
        // not from the coins.
        GameplayManager.ServedCusNumber = 3;
        Loop.UpdateProcessBarText();
        level.Wait(0.5);
        Assert.Equal("3/4", Hud.processBarText.Text);
    }

    [Fact]
    public void The_restaurant_says_that_it_closes_unless_the_level_is_being_lost()
    {
        using var level = new TestGuests(1, 1, new(), ["Burger"]);
        Loop.UI.ActiveCloseBanner(true, "GamePlay/level_cus_close_text");
        // The banner has grown to full size after one second and has shrunk to nothing after
        // three.
        level.Wait(1);
        Assert.Equal(1, Hud.closedGo.LocalScale.X, 0.01f);
        level.Wait(2);
        Assert.Equal(0, Hud.closedGo.LocalScale.X);

        // While the closing notice is blocked, a request to drop it down must do nothing. The
        // reset lifts the block, and the same request then works.
        Loop.UI.SetCanShowCloseBubble(false);
        Loop.UI.ActiveCloseDropDown(true);
        Assert.False(Hud.closeDropDown.Active);
        Loop.UI.ResetShowCloseBubble();
        Loop.UI.ActiveCloseDropDown(true);
        Assert.Equal((true, false), (Hud.closeDropDown.Active, Hud.closedGo.Active));
    }
}
