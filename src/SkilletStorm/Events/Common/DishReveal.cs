namespace KD.Event.Common;

/// <summary>A cooked dish shows itself, then its name, then its story, which runs through once.</summary>
public static class DishReveal
{
    const float Step = 0.15f, Pause = 0.5f, Runs = 1.2f;

    /// <param name="lingers">Seconds for which the story stays small in its pulse.</param>
    public static Tween Play(Node food, Node name, Scroll story, float lingers = 0)
    {
        name.Active = story.Node.Active = false;
        var steps = new Sequence();
        Pulse(food, 0).Call(() => name.Active = true);
        Pulse(name, 0).Call(() =>
        {
            story.Node.Active = true;
            Layout.Rebuild(story.Content);
            story.Position = Vector2.Zero;
        });
        return Pulse(story.Node, lingers).Wait(Pause).Then(Tween.Value(Runs, 0, 1, y => story.Position = new(0, y))).For(food).InRealTime();

        Sequence Pulse(Node node, float small) => steps.Then(node.ScaleTo(Step, 1.1f)).Then(node.ScaleTo(Step, 0.95f)).Wait(small).Then(node.ScaleTo(Step, 1));
    }
}
