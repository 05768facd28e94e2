/*
 * Shows one picture on all cards, sends them one after another to the book button on the map, and
 * closes itself.
 */
using KD.Event.Common;
using TsmEvent;

namespace EventCL;

/// <summary>The ingredient that a level brought flies into the recipe book.</summary>
public sealed class UICollectEventCL : FlightPopup
{
    const float ShowsAfterAnother = 0.1f, FliesAfterAnother = 0.2f, Flies = 0.4f, Seconds = 4;

    [FromTemplate] List<TsmFlyItem> listCard = [];
    [FromTemplate] float timeDelayShow = 0.1f, timeDelayFly = 0.5f;

    public void InitData(IngredientData ingredient, EventData eventData)
    {
        EventManager.LoadIcon(ingredient.GetFlyIcon(), sprite => listCard.ForEach(card => card.SetupIcon(sprite)));
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        var target = WorldMapUIController.Instance?.btnBook is { } book && book.IsAlive() ? book.Node.WorldPosition : Node.WorldPosition;
        // With the default delays the third card shows after 0.3 seconds (2 * 0.1 + 0.1) and flies
        // after 0.9 (2 * 0.2 + 0.5).
        for (var i = 0; i < listCard.Count; i++)
            listCard[i].Show(target, i * ShowsAfterAnother + timeDelayShow, i * FliesAfterAnother + timeDelayFly,
                () => WorldMapUIController.Instance?.ScaleBtnBook(), Flies, 1);
        // A fixed time, not tied to the last landing: more cards or longer delays must still fit
        // in.
        Tween.Delay(Seconds, () => OnHide()).For(this).InRealTime();
    }
}
