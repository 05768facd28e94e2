namespace QX.Tools;

/// <summary>The paths along which rewards fly.</summary>
public sealed partial class RouteController : Singleton<RouteController>
{
    /// <summary>Shared by all boxes; each changes it in place.</summary>
    public RouteSetup? RouteGameRewardSetup { get; set; }
}
