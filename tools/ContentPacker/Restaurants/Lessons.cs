using Gameplay;
using Hearthkit;
using SkilletStorm;

namespace ContentPacker.Restaurants;

/// <summary>
/// What levels teach. A step comes when the one before it was followed, or "when" something happens. It says a text and asks to
/// "tap" an item, or it shows a thing and waits for OK.
/// </summary>
sealed class Lessons
{
    public const string FileName = "lessons.json";
    const string Group = "Tutorial/";

    static readonly Dictionary<string, TutorialEvent> events = new()
    {
        ["order"] = TutorialEvent.FoodBubbleShowed, ["cooked"] = TutorialEvent.ChangedStateCooked, ["served"] = TutorialEvent.OnAfterServe,
        ["burnt"] = TutorialEvent.BurntFood, ["combo"] = TutorialEvent.ComboUnlocked, ["start"] = TutorialEvent.StartGameplay,
        ["video offered"] = TutorialEvent.ShowAdsButton,
    };

    /// <summary>Places on the screen, with half the size of the hole that shows them, and how far its middle is off in world units.</summary>
    static readonly Dictionary<string, (TutorialFocusPositionType Type, Vector2 Size, Vector2 Offset)> places = new()
    {
        ["order"] = (TutorialFocusPositionType.FoodBubble, new(115, 130), new(-0.6f, 0.1f)),
        ["goal"] = (TutorialFocusPositionType.GoalTopBar, new(290, 58), new(2.1f, 0)),
        ["clock"] = (TutorialFocusPositionType.CountdownPart, new(120, 50), new(-0.25f, 0)),
        ["combo bar"] = (TutorialFocusPositionType.ComboBar, new(150, 62), new(-0.42f, 0)),
        ["nothing burnt"] = (TutorialFocusPositionType.BurntCondition, new(135, 48), new(0.78f, 0)),
        ["nobody leaves"] = (TutorialFocusPositionType.NoCusLeaveCondition, new(135, 48), new(0.78f, 0)),
        ["nothing thrown away"] = (TutorialFocusPositionType.NoTrashCondition, new(135, 48), new(0.78f, 0)),
        ["video button"] = (TutorialFocusPositionType.AdsButton, new(190, 90), default),
        ["food"] = (TutorialFocusPositionType.ItemPart, new(150, 120), default),
        ["lollipop"] = (TutorialFocusPositionType.LollipopBoost, new(62, 62), default),
        ["happy hour"] = (TutorialFocusPositionType.HappyHourBoost, new(62, 62), default),
        ["groceries"] = (TutorialFocusPositionType.GroceriesBoost, new(62, 62), default),
    };

    readonly Kitchen? kitchen;
    readonly Menu? menu;
    readonly HashSet<string> terms;
    readonly List<TutorialBubble> bubbles = [];

    public TutorialData Data { get; } = new() { dbVersion = "1" };

    /// <param name="kitchen">None for lessons that come in every restaurant.</param>
    /// <param name="terms">All that can be said.</param>
    public Lessons(JsonPart file, Kitchen? kitchen, Menu? menu, HashSet<string> terms, Action<ContentException> fault)
    {
        (this.kitchen, this.menu, this.terms) = (kitchen, menu, terms);
        List<TutorialStepsForLevel> lessons = [];
        foreach (var lesson in file.List)
            try { lessons.Add(Read(lesson)); }
            catch (ContentException e) { fault(e); }
        (Data.steps, Data.bubbles) = ([.. lessons], [.. bubbles]);
    }

