namespace SkilletStorm;


/// <summary>Gift boxes for stars won in a restaurant. There are none yet.</summary>
public static partial class StarGiftBoxManager
{
    public static void AddStar(int restId)
    {
    }
}
