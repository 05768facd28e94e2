namespace SkilletStorm;


/// <summary>The daily quests on the map.</summary>
public sealed partial class DailyQuestButton : Component
{
    [FromTemplate] Label? txtTime;
    [FromTemplate] Node? redDot;

    public void SetText(string text) => txtTime?.Text = text;

    /// <summary>Shows that a quest waits to be claimed.</summary>
    public void UpdateRedDot() => redDot?.Active = false;
}
