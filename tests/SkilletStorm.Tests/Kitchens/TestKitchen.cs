/*
 * Builds a playable burger kitchen in memory, without restaurant files, and gives tests simple
 * ways to press, wait and look. The constructor sets up the managers, upgrades and configuration,
 * fills the item records, lets the caller change them, and only then has RestaurantController
 * build the kitchen, attach timers and start the level. Afterwards a tap on a part runs through
 * the game's own interactions, and dishes that are served reach the Eater callback, which matches
 * them against Orders. Managers are reached through static instances, so only one kitchen should
 * be alive at a time.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Kitchens;

/// <summary>
/// A burger kitchen made of records, with guests who only want food. Patties cook for 8 seconds, stay good for 8 more, and go
/// with a bun on the plate; the second level of the grill has two burners and cooks in 6.
/// </summary>
sealed class TestKitchen : IDisposable
{
    const int Rest = 1;
    /// <summary>
    /// Created before the constructor body runs, which already relies on the stage; Dispose ends
    /// it.
    /// </summary>
    readonly GameStage game = new();
    readonly Dictionary<string, RestaurantItemComponentsContainer> items = [];

    /// <param name="change">Puts in other items, or others' records, before the kitchen is built.</param>
    public TestKitchen(Action<TestKitchen>? change = null, bool start = true, GameplayConfig? config = null)
    {
        // The managers come first, because the set-up below and the kitchen itself reach them
        // through their static instances.
        var level = new Node("Level");
        level.Add<GameplayManager>();
        level.Add<CustomersManager>();
        level.Add<UIManager>();
        level.Add<AudioManager>();
        var general = new Node("General").Add<GeneralResourcesManager>();
        (general.TouchAreaGo, general.timerBundleGo) = (TouchArea(), FoodTimer());
        GameConfigManager.Instance.tableUpgrade.Set(Rest, new() { datas = [.. Upgrades()] });
        // Without a burn delay a patty burns right at the end of its good time, 16 seconds after
        // it was put on. A config from the caller replaces this one entirely, so it has to name
        // the grill itself if the grill's times matter.
        ConfigsManager.Instance.Set(new() { foodBurntDelay = 0 }, Rest, config ?? new()
        {
            spineTimeScaleItems = [new() { itemName = "Grill" }],
            spineTimeScaleItems_Endless = [new() { itemName = "Grill" }],
        });

        AddBurgerKitchen();
        // Runs after the default records are in, so the caller can remove or replace them, and
        // before Kitchen exists, so it must not use that.
        change?.Invoke(this);
        Kitchen = new Node("Kitchen").Add<RestaurantController>();
        // Takes a dish only if it was ordered and crosses off one matching order. Returning false
        // refuses it, and the burger then stays on the plate.
        Kitchen.Eater = (dish, _) =>
        {
            if (!Orders.Remove(dish)) return false;
            Eaten.Add(dish);
            return true;
        };
        // The build reports through callbacks, so the stage runs until one of them has come. After
        // a failure the constructor returns with BuildError set, without timers or a started
        // level, and leaves the check to the test.
        var built = false;
        Kitchen.SetData(Rest, items, () => built = true, e => BuildError = e);
        Stage.Until(() => built || BuildError != null, 1);
        if (BuildError != null) return;
        // Gives each part of a timed item its own ring, whether or not the part is active yet.
        // Every name in Timers must be an item of the kitchen, so a test that removes the grill
        // must also take it off this list.
        general.BuildTimers(Kitchen.Node,
            [.. Timers.Select(t => new TimerPackData { name = t, rects = [.. Kitchen.TryGetHierachyItem(t)!.Parts.Select(_ => At(0, 0, 90, 90))] })]);
        if (start) Start();
    }

    public TestStage Stage => game.Stage;
    public RestaurantController Kitchen { get; }
    public Exception? BuildError { get; private set; }
    public List<string> Orders { get; } = [];
    public List<string> Eaten { get; } = [];
    public List<string> Timers { get; } = ["Grill"];
    public static GameplayManager Level => GameplayManager.Instance;

    /// <summary>
    /// Sets the level up first and lets it run last: the goal and status variables are reset before
    /// the kitchen, and motion is released before play starts. Call it again with true to play
    /// another level in the same kitchen, for instance after buying an upgrade.
    /// </summary>
    public void Start(bool again = false)
    {
        GameplayDataManager.Instance.OnSetupLevel(true, new() { winScore = 1 });
        Level.ResetStatusVariables(true);
        Kitchen.OnSetupLevel(again);
        GameplayManager.LevelStarted = true;
        GameplayManager.IsPausedOrStoppedAllMotions = BOOL_EXTRA.FALSE;
        Kitchen.OnStartGameplay();
    }

    // What a player does and sees

    public void Press(string item, int part = 0)
    {
        Stage.Tap(TouchOf(item, part));
        Stage.Advance(0.2); // presses that are further apart are single ones
    }

    /// <summary>
    /// Both taps come before the clock is advanced, which makes them a double click.
    /// </summary>
    public void PressTwice(string item, int part = 0)
    {
        Stage.Tap(TouchOf(item, part));
        Stage.Tap(TouchOf(item, part));
        Stage.Advance(0.2);
    }

    /// <summary>
    /// Taps land on the last child of the part's object, so the touch area has to stay last there.
    /// </summary>
    Node TouchOf(string item, int part) => Utilities.LastChild(Kitchen.TryGetHierachyItem(item)!.GetPart(part).go)!;

    /// <summary>The states of the parts that are there.</summary>
    public string See(string item) =>
        string.Join(" ", Kitchen.TryGetHierachyItem(item)!.Parts.Where(p => p.IsActive).Select(p => p.AnimationNameOrImageCollectionState ?? "-"));

    public void Wait(double seconds) => Stage.Advance(seconds);

    // What it is made of

    public void Remove(string item) => items.Remove(item);
    public RestaurantItemComponentsContainer this[string item] => items[item];

    /// <summary>The records go through their text, as in a restaurant's file.</summary>
    public void Add(string name, StageObject? graphic, params (string Kind, object Record)[] components)
    {
        // A name that is already there gets a new container, which is how a test swaps an item.
        // The kinds and the written records are two lists matched by position.
        var container = items[name] = new(graphic);
        container.SetData(new() { types = [.. components.Select(c => c.Kind)], datas = [.. components.Select(c => Json.Write(c.Record))] });
    }

    /// <summary>
    /// Anchors and pivot are in the middle, so x and y are the distance from the parent's centre to
    /// the rectangle's own.
    /// </summary>
    public static RectTransformData At(float x, float y, float width, float height) => new()
    {
        localPosition = new() { x = x, y = y }, size = new() { x = width, y = height }, scale = new() { x = 1, y = 1, z = 1 },
        anchorMin = new() { x = 0.5f, y = 0.5f }, anchorMax = new() { x = 0.5f, y = 0.5f }, pivot = new() { x = 0.5f, y = 0.5f },
    };

    /// <summary>Parts side by side that can be tapped.</summary>
    public static (string, object) Parts(int count, float x, float y) => ("RestaurantItem", new RestaurantItemData
    {
        parentTransformName = "Interaction Items", rectTransformDatas = [.. Enumerable.Range(0, count).Select(i => At(x + 180 * i, y, 170, 150))],
        touchAreas = [.. Enumerable.Repeat(At(0, 0, 170, 150), count)],
    });

    /// <summary>
    /// Makes a skeleton template with nothing but named animations and their lengths in seconds,
    /// which is enough for states to play and follow each other.
    /// </summary>
    public static Node Animated(string name, params (string Name, float Length)[] animations)
    {
        var template = Node.NewTemplate(name);
        template.Add<Skeleton>().Data =
            new([.. animations.Select(a => new SkeletonAnimation(a.Name, a.Length) { Round = a.Length })]) { Name = name, Skins = { [""] = [] } };
        return template;
    }

    /// <summary>
    /// The names of items and states tie the records together: an interaction works when this item
    /// and its target are in the named states, and it then plays a new state on each. A rename must
    /// be made in every record that mentions it. The grill's "cooking" and "cooked" are only 2
    /// seconds long, yet last as long as the upgrade says.
    /// </summary>
    void AddBurgerKitchen()
    {
        Add("Trash", Animated("Trash", ("idle", 1), ("open", 0.6f)), Parts(1, 820, -400),
            ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "idle" }] }),
            ("AnimationMeaning", new AnimationMeaningData { meanings = [new() { animation = "open", type = ANIMATION_MEANING_TYPE.IS_TRASH }] }),
            ("StateFlow", new StateFlowData { flows = [new() { fromAnimation = "open", toAnimation = "idle" }] }));
        // Has two parts, of which the first level uses one. There is no interaction for "cooking",
        // so pressing raw food does nothing. "Burnt" flows nowhere and holds the burner until it
        // is pressed; good food needs a double click to reach the bin.
        Add("Grill", Animated("Grill", ("empty", 1), ("cooking", 2), ("cooked", 2), ("burnt", 1)), Parts(2, -360, -260),
            ("CreationConditions", new CreationConditionsData()),
            ("CreationSpineState", new CreationSpineStateData
            {
                creationStates = [.. Enumerable.Range(0, 3).Select(i => new SpineStateByUpgradeLevelInfo { upgradeLevelIndex = i, animationName = "empty" })],
            }),
            ("InteractToChangeState", new InteractToChangeStateData
            {
                interactions =
                [
                    new() { thisItemState = new() { name = "cooked" }, targetItemName = "Plate", targetAnim_From = "bun", targetAniName_To = "burger",
                        ownerPlayAnimationAfter = Empty },
                    new() { thisItemState = new() { name = "burnt" }, targetItemName = "Trash", targetAniName_To = "open", ownerPlayAnimationAfter = Empty },
                    new() { type = USER_INTERACTION_TYPE.DOUBLE_CLICK, thisItemState = new() { name = "cooked" }, targetItemName = "Trash",
                        targetAniName_To = "open", ownerPlayAnimationAfter = Empty },
                ],
            }),
            ("ShowFoodTimer", new ShowFoodTimerData
            {
                configs = [new() { animName = "cooking", offWhenCompleted = true },
                    new() { animName = "cooked", type = FOOD_TIMER_TYPE.COOKED, offWhenCompleted = true }],
            }),
            ("AnimationMeaning", new AnimationMeaningData { meanings = [new() { animation = "burnt", type = ANIMATION_MEANING_TYPE.IS_BURNT }] }),
            ("StateFlow", new StateFlowData
            {
                flows = [new() { fromAnimation = "cooking", toAnimation = "cooked", isLoop = false },
                    new() { fromAnimation = "cooked", toAnimation = "burnt" }],
            }));
        Add("PattyTray", null, Parts(1, -640, -400), ("InteractToChangeState", new InteractToChangeStateData
        {
            interactions = [new() { targetItemName = "Grill", targetAnim_From = "empty", targetAniName_To = "cooking" }],
        }));
        // Works only on an empty plate, so a second press cannot put another bun on it.
        Add("BunBasket", null, Parts(1, 120, -420), ("InteractToChangeState", new InteractToChangeStateData
        {
            interactions = [new() { targetItemName = "Plate", targetAnim_From = "empty", targetAniName_To = "bun" }],
        }));
        // Shows its state by pieces instead of a skeleton: "bun" is the bottom alone, "burger" all
        // three. The one list in transforms belongs to the one part and holds a rectangle for each
        // piece, in the order of pieces.
        Add("Plate", null, Parts(1, 400, -260),
            ("Gameplay.CollectionItem", new CollectionItemData
            {
                pieces = [new() { pieceName = "bottom" }, new() { pieceName = "patty" }, new() { pieceName = "top" }],
                definitions = [new() { stateName = "empty" }, new() { stateName = "bun", pieaceNames = ["bottom"] },
                    new() { stateName = "burger", pieaceNames = ["bottom", "patty", "top"] }],
                transforms = [[At(0, 0, 140, 50), At(0, 20, 140, 40), At(0, 50, 140, 60)]],
            }),
            ("CreationSpineState", new CreationSpineStateData { creationStates = [new() { animationName = "empty" }] }),
            ("InteractToServe", new InteractToServeData
            {
                interactions =
                [
                    new()
                    {
                        // The plate stays and goes back to "empty" when the burger is taken, ready
                        // for the next bun.
                        type = USER_INTERACTION_TYPE.POINTER_DOWN, ownerAnimation = new() { name = "burger" }, hideOwnerWhenServe = false,
                        ownerPlayAnimationWhenServe = new() { name = "empty" }, serveItemName = "Burger",
                    },
                ],
            }));
    }

    static PlaySpine Empty => new() { name = "empty", loop = true };

    /// <summary>
    /// Level 1 cooks in 8 seconds, burns after 8 more and has one burner; levels 2 and 3 take 6 and
    /// 10 and have two.
    /// </summary>
    static IEnumerable<UpgradeData> Upgrades()
    {
        for (var level = 1; level <= 3; level++)
            yield return new() { id = 1, configName = "Grill", level = level, cookTime = level == 1 ? 8 : 6, burnTime = level == 1 ? 8 : 10,
                capacity = level == 1 ? 1 : 2 };
    }

    /// <summary>
    /// Changes only the player's stored data, so the level must be set up or entered again for it
    /// to show. Being static, it also serves tests that load a full restaurant.
    /// </summary>
    public static void BuyUpgrade(int item, int level) => GameStage.Player.GetDataRes(Rest).dataUpgrade.SaveUpgradeData(new(item, level, 0));

    static Node TouchArea()
    {
        var area = Node.NewTemplate("Touch");
        area.Add<Image>().Alpha = 0;
        area.Add<PointerDownHandler>();
        return area;
    }

    /// <summary>
    /// The tests look up "Fill" and "Teflon" by name, so the names matter. Hits is off so that the
    /// images do not catch taps meant for the food.
    /// </summary>
    static Node FoodTimer()
    {
        var timer = Node.NewTemplate("Timer");
        foreach (var name in new[] { "Background", "Fill", "Teflon" }) Node.NewTemplate(name, timer).Add<Image>().Hits = false;
        var clocks = Node.NewTemplate("Clock Images", timer);
        for (var i = 0; i < 3; i++) Node.NewTemplate("rotate", Node.NewTemplate($"Clock {i}", clocks));
        return timer;
    }

    public void Dispose() => game.Dispose();
}
