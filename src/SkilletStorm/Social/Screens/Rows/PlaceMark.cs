namespace SkilletStorm;

/// <summary>The place in a list: a medal for the first three, then a number. The style "place".</summary>
public sealed class PlaceMark : Component
{
    [FromTemplate] Image imgRank = null!;
    [FromTemplate] Label txtRank = null!;
    [FromTemplate] List<Sprite> medals = [];

    /// <param name="rank">0 is the first.</param>
    public void Show(int rank)
    {
        var hasMedal = rank >= 0 && rank < medals.Count;
        (imgRank.Node.Active, txtRank.Node.Active) = (hasMedal, !hasMedal && rank >= 0);
        if (hasMedal) imgRank.Sprite = medals[rank];
        else txtRank.Text = (rank + 1).ToShown();
    }
}
