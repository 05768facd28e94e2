namespace SkilletStorm;

/// <summary>The three wins that a level of the tour asks for: done, to be done now, and later.</summary>
public sealed class WorldTourTiers : Component
{
    [FromTemplate] List<ItemStarLevelWorldTour> itemStarLevels = [];
    [FromTemplate] Image imgStarProgress = null!;

    public void Show(int tier)
    {
        itemStarLevels.ForEach(star => star.SetUI(tier));
        imgStarProgress.FillAmount = Math.Min((tier - 1) / 2f, 1);
    }

    /// <summary>The star of the last win pops up.</summary>
    public void ShowWon(int tier)
    {
        Show(tier + 1);
        itemStarLevels[tier - 1].PopUp();
    }
}
