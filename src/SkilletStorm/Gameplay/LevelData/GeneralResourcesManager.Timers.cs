using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// The food timers of the restaurant that is loaded, by item and part.
public sealed partial class GeneralResourcesManager
{
    readonly Dictionary<string, List<FoodTimer>> foodTimers = [];
    List<TimerPackData> timerPackData_FoodTimer = [];

    /// <summary>Sets up the timers that the file of the restaurant being played names.</summary>
    public void BuildTimers(Node restFather)
    {
        var rest = GameplayManager.CurrentRestaurant;
        BuildTimers(restFather, BroiloUtilities.ReadFile<TimerPackDataList>(rest, BroiloUtilities.TIMER_FILENAME)?.list is { Count: > 0 } list ? list
            : throw new InvalidDataException($"Build Timers error, path: {BroiloUtilities.FileId(rest, BroiloUtilities.TIMER_FILENAME)}"));
    }

    internal void BuildTimers(Node restFather, List<TimerPackData> list)
    {
        timerPackData_FoodTimer = list;
        var timers = Utilities.CreateRectTransformGo(BroiloUtilities.GO_NAME_TIMERS_FATHER, restFather)!;
        timers.Index = int.MaxValue;
        foreach (var pack in list)
        {
            var father = Utilities.CreateRectTransformGo(pack.name, timers)!;
            var ofItem = foodTimers[pack.name] = [];
            foreach (var rect in pack.rects)
            {
                var go = timerBundleGo!.Copy(father);
                rect.ApplyToGo(go);
                ofItem.Add(new(go));
            }
        }
        UpdateTimersPosition();
    }

    /// <summary>Upgrades move the parts.</summary>
    public void UpdateTimersPosition()
    {
        var scale = GameplayHierachyManager.IsInstanced ? GameplayHierachyManager.Instance.ScreenScalerRectTransform?.LocalScale ?? Vector3.One : Vector3.One;
        foreach (var pack in timerPackData_FoodTimer)
        {
            var item = RestaurantController.Instance?.TryGetHierachyItem(pack.name)
                ?? throw new InvalidDataException($"UpdateTimersPosition, Cant get hierachy item: {pack.name}");
            var timers = foodTimers[pack.name];
            for (var i = 0; i < timers.Count; i++)
                timers[i].WorldPosition = item.GetPart(i).go.WorldPosition - pack.rects[i].localPosition.GetValue() * (scale with { Z = 1 });
        }
    }

    void ForgetTimers()
    {
        foodTimers.Clear();
        timerPackData_FoodTimer = [];
        TimeValueManager.ClearAll();
    }

    /// <summary>Nothing before the level starts, unless it is forced.</summary>
    public void ShowFoodTimer(string name, int index, FOOD_TIMER_TYPE type, float time, bool offWhenCompleted, float runAtPercent = 0,
        bool forcePlayBeforeGameStart = false)
    {
        if (!GameplayManager.LevelStarted && !forcePlayBeforeGameStart) return;
        if (!foodTimers.TryGetValue(name, out var timers)) throw new InvalidDataException($"{name} not found timer at index: {index}, type: {type}");
        timers[index].Run(type, time, offWhenCompleted, runAtPercent);
    }

    public bool FoodTimerInState(string item, int siblingIndex, FOOD_TIMER_TYPE state) =>
        state == FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT || Timer(item, siblingIndex).Equals(state);

    public void HideFoodTimer(string name, int index) => Timer(name, index).Hide();
    public void ActiveTimerTeflon(string name, int index, bool active) => Timer(name, index).ActiveTeflon = active;
    public void ConvertToBoostTimeOrBackToNormal(string name, int index, float boostTime, bool offWhenCompleted) =>
        Timer(name, index).ConvertToBoostTimeOrBackToNormal(boostTime, offWhenCompleted);

    FoodTimer Timer(string name, int index) => foodTimers.TryGetValue(name, out var timers) ? timers[index]
        : throw new InvalidDataException($"{name} hides timer failure at index: {index}");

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
            timers[i].CheckAndReRun(timers[i].Current == FOOD_TIMER_TYPE.COOKING ? item.cookingTime : item.cookedTime, item.GetPart(i).SpinePercent);
        }
    }
}
