using QX.Tools;

namespace SkilletStorm;

/// <summary>
/// The one screen that hands out rewards: a box opens, its rewards come out as tiles, and when the player takes them they fly to the top
/// bar. Unless its opener has done so, it also credits them, once: when the last one has landed, or else when the box goes before that.
/// </summary>
public sealed partial class GameRewardController : Component
{
    [FromTemplate] float fadeValue = 0.8f, fadeValueEvent = 0.6f, fadeOnDuration = 0.5f, fadeOffDuration = 0.5f;

    /// <summary>Called as each tile of an event box comes out.</summary>
    [NonSerialized] public Action? onCompletedAnimCallBack;

    /// <summary>Tiles show no numbers.</summary>
    [NonSerialized] public bool hideQuantityAndText;

    RewardBox gift = null!;
    Action? onFlyStart;
    int barOrder;

    static GameRewardController() => StageHost.Stopped += () =>
    {
        Instance = null;
        waiting.Clear();
    };

    /// <summary>The box made last; check that it is still there.</summary>
    public static GameRewardController? Instance { get; private set; }

    internal object? Reason => gift.Analytics.GetValueOrDefault("change_type");

    internal List<GameRewardItem> Rewards => gift.Rewards ?? [];

    public bool IsClaim { get; private set; }

    protected override void OnCreated() => Instance = this;

    protected override void OnFirstFrame()
    {
        if (WorldMapUIController.Instance is { IsHideCanvas: false } map && map.IsAlive()) map.HideCanvas();
    }

    /// <summary>Takes the gift, and stays hidden until it is started.</summary>
    internal void Hold(RewardBox held)
    {
        gift = held;
        if (!gift.IsPaid) Owe(new(new(gift.Rewards), gift.Analytics, gift.UpdateImmediately, gift.ChangeType));
        Node.Active = false;
    }

    /// <summary>What is paid already is counted when it lands.</summary>
    public void OnStartEffect() => Start(!gift.IsPack && !gift.IsPaid);

    /// <summary>For a box that was made ready before: the counters keep their texts.</summary>
    public void OnStartEffectNoneActive() => Start(false);

    void Start(bool updatesCounters)
    {
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Open_GiftBox);
        Node.Active = true;
        ShowTopBar(updatesCounters);
        MakeTiles();
        Dress();
        Sort();
        gift.OnShown?.Invoke();
        RouteController.Instance.RouteGameRewardSetup = new(gift.From, Vector2.Zero, new(gift.StartScale, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE);
        ShowReward(gift.Routes);
    }

    /// <summary>It stays below the popups that cover it until the rewards fly.</summary>
    void ShowTopBar(bool updatesCounters)
    {
        if (!UITopbarManager.IsInstanced) return;
        var bar = UITopbarManager.Instance;
        if (!bar.TopBarMap.IsAlive()) bar.ShowTopbarMap(0); // the map was not shown yet
        var restaurant = gift.Restaurant == RewardBox.NewestRestaurant ? DataManager.GetInstance().GetNewestResId() : gift.Restaurant;
        var rewards = new GameRewards(gift.Rewards);
        var order = bar.GetTopBarOrder();
        bar.ShowTopBarCustom(rewards.HasGem(), rewards.HasCoin(), rewards.HasHeart(), rewards.HasBoost(), true, false, true, restaurant, updatesCounters);
        barOrder = bar.GetTopBarOrder();
        bar.SetLayerTopbarMap(order);
    }

    void Sort()
    {
        var layer = gift.TopLayerOrder == null ? PopupManager.UI_LAYER : "UITop";
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.Layer, canvas.Order) = (layer, gift.TopLayerOrder ?? PopupManager.IncreasePopupOrder(1));
        foreach (var particles in particleSystemRenderers) particles.Sort(layer, Above());
        (contentCanvas.Layer, contentCanvas.Order) = (layer, Above());
        if (gift.Type == BoxType.Chest) chest.SetupCanvas(layer);

        int Above() => Math.Max(PopupManager.IncreasePopupOrder(1), canvas.Order + 1);
    }

    /// <summary>The player closes the game before the rewards have landed.</summary>
    protected override void OnQuit() => CreditPending();

    /// <summary>A change of scene takes the box away, not the rewards.</summary>
    protected override void OnDestroyed()
    {
        if (!App.IsQuitting) CreditPending();
        UIUtils.RemoveGiftBox(this);
    }

    /// <summary>Ends it without its callbacks. Its rewards stay written down for <see cref="CreditLeftOver"/>.</summary>
    public void Dispose()
    {
        if (saveGameRewardsData != null) waiting.Remove(saveGameRewardsData);
        saveGameRewardsData = null;
        Node.Destroy();
    }
}
