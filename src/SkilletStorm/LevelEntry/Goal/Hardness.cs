namespace SkilletStorm;

/// <summary>The three looks of a level's card: plain, hard and the hardest.</summary>
public static class Hardness
{
    static readonly Color[] inks = [Color.FromHex("7A3D28"), Color.FromHex("174B78"), Color.FromHex("452090")];

    public static int LookOf(int hardLvl) => Math.Clamp(hardLvl, 0, inks.Length - 1);

    /// <summary>Of letters on the card, and of the line around its numbers.</summary>
    public static Color Ink(int hardLvl) => inks[LookOf(hardLvl)];
}
