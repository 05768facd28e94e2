/*
 * Builds small kitchens, each with just the items and components one rule needs, and checks how
 * they react to presses and time. The callback given to TestKitchen adds items or changes existing
 * ones such as Grill and Plate before the kitchen is built. Afterwards Press, PressTwice and Wait
 * drive it, and See returns the animations of an item's visible parts, separated by blanks, so an
 * empty string means that nothing is visible. Start(again: true) restarts the level in the same
 * kitchen. A failed build is kept in BuildError instead of being thrown.
 */
using Gameplay;
using static SkilletStorm.Tests.Kitchens.TestKitchen;

namespace SkilletStorm.Tests.Kitchens;

/// <summary>What single components of kitchen items do.</summary>
public sealed class ItemTests
{
    static readonly USER_INTERACTION_TYPE press = USER_INTERACTION_TYPE.POINTER_DOWN;

    [Fact]
    public void A_box_fills_the_free_places_and_no_more()
    {
        // Egg has three places and starts without any egg. SamePosition ties its place 1 to the
        // Grill, so that place does not count as free.
        using var kitchen = new TestKitchen(k =>
        {
            k.Add("Egg", Animated("Egg", ("raw", 1), ("done", 1)), Parts(3, -800, 100),
                ("SamePosition", new SamePositionData { infos = [new() { index = 1, withs = [new() { itemName = "Grill" }] }] }));
            k["Egg"].restaurantItemData!.createdWhenLoadScene = false;
            k.Add("EggBox", null, Parts(1, -800, -100), ("InteractToCreateOtherItem", new InteractToCreateOtherItemData
            {
                interactions = [new() { itemName = "Egg", preChecking = true, playAnimation = new() { name = "raw" } }, new() { itemName = "Grill" }],
            }));
        });
        Assert.Equal("", kitchen.See("Egg"));
        // Each press adds one egg: the first goes to place 0, the second skips place 1 and goes to
        // place 2.
        kitchen.Press("EggBox");
        Assert.Equal("raw", kitchen.See("Egg"));
        kitchen.Press("EggBox");
        var eggs = kitchen.Kitchen.TryGetHierachyItem("Egg")!;
        Assert.Equal([true, false, true], eggs.Parts.Select(p => p.IsActive)); // the burner stands in the middle
        // A restart must also take away what was created during play, as eggs are not there when
        // the level loads.
        kitchen.Start(again: true);
        Assert.Equal("", kitchen.See("Egg"));
    }

