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
        this.InvokeRepeatingSafe(UpdateTime, 0, 1);
    }

    void UpdateTime()
    {
        var left = data!.countDownRemaing;
        if (left > 0) txtTime.Text = GameUtils.GetTimeStringMapBtn(left);
        else HideAndStopCountDown();
    }

    public void HideAndStopCountDown() => Node.Destroy();
}
