namespace Hearthkit;

/// <summary>A text with a colour; black without one.</summary>
public readonly record struct ColorText(string _Text, Color _Color)
{
    public ColorText(string text) : this(text, Color.Black) { }
}
