namespace EventCT;

/// <summary>A part of a screen that pops up after the others.</summary>
public sealed class ItemScaleSimple : Component
{
    Tween? tween;

    public void RunFx(float timeDelayShow)
    {
        tween.Kill();
        Node.Active = false;
        tween = Tween.Delay(timeDelayShow, Appear).InRealTime();
    }

    void Appear()
    {
        if (!this.IsAlive()) return;
        Node.LocalScale = new(0, 0, 1);
        Node.Active = true;
        new Sequence().Then(Node.ScaleTo(0.35f, 1.15f)).Then(Node.ScaleTo(0.2f, 1)).For(Node);
    }

    /// <summary>Whoever shows it earlier has changed his mind.</summary>
    protected override void OnEnabled() => tween.Kill();

    protected override void OnDestroyed() => tween.Kill();
}
