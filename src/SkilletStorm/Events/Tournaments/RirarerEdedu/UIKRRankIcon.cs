namespace RirarerEdedu;

/// <summary>The player's place: a medal, or its number. Nothing before the first score.</summary>
public sealed class UIKRRankIcon : Component
{
    [FromTemplate] Image imgRank = null!;
    [FromTemplate] Node badge = null!;
    [FromTemplate] Label txtRank = null!;
    [FromTemplate] List<Sprite> medals = [];

    public void Show(EventRankData? place)
    {
        var rank = place is { score: > 0 } ? place.rank : 0;
        imgRank.Node.Active = rank > 0 && rank <= medals.Count;
        badge.Active = rank > medals.Count;
        if (imgRank.Node.Active) imgRank.Sprite = medals[rank - 1];
        txtRank.Text = DataUtils.Key(rank);
    }
}
