/*
 * Plays a small burger kitchen through simulated time and checks what the grill, plate and bin
 * show after each press or wait. A test builds a TestKitchen, which starts the level by itself,
 * then presses items by name, lets time pass with Wait and reads the states back with See. Each
 * press also advances the stage by 0.2 seconds, so a wait has to be added up with the presses
 * before it. Boosts and pause flags are set directly on the game's managers, and every test builds
 * and disposes of its own kitchen.
 */
using Gameplay;

namespace SkilletStorm.Tests.Kitchens;

/// <summary>Somebody cooks in a small kitchen.</summary>
public sealed class KitchenTests
{
    [Fact]
    public void A_burger_is_cooked_put_together_and_served()
    {
        using var kitchen = new TestKitchen();
        kitchen.Press("PattyTray");
        Assert.Equal("cooking", kitchen.See("Grill"));
        kitchen.Press("PattyTray"); // there is one burner
        kitchen.Press("Grill"); // raw
        kitchen.Press("BunBasket");
        // Four presses have taken 0.8 seconds, so this brings the patty to 7.6 of its 8 seconds;
        // the next wait takes it to 8.6.
        kitchen.Wait(6.8);
        Assert.Equal(("cooking", "bun"), (kitchen.See("Grill"), kitchen.See("Plate")));
        kitchen.Wait(1);
        Assert.Equal("cooked", kitchen.See("Grill"));
        // The patty can move because the plate shows "bun"; the same press empties the burner.
        kitchen.Press("Grill");
        Assert.Equal(("empty", "burger"), (kitchen.See("Grill"), kitchen.See("Plate")));

        kitchen.Press("Plate"); // nobody wants it yet
        Assert.Equal("burger", kitchen.See("Plate"));
        kitchen.Orders.Add("Burger");
        kitchen.Press("Plate");
        Assert.Equal("empty", kitchen.See("Plate"));
        Assert.Equal(["Burger"], kitchen.Eaten);
    }

    [Fact]
    public void Forgotten_food_burns_and_goes_into_the_bin()
    {
        using var kitchen = new TestKitchen();
        kitchen.Press("PattyTray");
        // The press and the wait make 15.2 seconds, short of the 16 at which the patty burns (8 to
        // cook, 8 to stay good). The later 1.5 make it 16.7.
        kitchen.Wait(15);
        Assert.Equal("cooked", kitchen.See("Grill"));
        Assert.Null(TestKitchen.Level.LastBurntPart);
        kitchen.Wait(1.5);
        Assert.Equal("burnt", kitchen.See("Grill"));
        Assert.Equal("Grill", TestKitchen.Level.LastBurntPart?.Name);

        kitchen.Press("Grill");
        Assert.Equal(("empty", "open"), (kitchen.See("Grill"), kitchen.See("Trash")));
        Assert.Equal("Grill", TestKitchen.Level.LastTrashPart?.Name);
        // The bin's "open" animation lasts 0.6 seconds and then flows to "idle": the 0.2 of the
        // press left it open, one more second closes it.
        kitchen.Wait(1);
        Assert.Equal("idle", kitchen.See("Trash"));

        kitchen.Press("PattyTray");
        kitchen.Wait(8);
        kitchen.PressTwice("Grill"); // good food too, if somebody insists
        Assert.Equal(("empty", "open"), (kitchen.See("Grill"), kitchen.See("Trash")));
    }

    [Fact]
    public void An_upgrade_brings_a_second_burner_and_more_heat()
    {
        using var kitchen = new TestKitchen();
        TestKitchen.BuyUpgrade(1, 2);
        // The purchase is only written to the player's data, so the level is set up again for the
        // grill to get its second burner.
        kitchen.Start(again: true);
        kitchen.Press("PattyTray");
        kitchen.Press("PattyTray");
        kitchen.Press("PattyTray");
        Assert.Equal("cooking cooking", kitchen.See("Grill"));
        // The burners were started 0.2 seconds apart: the first has now had 6.0 seconds and the
        // second 5.8, where the upgraded grill needs 6. The third press found no empty burner.
        kitchen.Wait(5.4);
        Assert.Equal("cooked cooking", kitchen.See("Grill"));
    }

    [Fact]
    public void The_ring_shows_how_far_the_food_is_also_after_a_pause()
    {
        using var kitchen = new TestKitchen();
        var ring = kitchen.Kitchen.Node.Find("Timers/Grill")!.Child(0);
        Assert.False(ring.Active);
        kitchen.Press("PattyTray");
        kitchen.Wait(1.8);
        // Pausing takes both the flag and the halt of the gameplay animations, and both are undone
        // below. The 5 seconds in between must not count as cooking.
        GameplayManager.IsPausedOrStoppedAllMotions = Hearthkit.BOOL_EXTRA.TRUE;
        Hearthkit.SpineController.PauseAll(Hearthkit.SPINE_TAG.GAMEPLAY);
        kitchen.Wait(5);
        GameplayManager.IsPausedOrStoppedAllMotions = Hearthkit.BOOL_EXTRA.FALSE;
        Hearthkit.SpineController.ResumeAll(Hearthkit.SPINE_TAG.GAMEPLAY);
        // 2 seconds before the pause and 2 after it make 4 of 8, hence the 0.5 expected of both
        // animation and ring.
        kitchen.Wait(2);
        var grill = kitchen.Kitchen.TryGetHierachyItem("Grill")!.GetPart(0);
        Assert.True(ring.Active);
        Assert.Equal(0.5f, grill.SpinePercent, 0.01f);
        Assert.Equal(0.5f, ring.Find("Fill")!.Get<Image>()!.FillAmount, 0.01f);
        kitchen.Wait(4.2);
        kitchen.Press("BunBasket");
        kitchen.Press("Grill");
        Assert.False(ring.Active);
    }

