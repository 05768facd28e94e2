namespace SkilletStorm;

/// <summary>Whether a player who has found the way around is shown what else there will be.</summary>
public static class PreviewManager
{
    const string Key = "show_preview";
    const int LateRestaurant = 4, LateLevel = 4;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsShowUIPreview() => Common.GetInt(Key) < 1
        && DataManager.GetInstance().GetRestaurantLevels(1) >= GameConfigManager.Instance.tableGlobal.levelUnlockPreview
        && DataManager.GetInstance().GetRestaurantLevels(LateRestaurant) < LateLevel;

    public static void SetKeyShowPreview() => Common.SetInt(Key, 1);

    public static bool IsHasKeyPreview() => Common.GetInt(Key) == 1;
}
