using Cores;

namespace SkilletStorm;

public static partial class APIItemMapSupport
{
    /// <summary>The map shows its place already, but neither this version nor the server has its kitchen.</summary>
    public static bool IsStillToCome(int idRest) => ServiceContainer.Instance.FileService is var files
        && !files.IsRestaurantReadyToPlay(idRest) && files.GetRestaurantVersionInRemote(idRest) <= 0;
}
