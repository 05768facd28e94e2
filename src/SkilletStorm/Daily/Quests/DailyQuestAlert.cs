namespace SkilletStorm;

/// <summary>Tells that a quest of the day was reached.</summary>
public sealed class DailyQuestAlert : UIAlert
{
    protected override void Tell()
    {
        if (DailyQuestManager.GetUnannounced() is not [var quest, ..] quests) return;
        txtContent.Text = DailyQuestManager.GetDailyQuestName(quest);
        if (quest.icon != null) imgIcon.Sprite = Content.Get<Sprite>(quest.icon);
        quests.ForEach(DailyQuestManager.SetViewedTask);
    }

    protected override void LeadOn(Action? next) => DailyQuestButton.Open(next);
}
