/*
 * Holds the entry points of a reward box and the data shared with the next one. In these methods a
 * start only runs initCb, within the call; the remaining arguments are not read. Instance and
 * saveGameRewardsData are static, so they outlast a single box and can be null.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>A box that opens and lets its rewards fly to the top bar.</summary>
public sealed partial class GameRewardController : Component
{
    /// <summary>The box made last; check that it is still there.</summary>
    public static GameRewardController? Instance { get; private set; }

    /// <summary>What the next box credits.</summary>
    public static SaveGameRewardsData? saveGameRewardsData;

    /// <summary>
    /// This overload is for gift boxes with routes and a box type. A null initCb is skipped, and
    /// onClaimCb is not called from here.
    /// </summary>
    public void OnStartEffect(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        GiftBoxType typeGiftBox, int topbarRestId, List<Route>? routes, BoxType boxType) => initCb?.Invoke();

    /// <summary>
    /// The chest type picks this overload; it behaves like the one for gift boxes.
    /// </summary>
    public void OnStartEffect(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        ChestType chestType, int topbarRestId) => initCb?.Invoke();

    public void OnStartEffectIAP(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        GiftBoxType typeGiftBox, int topbarRestId, BoxType boxType) => initCb?.Invoke();

    public void OnStartEffectNoneActive(GameRewards gameReward, int orderInLayer, Action? initCb, Action? onClaimCb, bool autoPlay, bool updateImmediately,
        bool topLayerOrder, float speedModifier, bool addImmediately, Dictionary<string, object?>? analyticDatas, CURRENCY_CHANGE_TYPE currencyChangeType,
        GiftBoxType typeGiftBox, int topbarRestId) => initCb?.Invoke();

    /// <summary>
    /// Destroys the whole node, not only this component. Instance is not cleared here, which is why
    /// its users must check that it is alive.
    /// </summary>
    public void Dispose() => Node.Destroy();

    /// <summary>
    /// Plain data without logic: the rewards, and how their crediting is to be reported. Until they
    /// are set, the references are null and updateImmediately is false.
    /// </summary>
    public sealed class SaveGameRewardsData
    {
        public GameRewards? gameRewards;
        public Dictionary<string, object?>? analyticDatas;
        public bool updateImmediately;
        public CURRENCY_CHANGE_TYPE currencyChangeType;
    }
}
