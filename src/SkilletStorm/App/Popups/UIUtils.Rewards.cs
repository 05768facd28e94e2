using QX.Tools;

namespace SkilletStorm;

// The boxes out of which rewards fly. They are no popups: they lie above all of them and end by themselves.
public static partial class UIUtils
{
    const string GameReward = "Prefabs/UI/Common/UIGameReward";
    const int NewestRestaurant = -2;

    static readonly List<GameRewardController> gameRewardControllers = [];

    /// <summary>Starts the box that was made ready.</summary>
    static Action? playPrepared;

    static UIUtils() => StageHost.Stopped += () =>
    {
        gameRewardControllers.Clear();
        playPrepared = null;
    };

    /// <param name="routeSetup">Where the icons fly.</param>
    /// <param name="initCb">When the box shows its rewards.</param>
    /// <param name="onClaimCb">When the player has taken them.</param>
    /// <param name="topLayerOrder">The given order holds, in place of the next one of the popups.</param>
    /// <param name="topbarRestId">Whose coins the bar above shows; -2 for the newest restaurant.</param>
    /// <param name="speedModifier">Below 0: as the box is.</param>
    public static GameRewardController CreateGiftBox(RouteSetup? routeSetup, GameRewards gameReward, Action? initCb, Action? onClaimCb, bool autoPlay,
        bool updateImmediately, bool topLayerOrder = false, int orderInLayer = -1, bool addImmediately = true,
        Dictionary<string, object?>? analyticDatas = null,
        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.EARNED, GiftBoxType typeGiftBox = GiftBoxType.Type1, int topbarRestId = -1,
        float speedModifier = -1, List<Route>? routes = null, BoxType boxType = BoxType.GiftBox)
    {
        var box = MakeBox();
        var order = TakeOrder(topLayerOrder, orderInLayer);
        SetRoute(routeSetup);
        box.OnStartEffect(gameReward, order, initCb, onClaimCb, autoPlay, updateImmediately, topLayerOrder, speedModifier, addImmediately, analyticDatas,
            currencyChangeType, typeGiftBox, topbarRestId, routes, boxType);
        return Keep(box);
    }

    public static GameRewardController CreateChest(RouteSetup? routeSetup, GameRewards gameReward, Action? initCb, Action? onClaimCb, bool autoPlay,
        bool updateImmediately, bool topLayerOrder = false, int orderInLayer = -1, bool addImmediately = true,
        Dictionary<string, object?>? analyticDatas = null,
        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.EARNED, ChestType chestType = ChestType.Normal, int topbarRestId = -1,
        float speedModifier = -1)
    {
        var box = MakeBox();
        var order = TakeOrder(topLayerOrder, orderInLayer);
        SetRoute(routeSetup);
        box.OnStartEffect(gameReward, order, initCb, onClaimCb, autoPlay, updateImmediately, topLayerOrder, speedModifier, addImmediately, analyticDatas,
            currencyChangeType, chestType, topbarRestId);
        return Keep(box);
    }

    /// <summary>For the packs of the shop, with the counters that will grow shown above.</summary>
    public static GameRewardController CreateGiftBoxIAP(RouteSetup? routeSetup, GameRewards gameReward, Action? initCb, Action? onClaimCb, bool autoPlay,
        bool updateImmediately, bool topLayerOrder = false, int orderInLayer = -1, bool addImmediately = true,
        Dictionary<string, object?>? analyticDatas = null,
        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.EARNED, GiftBoxType typeGiftBox = GiftBoxType.Type1, int topbarRestId = -1,
        float speedModifier = -1, BoxType boxType = BoxType.Event)
    {
        if (addImmediately)
            GameRewardController.saveGameRewardsData = new()
            {
                gameRewards = gameReward, analyticDatas = analyticDatas, updateImmediately = updateImmediately, currencyChangeType = currencyChangeType,
            };
        var restaurant = topbarRestId == NewestRestaurant ? DataManager.GetInstance().GetNewestResId() : topbarRestId;
        if (UITopbarManager.IsInstanced)
            UITopbarManager.Instance.ShowTopBarCustom(gameReward.HasGem(), gameReward.HasCoin(), gameReward.HasHeart(), gameReward.HasBoost(), true, false,
                true, restaurant, false);
        var box = MakeBox();
        var order = TakeOrder(topLayerOrder, orderInLayer);
        SetRoute(routeSetup);
        box.OnStartEffectIAP(gameReward, order, initCb, onClaimCb, autoPlay, updateImmediately, topLayerOrder, speedModifier, addImmediately, analyticDatas,
            currencyChangeType, typeGiftBox, restaurant, boxType);
        return Keep(box);
    }

    /// <summary>Makes a box ready, which <see cref="PlayGiftBox"/> starts.</summary>
    public static GameRewardController CreateGiftBoxNoneActive(RouteSetup? routeSetup, GameRewards gameReward, Action? initCb, Action? onClaimCb, bool autoPlay,
        bool updateImmediately, bool topLayerOrder = false, int orderInLayer = -1, bool addImmediately = true,
        Dictionary<string, object?>? analyticDatas = null,
        CURRENCY_CHANGE_TYPE currencyChangeType = CURRENCY_CHANGE_TYPE.EARNED, GiftBoxType typeGiftBox = GiftBoxType.Type1, int topbarRestId = -1,
        float speedModifier = -1)
    {
        var box = MakeBox();
        var order = TakeOrder(topLayerOrder, orderInLayer);
        if (UITopbarManager.IsInstanced)
        {
            UITopbarManager.Instance.ShowTopBarCustom(true, true, false, true, true, false, true, topbarRestId, false);
            UITopbarManager.Instance.HideTopbarMap();
        }
        playPrepared = () =>
        {
            SetRoute(routeSetup);
            box.OnStartEffectNoneActive(gameReward, order, initCb, onClaimCb, autoPlay, updateImmediately, topLayerOrder, speedModifier, addImmediately,
                analyticDatas, currencyChangeType, typeGiftBox, topbarRestId);
        };
        return Keep(box);
    }

    public static void PlayGiftBox() => playPrepared?.Invoke();

    /// <summary>Ends all boxes without calling those who wait for them.</summary>
    public static void ClearAllGiftBox()
    {
        foreach (var box in gameRewardControllers.ToArray())
            if (box.IsAlive()) box.Dispose();
    }

    public static bool AnyGiftBoxActive() => gameRewardControllers.Exists(box => box.IsAlive() && box.Node.Active);

    /// <summary>The box calls it when it closes.</summary>
    public static void RemoveGiftBox(GameRewardController component) => gameRewardControllers.Remove(component);

    static GameRewardController MakeBox()
    {
        var template = Content.Get<Node>(GameReward) ?? throw new InvalidDataException($"The build has no template \"{GameReward}\"");
        var copy = template.Copy(PopupManager.Instance.uiCanvas!.Node);
        Reset(copy);
        return copy.Get<GameRewardController>() ?? throw new InvalidDataException($"\"{GameReward}\" has no {nameof(GameRewardController)}");
    }

    static int TakeOrder(bool topLayerOrder, int orderInLayer) => topLayerOrder ? orderInLayer : PopupManager.IncreasePopupOrder(1);

    static void SetRoute(RouteSetup? routeSetup)
    {
        if (routeSetup != null && RouteController.Instance.IsAlive()) RouteController.Instance.RouteGameRewardSetup = routeSetup;
    }

    static GameRewardController Keep(GameRewardController box)
    {
        // Ended boxes go here, so that the list does not grow through a long run.
        gameRewardControllers.RemoveAll(old => !old.IsAlive());
        gameRewardControllers.Add(box);
        return box;
    }
}
