using EventCT;

namespace SkilletStorm;

/// <summary>What a row shows of the frame around the places that share a gift.</summary>
[Flags]
public enum FramePiece { None = 0, Top = 1, Bottom = 2, Sides = 4 }

/// <summary>Lies behind a row of a board, and joins those of the rows above and below it.</summary>
public sealed class BracketFrame : Component
{
    /// <summary>How far it reaches past the row: where the frame ends, and where it goes on.</summary>
    const float Rim = 14, Joint = 5;

    /// <summary>Gold, silver and bronze; the others take turns.</summary>
    static readonly Color[] medals = [new(1, 0.83f, 0.25f, 1), new(0.8f, 0.86f, 0.92f, 1), new(0.95f, 0.66f, 0.42f, 1)];
    static readonly Color[] others = [new(0.55f, 0.83f, 0.95f, 1), new(0.6f, 0.89f, 0.76f, 1)];

    /// <summary>Open at both ends, closed above, closed below, closed.</summary>
    [FromTemplate] List<Sprite> pieces = [];

    /// <summary>Puts these rows into one frame.</summary>
    public static List<ItemRanking> Around(IEnumerable<ItemRanking> group)
    {
        List<ItemRanking> rows = [.. group];
        foreach (var row in rows) row.frame = (row == rows[0] ? FramePiece.Top : 0) | (row == rows[^1] ? FramePiece.Bottom : 0) | FramePiece.Sides;
        return rows;
    }

    public void Show(ItemRanking item)
    {
        Node.Active = item.frame != FramePiece.None;
        var row = Node.Parent!;
        row.ExtraSize = row.ExtraSize with { X = Node.Active ? -2 * Rim : 0 };
        if (!Node.Active) return;
        var (above, below) = ((item.frame & FramePiece.Top) != 0 ? Rim : Joint, (item.frame & FramePiece.Bottom) != 0 ? Rim : Joint);
        (Node.ExtraSize, Node.AnchorOffset) = (new(2 * Rim, above + below), new(0, (above - below) / 2));
        var image = Node.Get<Image>()!;
        image.Sprite = pieces[(int)(item.frame & ~FramePiece.Sides)];
        image.Color = item.frameColor ?? (item.groupId <= medals.Length ? medals[item.groupId - 1] : others[item.groupId % others.Length]);
    }
}
