/*
 * Reads motions from a template's markup and plays them on a node. MotionSet turns the elements
 * into Motion and MotionStep records, and its Check reports steps whose target does not fit. To
 * play one, Motions first puts the targets at their "from" values, then makes a tween of each step
 * and joins them in a Sequence. The records hold paths, not nodes, so each copy of the template
 * finds its own targets.
 */
namespace Stage;

/// <summary>The motions that a template defines, played by name. One runs at a time.</summary>
public sealed class Motions : Component
{
    /// <summary>
    /// Holds more than one when several motions are Auto. Sequences that end by themselves stay
    /// listed until the next Stop.
    /// </summary>
    readonly List<Sequence> running = [];
    readonly TemplateCall call = new();

    [FromTemplate] internal MotionSet? Set { get; set; }

    /// <summary>From the start, in place of the one that runs.</summary>
    public void Play(string name)
    {
        Stop();
        if (Set?.Find(name) is { } motion) Start(motion);
        else StageLog.Error($"There is no motion \"{name}\"", this);
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop()
    {
        foreach (var sequence in running) sequence.Kill();
        running.Clear();
    }

    internal override void Switched(bool on)
    {
        // Stops in both directions, so that showing again starts the Auto motions afresh and
        // hiding leaves none running.
        Stop();
        if (!on || Set == null) return;
        foreach (var motion in Set.All)
            if (motion.Auto) Start(motion);
    }

    void Start(Motion motion)
    {
        var sequence = new Sequence();
        // What a step comes from is shown at once; the first step of several wins.
        for (var i = motion.Steps.Length - 1; i >= 0; i--) motion.Steps[i].ToStart(Node);
        foreach (var step in motion.Steps)
        {
            // A wait begins after all before it, whatever its With says. A step with With right
            // after it begins together with the wait, not after it.
            if (step.Kind == MotionKind.Wait) { sequence.Wait(step.Seconds); continue; }
            var tween = step.Kind == MotionKind.Call ? Tween.Delay(0, () => call.Raise(this, step.Method)) : step.Begin(Node).Eased(step.Ease);
            if (step.With) sequence.With(tween);
            else sequence.Then(tween);
        }
        sequence.Loop(motion.Loops).For(this);
        running.Add(sequence);
    }
}

/// <summary>
/// The order counts: MotionSet demands a "to" from the kinds before Wait.
/// </summary>
enum MotionKind { Scale, Move, Turn, Fade, Wait, Call }

sealed record Motion(string Name, bool Auto, int Loops, MotionStep[] Steps);

/// <param name="Target">A path below the node; "" is the node itself.</param>
sealed record MotionStep(MotionKind Kind, string Target, Vector2? From, Vector2 To, float Seconds, Ease Ease, bool With, string Method)
{
    /// <summary>
    /// A path that leads nowhere falls back to the node itself, which then moves as a whole; Check
    /// reports such paths.
    /// </summary>
    Node At(Node node) => Target == "" ? node : node.Find(Target) ?? node;

    public void ToStart(Node node)
    {
        // Without a "from" the target stays as it is, and the tween starts from there.
        if (From is not { } from) return;
        node = At(node);
        switch (Kind)
        {
            case MotionKind.Scale: node.LocalScale = new(from.X, from.Y, node.LocalScale.Z); break;
            case MotionKind.Move: node.AnchorOffset = from; break;
            case MotionKind.Turn: node.LocalAngle = from.X; break;
            // A group goes before a graphic, as in Begin, so that start and tween change the same
            // object. With neither, nothing is set.
            case MotionKind.Fade when node.Get<Group>() is { } group: group.Alpha = from.X; break;
            case MotionKind.Fade when node.Get<Graphic>() is { } graphic: graphic.Alpha = from.X; break;
        }
    }

