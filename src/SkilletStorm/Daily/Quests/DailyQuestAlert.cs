/*
 * Tells of the last quest in the unclaimed list and marks it as viewed, and on going on clears the
 * alerts before the quests open.
 */
namespace SkilletStorm;

/// <summary>Tells that a quest of the day was reached.</summary>
public sealed class DailyQuestAlert : UIAlert
{
    protected override void Tell()
    {
        // An empty list leaves everything unset and marks nothing.
        if (DailyQuestUtils.listUnClaimItems is not [.., var quest]) return;
        txtContent.Text = DailyQuestUtils.GetDailyQuestName(quest);
        if (quest.icon != null) imgIcon.Sprite = Content.Get<Sprite>(quest.icon);
        DailyQuestUtils.SetViewedTask(quest.id);
    }

    protected override void LeadOn(Action? next)
    {
        DailyQuestUtils.ForceClearAlertAllItem();
        DailyQuestButton.Open(next);
    }
}
