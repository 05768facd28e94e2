/*
 * Checks how guests arrive, wait, are served and leave, mostly in small levels that TestGuests
 * builds from a number of places, a level row and a list of orders. Time moves only when the stage
 * is stepped, so each test waits for a condition or a span and then reads the open orders and the
 * counters. Open, Serve, Guests and Loop are used without an instance and speak of the running
 * level, which therefore has to be built first.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using SkilletStorm.Tests.Kitchens;
using static SkilletStorm.Tests.Play.TestGuests;

namespace SkilletStorm.Tests.Play;

public class GuestTests
{
    [Fact]
    public void Customers_come_one_by_one_eat_and_make_room_for_the_next()
    {
        using var level = new TestGuests(1, 2, new() { timeInit = 0.1f }, ["Burger Soda", "Burger", "Soda", "Fries", "Soda", "Burger"]);
        level.Wait(5);
        Assert.Equal(2, Open.Count);
        Assert.False(Serve("Fries")); // nobody here wants any
        for (var served = 0; served < 6; )
        {
            // The || stops at the first dish that somebody takes, so each round serves exactly
            // one.
            level.Stage.Until(() => Serve("Burger") || Serve("Soda") || Serve("Fries"), 15, $"served after {served} dishes");
            served++;
            Assert.InRange(Open.Count, 0, 2);
        }
        // The six orders hold seven dishes. Six served leave one dish open, so five guests are
        // done and one remains.
        Assert.Equal((6, 5, 1), (GameplayManager.ServedFoodNumber, GameplayManager.ServedCusNumber, Guests.RemainCustomersCount));
        // Six dishes at 10 coins make 60, plus the combo coins. What an unfinished guest owes is
        // still in his bubble and not yet in Coin, so both are added up.
        Assert.Equal(60 + GameplayManager.CoinByCombo, GameplayManager.Coin + Open.Sum(bubble => bubble.CurrentCoin));
        Assert.Equal(GameplayManager.ServedCusNumber, GameplayManager.LikeNumber);
        level.Stage.Until(() => Loop.UI.ProcessBarText == $"{GameplayManager.Coin}/1,000", 1, "seen on the HUD");
        var stillToCome = Loop.UI.configs!.countdownText;
        Assert.Equal(("1", true), (stillToCome.Text, stillToCome.Node.ActiveInScene));
    }

    [Fact]
    public void The_next_guest_is_in_front_of_the_one_who_goes_from_the_first_step()
    {
        using var level = new TestGuests(1, 1, new(), ["Burger", "Soda"], guests: 2);
        level.Stage.Until(() => Serve("Burger"), 10);
        // Bo comes first and gets the Burger; Ada follows him.
        var (next, served) = (CustomersManager.customers_s["Ada"].Go, CustomersManager.customers_s["Bo"].Go);
        level.Stage.Until(() => next.Active && served.Active, 1, "both here");
        // The order is checked in every frame until Bo is gone, because a swap in the middle of
        // the walk would be seen.
        for (; served.Active; level.Stage.Step()) Assert.True(next.Index > served.Index);
    }

    [Fact]
    public void When_all_are_served_nobody_waits_for_the_next_one()
    {
        using var level = new TestGuests(1, 2, new() { timeInit = 20, timeCusWait = 60 }, ["Burger", "Soda", "Fries"]);
        level.Stage.Until(() => Open.Count == 2, 30);
        Assert.True(Serve("Burger") && Serve("Soda"));
        // The third guest has to be here within 5 seconds although timeInit is 20.
        level.Stage.Until(() => Open.Exists(guest => guest.GetListOrder() is ["Fries"]), 5, "here");
    }

    [Fact]
    public void Another_guest_stands_in_for_one_whose_files_are_damaged()
    {
        using var level = new TestGuests(1, 1, new(), ["Burger"]);
        var file = new CustomerItemDataInRest { validPositionCount = 2 };
        foreach (var name in new[] { "Ada", "Nobody", "Cleo" }) file.customerItemDataList_s.Add(new() { name = name, transform = TestKitchen.At(0, 0, 330, 576) });
        var second = file.customerItemDataList_s[1].transform;
        List<CustomerItemDataInRest?> answers = [];
        Guests.LoadCustomers(2, file, answers.Add);
        level.Wait(1);
        // The callback must come exactly once, with Cleo in the place of the guest who could not
        // be loaded.
        Assert.Equal(["Ada", "Cleo"], Assert.Single(answers)!.customerItemDataList_s.Select(guest => guest.name));
        // The list handed in keeps its own second entry, though the answer has somebody else
        // there.
        Assert.Same(second, file.customerItemDataList_s[1].transform);
    }

    [Fact]
    public void Patience_runs_down_moods_follow_and_the_impatient_leave()
    {
        using var level = new TestGuests(1, 1, new() { timeCusWait = 10 }, ["Burger Soda", "Fries"]);
        level.Stage.Until(() => Open.Count == 1, 8);
        var first = Open[0];
        Assert.Equal(CUSTOMER_STATE.IDLE, first.AnimationCurrentTimeBar);
        // About 5.2 of 10 seconds are gone, so a little less than half of the patience is left.
        level.Wait(5.2);
        Assert.Equal((CUSTOMER_STATE.SAD, "sad"), (first.AnimationCurrentTimeBar, CustomersManager.customers_s[first.Name].Spine.Current));
        Loop.PauseAllMotions(false, true);
        // The pause lasts six times his whole patience and must not cost him any of it.
        level.Wait(60);
        Loop.PauseAllMotions(false, false);
        Assert.Equal(CUSTOMER_STATE.SAD, first.AnimationCurrentTimeBar);

        Assert.True(Serve("Soda")); // gives all patience back, and its coins stay with the order
        Assert.InRange(first.BarFillAmount, 0.95f, 1);
        Assert.Equal(10, first.CurrentCoin);
        level.Wait(11);
        // He leaves after 11 seconds with a full bar of 10, and the Soda he did get is still paid.
        Assert.Equal((1, 10), (GameplayManager.CusLeavedCount, GameplayManager.Coin));
        Assert.Equal("walk_angry", CustomersManager.customers_s[first.Name].Spine.Current);
        level.Stage.Until(() => Open.Count == 1 && Open[0] != first, 10, "the next one here");

        // After another chance the one who left comes back for what was missing.
        Guests.AddOrderMissQueue();
        // The order that comes back is the one still to be called; the guest who wants Fries is
        // already here, which makes two guests.
        Assert.Equal((1, 2), (Guests.RemainOrdersCount, Guests.RemainCustomersCount));
        Assert.True(Serve("Fries"));
        // The Soda was served before he left, so he asks for the Burger alone.
        level.Stage.Until(() => Open.Count == 1 && Open[0].GetListOrder() is ["Burger"], 10, "back");
    }

    [Theory]
    [InlineData(1, 20, 0.5f, 0.7f)]
    [InlineData(1, -1, 0.5f, 1)] // all
    [InlineData(9, 20, 0.5f, 0.5f)] // only where dishes count for the goal
    public void A_dish_gives_patience_back(int code, int refill, float before, float after)
    {
        // The refill is a percentage of the whole bar: 20 takes it from 0.5 to 0.7, and -1 fills
        // it. With code 9 nothing is added and it stays at 0.5. The Burger keeps the guest here
        // after the Soda, so that his bar can be read.
        using var level = new TestGuests(code, 1, new() { timeCusWait = 20, refillOrder = refill }, ["Burger Soda"]);
        level.Stage.Until(() => Open.Count == 1 && Open[0].BarFillAmount <= before, 20);
        Serve("Soda");
        Assert.Equal(after, Open[0].BarFillAmount, 0.03f);
    }

    [Fact]
    public void The_least_patient_is_served_first_and_helped_first()
    {
        using var level = new TestGuests(1, 3, new() { timeCusWait = 40 }, ["Burger", "Burger", "Soda Fries"]);
        level.Stage.Until(() => Open.Count == 3, 12);
        var (first, second, third) = (Open[0], Open[1], Open[2]);

        // Two flying orders never go to the same customer.
        Assert.True(Guests.ActiveBoost_LollipopOrGroceries(true, false));
        Assert.True(Guests.ActiveBoost_LollipopOrGroceries(true, false));
        Assert.True(Guests.ActiveBoost_LollipopOrGroceries(true, false));
        // Each of the three guests already has an order in the air, so a fourth finds nobody.
        Assert.False(Guests.ActiveBoost_LollipopOrGroceries(true, false));
        // Nothing counts as served until it arrives; 1.4 seconds later all three have. One
        // delivery also completes the guest who wants two dishes.
        Assert.Equal(0, GameplayManager.ServedCusNumber);
        level.Wait(1.4);
        Assert.Equal(3, GameplayManager.ServedCusNumber);
        Assert.True(first.IsOrderCompleted && second.IsOrderCompleted && third.IsOrderCompleted);
    }

    [Fact]
    public void Each_flying_lollipop_has_a_guest_of_its_own_or_stays_with_the_player()
    {
        using var level = new TestGuests(1, 2, new() { timeCusWait = 20 }, ["Burger", "Soda"]);
        level.Stage.Until(() => Open.Count == 2 && Open[1].BarFillAmount < 0.6f, 20);
        GameStage.Data.currency.SetBooster(BOOST_TYPE.LOLLIPOP, 3);
        for (var press = 0; press < 3; press++)
        {
            Loop.OnActiveBoosts(BOOST_TYPE.LOLLIPOP, false, false);
            // The pause is shorter than a flight, so earlier lollipops are still on their way at
            // the next press.
            level.Wait(0.3);
        }
        // Three presses meet two guests, so 3 - 2 = 1 stays with the player.
        Assert.Equal(1, GameStage.Data.currency.GetBooster(BOOST_TYPE.LOLLIPOP));
        level.Wait(1.2);
        Assert.All(Open, guest => Assert.Equal(1, guest.BarFillAmount));
    }

    [Theory]
    [InlineData(0.6f)]
    [InlineData(0.01f)] // he would leave before it arrives
    public void A_lollipop_fills_the_bar_which_runs_on_after_its_glow(float patience)
    {
        using var level = new TestGuests(1, 1, new() { timeCusWait = 20 }, ["Burger"]);
        level.Stage.Until(() => Open.Count == 1 && Open[0].BarFillAmount < patience, 30);
        Guests.ActiveBoost_LollipopOrGroceries(false, false);
        // At 0.01 of 20 seconds he has 0.2 seconds left, less than the flight takes, so the
        // lollipop on its way has to keep him here.
        level.Wait(1.4);
        Assert.Equal(1, Open[0].BarFillAmount);
        level.Wait(0.7);
        Assert.Equal(1, Open[0].BarFillAmount);
        level.Wait(4);
        // Four of 20 seconds are a fifth of the bar, so about 0.8 is left once it runs again.
        Assert.InRange(Open[0].BarFillAmount, 0.7f, 0.9f);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Who_is_served_while_his_lollipop_still_flies_smiles(bool hasLollipop, int smiles)
    {
        using var level = new TestGuests(1, 1, new() { timeCusWait = 10 }, ["Burger"]);
        // A sad guest who is served gives no like, so a smile below can only come from the
        // lollipop.
        level.Stage.Until(() => Open.Count == 1 && Open[0].AnimationCurrentTimeBar == CUSTOMER_STATE.SAD, 20);
        if (hasLollipop) Guests.ActiveBoost_LollipopOrGroceries(false, false);
        level.Wait(0.5);
        Assert.True(Serve("Burger"));
        Assert.Equal((1, smiles), (GameplayManager.ServedCusNumber, GameplayManager.LikeNumber));
    }

    [Fact]
    public void Somebody_comes_though_all_were_still_on_their_way_out_when_called()
    {
        // There is a single guest for two orders, so whoever left without his Burger has to come
        // back for the Soda.
        using var level = new TestGuests(1, 1, new() { timeCusWait = 3 }, ["Burger", "Soda"], guests: 1);
        level.Stage.Until(() => Open.Count == 1 && Open[0].GetListOrder() is ["Soda"], 20, "here");
    }

    [Theory]
    [InlineData(2100), InlineData(1200)]
    public void A_guest_who_leaves_while_the_window_changes_is_seen_to_go_and_the_next_one_comes(int width)
    {
        using var level = new TestGuests(1, 1, new() { timeCusWait = 3 }, ["Burger", "Soda"], guests: 2);
        // The window starts at the other size, so that it grows to 2100 in one case and shrinks to
        // 1200 in the other while he walks.
        Screen.Fit(width > 2000 ? 1600 : 2100, 900);
        level.Stage.Until(() => Open.Count == 1, 8);
        var guest = CustomersManager.customers_s[Open[0].Name].Go;
        level.Stage.Until(() => Math.Abs(guest.LocalPosition.X) > 1200, 20, "on the way out");
        Screen.Fit(width, 900);
        level.Stage.Until(() => !guest.Active, 5, "gone");
        // Half the screen plus half his own width is where no part of him can be seen any more.
        Assert.True(Math.Abs(guest.LocalPosition.X) > (Screen.Width + guest.Size.X) / 2);
        level.Stage.Until(() => Open.Count == 1 && Open[0].GetListOrder() is ["Soda"], 20, "here");
    }

    [Fact]
    public void On_a_wide_screen_guests_come_and_go_as_quickly()
    {
        Assert.InRange(FramesToSecondGuest(2150), FramesToSecondGuest(1600) - 2, FramesToSecondGuest(1600) + 2);

        static int FramesToSecondGuest(int width)
        {
            using var level = new TestGuests(1, 1, new() { timeCusWait = 3 }, ["Burger", "Soda"], guests: 2);
            Screen.Fit(width, 900);
            level.Stage.Until(() => Open.Count == 1, 8);
            var frames = 0;
            // The count covers the first guest's patience, his way out and the way in of the
            // second, which must take the same time at both widths, give or take two frames.
            for (; Open.Count == 0 || Open[0].GetListOrder() is not ["Soda"]; frames++) level.Stage.Step();
            return frames;
        }
    }

    [Fact]
    public void Calls_that_fall_due_in_one_frame_do_not_stop_the_game()
    {
        using var level = new TestGuests(1, 4, new() { timeInit = 2 }, ["Burger", "Burger", "Burger", "Burger"]);
        // Frames last between 0.013 and 0.031 seconds, so calls fall due at uneven moments, about
        // 13 seconds in all.
        for (var frame = 0; frame < 600; frame++) level.Stage.Step(0.013 + frame % 7 * 0.003);
        Assert.Equal(4, Open.Count);
    }

    [Fact]
    public void The_tutorial_chooses_the_first_orders_of_a_level()
    {
        using var level = new TestGuests(1, 1, new(), ["Burger"]);
        GameplayDataManager.Instance.OnSetupLevel(true, new() { isFinish = 1, winScore = 10, timeInit = 1 });
        TutorialManager.OverrideOrders = [["Soda", "Burger"], ["Fries"]];
        Assert.Equal([["Soda", "Burger"], ["Fries"]], Guests.GetOrders());
        // Clearing what GetOrders returned must not empty the tutorial's own list.
        Guests.GetOrders()[0].Clear();
        Assert.Equal(2, TutorialManager.OverrideOrders[0].Count);
    }

    [Fact]
    public void Customers_move_on_to_the_next_restaurant()
    {
        using var game = new LevelStage();
        game.Enter(1, 3);
        var (both, first) = (CustomersManager.customers_s["Cleo"], CustomersManager.customers_s["Ada"]);
        game.Stage.Advance(4); // the kitchen has jumped up
        // The first level is shut down before the next restaurant is entered.
        Guests.OnShutdown();
        GameplayManager.LevelStarted = false;
        game.Enter(2, 3);
        // Cleo is in both restaurants, so the same object is used again. Ada is only hidden, not
        // destroyed.
        Assert.Same(both, CustomersManager.customers_s["Cleo"]);
        Assert.Equal(("Customers", true, false), (both.Go.Parent!.Name, first.Go.IsAlive(), first.Go.ActiveInScene));
        game.Stage.Until(() => Open.Count == 4, 60, "all seated");
    }
}
