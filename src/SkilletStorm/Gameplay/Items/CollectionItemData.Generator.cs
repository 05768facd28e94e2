namespace Gameplay;

// All dishes that can be put together from three bases and three toppings, for whoever writes a restaurant. The bases go on top
// of each other, each once; toppings only lie on the base that is on top, and nothing but toppings follows them.
public sealed partial class CollectionItemData
{
    const char key = '-';
    static readonly string[] lstBase = ["b1", "b2", "b3"], lstTopping = ["t1", "t2", "t3"], lstPos = ["bot", "mid", "top"];

    /// <summary>Writes the definitions anew: a state for each order in which the pieces can be laid, and "empty".</summary>
    public void LoadData()
    {
        string[] items = [.. lstBase.Concat(lstTopping).SelectMany(code => code == "t3" ? [code] : lstPos.Select(pos => code + pos))];
        List<string[]> step = [.. items.Where(piece => IsBase(piece) && Layer(piece) == "bot").Select(piece => new[] { piece })], all = [.. step];
        while (step.Count > 0)
        {
            step = [.. from laid in step from piece in items where CanFollow(laid, piece) select (string[])[.. laid, piece]];
            all.AddRange(step);
        }
        definitions = [.. all.Select(laid => new CollectionStateDefinition { stateName = string.Join(key, laid), pieaceNames = laid }),
            new() { stateName = "empty" }];
    }

    static bool IsBase(string piece) => piece[0] == 'b';
    static string Code(string piece) => piece[..2];

    /// <summary>The third topping lies on any of them.</summary>
    static string Layer(string piece) => piece[2..];

    static bool CanFollow(string[] laid, string piece)
    {
        if (Array.Exists(laid, other => Code(other) == Code(piece))) return false;
        var top = Array.FindLast(laid, IsBase)!;
        return IsBase(piece) ? IsBase(laid[^1]) && Layer(piece) == lstPos[laid.Length] : Layer(piece) is "" || Layer(piece) == Layer(top);
    }
}