    [Fact]
    public void One_end_can_change_another_item_or_all_its_parts()
    {
        // Each bell part goes from still to ring when pressed, to rest when the ring ends, and
        // back to still at the next press. The flows tell what a ringing bell does to the lamps,
        // and a flow without a targetName acts on the bell itself.
        using var kitchen = new TestKitchen(k =>
        {
            k.Add("Lamp", Animated("Lamp", ("off", 1), ("on", 1)), Parts(3, -800, 100),
                ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "off" }] }));
            k.Add("Bell", Animated("Bell", ("still", 1), ("ring", 1), ("rest", 1)), Parts(2, -800, -100),
                ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "still" }] }),
                ("InteractToChangeState",
                    new InteractToChangeStateData { interactions = [new() { targetAnim_From = "still", targetAniName_To = "ring" },
                        new() { targetAnim_From = "rest", targetAniName_To = "still" }] }),
                ("ChangeStateToChangeState", new ChangeStateToChangeStateData
                {
                    flows =
                    [
                        new() { thisAnimation = new() { name = "ring" }, targetName = "Lamp", targetAnimationFrom = new() { name = "on" }, targetAnimationTo = "off" }, // refused
                        new() { thisAnimation = new() { name = "ring" }, targetName = "Lamp", targetAnimationTo = "on",
                            chains = new() { isUseChain = true, isSame = false, chains = [2, 0] } },
                        new() { thisAnimation = new() { name = "ring", isComplete = true }, targetAnimationTo = "rest" },
                    ],
                }),
                ("Gameplay.DrinkFall", new ChangeStateToChangeStateData
                {
                    runAllTargetParts = true,
                    flows = [new() { thisAnimation = new() { name = "still" }, targetName = "Lamp", targetAnimationFrom = new() { name = "on" },
                        targetAnimationTo = "off" }],
                }));
        });
        // No lamp is on yet, so the first flow does not apply and the second does. Its chain maps
        // bell part 0 to lamp part 2, the first entry of [2, 0].
        kitchen.Press("Bell");
        Assert.Equal(("ring still", "off off on"), (kitchen.See("Bell"), kitchen.See("Lamp")));
        kitchen.Wait(1);
        Assert.Equal("rest still", kitchen.See("Bell"));
        // The chain would turn on lamp 0 for bell part 1. Since all lamps end up off, the flows
        // are tried in order and the chained one is not reached once the first has applied.
        kitchen.Press("Bell", 1); // a lamp is on: the first rule takes it
        Assert.Equal("off off off", kitchen.See("Lamp"));
        kitchen.Wait(1);
        // Bell part 1 has come to rest by now, so this press takes the second interaction and
        // leads it back to still.
        kitchen.Press("Bell", 1);
        Assert.Equal("rest still", kitchen.See("Bell"));
    }

    [Fact]
    public void Smoke_follows_the_pan()
    {
        using var kitchen = new TestKitchen(k =>
        {
            // The smoke takes its animation from the state of the Grill's food. It has two parts,
            // one for each place on the grill, and only the part above a filled place is visible.
            k.Add("Smoke", Animated("Smoke", ("white", 1), ("black", 1)), Parts(2, -360, -100), ("SmokeItem", new SmokeItemData
            {
                smokeItemName = "Grill",
                smokeItemNameAnimDefines = [new() { animName = "white" }, new() { animName = "white", type = FOOD_TIMER_TYPE.COOKED },
                    new() { animName = "black", type = FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT }],
            }));
            k["Smoke"].restaurantItemData!.createdWhenLoadScene = false;
        });
        Assert.Equal("", kitchen.See("Smoke"));
        kitchen.Press("PattyTray");
        Assert.Equal("white", kitchen.See("Smoke"));
        // Long enough for the patty to pass through cooking and burn, which changes the smoke from
        // white to black.
        kitchen.Wait(16.5);
        Assert.Equal("black", kitchen.See("Smoke"));
        // Emptying the grill hides the smoke at once, without any time passing.
        kitchen.Press("Grill");
        Assert.Equal("", kitchen.See("Smoke"));
    }

    [Fact]
    public void The_drink_machine_shares_its_time_among_the_cups()
    {
        // One machine serves two cups, with one pouring position each at x -500 and x -300 and its
        // resting place at x 0. A cup takes 4 s to fill, and only a cup in its fill animation
        // calls the machine.
        using var kitchen = new TestKitchen(k =>
        {
            k.Timers.Add("Cup");
            k.Add("DrinkMachine", Animated("DrinkMachine", ("idle", 1), ("pour", 20)), Parts(1, 0, 300),
                ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "idle" }] }),
                ("DrinkMachine", new DrinkMachineData
                {
                    animations = [new() { idleState = "idle", pouringState = "pour" }],
                    pouringPositionsOfUpgrades = [[At(-500, 200, 100, 100), At(-300, 200, 100, 100)]],
                }));
            k.Add("Cup", Animated("Cup", ("empty", 1), ("fill", 4), ("full", 1)), Parts(2, -500, 100),
                ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "empty" }] }),
                ("InteractToChangeState", new InteractToChangeStateData { interactions = [new() { targetAnim_From = "empty", targetAniName_To = "fill" }] }),
                ("TriggerDrinkMachine", new TriggerDrinkMachineData()),
                ("ShowFoodTimer", new ShowFoodTimerData { playTimeByItem = "Grill", configs = [new() { animName = "fill" }] }),
                ("StateFlow", new StateFlowData { flows = [new() { fromAnimation = "fill", toAnimation = "full" }] }));
        });
        // This node is kept across both restarts below, so a restart has to put the machine back
        // in place rather than build a new one.
        var machine = kitchen.Kitchen.TryGetHierachyItem("DrinkMachine")!.GetPart(0).go;
        float X() => machine.LocalPosition.X;
        kitchen.Wait(3); // empty cups do not call it
        Assert.Equal(0, X());
        kitchen.Press("Cup");
        Assert.Equal((-500, "pour"), (X(), kitchen.See("DrinkMachine")));
        kitchen.Wait(0.7);
        kitchen.Press("Cup", 1); // 3 s are left for the first, 4 for this: after 2 the machine goes on
        // The machine is still at the first cup 1.5 s after the second press and has reached the
        // second cup after 2 s.
        kitchen.Wait(1.5);
        Assert.Equal(-500, X());
        kitchen.Wait(0.5);
        Assert.Equal(-300, X());
        kitchen.Start(again: true); // in the middle of it
        Assert.Equal(0, X());
        kitchen.Press("Cup", 1);
        Assert.Equal(-300, X());
        // Just over the 4 s of one filling: with no cup left to fill, the machine goes home and
        // stops pouring.
        kitchen.Wait(4.1);
        Assert.Equal((0, "idle"), (X(), kitchen.See("DrinkMachine")));
        // Setting the state directly starts a filling without a press. The restart comes 0.05 s
        // later, and the wait after it shows that the interrupted move does not carry on.
        kitchen.Kitchen.TryGetHierachyItem("Cup")!.GetPart(1).SetState("fill", false, false);
        kitchen.Wait(0.05);
        kitchen.Start(again: true); // on its way
        kitchen.Wait(0.2);
        Assert.Equal(0, X());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Cups_that_fill_at_the_start_find_the_drink_machine_pouring(bool cupsFirst)
    {
        // The cup is created in its fill animation, so it calls the machine while the kitchen is
        // still being built. Adding the two items in either order must give the same result.
        using var kitchen = new TestKitchen(k =>
        {
            k.Timers.Add("Cup");
            if (cupsFirst) AddCups();
            k.Add("DrinkMachine", Animated("DrinkMachine", ("idle", 1), ("pour", 20)), Parts(1, 0, 300),
                ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "idle" }] }),
                ("DrinkMachine", new DrinkMachineData { animations = [new() { idleState = "idle", pouringState = "pour" }],
                    pouringPositionsOfUpgrades = [[At(-500, 200, 100, 100)]] }));
            if (!cupsFirst) AddCups();

            void AddCups() => k.Add("Cup", Animated("Cup", ("fill", 4), ("full", 1)), Parts(1, -500, 100),
                ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "fill" }] }),
                ("TriggerDrinkMachine", new TriggerDrinkMachineData()),
                ("ShowFoodTimer", new ShowFoodTimerData { playTimeByItem = "Grill", configs = [new() { animName = "fill" }] }),
                ("StateFlow", new StateFlowData { flows = [new() { fromAnimation = "fill", toAnimation = "full" }] }));
        });
        kitchen.Wait(1);
        var machine = kitchen.Kitchen.TryGetHierachyItem("DrinkMachine")!.GetPart(0);
        Assert.Equal((-500, "pour", 1), (machine.go.LocalPosition.X, machine.AnimationName, machine.SpineSkeletonTimeScale));
        // Together with the first wait this makes 5 s, more than the 4 s of the filling, so the
        // machine must be home and idle.
        kitchen.Wait(4);
        Assert.Equal((0, "idle"), (machine.go.LocalPosition.X, machine.AnimationName));
    }

    [Fact]
    public void A_tap_can_serve_from_another_item_hide_and_throw_away()
    {
        using var kitchen = new TestKitchen(k =>
        {
            k.Add("Cake", Animated("Cake", ("fresh", 1)), Parts(2, -800, 100),
                ("InteractToHide", new InteractToHideData { interactions = [new() { type = USER_INTERACTION_TYPE.DOUBLE_CLICK, isTrash = true }] }));
            k["Cake"].restaurantItemData!.doubleClickHasDelay = true;
            k.Add("Bell", null, Parts(1, -800, -100),
                ("InteractToServe", new InteractToServeData { interactions = [new() { type = press, ownerName = "Cake", serveItemName = "Cake" }] }));
        });
        // There is one order for two cakes, so the second press on the bell finds nobody to serve
        // and leaves cake 1 in its place.
        kitchen.Orders.Add("Cake");
        kitchen.Press("Bell");
        kitchen.Press("Bell");
        Assert.Single(kitchen.Eaten);
        Assert.Equal([false, true], kitchen.Kitchen.TryGetHierachyItem("Cake")!.Parts.Select(p => p.IsActive));
        // A single press must not throw the cake away, as the interaction asks for a double click.
        kitchen.Press("Cake", 1);
        Assert.Null(Level.LastTrashPart);
        kitchen.PressTwice("Cake", 1);
        Assert.Equal(("", "Cake"), (kitchen.See("Cake"), Level.LastTrashPart?.Name));
    }

    [Fact]
    public void An_upgrade_moves_the_pieces_of_a_dish_in_the_kitchen_that_stands()
    {
        using var kitchen = new TestKitchen(k =>
        {
            // Ties piece 1 of the dish, the patty, to the upgrade level of the Grill. The null in
            // the positions leaves piece 0 where it is.
            k["Plate"].collectionItemData!.pieces[1].upgradeIndexFromItem = "Grill";
            k["Plate"].upgradePositions = new() { datas = [[[null, At(0, 35, 140, 70)]]] };
        });
        // The node is fetched before the upgrade and read again after it, so the test passes only
        // if the standing dish is changed in place.
        var patty = kitchen.Kitchen.TryGetHierachyItem("Plate")!.GetPart(0).go.Find("patty")!;
        Assert.Equal(20, patty.LocalPosition.Y);
        BuyUpgrade(1, 2);
        kitchen.Kitchen.OnAfterUpgradeAll();
        Assert.Equal((35, 70), (patty.LocalPosition.Y, patty.Size.Y));
    }

    [Fact]
    public void An_item_without_places_has_no_parts_and_spoils_no_level()
    {
        using var kitchen = new TestKitchen(k => k.Add("Nook", null, Parts(0, 0, 0)));
        // The item can still be looked up; it just has a count of 0.
        Assert.Equal((null, 0), (kitchen.BuildError, kitchen.Kitchen.TryGetHierachyItem("Nook")!.Count));
    }

    [Fact]
    public void All_dishes_of_three_bases_and_three_toppings()
    {
        var data = new CollectionItemData();
        data.LoadData();
        string[] states = [.. data.definitions.Select(d => d.stateName)];
        // Dishes by number of pieces, from one to six. A dish takes one to three bases in any
        // order and then none to three toppings in any order: with two pieces that makes 3 x 2
        // pairs of bases and 3 x 3 of a base with a topping, 15 in all. The groups come in order
        // of first appearance, so the definitions must be sorted by length, with one extra entry
        // at the end.
        Assert.Equal([3, 15, 42, 72, 72, 36], data.definitions.SkipLast(1).GroupBy(d => d.pieaceNames.Length).Select(g => g.Count()));
        // The groups add up to 240, and the state "empty" makes 241. A smaller number would mean
        // that two dishes share a name.
        Assert.Equal(241, states.Distinct().Count());
        Assert.All(["b1bot", "b1bot-t3-t1bot", "b1bot-b2mid-b3top-t1top-t3-t2top", "b2bot-b1mid-t2mid-t3", "empty"], state => Assert.Contains(state, states));
        // A base may not follow a topping.
        Assert.DoesNotContain("b1bot-t1bot-b2mid", states);
    }

    [Fact]
    public void A_fault_in_the_files_is_reported_and_not_waited_for()
    {
        // The touch areas given here do not fit the Grill, and the message has to name the item so
        // that its author can find it.
        using var kitchen = new TestKitchen(k => k["Grill"].restaurantItemData!.touchAreas = [At(0, 0, 10, 10)]);
        Assert.Contains("Item: Grill", kitchen.BuildError!.Message);

        // The JSON breaks off in the middle of a list. ThrowsAny also accepts derived exceptions,
        // so only the start of the message is fixed.
        var e = Assert.ThrowsAny<Exception>(() =>
            new RestaurantItemComponentsContainer(new ComponentData { types = ["StateFlow"], datas = ["{\"flows\": ["] }));
        Assert.StartsWith("Error: ", e.Message);
    }

    [Fact]
    public void A_quiet_kitchen_and_a_busy_one_allocate_nothing()
    {
        using var kitchen = new TestKitchen();
        Level.IsUsingBoost_HelpingHand_AutoServe = true;
        // The grill and the buns are set to work and 3 s pass before measuring, so that what is
        // allocated once at the start does not count.
        kitchen.Press("PattyTray");
        kitchen.Press("BunBasket");
        kitchen.Wait(3);
        // Counts only what this thread allocates, so work moved to another thread would not show
        // up here.
        var before = GC.GetAllocatedBytesForCurrentThread();
        kitchen.Wait(2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
