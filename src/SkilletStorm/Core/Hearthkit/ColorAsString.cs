namespace Hearthkit;

/// <summary>A colour as files say it: "#FF8000", with two more digits for the alpha.</summary>
[Serializable]
public sealed class ColorAsString
{
    public string code = "";
    Color? decoded;

    /// <summary>Read once.</summary>
    public Color Value() => decoded ??= Utilities.HexToColor(code);
}
