namespace SkilletStorm;

/// <summary>Shows the top bar above whatever is open, with the counters that matter there.</summary>
public sealed partial class UITopbarManager : SingletonPersistent<UITopbarManager>
{
    /// <summary>Its buttons answer.</summary>
    public bool canTouchTopBar = true;

    public void ShowTopBarCustom(bool showGem, bool showCoin, bool showHeart, bool allBoost, bool blockClick, bool addGem, bool addToLists, int restId, bool updateCoinGem)
    {
    }

    public void ShowTopbarMap(float scale)
    {
    }

    public void HideTopbarMap()
    {
    }
}
