namespace KD.Event.Common;

/// <summary>Something flies over the map. Nobody can stop it, and it is no popup to the ear and the eye.</summary>
public abstract class FlightPopup : UIPopWindows
{
    public override void OnClickBtnClose() { }
    public override void OnClickBtnOutSide() { }
    public override void OnShowAnimation() { }
    public override void HideAnimationSound() { }
}
