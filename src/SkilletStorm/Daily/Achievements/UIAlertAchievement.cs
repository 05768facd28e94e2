/*
 * Tell looks up the achievement whose id is in idRecoment, shows its title and icon, and passes
 * the id on to the manager. LeadOn takes the player to the achievement tab.
 */
namespace SkilletStorm;

/// <summary>Tells that an achievement was reached.</summary>
public sealed class UIAlertAchievement : UIAlert
{
    protected override void Tell()
    {
        if (AchievementManager.ListAchievement.Find(row => row.idAchi == AchievementManager.idRecoment) is { } row)
        {
            txtContent.SetTextI18n("Achievement/title_" + DataUtils.Key(row.idAchi),
                new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(row.idRestaurant) });
            if (row.icon != null) imgIcon.Sprite = Content.Get<Sprite>(row.icon);
            AchievementManager.SetRecomentAchievement(row.idAchi);
        }
        // Sorts even when no achievement has that id.
        AchievementManager.SortListAchievement();
    }

    protected override void LeadOn(Action? next)
    {
        // Must be set before the window opens, because its OnShow reads the tab and then clears
        // it.
        AchievementSupport.TabOpen = TabAchievementOpen.TabAchievement;
        WorldMapUIController.Instance?.OnClickButtonAchievement(null);
    }
}
