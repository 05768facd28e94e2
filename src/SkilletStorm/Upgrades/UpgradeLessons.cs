namespace SkilletStorm;

/// <summary>The lessons that begin inside the upgrades, on whichever screen sells them.</summary>
public static class UpgradeLessons
{
    /// <summary>That about what an ingredient earns follows the one that led here from a level's card.</summary>
    public static bool SelectIngredientLesson(UpgradeData item) => item.tab == UpgradeTab.Ingredient
        && DataManager.GetDataModel().tutorial.GetInt("upgr_reminder_lvlg") == 1
        && TutorialMapManager.Instance.CheckHasTutByKeyTutAndNotFinish("upgr_reminder_infor");

    /// <summary>The first delivery is explained, and ended for nothing.</summary>
    /// <returns>False for every later one.</returns>
    public static bool StartDelivery(Node? time, params Node?[] speedUpButtons)
    {
        if (!TutorialMapManager.Instance.CheckHasTutUpgradeDelivery()) return false;
        GetWorldPos.Mark("delivery_time", time, 0);
        foreach (var button in speedUpButtons) GetWorldPos.Mark("speedUpBtn", button, 0);
        TutorialMapManager.Instance.ActiveTutorial();
        DataManager.GetDataModel().tutorial.SetInt("delivery1", 1);
        return true;
    }
}
