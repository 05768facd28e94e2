/*
 * Plain serializable holders with public fields and no checks of their own; texts, lists and the
 * wrapped colour start empty rather than null.
 */
namespace Hearthkit;

// The pairs and lists that the tables of restaurants and levels are made of.

[Serializable]
public sealed class IntInt { public int value_1, value_2; }

[Serializable]
public sealed class IntFloat
{
    public int value_1;
    public float value_2;
}

[Serializable]
public sealed class StringFloat
{
    public string s = "";
    public float f;
}

[Serializable]
public sealed class FloatColor32AsString
{
    public float value_1;
    /// <summary>
    /// ColorAsString keeps the colour it first decoded, so a change of its code after the first
    /// Value call has no effect.
    /// </summary>
    public ColorAsString value_2 = new();
}

[Serializable]
public sealed class IntColor32
{
    public int value_1;
    public Color32 value_2;
}

[Serializable]
public sealed class IntArray { public List<int> items = []; }

[Serializable]
public sealed class StringArray
{
    public List<string> items = [];
    public override string? ToString() => Utilities.CreateLogContent_List(items);
}
