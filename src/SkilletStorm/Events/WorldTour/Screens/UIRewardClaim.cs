/*
 * InitData sends the star to endPos in real time, then swaps it for the flare, schedules the
 * closing and tells the caller.
 */
namespace SkilletStorm;

/// <summary>A star that flies to where it counts, flares up there and goes.</summary>
public sealed class UIRewardClaim : UIPopWindows
{
    const float Waits = 0.5f, FlightSeconds = 2, FlareSeconds = 1;

    [FromTemplate] Node iconStar = null!, objMove = null!, flareStar = null!;

    public override void OnShowAnimation() { }

    public void InitData(Vector3 endPos, Action? onFinish)
    {
        flareStar.Active = false;
        objMove.MoveWorld(FlightSeconds, endPos.X, endPos.Y).After(Waits).For(this).InRealTime().Finally(() =>
        {
            // A window that is already gone is not closed again, though onFinish still runs.
            if (this.IsAlive()) Schedule(OnClickBtnClose, FlareSeconds);
            (flareStar.Active, iconStar.Active) = (true, false);
            onFinish?.Invoke();
        });
    }
}
