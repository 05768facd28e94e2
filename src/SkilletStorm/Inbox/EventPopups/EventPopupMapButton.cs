namespace SkilletStorm;

/// <summary>A server popup's own button on the map, until its time is over.</summary>
public sealed partial class EventPopupMapButton : Component
{
    [FromTemplate] Label? txtTime;

    public EventPopupData? data { get; private set; }

    public void Init(EventPopupData data)
    {
        this.data = data;
        Node.GetBelow<Button>()?.Clicked.Add(OnClick);
        this.InvokeRepeatingSafe(UpdateTime, 0, 1);
    }

    void UpdateTime()
    {
        var left = data!.countDownRemaing;
        if (left > 0) txtTime?.Text = GameUtils.GetTimeStringMapBtn(left);
        else HideAndStopCountDown();
    }

    void OnClick()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        var name = data!.template_type > 0 ? EventPopupUtils.GetPopupNameByTemplate(data.template_type) : data.bundle_name ?? "";
        PopupManager.Instance.OpenPopupWindows(name, popup => (popup as EventPopupController)?.Init(data, POPUP_SHOW_TYPE.CLICK_OPEN),
            suffix: "_" + DataUtils.Key(data.id), eventPopupData: data);
        GameAnalyticManager.TrackEvent("evt_popup_show", new() { ["event_id"] = data.id });
    }

    public void HideAndStopCountDown() => Node.Destroy();
}
