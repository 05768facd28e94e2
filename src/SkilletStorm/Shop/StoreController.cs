namespace SkilletStorm;

/// <summary>The store. There is an instance while it is open.</summary>
public sealed partial class StoreController : UIPopWindows
{
    /// <summary>Closing the store starts the map's chain of popups anew.</summary>
    public static bool needCallAutoPopup;

    static StoreController() => StageHost.Stopped += () => (Instance, needCallAutoPopup) = (null, false);

    public static StoreController? Instance { get; private set; }

    public STORE_TYPE storeTab { get; private set; }

    public POPUP_SHOW_TYPE showType { get; private set; }

    /// <summary>The next opening no longer begins with a recommended pack.</summary>
    public static void ResetRecommendTab()
    {
    }

    public void OpenStoreTab(STORE_TYPE type, bool showAll = false) => storeTab = type;

    public void SetPopupShowType(POPUP_SHOW_TYPE type) => showType = type;

    /// <summary>Buys for the tutorial as if the booster's button was pressed.</summary>
    public void BuyBoostTutorial(BOOST_TYPE type)
    {
    }

    /// <summary>The tutorial shows boosters at their plain prices.</summary>
    public void DisableSaleOffBoosts()
    {
    }

    public void EnableSaleOffBoosts()
    {
    }
}
