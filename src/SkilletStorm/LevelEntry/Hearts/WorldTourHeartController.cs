namespace SkilletStorm;

/// <summary>The world tour's own hearts.</summary>
public static partial class WorldTourHeartController
{
    public static void SubHeart() { }
}
