using Gameplay;

namespace SkilletStorm;

public sealed partial class SupportListener
{
    const string SecretMealBook = "Prefabs/UI/Map/UITsmBook";

    static void OnAfterLoginEvent(APIResultBase? result, bool loginCloud)
    {
        EventCL.EventManager.CheckHasEvent();
        if (result is not APILoginResult login || !login.IsSucessRequest()) return; // the player is who he was
        TsmEvent.EventManager.ResetAll();
        if (login.showChoicePopup == 1) return; // a choice of saves brings events of its own
        TsmEvent.EventManager.GetEvent();
        if (login.firstLoginCloud == 1 && !GameUtils.InSceneDownloadData())
            DataLoginUtils.ShowLoginReward(Vector2.Zero, EventManager.RaiseOnClaimGiftBoxLogin);
    }

    /// <summary>Also after the inbox has replaced the save.</summary>
    void OnAfterChooseDataEvent()
    {
        IsChooseData = true;
        idRestSync = DataSyncUtils.sycnResId;
        indexRestSync = APIItemMapSupport.GetIndexResById(idRestSync);
        idRestCanPlay = APIItemMapSupport.GetLastRestCanPlayNow();
        if (GameUtils.HasInternet()) EventCT.APIManager.FetchNewDataEvent();
        if (idRestCanPlay == -1 || idRestSync == GameplayManager.CurrentRestaurant) ResetCacheChooseData();
        else indexRestCanPlay = APIItemMapSupport.GetIndexResById(idRestCanPlay);
    }

    static void OnAfterChooseDataEvent2(bool chooseLocal)
    {
        if (chooseLocal) EventCT.APIManager.firstTimeLogin = false;
        else TsmEvent.EventManager.ResetAll();
        TsmEvent.EventManager.GetEvent(); // the login has left it to the choice
    }

    /// <summary>The book opens by itself as soon as the map is free, or on the next one when a popup closes.</summary>
    static void OnDownloadTsmEventCompleted()
    {
        if (PopupManager.Instance.IsActivePopup(SecretMealBook)) return;
        TsmEvent.EventManager.checkAutoPopupWhenDownloadCompleted = true;
        MapController.Instance?.WhenFree(TsmEvent.EventManager.CanAutoPopupWhenDownloadFinished(null));
    }
}
