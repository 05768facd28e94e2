/*
 * Shows one server popup and handles the ways it can close. Init stores the data, connects the
 * buttons and bubbles, fills a built-in screen when template_type is above 0, and starts the
 * countdown and video. Closing by the player runs through Dismiss, which tracks the offer and
 * decides what follows; a button that leads elsewhere goes straight to Leave, which saves the
 * player's tick, hides the popup and refreshes the map's buttons.
 */
namespace SkilletStorm;

/// <summary>A popup that the server sent: in one of the built-in screens, or with a screen of its own.</summary>
public partial class EventPopupController : UIPopWindows
{
    [FromTemplate] Node? countDownRoot, endCountDownRoot, settingRoot, imgSetting;
    [FromTemplate] Label? txtCountDown, txtTitle, txtText, txtSetting;
    [FromTemplate] Image? imgBG;
    [FromTemplate] Button? btnSetting;
    [FromTemplate] EventPopupBtnController btnController0 = null!;
    [FromTemplate] EventPopupBtnController? btnController1;
    [FromTemplate] List<Sprite> sprBtn = []; // blue, green, yellow, red
    [FromTemplate] EventPopupSurveyController? surveyController;
    [FromTemplate] List<EventPopupMsgInfor> eventPopupMsgInfors = [];

    /// <summary>The answer that the player can tick.</summary>
    [FromTemplate] EVENT_POPUP_SETTING setting = EVENT_POPUP_SETTING.NONE;

    [FromTemplate] bool trackOnClose;

    /// <summary>Runs when the player closes it without taking the offer.</summary>
    public Action? onCloseNotBuy;

    /// <summary>
    /// Null until Init; the buttons ignore taps until then.
    /// </summary>
    public EventPopupData? data { get; private set; }

    public POPUP_SHOW_TYPE popup_show_type { get; private set; }

    public EventPopupSurveyController? Survey => surveyController;

    public virtual void Init(EventPopupData data, POPUP_SHOW_TYPE showType)
    {
        (this.data, popup_show_type) = (data, showType);
        // The buttons need their controller before UpdateButtonText, which tracks with its show
        // type, and Fill has to come before that too, because it sets their action and visibility.
        btnController0.SetController(this);
        btnController1?.SetController(this);
        eventPopupMsgInfors.ForEach(bubble => bubble.SetController(this));
        if (data.template_type > 0) Fill(data);
        btnController0.UpdateButtonText();
        btnController1?.UpdateButtonText();
        surveyController?.Init(this);
        btnSetting?.Clicked.Add(() => imgSetting?.Active = !imgSetting.Active);
        var condition = data.ParseCondition();
        // Checks at once and then twice a second. Without an end, or without a readable condition,
        // both countdown nodes are hidden.
        if (!string.IsNullOrEmpty(condition?.count_down_to)) this.InvokeRepeatingSafe(UpdateCountDown, 0, 0.5f);
        else ShowEnd(false, false);
        // A null condition does not match the pattern either, so no video plays for it.
        if (condition is { IsOver: false }) EventPopupVideo.Play(EventPopupManager.PathOf(condition.video_url));
    }

    void Fill(EventPopupData data)
    {
        LoadPicture(data.img_url);
        setting = (EVENT_POPUP_SETTING)data.check_type;
        settingRoot?.Active = setting != EVENT_POPUP_SETTING.NONE;
        // NONE also gets the "today" text, but the line above has hidden its root then.
        txtSetting.SetTextI18n(setting == EVENT_POPUP_SETTING.DONT_SHOW ? "EventPopup/DONT_SHOW" : "EventPopup/DONT_SHOW_TODAY");
        // Without a readable config the buttons keep the template's action and text; the picture
        // and the setting are already in place.
        if (data.ParseEventPopupCfg() is not { } config) return;
        imgSetting?.Active = config.settingCheckBox == 1;
        txtTitle.SetTextI18n(config.title ?? "");
        txtText.SetTextI18n(config.text ?? "");
        txtTitle?.Node.Parent!.Active = !string.IsNullOrEmpty(config.title);
        var (buttons, values) = (config.btnCfg, config.keyValueCfg ?? []);
        // Colour 2 takes the third sprite. An index outside the list gives null, and Init then
        // keeps the template's look. Both buttons share one list of values.
        btnController0.Init(values, sprBtn.ElementAtOrDefault(buttons.btn0_color), buttons.btn0_text, buttons.btn0_action);
        btnController1?.Init(values, sprBtn.ElementAtOrDefault(buttons.btn1_color), buttons.btn1_text, buttons.btn1_action);
    }

