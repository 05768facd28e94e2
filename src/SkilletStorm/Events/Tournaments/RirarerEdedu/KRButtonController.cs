/*
 * Matches the map's buttons with the tournaments that are running. It refreshes them on its first
 * frame and whenever event data is loaded, until it is destroyed.
 */
namespace RirarerEdedu;

/// <summary>The tournaments' buttons on the map: one for each kind that runs.</summary>
public sealed class KRButtonController : Component
{
    [FromTemplate] List<KRButton> buttons = [];

    public KRButton? Find(EVENT_TYPE eventType) => buttons.Find(button => button.eventType == eventType);

    protected override void OnFirstFrame()
    {
        KREventListener.onEventDataLoaded += UpdateButton;
        // The data may have been loaded before this subscription, so the first update does not
        // wait for the event.
        UpdateButton();
    }

    protected override void OnDestroyed() => KREventListener.onEventDataLoaded -= UpdateButton;

    public void UpdateButton()
    {
        foreach (var button in buttons)
        {
            var running = EventManager.GetEventBase(button.eventType);
            button.Node.Active = running?.IsAvailable() == true;
            // Setup runs again on each load, so the button holds the current event.
            if (button.Node.Active) button.Setup(running!);
        }
    }

    public void HideAllButtons() => buttons.ForEach(button => button.Node.Active = false);
}
