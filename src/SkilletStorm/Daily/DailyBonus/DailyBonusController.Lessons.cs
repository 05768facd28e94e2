/*
 * Decides when the two lessons of the calendar start. The gift lesson needs an unclaimed card for
 * today, so it waits until ShowDays has set one; the pack lesson is checked after a gift has
 * landed.
 */
namespace SkilletStorm;

// The lessons about the first gift and about the pack.
public sealed partial class DailyBonusController
{
    [FromTemplate] Node objCircleTut = null!;

    public void HideCircleTut() => objCircleTut.Active = false;

    void CheckShowTut()
    {
        if (isClaimed || today == null || !TutorialMapManager.Instance.CheckHasTutorialDailyBonus()) return;
        Layout.Rebuild(today.Node.Parent!);
        // The target gets its name before the tutorial is started, so that it can be found by it.
        today.Node.Child(0).GetOrAdd<GetWorldPos>().ConfigureName = "daily_item";
        TutorialMapManager.Instance.ActiveTutorial();
    }

    void CheckShowTutPack()
    {
        if (!TutorialMapManager.Instance.CheckHasTutorialDailyBonusIap()) return;
        objCircleTut.Active = true;
        TutorialMapManager.Instance.ActiveTutorial();
    }
}
