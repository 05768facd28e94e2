namespace QX.Tools;

/// <summary>The paths along which rewards fly. Each flight takes a copy of the path it needs.</summary>
public sealed class RouteController : Singleton<RouteController>
{
    const string Template = "Prefabs/UI/Common/RewardRoutes";

    /// <summary>Along these a box flies in.</summary>
    public List<Route> routesGameReward = [];

    [FromTemplate] Route routeTopBarSimple = null!, routeNodelivery = null!, routesRewardItemSimple = null!;
    [FromTemplate] List<Route> lstRouteDailyBonus = [];
    [FromTemplate] Node routeTopBarParent = null!, routeRewardItemParent = null!;

    /// <summary>Comes into being when the first reward flies, and stays.</summary>
    public static new RouteController Instance => instance.IsAlive() ? instance : Make();

    /// <summary>Shared by all boxes; each sets what it needs.</summary>
    public RouteSetup? RouteGameRewardSetup { get; set; }

    static RouteController Make()
    {
        var routes = (Content.Get<Node>(Template) ?? throw new InvalidDataException($"The build has no template \"{Template}\"")).Copy(null);
        routes.KeepOverScenes();
        return instance;
    }

    public Route CreateRouteTopBar() => CopyOf(routeTopBarSimple, routeTopBarParent);

    public Route CreateRouteNoDelivery() => CopyOf(routeNodelivery, routeTopBarParent);

    public Route CreateRouteRewardItem() => CopyOf(routesRewardItemSimple, routeRewardItemParent);

    /// <summary>One for each day; null for a day without.</summary>
    public Route? CreateRouteTopBarForDailyBonus(int index) =>
        index >= 0 && index < lstRouteDailyBonus.Count ? CopyOf(lstRouteDailyBonus[index], routeTopBarParent) : null;

    static Route CopyOf(Route template, Node parent)
    {
        var copy = template.Node.Copy(parent);
        UIUtils.Reset(copy);
        copy.Active = true;
        return copy.Get<Route>()!;
    }
}
