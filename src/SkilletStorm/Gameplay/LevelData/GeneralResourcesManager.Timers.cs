/*
 * Builds food timers and heat gauges from lists of packs, places them by their kitchen parts, and
 * runs, hides or reruns the food timers by item name and index. Both kinds pass through Build,
 * which fills a registry by item name; a timer's place in its list is also the index of its part
 * and of its rect in the pack. The pack lists are kept so that UpdateTimersPosition can place
 * everything again. Load must have set timerBundleGo first, and RestaurantController must know the
 * items. Reset empties it all through ForgetTimers.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// The food timers and heat gauges of the restaurant that is loaded, by item and part.
public sealed partial class GeneralResourcesManager
{
    const string HeatTimerName = "HeatTimer";

    readonly Dictionary<string, List<FoodTimer>> foodTimers = [];
    readonly Dictionary<string, List<HeatTimer>> heatTimers = [];
    List<TimerPackData> timerPackData_FoodTimer = [], timerPackData_HeatTimer = [];

    /// <summary>Sets up the timers that the file of the restaurant being played names.</summary>
    public void BuildTimers(Node restFather)
    {
        var rest = GameplayManager.CurrentRestaurant;
        // An empty list counts as a missing file: both throw before anything is built.
        BuildTimers(restFather, BroiloUtilities.ReadFile<TimerPackDataList>(rest, BroiloUtilities.TIMER_FILENAME)?.list is { Count: > 0 } list ? list
            : throw new InvalidDataException($"Build Timers error, path: {BroiloUtilities.FileId(rest, BroiloUtilities.TIMER_FILENAME)}"));
    }

    internal void BuildTimers(Node restFather, List<TimerPackData> list)
    {
        timerPackData_FoodTimer = list;
        Build(restFather, BroiloUtilities.GO_NAME_TIMERS_FATHER, list, timerBundleGo!, foodTimers, static (go, _) => new(go));
        UpdateTimersPosition();
    }

    /// <summary>The same for the gauges of appliances that heat up and cool down.</summary>
    public void BuildHeatTimer(Node restFather)
    {
        var rest = GameplayManager.CurrentRestaurant;
        var list = BroiloUtilities.ReadFile<TimerPackDataList>(rest, HeatTimerName)?.list ?? [];
        // Unlike the food timers, a restaurant without gauges is only logged, and the build goes
        // on with an empty list.
        if (list.Count == 0) StageLog.Error($"TimerPackDataList is null fileId={BroiloUtilities.FileId(rest, HeatTimerName)}");
        BuildHeatTimer(restFather, list);
    }

    internal void BuildHeatTimer(Node restFather, List<TimerPackData> list)
    {
        timerPackData_HeatTimer = list;
        // Taken from the bundle once and kept across restaurants, as ForgetTimers leaves it alone.
        heatTimerBundleGo ??= Take(HeatTimerName, "Load bundle Heat Timer failed");
        Build(restFather, "HeatTimers", list, heatTimerBundleGo, heatTimers, static (go, part) =>
        {
            var gauge = go.Add<HeatTimer>();
            gauge.Init(go, part);
            return gauge;
        });
        UpdateTimersPosition();
    }

    static void Build<T>(Node restFather, string name, List<TimerPackData> list, Node template, Dictionary<string, List<T>> registry,
        Func<Node, HierachyItemPart, T> make)
    {
        var timers = Utilities.CreateRectTransformGo(name, restFather)!;
        timers.Index = int.MaxValue;
        foreach (var pack in list)
        {
            var father = Utilities.CreateRectTransformGo(pack.name, timers)!;
            // A name built again gets a fresh list, so look-ups no longer reach its earlier
            // timers.
            var ofItem = registry[pack.name] = [];
            foreach (var rect in pack.rects)
            {
                var go = template.Copy(father);
                rect.ApplyToGo(go);
                // Count is read before Add raises it, so the first rect gets part 0, the second
                // part 1.
                ofItem.Add(make(go, ItemOf(pack).GetPart(ofItem.Count)));
            }
        }
    }

    /// <summary>Upgrades move the parts.</summary>
    public void UpdateTimersPosition()
    {
        // Each pack needs its entry in the registry, or the indexer throws. Before the gauges are
        // built their pack list is empty, so the second loop does nothing.
        foreach (var pack in timerPackData_FoodTimer)
            foreach (var (i, timer) in foodTimers[pack.name].Index()) timer.WorldPosition = PlaceOf(pack, i);
        foreach (var pack in timerPackData_HeatTimer)
            foreach (var (i, gauge) in heatTimers[pack.name].Index()) gauge.WorldPosition = PlaceOf(pack, i);
    }

    /// <summary>
    /// The rect's local position is subtracted from the part's, scaled in X and Y only. With the
    /// part at (10, 10, 0), a rect at (3, -1, 0) and a scale of 2, the timer lands at (4, 12, 0).
    /// </summary>
    static Vector3 PlaceOf(TimerPackData pack, int index)
    {
        var scale = GameplayHierachyManager.IsInstanced ? GameplayHierachyManager.Instance.ScreenScalerRectTransform?.LocalScale ?? Vector3.One : Vector3.One;
        return ItemOf(pack).GetPart(index).go.WorldPosition - pack.rects[index].localPosition.GetValue() * (scale with { Z = 1 });
    }

    static HierachyItem ItemOf(TimerPackData pack) => RestaurantController.Instance?.TryGetHierachyItem(pack.name)
        ?? throw new InvalidDataException($"UpdateTimersPosition, Cant get hierachy item: {pack.name}");

    /// <summary>
    /// Registries and pack lists must go together: a pack left without its timers would make the
    /// next UpdateTimersPosition throw.
    /// </summary>
    void ForgetTimers()
    {
        foodTimers.Clear();
        heatTimers.Clear();
        (timerPackData_FoodTimer, timerPackData_HeatTimer) = ([], []);
        TimeValueManager.ClearAll();
    }

    /// <summary>Nothing before the level starts, unless it is forced.</summary>
    public void ShowFoodTimer(string name, int index, FOOD_TIMER_TYPE type, float time, bool offWhenCompleted, float runAtPercent = 0,
        bool forcePlayBeforeGameStart = false)
    {
        // This comes before the look-up, so an unknown name throws only once the level runs or the
        // call is forced.
        if (!GameplayManager.LevelStarted && !forcePlayBeforeGameStart) return;
        if (!foodTimers.TryGetValue(name, out var timers)) throw new InvalidDataException($"{name} not found timer at index: {index}, type: {type}");
        timers[index].Run(type, time, offWhenCompleted, runAtPercent);
    }

    /// <summary>
    /// FOOD_TIMER_TYPE_COUNT matches any state and skips the look-up, so even an unknown item gives
    /// true.
    /// </summary>
    public bool FoodTimerInState(string item, int siblingIndex, FOOD_TIMER_TYPE state) =>
        state == FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT || Timer(item, siblingIndex).Equals(state);

    public void HideFoodTimer(string name, int index) => Timer(name, index).Hide();
    public void ActiveTimerTeflon(string name, int index, bool active) => Timer(name, index).ActiveTeflon = active;
    public void ConvertToBoostTimeOrBackToNormal(string name, int index, float boostTime, bool offWhenCompleted) =>
        Timer(name, index).ConvertToBoostTimeOrBackToNormal(boostTime, offWhenCompleted);

    FoodTimer Timer(string name, int index) => foodTimers.TryGetValue(name, out var timers) ? timers[index]
        : throw new InvalidDataException($"{name} hides timer failure at index: {index}");

    /// <summary>
    /// Heat gauges are left as they are.
    /// </summary>
    public void HideFoodTimerAll()
    {
        foreach (var (_, timers) in foodTimers)
            foreach (var timer in timers) timer.Hide();
    }

    /// <summary>After the times of an item changed.</summary>
    public void CheckAndReRunAllFoodTimers(string name)
    {
        if (!foodTimers.TryGetValue(name, out var timers)) throw new InvalidDataException($"{name} CheckAndReRunAllFoodTimers not found this item");
        var item = RestaurantController.Instance!.TryGetHierachyItem(name)!;
        for (var i = 0; i < timers.Count; i++)
        {
            if (!timers[i].IsShowing) continue;
            // Any state other than COOKING takes cookedTime.
            timers[i].CheckAndReRun(timers[i].Current == FOOD_TIMER_TYPE.COOKING ? item.cookingTime : item.cookedTime, item.GetPart(i).SpinePercent);
        }
    }
}