    public Tween Begin(Node node)
    {
        node = At(node);
        // A turn with "from" goes by the difference, so 0 to 360 is a full turn, where TurnTo
        // would find no way to go. The last arm is for Fade, since Start handles Wait and Call
        // itself, and it counts on a Group or a Graphic being there.
        return Kind switch
        {
            MotionKind.Scale => node.ScaleTo(Seconds, new Vector3(To, node.LocalScale.Z)),
            MotionKind.Move => node.MoveAnchored(Seconds, To.X, To.Y),
            MotionKind.Turn => From is { } from ? node.TurnBy(Seconds, To.X - from.X) : node.TurnTo(Seconds, To.X),
            _ => node.Get<Group>()?.FadeTo(Seconds, To.X) ?? node.Get<Graphic>()!.FadeTo(Seconds, To.X),
        };
    }
}

/// <summary>The motions of one node. They never change, so all copies of a template share them.</summary>
sealed class MotionSet : StageObject
{
    public Motion[] All { get; }
    /// <summary>
    /// The first match wins, so a motion from before hides a later one of the same name. Gives null
    /// when none fits.
    /// </summary>
    public Motion? Find(string name) => Array.Find(All, m => m.Name == name);

    /// <summary>Those from before and one more.</summary>
    public MotionSet(MotionSet? before, Markup element, TemplateReader reader)
    {
        var steps = new List<MotionStep>();
        foreach (var step in element.Children)
        {
            // Case does not matter in the tag. An unknown step is reported and left out, and the
            // rest of the motion is kept.
            if (!Enum.TryParse<MotionKind>(step.Tag, true, out var kind)) { reader.Report(step,
                $"<{step.Tag}> is no step of a motion: write scale, move, turn, fade, wait or call"); continue; }
            foreach (var key in step.Attributes.Keys)
                if (key is not ("node" or "from" or "to" or "seconds" or "ease" or "with" or "method")) reader.Report(step, $"<{step.Tag}> knows no \"{key}\"");
            if (kind < MotionKind.Wait && step["to"] == null) reader.Report(step, $"<{step.Tag}> goes \"to\" something");
            if (kind == MotionKind.Call && step["method"] == null) reader.Report(step, "<call> names a \"method\"");
            // A missing "from" stays null, which differs from a "from" of 0; a missing "to" or
            // "seconds" becomes 0.
            steps.Add(new(kind, step["node"] ?? "", step["from"] is { } from ? reader.Value<Vector2>(step, from) : null, Read<Vector2>(step, "to"),
                Read<float>(step, "seconds"),
                Read<Ease>(step, "ease"), Read<bool>(step, "with"), step["method"] ?? ""));
        }
        foreach (var key in element.Attributes.Keys)
            if (key is not ("name" or "auto" or "loops")) reader.Report(element, $"<motion> knows no \"{key}\"");
        // Builds a new array and leaves the set from before untouched, as others may share it.
        // Missing "loops" means 1, not the 0 that Read would give.
        All = [.. before?.All ?? [],
            new(element["name"] ?? "", Read<bool>(element, "auto"), element["loops"] is { } loops ? reader.Value<int>(element, loops) : 1, [.. steps])];

        T Read<T>(Markup step, string key) => step[key] is { } text ? reader.Value<T>(step, text) : default!;
    }

    /// <summary>
    /// Passes on each method that a step names, and looks up targets without the fallback of At, so
    /// that a wrong path shows.
    /// </summary>
    public void Check(Node node, Action<string> operation, Action<string> fault)
    {
        foreach (var step in All.SelectMany(m => m.Steps))
        {
            var target = step.Target == "" ? node : node.Find(step.Target);
            if (step.Method != "") operation(step.Method);
            if (target == null) fault($"a motion moves \"{step.Target}\", which is not below {node.Name}");
            else if (step.Kind == MotionKind.Fade && target.Get<Group>() == null && target.Get<Graphic>() == null)
                fault($"a motion fades {target.Name}, which has neither a picture nor a group");
        }
    }
}
