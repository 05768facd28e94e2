using QX.Tools;

namespace SkilletStorm;

/// <summary>
/// The one screen that hands out rewards: a box opens, its rewards come out as tiles, and when the player takes them they fly to the top
/// bar. Where its opener asks for it, it also credits them, once: when the last one has landed, or else when the box goes before that.
/// </summary>
public sealed partial class GameRewardController : Component
{
    const float UsualSpeed = 2;

    /// <summary>What the shop has sold; the box that opens next takes it over.</summary>
    public static SaveGameRewardsData? saveGameRewardsData;

    [FromTemplate] float fadeValue = 0.8f, fadeValueEvent = 0.6f, fadeOnDuration = 0.5f, fadeOffDuration = 0.5f;

    /// <summary>Called as each tile of an event box comes out.</summary>
    [NonSerialized] public Action? onCompletedAnimCallBack;

    /// <summary>Tiles show no numbers.</summary>
    [NonSerialized] public bool hideQuantityAndText;

    GameRewards gameReward = new();
    BoxType boxType;
    GiftBoxType giftBoxType;
    ChestType chestType;
    Action? onClaimCallBack, onFlyStart;
    float speedModifier = UsualSpeed;
    string layer = PopupManager.UI_LAYER;
    bool isBought;

    static GameRewardController() => StageHost.Stopped += () =>
    {
        (saveGameRewardsData, Instance) = (null, null);
        waiting.Clear();
    };

    /// <summary>The box made last; check that it is still there.</summary>
    public static GameRewardController? Instance { get; private set; }

    public bool IsClaim { get; private set; }

    protected override void OnCreated() => Instance = this;

    protected override void OnFirstFrame()
    {
        if (WorldMapUIController.Instance is { IsHideCanvas: false } map && map.IsAlive()) map.HideCanvas();
    }

    // Opening. Each box opens once.

    public void OnStartEffect(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        GiftBoxType typeGiftBox, int topbarRestId, List<Route>? routes, BoxType boxType)
    {
        (this.boxType, giftBoxType) = (boxType, typeGiftBox);
        SaveGameRewardsData? credit = addImmediately ? new(gameReward, analyticDatas, updateImmediately, currencyChangeType) : null;
        ShowTopBar(gameReward, topbarRestId, true);
        Start(gameReward, credit, false, orderInLayer, initCb, onClaimCb, topLayerOrder, speedModifier, routes);
    }

    public void OnStartEffect(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        ChestType chestType, int topbarRestId)
    {
        (boxType, this.chestType) = (BoxType.Chest, chestType);
        SaveGameRewardsData? credit = addImmediately ? new(gameReward, analyticDatas, updateImmediately, currencyChangeType) : null;
        ShowTopBar(gameReward, topbarRestId, true);
        Start(gameReward, credit, false, orderInLayer, initCb, onClaimCb, topLayerOrder, speedModifier, null);
    }

    /// <summary>For a box that was made ready before.</summary>
    public void OnStartEffectNoneActive(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        GiftBoxType typeGiftBox, int topbarRestId)
    {
        (boxType, giftBoxType) = (BoxType.Event, typeGiftBox);
        SaveGameRewardsData? credit = addImmediately ? new(gameReward, analyticDatas, updateImmediately, currencyChangeType) : null;
        ShowTopBar(gameReward, topbarRestId, false);
        Start(gameReward, credit, false, orderInLayer, initCb, onClaimCb, topLayerOrder, speedModifier, null);
    }

    /// <summary>For what was bought: the shop has shown the top bar and left word of what is to be credited.</summary>
    public void OnStartEffectIAP(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        GiftBoxType typeGiftBox, int topbarRestId, BoxType boxType)
    {
        (this.boxType, giftBoxType) = (boxType, typeGiftBox);
        var credit = saveGameRewardsData;
        saveGameRewardsData = null;
        Start(gameReward, credit, true, orderInLayer, initCb, onClaimCb, topLayerOrder, speedModifier, null);
    }

    const int LevelRestaurant = -2;

    static void ShowTopBar(GameRewards rewards, int restaurant, bool updateTexts)
    {
        if (!UITopbarManager.IsInstanced) return;
        if (!UITopbarManager.Instance.TopBarMap.IsAlive()) UITopbarManager.Instance.ShowTopbarMap(0); // the map was not shown yet
        if (restaurant == LevelRestaurant) restaurant = DataManager.GetInstance().GetNewestResId();
        UITopbarManager.Instance.ShowTopBarCustom(rewards.HasGem(), rewards.HasCoin(), rewards.HasHeart(), rewards.HasBoost(), true, false, true, restaurant,
            updateTexts);
    }

    void Start(GameRewards rewards, SaveGameRewardsData? credit, bool isBought, int orderInLayer, Action? initCb, Action? onClaimCb, bool topLayerOrder,
        float speed,
        List<Route>? routes)
    {
        (gameReward, pending, this.isBought, onClaimCallBack) = (rewards, credit, isBought, onClaimCb);
        speedModifier = speed < 0 ? UsualSpeed : speed;
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Open_GiftBox);
        Node.Active = true;
        MakeTiles(isBought);
        Sort(topLayerOrder, orderInLayer);
        initCb?.Invoke();
        ShowReward(routes);
    }

    void Sort(bool isOnTop, int order)
    {
        layer = isOnTop ? "UITop" : PopupManager.UI_LAYER;
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.Layer, canvas.Order) = (layer, order);
        foreach (var particles in particleSystemRenderers) particles.Sort(layer, PopupManager.IncreasePopupOrder(1));
        if (contentCanvas != null) (contentCanvas.Layer, contentCanvas.Order) = (layer, PopupManager.IncreasePopupOrder(1));
        if (boxType == BoxType.Chest) chest?.SetupCanvas(layer);
    }

    // Crediting

    void CreditPending()
    {
        var credit = pending;
        pending = null;
        if (credit != null) GameUtils.SaveGameRewards(credit.gameRewards, null, credit.updateImmediately, credit.analyticDatas, credit.currencyChangeType);
    }

    /// <summary>The player closes the game before the rewards have landed.</summary>
    protected override void OnQuit() => CreditPending();

    /// <summary>A change of scene takes the box away, not the rewards.</summary>
    protected override void OnDestroyed()
    {
        if (!App.IsQuitting) CreditPending();
        UIUtils.RemoveGiftBox(this);
    }

    /// <summary>Ends it without its callbacks. What was earned in another save is forgotten, what was bought is not.</summary>
    public void Dispose()
    {
        if (!isBought) pending = null;
        Node.Destroy();
    }

    public sealed class SaveGameRewardsData
    {
        public GameRewards? gameRewards;
        public Dictionary<string, object?>? analyticDatas;
        public bool updateImmediately = true;
        public CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.EARNED;

        public SaveGameRewardsData()
        {
        }

        public SaveGameRewardsData(GameRewards gameRewards, Dictionary<string, object?>? analyticDatas, bool updateImmediately,
            CURRENCY_CHANGE_TYPE currencyChangeType) =>
            (this.gameRewards, this.analyticDatas, this.updateImmediately, this.currencyChangeType) =
                (gameRewards, analyticDatas, updateImmediately, currencyChangeType);
    }
}
