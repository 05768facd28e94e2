using System.Collections;

namespace SkilletStorm;

/// <summary>For trying out the routes of reward boxes: it flies along one, and along the next after each <see cref="RunReset"/>.</summary>
public sealed class TestOpenBox : Component
{
    /// <summary>The first four children of each are the points of its curve.</summary>
    public List<Node> routes = [];
    public float speedModifier = 0.5f;
    int routeToGo;
    Routine? flight;

    protected override void OnFirstFrame() => flight = Run(GoByTheRoute());

    [FromTemplate]
    public void RunReset()
    {
        routeToGo = (routeToGo + 1) % routes.Count;
        flight?.Stop();
        flight = Run(GoByTheRoute());
    }

    IEnumerator GoByTheRoute()
    {
        for (var tParam = 0f; tParam < 1;)
        {
            tParam = Math.Min(1, tParam + Clock.Delta * speedModifier);
            Node.WorldPosition = Bezier.Bezier3(routes[routeToGo], tParam);
            yield return Wait.EndOfFrame;
        }
        StageLog.Info("=======> move done!");
    }
}
