/*
 * Plays the flight of a won ingredient from the popup to the map button. Fly gives all the icons
 * the same sprite and staggers them by index; each TsmFlyItem runs its own sequence and reports
 * its arrival, at which the button is scaled. Only the last arrival closes the popup and calls
 * onFinish, so the caller's next step hangs on it.
 */
using KD.Event.Common;

namespace TsmEvent;

/// <summary>What a level has brought for the book flies into its button.</summary>
public sealed class UITsmFlyItem : FlightPopup
{
    const float ShowsAfterAnother = 0.1f, FliesAfterAnother = 0.2f;

    [FromTemplate] List<TsmFlyItem> flyItems = [];
    [FromTemplate] float timeDelayShow = 0.1f, timeDelayFly = 0.5f;

    /// <param name="onFinish">When the last one has arrived.</param>
    public void Fly(UIButton mapButton, ItemData item, Action? onFinish)
    {
        var sprite = EventManager.GetEventData() is { } meal ? ResourceManager.LoadSprite(meal.bundle_id, item.image) : null;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        for (var i = 0; i < flyItems.Count; i++)
        {
            // Both delays grow with the index, so the last icon is also the last to arrive.
            var isLast = i == flyItems.Count - 1;
            flyItems[i].SetupIcon(sprite);
            // With the default delays the third icon (i = 2) appears after 2 * 0.1 + 0.1 = 0.3
            // seconds, and waits 2 * 0.2 + 0.5 = 0.9 more once it has sprung up.
            flyItems[i].Show(mapButton.targetFlyPos, i * ShowsAfterAnother + timeDelayShow, i * FliesAfterAnother + timeDelayFly,
                () => Arrive(isLast ? () => OnFinishedAllItems(onFinish) : null));
        }
    }

    /// <summary>The map may have gone meanwhile.</summary>
    static void Arrive(Action? onDone)
    {
        // Without a living map the callback runs directly; otherwise the popup would stay open and
        // onFinish would never come.
        if (WorldMapUIController.Instance is { } map && map.IsAlive()) map.ScaleBtnTsm(onDone);
        else onDone?.Invoke();
    }

    void OnFinishedAllItems(Action? onFinish)
    {
        // Hides this popup before onFinish, which may open another.
        OnHide();
        onFinish?.Invoke();
    }
}

public sealed class TsmFlyItem : Component
{
    const float Spring = 0.15f, Shrinks = 0.5f;

    [FromTemplate] Node objLight = null!;
    [FromTemplate] Image imgIcon = null!;

    public void SetupIcon(Sprite? sprite) => imgIcon.Sprite = sprite;

    /// <param name="flies">Seconds on the way.</param>
    /// <param name="size">Its scale at the end of it.</param>
    public void Show(Destination target, float showAfter, float flyAfter, Action onFinish, float flies = 0.6f, float size = 0.63f)
    {
        objLight.Active = false;
        // Scale 0 keeps the icon unseen while its node is already active, until showAfter has
        // passed.
        Node.LocalScale = new(0, 0, 1);
        Node.Active = true;
        // flyAfter counts from the end of the three springs, not from the start. Shrinking runs
        // beside the move and is capped at its length: 0.5 of 0.6 seconds by default, but 0.3 for
        // a flight of 0.3.
        new Sequence().Wait(showAfter).Call(() => Node.LocalScale = new(0.5f, 0.5f, 1))
            .Then(Node.ScaleTo(Spring, 1.2f)).Then(Node.ScaleTo(Spring, 0.9f)).Then(Node.ScaleTo(Spring, 1)).Wait(flyAfter).Call(() => objLight.Active = true)
            .Then(Node.MoveWorld(flies, target)).With(Node.ScaleTo(Math.Min(Shrinks, flies), size)).For(this).InRealTime().Finally(() =>
            {
                Node.Active = false;
                onFinish();
            });
    }
}
