namespace KD.Event.Common;

/// <summary>Something flies over the map. A click only hastens it, and it is no popup to the ear and the eye.</summary>
public abstract class FlightPopup : UIPopWindows
{
    /// <summary>Opens a flight as soon as its target on the map is in sight.</summary>
    /// <param name="otherwise">When the game has no such flight.</param>
    public static void Open<T>(string template, Node target, Action? otherwise, Action<T> fly) where T : FlightPopup =>
        WorldMapUIController.Instance!.ShowFor(target, () =>
        {
            var isFlying = false;
            MapController.OpenOrGoOn(template, null, popup =>
            {
                if (popup is not T flight) return;
                isFlying = true;
                fly(flight);
            });
            if (!isFlying) otherwise?.Invoke();
        });

    public override void OnClickBtnClose() { }
    public override void OnClickBtnOutSide() { }
    public override void OnShowAnimation() { }
    public override void HideAnimationSound() { }
}
