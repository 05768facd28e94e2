namespace SkilletStorm;

/// <summary>A plain button that opens the server popup which it was given.</summary>
public sealed class EventPopupBtnSpecialOffer : Component
{
    [FromTemplate] Button btnEventPopup = null!;

    EventPopupData? data;

    public void Init(EventPopupData data) => this.data = data;

    protected override void OnCreated() => btnEventPopup.Clicked.Add(() =>
    {
        if (data != null) EventPopupUtils.OpenByClick(data);
    });
}
