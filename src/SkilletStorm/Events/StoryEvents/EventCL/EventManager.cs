namespace EventCL;

/// <summary>The recipe book, for which levels bring ingredients. No recipe is collected at present.</summary>
public static partial class EventManager
{
    /// <summary>The recipe that is collected.</summary>
    public static EventData? eventData => null;

    /// <summary>The ingredient that the last level brought, -1 for none.</summary>
    public static int indexIngreCollected => -1;

    public static bool IsUnlock() => false;

    public static int GetTimeRemainingCurrentEvent() => 0;

    /// <summary>Chooses the recipe.</summary>
    public static void CheckHasEvent()
    {
    }

    /// <summary>The ingredient that the level being played would bring.</summary>
    public static IngredientData? RandomScore() => null;

    public static void OnWinEvent(bool isVxk, int scoreVxk)
    {
    }

    public static void ResetCacheCollected()
    {
    }

    public static bool HasItemToClaim(out IngredientData? ingredient)
    {
        ingredient = null;
        return false;
    }

    public static bool IsShowPopupOneTime(int eventId) => DataManager.GetDataModel().eventCollect.GetInt("sp" + DataUtils.Key(eventId)) == 1;

    public static void SetKeyShowPopupOneTime(int eventId) => DataManager.GetDataModel().eventCollect.SetInt("sp" + DataUtils.Key(eventId), 1);

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpdateData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }
}
