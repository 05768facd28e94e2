namespace SkilletStorm;

/// <summary>A line of a level's card that explains itself when it is clicked. Only one does at a time.</summary>
public sealed class GoalDescription : Component
{
    [FromTemplate] Node InforCurrent = null!;

    protected override void OnEnabled() => InforCurrent.Active = false;

    protected override void OnClick(in Pointer p)
    {
        var wasShown = InforCurrent.Active;
        List<GoalDescription> all = [];
        Node.GetAbove<LevelGoalBox>()!.Node.AllBelow(all);
        all.ForEach(line => line.InforCurrent.Active = false);
        InforCurrent.Active = !wasShown;
    }
}

/// <summary>Wobbles whenever it appears.</summary>
public sealed class DescriptionAnim : Component
{
    protected override void OnEnabled()
    {
        Tween.KillAll(Node);
        new Sequence().Then(Step(1.1f)).Then(Step(0.9f)).Then(Step(1)).For(Node).InRealTime();
    }

    Tween Step(float scale) => Node.ScaleTo(0.2f, scale).Eased(Ease.OutBack);
}
