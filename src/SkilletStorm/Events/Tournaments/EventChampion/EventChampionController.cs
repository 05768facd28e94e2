/*
 * Keeps the champions' button in step with EventManager: SetupUI runs on the first frame and again
 * whenever the listener raises onUpdateBtn or onDataLoaded.
 */
namespace EventChampion;

/// <summary>Shows the champions' button on the map while their tournament runs.</summary>
public sealed class EventChampionController : Component
{
    [FromTemplate] UIButtonChampion button = null!;

    public UIButtonChampion ButtonChampion => button;

    protected override void OnFirstFrame()
    {
        EventChampionListener.onUpdateBtn += SetupUI;
        EventChampionListener.onDataLoaded += SetupUI;
        SetupUI();
    }

    protected override void OnDestroyed()
    {
        // The events are static and would go on calling a destroyed component.
        EventChampionListener.onUpdateBtn -= SetupUI;
        EventChampionListener.onDataLoaded -= SetupUI;
    }

    public void HideButton() => button.Node.Active = false;

    void SetupUI()
    {
        button.Node.Active = EventManager.CanShowBtnFake();
        // The flag is true while the event is locked or its restaurant unfinished.
        if (button.Node.Active) button.Init(EventManager.champion!, !EventManager.IsUnLock() || !EventManager.champion!.IsCompletedMaxRestID());
    }
}
