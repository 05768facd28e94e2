/*
 * Shows a notice on the map for five real-time seconds while the restaurant before the current one
 * still has wheel turns left, and passes a tap on it to the map's button for going back.
 * CheckShowSpinNoti starts from a hidden notice; the show and hide methods can also be called
 * directly, and then no timer runs.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Tells for a moment that the wheel of the restaurant before this one has turns left, and leads back there.</summary>
public sealed class SpinButtonController : Singleton<SpinButtonController>
{
    const float ShownSeconds = 5;

    [FromTemplate] Button btnNotiSpin = null!;
    [FromTemplate] Node objSpinNoti = null!;
    Tween? tweenHide;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnNotiSpin.Clicked.Add(() => WorldMapUIController.Instance?.OnClickBtnPrevious());
    }

    public void CheckShowSpinNoti()
    {
        // A countdown left from an earlier check would hide the new notice too soon.
        tweenHide.Kill();
        HideIconNoti();
        var previous = APIItemMapSupport.GetIdPreviousRest(GameplayManager.CurrentRestaurant);
        // -1 means that there is no restaurant before this one, so it is ruled out before its
        // spins are looked up.
        if (previous == -1 || SpiningManager.IsMaxTimeSpin(previous) || TutorialMapManager.IsToCome("wheel")) return;
        ShowIconNoti();
        tweenHide = Tween.Delay(ShownSeconds, HideIconNoti).InRealTime().For(this);
    }

    public void ShowIconNoti() => objSpinNoti.Active = true;

    public void HideIconNoti() => objSpinNoti.Active = false;
}