    [Fact]
    public void Nothing_burns_with_teflon_and_ordered_food_cooks_itself()
    {
        using var kitchen = new TestKitchen();
        kitchen.Press("PattyTray");
        kitchen.Wait(9);
        // The patty is 9.2 seconds old, already cooked, with its burn time running. The 30 seconds
        // that follow would take it far past 16.
        TestKitchen.Level.IsUsingBoost_Teflon = true;
        kitchen.Kitchen.CheckAndHideAllTimersWhenUsingBoostNoBurnt();
        Assert.True(kitchen.Kitchen.Node.Find("Timers/Grill")!.Child(0).Find("Teflon")!.ActiveInScene);
        kitchen.Wait(30);
        Assert.Equal("cooked", kitchen.See("Grill"));

        // The first entry depends on a grill upgrade that was not bought, so it must be passed
        // over and "cooking" played.
        var patty = new AutoCookingConfig { cookingItemName = "Grill",
            playAnimConfig = [new() { playAnimName = "burnt", dependItems = [new() { itemName = "Grill", upgradeIndex = 2 }] },
                new() { playAnimName = "cooking" }] };
        Assert.False(AutoCookingUpdater.Iterate(patty, "Burger")); // the burner is taken
        kitchen.Press("BunBasket");
        kitchen.Press("Grill");
        Assert.True(AutoCookingUpdater.Iterate(patty, "Burger"));
        Assert.Equal("cooking", kitchen.See("Grill"));
    }

    [Fact]
    public void The_helping_hand_serves_what_is_ready()
    {
        using var kitchen = new TestKitchen();
        TestKitchen.Level.IsUsingBoost_HelpingHand_AutoServe = true;
        kitchen.Orders.AddRange(["Burger", "Burger"]);
        kitchen.Press("PattyTray");
        kitchen.Press("BunBasket");
        // The patty is 8.4 seconds old after this and ready for the bun. Only one burger gets
        // made, so one of the two orders stays open.
        kitchen.Wait(8);
        kitchen.Press("Grill");
        Assert.Empty(kitchen.Eaten); // a moment to see it
        kitchen.Wait(1);
        Assert.Equal(["Burger"], kitchen.Eaten);
        Assert.Equal("empty", kitchen.See("Plate"));
    }

    [Fact]
    public void Flash_fry_hurries_food_that_is_cooking_and_food_to_come()
    {
        using var kitchen = new TestKitchen();
        ConfigsManager.Instance.Main._FlashFryCookingTimeValue = 1;
        kitchen.Press("PattyTray");
        kitchen.Wait(3.8); // half done
        TestKitchen.Level.IsUsingBoost_FlashFry = true;
        kitchen.Kitchen.UpdateTimescalesDurationsFrom_BoostTime(true);
        // With the whole cooking time cut to 1 second, the remaining half takes 0.5: still cooking
        // after 0.45, done after 0.55.
        kitchen.Wait(0.45);
        Assert.Equal("cooking", kitchen.See("Grill"));
        kitchen.Wait(0.1);
        Assert.Equal("cooked", kitchen.See("Grill"));
        kitchen.Wait(7.8); // good for as long as ever
        Assert.Equal("cooked", kitchen.See("Grill"));
    }

    [Fact]
    public void In_an_endless_run_food_burns_sooner_with_every_step()
    {
        using var kitchen = new TestKitchen();
        DataRowEndless[] steps = [new() { gameplay = new() { TimeBurn = 8 } }, new() { gameplay = new() { TimeBurn = 3 } }];
        ConfigsManager.Instance.UpdateLevelsSpineTimescale_Endless(steps, kitchen.Kitchen.TryGetHierachyItem("Grill"), null);
        ConfigsManager.Instance.UpdateLevelsSpineTimescale_Endless(steps, kitchen.Kitchen.TryGetHierachyItem("Trash"), null); // never burns
        (GameplayManager.IsEndless, GameplayManager.CurrentLevel) = (true, 2);
        // At level 2 the second step counts, whose burn time is 3 seconds. Cooking still takes 8,
        // so 9 seconds after the press the patty has been good for 1 and has 2 left.
        kitchen.Kitchen.OnNextEndlessLevel(false);
        kitchen.Press("PattyTray");
        kitchen.Wait(8.8); // a second ago it was done
        Assert.Equal("cooked", kitchen.See("Grill"));
        Assert.Equal(2, kitchen.Kitchen.TryGetHierachyItem("Grill")!.GetPart(0).RemainingPlayingTimeOfCurrentAnimation_WithTimescale, 0.1f);
    }
}
