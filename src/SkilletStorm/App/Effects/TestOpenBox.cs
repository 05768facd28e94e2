using System.Collections;

namespace SkilletStorm;

/// <summary>Tries out the routes of a test scene, one after the other.</summary>
public sealed class TestOpenBox : Component
{
    public List<Node> routes = [];
    public int routeToGo;
    public float tParam, speedModifier = 0.5f;
    public Vector3 objPosition;
    public bool coroutineAllowed = true;

    protected override void OnFrame()
    {
        if (coroutineAllowed) Run(GoByTheRoute(routes[routeToGo]));
    }

    [FromTemplate] public void RunReset()
    {
        routeToGo = (routeToGo + 1) % routes.Count;
        coroutineAllowed = true;
    }

    IEnumerator GoByTheRoute(Node route)
    {
        coroutineAllowed = false;
        Vector3 p0 = route.Child(0).WorldPosition, p1 = route.Child(1).WorldPosition, p2 = route.Child(2).WorldPosition, p3 = route.Child(3).WorldPosition;
        for (tParam = 0; tParam < 1;)
        {
            tParam += Clock.Delta * speedModifier;
            objPosition = Vector3.Lerp(Bezier.Bezier2(p0, p1, p2, tParam), Bezier.Bezier2(p1, p2, p3, tParam), tParam);
            Node.WorldPosition = objPosition;
            yield return Wait.EndOfFrame;
        }
        StageLog.Info("=======> move done!");
    }
}
