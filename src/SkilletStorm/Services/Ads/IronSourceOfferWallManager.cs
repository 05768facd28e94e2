using QX.Tools;

namespace SkilletStorm;

/// <summary>Gems for offers that the player took outside the game. They wait until the map can hand them over.</summary>
public static class IronSourceOfferWallManager
{
    const string Credit = "ofw_credit";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static int GetUnClaimCredit() => Common.GetInt(Credit);

    public static void AddUnClaimCredit(int num) => Common.SetInt(Credit, GetUnClaimCredit() + num);

    public static void ResetUnClaimCredit() => Common.SetInt(Credit, 0);

    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? nextAction) => () =>
    {
        if (GetUnClaimCredit() is not (> 0 and var gems))
        {
            nextAction?.Invoke();
            return;
        }
        var route = new RouteSetup(Vector2.Zero, Vector2.Zero, new ScaleSetup(0.5f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE);
        var box = UIUtils.CreateGiftBox(route, new([new() { type = (int)REWARD_TYPE.GEM, quantity = gems }]), null, nextAction, false, false,
            analyticDatas: new() { ["change_type"] = nameof(EVENT_NAME.ADS_OFFER_WALL_REWARD) }, boxType: BoxType.Event);
        box.SetTexTitle("offerwall_giftbox_title");
        box.SetupBoxTypeEvent(BoxTypeEvent.Box_3);
        ResetUnClaimCredit();
    };
}
