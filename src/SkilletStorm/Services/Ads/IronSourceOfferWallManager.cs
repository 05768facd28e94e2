namespace SkilletStorm;

/// <summary>Gems for offers that the player took outside the game. They wait until the map can hand them over.</summary>
public static class IronSourceOfferWallManager
{
    const string Credit = "ofw_credit";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsEnable() => GameConfigManager.Instance.tableGlobal.enable_offer_wall_ads == 1;

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockAdsOfferWall);

    /// <summary>No screen of the game leads to the offers; the ads service shows them by itself.</summary>
    public static bool IsUnLockAndAvailable() => false;

    public static int GetUnClaimCredit() => Common.GetInt(Credit);

    public static void AddUnClaimCredit(int num) => Common.SetInt(Credit, GetUnClaimCredit() + num);

    public static void ResetUnClaimCredit() => Common.SetInt(Credit, 0);

    public static Action CanAutoPopup(Action? nextAction) => () =>
    {
        if (GetUnClaimCredit() is not (> 0 and var gems))
        {
            nextAction?.Invoke();
            return;
        }
        UIUtils.CreateGiftBox(new([new() { type = (int)REWARD_TYPE.GEM, quantity = gems }], nameof(EVENT_NAME.ADS_OFFER_WALL_REWARD))
        {
            Title = "offerwall_giftbox_title", OnTaken = nextAction,
        });
        ResetUnClaimCredit();
    };
}
