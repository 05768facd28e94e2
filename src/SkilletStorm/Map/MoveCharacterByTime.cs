namespace SkilletStorm;

/// <summary>Moves a figure of the map along a straight line, hides it for a while, and begins again.</summary>
public sealed class MoveCharacterByTime : Component
{
    public Node objMove = null!;
    public float timeMove = 10, timeDelayCall = 10, timeDelayStart;
    public Vector3 startPoin, endPoin;

    Tween? run;

    /// <summary>Showing it again must not start a second run beside the first.</summary>
    protected override void OnEnabled()
    {
        run.Kill();
        RunAfter(timeDelayStart);
    }

    protected override void OnDestroyed() => run.Kill();

    void RunAfter(float seconds) => run = Tween.Delay(seconds, () =>
    {
        (objMove.Active, objMove.LocalPosition) = (true, startPoin);
        run = objMove.MoveLocal(timeMove, endPoin.X, endPoin.Y).InRealTime().OnDone(() =>
        {
            objMove.Active = false;
            RunAfter(timeDelayCall);
        });
    }).InRealTime();
}
