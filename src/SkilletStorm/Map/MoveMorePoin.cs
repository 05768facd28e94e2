namespace SkilletStorm;

/// <summary>Moves a figure of the map along a line of points, over and over.</summary>
public sealed class MoveMorePoin : Component
{
    public Node objMove = null!;

    /// <summary>Local positions; one time in seconds leads from each point to the next.</summary>
    public List<Vector3> ListPoint = [];
    public List<float> ListTimeRun = [];

    [FromTemplate] float _timeDelayCall, _timeDelayStart;
    [FromTemplate] Ease ease = Ease.Linear;

    Tween? _tween, _tween2, _tween3;
    int countPoin = -1;

    protected override void OnFirstFrame()
    {
        countPoin = -1;
        objMove.Active = false;
        _tween2 = Tween.Delay(_timeDelayStart, NextSegment).InRealTime().For(this);
    }

    void NextSegment()
    {
        countPoin++;
        if (countPoin >= ListPoint.Count - 1)
        {
            objMove.Active = false;
            _tween3 = Tween.Delay(_timeDelayCall, () =>
            {
                countPoin = -1;
                NextSegment();
            }).InRealTime().For(this);
            return;
        }
        objMove.Active = true;
        var (from, to, seconds) = (ListPoint[countPoin], ListPoint[countPoin + 1], ListTimeRun[countPoin]);
        var (start, end) = (OutOfSight(from), OutOfSight(to));
        if (end - start != to - from) seconds *= (end - start).Length() / (to - from).Length(); // no hurry on a longer way
        objMove.LocalPosition = start;
        _tween = objMove.MoveLocal(seconds, end.X, end.Y).Eased(ease).InRealTime().OnDone(NextSegment);
    }

    /// <summary>What comes from beyond the edge does so on a wide screen, too.</summary>
    static Vector3 OutOfSight(Vector3 point) =>
        Math.Abs(point.X) <= Screen.HeartWidth / 2 ? point : point with { X = point.X + Math.Sign(point.X) * Screen.More.X };

    public void PlayOrPauseTweens(bool play)
    {
        if (play) ResumeTweens();
        else PauseTweens();
    }

    public void ResumeTweens()
    {
        _tween?.Resume();
        _tween2?.Resume();
        _tween3?.Resume();
    }

    public void PauseTweens()
    {
        _tween?.Pause();
        _tween2?.Pause();
        _tween3?.Pause();
    }

    protected override void OnDestroyed()
    {
        _tween.Kill();
        _tween2.Kill();
        _tween3.Kill();
    }
}
