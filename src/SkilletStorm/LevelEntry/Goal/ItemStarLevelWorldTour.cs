namespace SkilletStorm;

/// <summary>The star of one of the wins that a level of the tour asks for.</summary>
public sealed class ItemStarLevelWorldTour : Component
{
    public int tier = 1;
    [FromTemplate] Node done = null!, current = null!;

    /// <param name="indexTier">The win that is next.</param>
    public void SetUI(int indexTier) => (done.Active, current.Active) = (tier < indexTier, tier == indexTier);

    public void PopUp()
    {
        done.LocalScale = new(0, 0, 1);
        done.ScaleTo(0.5f, 1).Eased(Ease.OutBounce).After(0.5f).InRealTime();
    }
}
