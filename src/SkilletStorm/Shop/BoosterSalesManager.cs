namespace SkilletStorm;

/// <summary>Times at which some boosters cost less.</summary>
public static partial class BoosterSalesManager
{
    public static bool IsAvailable() => false;
}
