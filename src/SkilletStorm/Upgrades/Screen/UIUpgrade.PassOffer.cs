namespace SkilletStorm;

// A pass that delivers at once is offered while the player waits for something, and opens by itself after some deliveries.
public sealed partial class UIUpgrade
{
    const float OfferDelay = 0.8f;

    bool MayOfferPass => UIDeliveryOffer.IsAvailable && !UpgradeManager.HasNoDelivery(mapId);

    bool IsWaiting => MayOfferPass && (GetNumItemShowDelivery() > 0 || UpgradeManager.HasItemTimeCoutDown());

    bool HasWaitedEnough => MayOfferPass && UpgradeManager.GetNumCoutDownDelivery() >= GameConfigManager.Instance.tableGlobal.numDeliveryCount;

    /// <summary>Counting begins anew only now, so that an offer whose moment was cut short comes at the next one.</summary>
    void OpenPassOffer()
    {
        if (!HasWaitedEnough || PopupManager.Instance.IsActivePopup<UpgradeHelpPopup>()) return;
        UpgradeManager.ResetNumCoutDownDelivery();
        UIDeliveryOffer.Open(POPUP_SHOW_TYPE.AUTO_POP);
    }

    /// <summary>When the screen opens.</summary>
    public void CheckShowDeliveryOffer()
    {
        if (HasWaitedEnough) upgradeIap.AnimShowBtnDeliveryOffer(true, OpenPassOffer);
        else upgradeIap.SetDeliveryOffer(IsWaiting);
    }

    /// <summary>After a purchase or an arrival. A lesson about deliveries is not disturbed.</summary>
    public void UpdateCheckShowDeliveryOffer()
    {
        if (hasTutDelivery)
        {
            hasTutDelivery = false;
            HideIconDeliveryOffer();
        }
        else if (HasWaitedEnough)
        {
            upgradeIap.SetDeliveryOffer(true);
            this.InvokeSafe(OpenPassOffer, OfferDelay);
        }
        else if (IsWaiting != upgradeIap.IsOffering) upgradeIap.AnimShowBtnDeliveryOffer(IsWaiting, null);
    }

    public void HideIconDeliveryOffer() => upgradeIap.SetDeliveryOffer(false);

    /// <summary>A pass has begun or ended.</summary>
    public void UpdateUIIAP(bool noDelivery) => upgradeIap.SetDeliveryOffer(!noDelivery && IsWaiting);
}
