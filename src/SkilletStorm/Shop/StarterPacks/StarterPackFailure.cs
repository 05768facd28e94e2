using Gameplay;

namespace SkilletStorm;

/// <summary>The popup of a restaurant's pack against losing: gems, and the booster that fits the last loss.</summary>
public sealed partial class StarterPackFailure : OfferPopup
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
        var helps = GetBoosterByGameState();
        List<GameRewardItem> rewards = [.. (row.rewards?.config ?? []).Where(reward => reward.type == (int)helps || reward.type == (int)REWARD_TYPE.GEM)];
        Offer(new(PurchasePack.Starter_Pack_Failure, row.productId ?? "", new(rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_STARTER_PACK_FAILURE, row.productId),
        }, IN_APP_POPUP.STARTER_PACK_FAILURE, showType, row.name, 0, null,
            new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
    }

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
        closeNotBuy |= !isBuy;
        base.Close(how);
        if (!isBuy) Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("StarterPack");
    }
}
