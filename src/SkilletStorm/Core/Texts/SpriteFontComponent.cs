/*
 * Holds the data of a picture font and does nothing with it: the texture, its measures and its
 * characters, with glyph rectangles and kerning pairs in serializable structs, whose arrays start
 * empty rather than null.
 */
namespace SkilletStorm;

[Serializable]
public struct SpriteFontVector { public int x, y, width, height, xOffset, yOffset, xAdvance; }

[Serializable]
public struct KerningFontVector { public int first, second, amount; }

/// <summary>A font whose letters are parts of a picture.</summary>
public sealed class SpriteFontComponent : Component
{
    public string name = "";
    public Texture? sprite;
    public int fontBase;
    public int fontSize = 1;
    public int lineSpacing = 1;
    public string font = "";
    public string characters = """ !"#$%&'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRTSUVWXYZ[\]^_`abcdefghijklmnopqrstuvwxyz{|}~""";
    public SpriteFontVector[] vector = [];
    public KerningFontVector[] kernings = [];
}
