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
        WorldTourManager.playAnimCollectStar = false;
        PlayAnimCollectStar(gifts.CheckProgressReward);
        gifts.nextProgressItem?.OnPlayAnimCircle();
    }

    /// <summary>The star flies from the level that was won to the plane.</summary>
    public void PlayAnimCollectStar(Action onFinish)
    {
        var place = WorldTourManager.FindIndexRest(WorldTourManager.currentRest);
        if (place < 0 || ShownStop(place + 1) is not { } stop || uiWorldTourProgress.currentProgressItem?.airPlane is not { } plane)
        {
            onFinish(); // a gift must not wait for a picture
            return;
        }
        LockTouch();
        plane.MinusStar();
        Tween.Delay(StarWaits, () =>
        {
            uiWorldTourFx.Node.WorldPosition = stop.levelItems[WorldTourManager.worldTourLvl - 1].Node.WorldPosition;
            uiWorldTourFx.Node.Active = true;
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
            uiWorldTourFx.Fly(plane.imgBubble.WorldPosition, () =>
            {
                AudioManager.Instance.PlayMusicNormal(TypeAudio.Win_Star_Key_FX);
                plane.ScaleBubblePlane();
                plane.PlayStarAnim();
                Tween.Delay(AfterStar, () =>
                {
                    UnLockTouch();
                    onFinish();
                }).For(this).InRealTime();
            });
        }).For(this).InRealTime();
    }

    // The first visit: over the whole tour and back, then how it works, and then the first level.

    public void CheckShowTut2()
    {
        if (WorldTourManager.event_data is { } running && !WorldTourManager.IsShowTut(running.id))
        {
            LockTouch();
            WorldTourManager.SetShowTut(running.id);
            WorldTourManager.SetShowTutIntro();
            Tween.Delay(FlightWaits, FlyOver).For(this).InRealTime();
        }
        else if (!WorldTourManager.IsShowTutIntro())
        {
            OnClickBtnInfor(null);
            WorldTourManager.SetShowTutIntro();
        }
    }

    void FlyOver()
    {
        Chart.Position = new(1, 0);
        uiWorldTourProgress.ForceMoveScrollToEnd();
        Tween.Value(FlightSeconds, 1, 0, at =>
        {
            Chart.Position = new(at, 0);
            uiWorldTourProgress.Position = at;
            wasMoved = false;
        }).After(1).For(this).InRealTime().OnDone(() =>
        {
            UpdateWays();
            Schedule(EndFlight, HelpWaits);
        });
    }

    void EndFlight()
    {
        UnLockTouch();
        OnClickBtnInfor(CheckTutBubble);
    }

    public void OnClickBtnInfor(Action? callBack)
    {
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