    TutorialStepsForLevel Read(JsonPart lesson)
    {
        lesson.Only("level", "order", "frowns", "steps");
        var result = new TutorialStepsForLevel { level = (int)lesson.Needed("level").Number, stage = 1 };
        List<TutorialStep> steps = [];
        // Where the lesson needs an order, that customer comes first, is alone until it is over, and has all the time in the world.
        var isAlone = lesson["order"] != null;
        if (isAlone)
            steps.Add(new()
            {
                trigger = TutorialEvent.SetupLevel, pauseFoodBubbleAfterActive = BOOL_EXTRA.TRUE,
                disableInteractions = true, mustStartWithThisOrders = true, overrideOrders = [new() { item = [Dish(lesson["order"]!)] }],
            });

        var follows = TutorialEvent.None; // what the step before asks for
        foreach (var part in lesson.Needed("steps").List)
        {
            part.Only("when", "say", "tap", "show", "sad");
            var when = part["when"] == null ? follows
                : events.TryGetValue(part["when"]!.Text, out var named) ? named : throw part.Fault($"\"when\" can be: {string.Join(", ", events.Keys)}");
            if (when == TutorialEvent.None) throw part.Fault("\"when\" does the lesson begin?");
            // The tap was followed, and the next thing takes its time: nobody may spoil it meanwhile. What is served is served by the tap.
            if (follows == TutorialEvent.OnClickFocus && when != follows && when != TutorialEvent.OnAfterServe)
                steps.Add(new() { trigger = follows, disableInteractions = isAlone });
            follows = part["tap"] != null ? TutorialEvent.OnClickFocus : TutorialEvent.OnClickBtnOK;
            steps.Add(new() { trigger = when, foodBubbleShowCount = when == TutorialEvent.FoodBubbleShowed ? 1 : 0, showBubbleID = Say(part, result.level) });
        }
        steps.Add(new() { trigger = follows, finishTutorial = true });
        foreach (var step in steps)
        {
            (step.startWithOneCustomer, step.startWithOneCustomerNumber, step.notCallNewCustomer, step.foodNotBurnt) = (isAlone, 1, isAlone, true);
            if (isAlone) step.pauseCombo = BOOL_EXTRA.TRUE; // nobody else comes who could go on with it
        }
        if (isAlone)
        {
            var end = steps[^1];
            (end.startWithOneCustomer, end.notCallNewCustomer, end.callOutCustomers) = (false, false, true);
            end.pauseFoodBubbleAfterActive = end.pauseCombo = BOOL_EXTRA.FALSE;
        }
        else if (steps[0].trigger != TutorialEvent.ShowAdsButton)
        {
            // The others wait while one reads, unless the level is over.
            steps[0].pauseGame = BOOL_EXTRA.TRUE;
            steps[^1].pauseGame = BOOL_EXTRA.FALSE;
        }
        steps[^1].foodNotBurnt = false;
        // It explains what happened, and excuses nothing where nothing may burn.
        if (steps[0].trigger == TutorialEvent.BurntFood) steps[^1].openWarningPopup = MODE_GAMEPLAY.NO_BURNT;
        if (lesson["frowns"] != null) // the first customer does, or there would be nobody to cheer up
        {
            if (!isAlone) steps.Insert(0, new() { trigger = TutorialEvent.SetupLevel, foodNotBurnt = true });
            (steps[0].angryFoodBar, steps[^1].angryFoodBar) = (BOOL_EXTRA.TRUE, BOOL_EXTRA.FALSE);
        }
        result.steps = [.. steps];
        return result;
    }

    string Dish(JsonPart part) => menu?.Dishes.ContainsKey(part.Text) == true ? part.Text : throw part.Fault($"\"{part.Text}\" is no dish of the menu");

    string Say(JsonPart part, int level)
    {
        var term = part.Needed("say").Text;
        if (!terms.Contains(Group + term)) throw part["say"]!.Fault($"there is no text \"{Group}{term}\"");
        TutorialFocusModel? focus = null;
        var isItem = false;
        if ((part["tap"] ?? part["show"]) is { } seen)
        {
            isItem = kitchen?.SizeOf(seen.Text) != null;
            if (isItem) focus = new() { itemName = seen.Text, size = Pair(kitchen!.SizeOf(seen.Text)!.Value * 0.55f),
                handIndex = part["tap"] == null ? UIFocusHandAnim.NONE : UIFocusHandAnim.CLICK };
            else if (places.TryGetValue(seen.Text, out var place)
                && (part["tap"] == null || place.Type == TutorialFocusPositionType.ItemPart || IsBooster(place.Type)))
                focus = new() { positionType = place.Type, size = Pair(place.Size), offset = Pair(place.Offset),
                    handIndex = part["tap"] == null ? UIFocusHandAnim.NONE : UIFocusHandAnim.CLICK,
                    // To the right of a booster the window would cut the hand off.
                    handDirection = IsBooster(place.Type) ? UIFocusHandDirection.BOTTOM_LEFT : UIFocusHandDirection.BOTTOM_RIGHT };
            else throw seen.Fault($"there is no item \"{seen.Text}\"; one can also \"show\": {string.Join(", ", places.Keys)}");
        }
        if (focus != null) (focus.type, focus.isShowImage) = (UIFocusType.Rect1, true);
        bubbles.Add(new()
        {
            id = $"{level}_{bubbles.Count + 1}", localTextCode = term, showBtnOk = part["tap"] == null,
            mcEmotion = part["sad"] == null ? MC_EMOTION.SMILE : MC_EMOTION.UPSET,
            focuses = focus == null ? null : [focus],
            // Where it covers neither the thing nor the customers.
            bubbleLocalPosition = new() { x = 0,
                y = isItem || focus?.positionType is TutorialFocusPositionType.ItemPart or TutorialFocusPositionType.AdsButton ? 60 : -230 },
        });
        return bubbles[^1].id;
    }

    static bool IsBooster(TutorialFocusPositionType type) =>
        type is TutorialFocusPositionType.LollipopBoost or TutorialFocusPositionType.HappyHourBoost or TutorialFocusPositionType.GroceriesBoost;

    /// <summary>The terms of all texts, as "Group/Term".</summary>
    public static HashSet<string> TermsOf(string content)
    {
        var folder = Path.Combine(content, "texts");
        return !Directory.Exists(folder) ? []
            : [.. Directory.GetFiles(folder, "*.csv")
                .SelectMany(file => File.ReadLines(file).Select(line => $"{Path.GetFileNameWithoutExtension(file)}/{line.Split(',')[0]}"))];
    }

    static Vector2Custom Pair(Vector2 value) => new() { x = value.X, y = value.Y };
}
