namespace SkilletStorm;

/// <summary>Keeps the tour's progress on the server.</summary>
public static partial class WorldTourUserDataManager
{
    public static bool IsWaitingFetchingData() => false;
}
