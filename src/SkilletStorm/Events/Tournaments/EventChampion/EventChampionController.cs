namespace EventChampion;

/// <summary>Shows the champions' button on the map while their tournament runs.</summary>
public sealed class EventChampionController : Component
{
    [FromTemplate] UIButtonChampion button = null!;

    public UIButtonChampion ButtonChampion => button;

    protected override void OnFirstFrame()
    {
        EventChampionListener.onUpdateBtn += SetupUI;
        SetupUI();
    }

    protected override void OnDestroyed() => EventChampionListener.onUpdateBtn -= SetupUI;

    void SetupUI()
    {
        button.Node.Active = EventManager.CanShowBtnFake();
        if (button.Node.Active) button.Init(EventManager.champion!);
    }
}
