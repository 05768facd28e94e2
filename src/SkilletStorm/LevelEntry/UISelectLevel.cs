using Gameplay;

namespace SkilletStorm;

/// <summary>The panel of the restaurant that the map shows: its name, its next level, its gifts.</summary>
public sealed partial class UISelectLevel : Singleton<UISelectLevel>
{
    [FromTemplate] Label? txtNameRestaurant;

    protected override void OnFirstFrame()
    {
        WorldMapController.onMapChangeEvent += OnMapChange;
        OnMapChange(GameplayManager.CurrentRestaurant);
    }

    protected override void OnDestroyed()
    {
        WorldMapController.onMapChangeEvent -= OnMapChange;
        base.OnDestroyed();
    }

    void OnMapChange(int restaurant)
    {
        txtNameRestaurant?.SetTextI18n("REST_NAME_" + DataUtils.Key(restaurant));
        WorldMapUIController.Instance?.CheckShowBtnNext(APIItemMapSupport.RestCanPlayNow(APIItemMapSupport.GetRestUnlockByIdRest(restaurant)));
        WorldMapUIController.Instance?.CheckShowBtnPrevious(!APIItemMapSupport.IsFirstRest(restaurant));
    }

    public void ResetLevel() { }

    /// <summary>Nothing to give yet.</summary>
    /// <param name="onDontShowGift">When there is no gift to show.</param>
    /// <param name="onShowComingSoon">After the gift for the last level, with the restaurant.</param>
    public void CheckShowAnimGiftBox(bool isAuto, Action? onDontShowGift, Action<int>? onShowComingSoon) => onDontShowGift?.Invoke();

    public void ScrollToIndexAndOpenGoal(int level) { }
}
