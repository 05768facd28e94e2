using System.Collections;
using Hearthkit;

namespace Gameplay;

/// <summary>The present kitchen. Items find each other here, and the level speaks to all of them.</summary>
public sealed partial class RestaurantController : Component
{
    const float AutoServeSeconds = 0.25f;
    readonly OrderedDictionary<string, HierachyItem> hierachyItems_s = [];
    IReadOnlyDictionary<string, RestaurantItemComponentsContainer> rawContainers_s = new Dictionary<string, RestaurantItemComponentsContainer>();

    static RestaurantController? instance;

    /// <summary>Null while no restaurant is there.</summary>
    public static RestaurantController? Instance => instance.IsAlive() ? instance : null;
    static RestaurantController() => StageHost.Stopped += () => instance = null;

    public int Restaurant { get; private set; }

    /// <summary>Takes the taps on the kitchen.</summary>
    public Canvas? InteractionItemsGraphicRaycaster { get; private set; }

    internal IEnumerable<HierachyItem> Items => hierachyItems_s.Values;

    public HierachyItem? TryGetHierachyItem(string? name) => name == null ? null : hierachyItems_s.GetValueOrDefault(name);

    /// <summary>Builds the kitchen. One of the two callbacks is called, in a later frame.</summary>
    /// <param name="containers">In the order in which the items are drawn.</param>
    public void SetData(int restaurant, IReadOnlyDictionary<string, RestaurantItemComponentsContainer> containers, Action onDone,
        Action<Exception>? onFailed = null)
    {
        (instance, Restaurant, rawContainers_s) = (this, restaurant, containers);
        Run(Build(onDone, onFailed));
    }

    IEnumerator Build(Action onDone, Action<Exception>? onFailed)
    {
        Exception? failure = null;
        try
        {
            SetScreenScaler();
            foreach (var (name, container) in rawContainers_s) BuildItem(name, container);
            foreach (var (_, item) in hierachyItems_s) item.SetupSplit();
        }
        catch (Exception e)
        {
            failure = e;
        }
        yield return null;
        if (failure == null) onDone();
        else if (onFailed != null) onFailed(failure);
        else StageLog.Error(failure);
    }

    protected override void OnEnabled() => Run(ServeByItself());
    protected override void OnDisabled() => StopRoutines();

    /// <summary>The Helping Hand.</summary>
    IEnumerator ServeByItself()
    {
        var pause = Wait.Seconds(AutoServeSeconds);
        while (true)
        {
            yield return pause;
            if (!GameplayManager.LevelStarted || GameplayManager.IsPausedOrStoppedAllMotions != BOOL_EXTRA.FALSE
                || !GameplayManager.Instance.IsUsingBoost_HelpingHand_AutoServe || TutorialManager.HasTutorial()) continue;
            foreach (var (_, item) in hierachyItems_s) item.CheckForAutoServing();
        }
    }
}
