/*
 * Plays what follows by itself when the map opens. ShowNews checks for a gift at once, or first
 * lets FlyStar bring the won star to the plane and checks afterwards. CheckShowTut2 sends an
 * event's first visitor through FlyOver and then into the help, whose callback is CheckTutBubble.
 * Both coroutines block touch while they run.
 */
using System.Collections;

namespace SkilletStorm;

// What happens by itself: the star of the last win, and the first visit.
public sealed partial class UIWorldTour
{
    const float StarWaits = 1.5f, AfterStar = 0.8f, FlightWaits = 2.5f, FlightSeconds = 3, HelpWaits = 1;

    void ShowNews()
    {
        var gifts = uiWorldTourProgress;
        if (!WorldTourManager.playAnimCollectStar || gifts.currentProgressItem == null)
        {
            gifts.CheckProgressReward();
            return;
        }
        // Cleared before the flight, so that the next opening of the map does not play it again.
        WorldTourManager.playAnimCollectStar = false;
        PlayAnimCollectStar(gifts.CheckProgressReward);
        gifts.nextProgressItem?.OnPlayAnimCircle();
    }

    /// <summary>The star flies from the level that was won to the plane.</summary>
    public void PlayAnimCollectStar(Action onFinish)
    {
        var place = WorldTourManager.FindIndexRest(WorldTourManager.currentRest);
        // The stop is in row place + 1. A row that is not shown gives null, and then there is
        // nothing to fly from or to.
        if (place < 0 || ShownStop(place + 1) is not { } stop || uiWorldTourProgress.currentProgressItem?.airPlane is not { } plane)
        {
            onFinish(); // a gift must not wait for a picture
            return;
        }
        plane.MinusStar();
        Run(FlyStar(stop.levelItems[WorldTourManager.worldTourLvl - 1].Node, plane, onFinish));
    }

    IEnumerator FlyStar(Node level, WorldTourPlane plane, Action onFinish)
    {
        LockTouch();
        // An exception in here still unlocks touch, but onFinish is then skipped.
        try
        {
            yield return Wait.RealSeconds(StarWaits);
            uiWorldTourFx.Node.WorldPosition = level.WorldPosition;
            uiWorldTourFx.Node.Active = true;
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
            yield return uiWorldTourFx.Fly(plane.imgBubble);
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Win_Star_Key_FX);
            plane.ScaleBubblePlane();
            plane.PlayStarAnim();
            yield return Wait.RealSeconds(AfterStar);
        }
        finally { UnLockTouch(); }
        // This has to follow the unlock: CheckProgressReward may lock touch again for the plane,
        // and a later unlock would undo that.
        onFinish();
    }

    // The first visit: over the whole tour and back, then how it works, and then the first level.

    public void CheckShowTut2()
    {
        if (WorldTourManager.event_data is { } running && !WorldTourManager.IsShowTut(running.id))
        {
            // Both marks are set before the flight, so that the help does not open a second time
            // through the other branch.
            WorldTourManager.SetShowTut(running.id);
            WorldTourManager.SetShowTutIntro();
            Run(FlyOver());
        }
        else if (!WorldTourManager.IsShowTutIntro())
        {
            OnClickBtnInfor(null);
            WorldTourManager.SetShowTutIntro();
        }
    }

    IEnumerator FlyOver()
    {
        LockTouch();
        try
        {
            yield return Wait.RealSeconds(FlightWaits);
            Chart.Position = new(1, 0);
            uiWorldTourProgress.ForceMoveScrollToEnd();
            yield return Wait.RealSeconds(1);
            Tween.Value(FlightSeconds, 1, 0, at =>
            {
                Chart.Position = new(at, 0);
                uiWorldTourProgress.Position = at;
                // This tween belongs to the window and not to scrollRect, so OnFrame does not see
                // it as a glide and would settle the chart in mid-flight.
                wasMoved = false;
            }).For(this).InRealTime();
            // The tween is not awaited; this wait of the same length stands in for it.
            yield return Wait.RealSeconds(FlightSeconds);
            UpdateWays();
            yield return Wait.RealSeconds(HelpWaits);
        }
        finally { UnLockTouch(); }
        OnClickBtnInfor(CheckTutBubble);
    }

    public void OnClickBtnInfor(Action? callBack)
    {
        // Null is stored too, or the callback of an earlier opening would run again.
        helpEventInfor.hideCallBack = callBack;
        AudioManager.Instance.PlaySoundBtn();
        helpEventInfor.Show(step => $"Event/world_tour_help_{step}", helpPictures);
    }

    public void CheckTutBubble()
    {
        if (TutorialMapManager.Instance is not { } lessons || !lessons.CheckHasTutWorldTour()) return;
        if (ShownStop(1) is { } first) first.tutRoot.GetOrAdd<GetWorldPos>().ConfigureName = "world_tour_item";
        lessons.ActiveTutorial();
    }
}
