/*
 * Flies an item from a template node to the icon of the map button, then hides itself and calls
 * whoever waits.
 */
using KD.Event.Common;

namespace EventRace1vs1;

/// <summary>Carries the flag of a level won to the race's button.</summary>
public sealed class UIRace1vs1FlyItem : FlightPopup
{
    [FromTemplate] Node startPosObj = null!;
    [FromTemplate] Race1vs1FlyItem item = null!;

    public void Fly(UIButtonRace1vs1 button, Action? onFinish)
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Tik_Tok);
        item.PlayAnimationCollect(startPosObj.WorldPosition, button.targetFlyPos, () =>
        {
            OnHide();
            // The button may be gone when the flight ends; onFinish runs either way.
            if (button.IsAlive()) button.ZoomIcon();
            onFinish?.Invoke();
        });
    }
}
