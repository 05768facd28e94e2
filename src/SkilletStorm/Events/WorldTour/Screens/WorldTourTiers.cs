namespace SkilletStorm;

/// <summary>The three wins that a level of the tour asks for: done, to be done now, and later.</summary>
public sealed class WorldTourTiers : Component
{
    [FromTemplate] List<Node> done = [], current = [];
    [FromTemplate] Image imgStarProgress = null!;

    public void Show(int tier)
    {
        for (var i = 0; i < done.Count; i++) done[i].Active = i + 1 < tier;
        for (var i = 0; i < current.Count; i++) current[i].Active = i + 1 == tier;
        imgStarProgress.FillAmount = Math.Min((tier - 1) / 2f, 1);
    }

    /// <summary>The star of the last win pops up.</summary>
    public void ShowWon(int tier)
    {
        Show(tier + 1);
        done[tier - 1].LocalScale = new(0, 0, 1);
        done[tier - 1].ScaleTo(0.5f, 1).Eased(Ease.OutBounce).After(0.5f).InRealTime();
    }
}
