namespace SkilletStorm;

/// <summary>A server popup's own button on the map, until its time is over.</summary>
public sealed partial class EventPopupMapButton : Component
{
    [FromTemplate] Label txtTime = null!;

    public EventPopupData? data { get; private set; }

    public void Init(EventPopupData data)
    {
        this.data = data;
        Node.GetBelow<Button>()?.Clicked.Add(() => EventPopupUtils.OpenByClick(data));
        txtTime.CountDown(() => data.countDownRemaing, HideAndStopCountDown, TimeFormat.Plain);
    }

    public void HideAndStopCountDown() => Node.Destroy();
}
