using KD.Event.Common;

namespace SkilletStorm;

/// <summary>What a level has earned for an event flies into its button on the map. The popup leaves the panels in sight, and closes by itself.</summary>
public sealed class UIEventFlyItem : FlightPopup
{
    [FromTemplate] Node startPosObj = null!;
    [FromTemplate] KRFlyItem flyItem = null!;

    /// <param name="next">When it has arrived.</param>
    /// <param name="onLoaded">Starts the flight.</param>
    public static void Open(string template, Action? next, Action<UIEventFlyItem> onLoaded) => MapController.OpenOrGoOn(template, next, popup =>
    {
        if (popup is UIEventFlyItem flight) onLoaded(flight);
    });

    public void StartPosition(Vector3 position) => startPosObj.WorldPosition = position;

    /// <param name="score">Is written below the picture, if above 0.</param>
    public void Fly(Sprite? picture, Button button, Action? onFinish = null, int score = 0)
    {
        WorldMapUIController.Instance?.ShowFor(button.Node);
        WorldMapUIController.Instance?.ScrollToButton(button);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Tik_Tok);
        flyItem.Setup(picture);
        flyItem.PlayAnimationCollect(startPosObj.WorldPosition, button.Node.WorldPosition, () =>
        {
            onFinish?.Invoke();
            button.ZoomIcon();
            OnHide();
        }, score, button.Node, 0);
    }
}
