namespace Gameplay;

// Getting a level ready, starting it and clearing a restaurant away.
public sealed partial class GameplayManager
{
    public void SetStage(int stage) => (CurrentClass, IsEndless) = (stage, stage < 1);

    public void OnFirstLoadedRestaurant() { }

    /// <summary>Prepares a level. Nothing moves before <see cref="OnStartGameplay"/>.</summary>
    public void OnSetupLevel(bool cleanPreviousPlay, bool startGame = false, bool isNotNextEndlessLevel = true, GameplayDataRow? customGamePlayDataRow = null)
    {
        LevelStarted = false;
        GameplayDataManager.Instance.OnSetupLevel(isNotNextEndlessLevel, customGamePlayDataRow);
        RestaurantController.Instance?.OnSetupLevel(cleanPreviousPlay);
        RestaurantUpgradeManager.Instance.OnSetupLevel();
        if (startGame) OnStartGameplay(true);
    }

    public void OnStartGameplay(bool activeMusicBg)
    {
        LevelStarted = true;
        IsPausedOrStoppedAllMotions = Hearthkit.BOOL_EXTRA.FALSE;
        RestaurantController.Instance?.OnStartGameplay();
    }

    /// <summary>Clears everything away that belongs to the restaurant.</summary>
    public void Dispose()
    {
        LevelStarted = false;
        GeneralResourcesManager.Instance.Reset();
        ConfigsManager.Instance.Reset();
        if (RestaurantController.Instance.IsAlive()) RestaurantController.Instance!.Node.Destroy();
        GameplayDataManager.Instance.Dispose(-1);
        LoadRestaurantManager.Instance.Dispose();
        RestaurantUpgradeManager.Instance.Dispose(-1);
        AssetBundleLoader.Instance.ReleaseCachedBundle();
    }
}
