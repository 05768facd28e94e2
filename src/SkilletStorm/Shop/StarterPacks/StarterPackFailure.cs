/*
 * Offers at most two rewards of a restaurant's row: the booster that suits the last loss, and
 * gems. Init finds the row, picks the rewards and passes the order to the base. Close notes in the
 * static closeNotBuy that the player left without the pack, and the flag outlives the popup until
 * the stage stops.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>The popup of a restaurant's pack against losing: gems, and the booster that fits the last loss.</summary>
public sealed partial class StarterPackFailure : RestaurantPackPopup
{
    /// <summary>The last one was closed without taking the pack.</summary>
    public static bool closeNotBuy;

    static StarterPackFailure() => StageHost.Stopped += () => closeNotBuy = false;

    public void Init(int restaurant, POPUP_SHOW_TYPE showType)
    {
        if (GameConfigManager.Instance.tableStarterPackFailure.configs?.Find(row => row.resId == restaurant) is not { } row)
        {
            StageLog.Error($"There is no pack against losing in restaurant {restaurant}");
            return;
        }
        REWARD_TYPE[] given = [GetBoosterByGameState(), REWARD_TYPE.GEM];
        // Follows the order of given, so the booster comes first. A type that the row lacks is
        // dropped: a row with only gems gives one reward, a row without rewards an empty list.
        List<GameRewardItem> rewards = [.. given.Select(type => row.rewards?.config?.Find(reward => reward.type == (int)type)).OfType<GameRewardItem>()];
        Offer(row, new(PurchasePack.Starter_Pack_Failure, row.productId ?? "", new(rewards)), EVENT_NAME.BUY_STARTER_PACK_FAILURE,
            IN_APP_POPUP.STARTER_PACK_FAILURE, showType);
        buyFeedBack.StartAnim("st_failure");
    }

    protected override void ShowTopBar(UITopbarManager bar) => bar.ShowTopBarShop(true, false);

    /// <summary>
    /// A state without an arm gives TELFON. The row has to hold the chosen booster, or Init offers
    /// the gems alone.
    /// </summary>
    static REWARD_TYPE GetBoosterByGameState() => GameplayManager.PreviousGameplayState switch
    {
        PREVIOUS_GAMEPLAY_STATE.TRASHED => REWARD_TYPE.FLASH_FRY,
        PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED => REWARD_TYPE.LOLLIPOP,
        PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS => REWARD_TYPE.MONEY_MAKER,
        PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_CUS or PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_LIKE or PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_DISH => REWARD_TYPE.GROCERIES,
        _ => REWARD_TYPE.TELFON,
    };

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        // Only ever sets the flag: a later purchase does not clear it here. It is set before the
        // base closes, so code that runs on closing already sees it.
        closeNotBuy |= !isBuy;
        base.Close(how);
    }
}
