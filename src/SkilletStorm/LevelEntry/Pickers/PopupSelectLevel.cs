namespace SkilletStorm;

/// <summary>A popup with a strip of levels, under the name of the restaurant that the map shows.</summary>
public abstract class LevelPicker : UIPopWindows
{
    [FromTemplate] Label txtNameRestaurant = null!;

    public override void OnShow()
    {
        base.OnShow();
        SetNameRestaurant();
    }

    public void SetNameRestaurant() => txtNameRestaurant.SetTextI18n(APIItemMapSupport.GetTermOfName(Gameplay.GameplayManager.CurrentRestaurant));
}

/// <summary>All levels of the restaurant.</summary>
public sealed class PopupSelectLevel : LevelPicker
{
    /// <summary>At the level that is next.</summary>
    public static void Open()
    {
        AudioManager.Instance.PlaySoundBtn();
        var next = DataManager.GetInstance().GetRestaurantLevels(Gameplay.GameplayManager.CurrentRestaurant) + 1;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIPopupSelectLevel", popup => popup?.Node.GetBelow<LevelStrip>()?.ScrollToIndex(next));
    }
}

/// <summary>The stages of a level that was won, to be played again.</summary>
public sealed class PopupReplayLevel : LevelPicker
{
    public static void Open() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIPopupReplayLevel");
}