    void LoadPicture(string? url)
    {
        // Hidden until the picture has come, so the template's own image does not show meanwhile.
        imgBG?.Node.Active = false;
        if (!string.IsNullOrEmpty(url)) new DownloadUtils(this).LoadCacheSprite(url, picture =>
        {
            // The download can outlast the popup.
            if (!imgBG.IsAlive()) return;
            imgBG.Sprite = picture;
            imgBG.Node.Active = true;
        });
    }

    void UpdateCountDown()
    {
        // Whole seconds, cut off: 0.4 seconds left count as 0, which already shows the end.
        var left = data!.countDownRemaing;
        ShowEnd(left > 0, left <= 0);
        if (left > 0) txtCountDown?.ShowTime(left);
    }

    void ShowEnd(bool isRunning, bool isOver)
    {
        countDownRoot?.Active = isRunning;
        endCountDownRoot?.Active = isOver;
    }

    /// <summary>A survey may want an answer first.</summary>
    public void ActiveOrDeActiveBtn(bool active)
    {
        btnController0.SetInteractable(active);
        btnController1?.SetInteractable(active);
    }

    /// <summary>Only one bubble is open.</summary>
    public void OnClickMsgInfor(EventPopupMsgInfor? bubble)
    {
        // Null matches no bubble and so hides them all.
        foreach (var other in eventPopupMsgInfors)
            if (other != bubble) other.Hide();
    }

    /// <summary>What no button takes.</summary>
    protected override void OnPointerDown(in Pointer p) => OnClickMsgInfor(null);

    // Closing

    public override void OnClickBtnClose() => Dismiss(POPUP_CLOSE_TYPE.CLICK_CLOSE);

    public override void OnClickBtnOutSide() => Dismiss(POPUP_CLOSE_TYPE.CLICK_OUTSIDE);

    /// <param name="checkListPopup">False for a button that leads elsewhere: then nothing else follows the popup.</param>
    public void OnHideBack(bool checkListPopup)
    {
        if (checkListPopup) OnClickBtnClose();
        else Leave();
    }

    void Dismiss(POPUP_CLOSE_TYPE how)
    {
        // Taken out and cleared before it runs, so a repeated Dismiss does not run it again.
        var next = onCloseNotBuy;
        onCloseNotBuy = null;
        // Has to be set before Leave closes the popup. The map's next popup is put ahead of
        // callbacks already there; with a follow-up in next, the map is not asked here, and next
        // runs after the popup has left.
        if (next == null) onHideCallBack = (() => MapController.Instance?.CanAutoPopLists()) + onHideCallBack;
        btnController0.TrackClose(how);
        btnController1?.TrackClose(how);
        Leave();
        next?.Invoke();
    }

    void Leave()
    {
        // Saves the choice only if the tick is on and its root, where there is one, is visible. A
        // missing condition counts like ignored_setting_on_close 0; with 1 the tick is not saved.
        if (data != null && imgSetting is { Active: true } && settingRoot is not { Active: false } && data.ParseCondition()?.ignored_setting_on_close is null or 0)
            EventPopupManager.SaveEventPoupSettings(setting, data!);
        base.OnClickBtnClose();
        WorldMapUIController.Instance?.UpdateListEventPopupButtons();
        // Logged for both ways out, unlike the offer's tracking in Dismiss.
        if (data != null && trackOnClose) GameAnalyticManager.TrackEvent("evt_popup_close", new() { ["event_id"] = data.id });
    }
}
