/*
 * Turns a tap on a popup's button into the action that the server or the template chose. The popup
 * hands itself over through SetController; in a built-in screen Init then replaces the template's
 * action and values. OnClickButton checks the connection where needed, lets Act carry out the
 * action and logs the tap. Actions that end here go through Close and so through the popup's full
 * dismissal, while those that lead elsewhere call OnHideBack(false) and open the next screen
 * themselves.
 */
namespace SkilletStorm;

/// <summary>A button of a server popup. What it does is data.</summary>
public sealed partial class EventPopupBtnController : Component
{
    const string IgnoredUsers = """{"action":"ignored_users"}""", Price = "[IAP_PRICE]", WeeklyEvent = "Prefabs/UI/Event/UIEvent";

    [FromTemplate] Label txtButton = null!;
    [FromTemplate] EVENT_BUTTON_ACTION action = EVENT_BUTTON_ACTION.CLOSE_POPUP;
    [FromTemplate] List<KeyValueObj> actionDatas = [], callback_data = [];
    [FromTemplate] bool haveCallBack;

    public bool sendIgnoredUserWhenClick;

    EventPopupController controller = null!;

    /// <summary>
    /// Holds only after SetController and the popup's Init; OnClickButton tests both before
    /// anything here reads it.
    /// </summary>
    EventPopupData Data => controller.data!;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickButton);

    public void SetController(EventPopupController controller) => this.controller = controller;

    /// <summary>In a built-in screen. A button without a text is not there.</summary>
    public void Init(List<KeyValueObj> values, Sprite? look, string? text, EVENT_BUTTON_ACTION action)
    {
        (actionDatas, this.action) = (values, action);
        // UpdateButtonText reads this state afterwards to decide whether an offer is shown.
        Node.Active = !string.IsNullOrEmpty(text);
        if (look != null) Node.Get<Image>()!.Sprite = look;
        if (text == Price) ShowPrice();
        else txtButton.SetTextI18n(text ?? "");
    }

    /// <summary>
    /// Puts the term for "free" where the data has the price placeholder, whether that came as the
    /// button's text or as its btn_text value.
    /// </summary>
    void ShowPrice() => txtButton.SetTextI18n("GamePlay/Free");

    public void SetInteractable(bool active)
    {
        Node.Get<Button>()!.Interactable = active;
        Node.GetOrAdd<Group>().Alpha = active ? 1 : 0.5f;
    }

    /// <summary>
    /// The first entry with the key wins, and a missing one gives "", so callers compare with ""
    /// and not with null.
    /// </summary>
    string ValueOf(string key) => actionDatas.Find(entry => entry.key == key)?.value ?? "";

    // What it does

    void OnClickButton()
    {
        if (controller?.data == null) return;
        AudioManager.Instance.PlaySoundBtn();
        // The pattern "is A or B" is evaluated before &&, so the connection matters for buying and
        // claiming alone; other actions go on without it.
        if (action is EVENT_BUTTON_ACTION.BUY_IAP_SPECIAL_OFFER or EVENT_BUTTON_ACTION.CLAIM_REWARD && !GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        Act();
        GameAnalyticManager.TrackEvent("evt_popup_btn_click", Click());
    }

    Dictionary<string, object?> Click() => new() { ["event_id"] = Data.id, ["btn_action"] = (int)action };

    void Act()
    {
        // A case that returns skips the ignored-user message below; one that breaks reaches it.
        // When a guard fails, for example because no template has the wanted name, the default
        // closes the popup.
        switch (action)
        {
            // These answer the server in a way of their own, or not at all.
            case EVENT_BUTTON_ACTION.OPEN_IAP_BOOST: OpenStore(STORE_TYPE.BOOSTER); return;
            case EVENT_BUTTON_ACTION.BUY_IAP_SPECIAL_OFFER: Buy(); return;
            case EVENT_BUTTON_ACTION.CLAIM_REWARD: Claim(); return;
            case EVENT_BUTTON_ACTION.CALL_API: CallBack(); return;

            case EVENT_BUTTON_ACTION.OPEN_IAP_GEM or EVENT_BUTTON_ACTION.OPEN_IAP_BUNDLE: OpenStore(STORE_TYPE.BUNDLE); break;
            case EVENT_BUTTON_ACTION.OPEN_WEB_URL: App.OpenLink(ValueOf("web_url")); Close(); break;
            case EVENT_BUTTON_ACTION.OPEN_POPUP when PopupManager.HasTemplate(ValueOf("open_popup_name")): OpenPopup(ValueOf("open_popup_name")); break;
            case EVENT_BUTTON_ACTION.OPEN_EVENT_CT when Data.ParseEventPopupCfg() is { } config: OpenTournament(config.event_ct_id); break;
            case EVENT_BUTTON_ACTION.SURVEY: FinishSurvey(); break;
            default: Close(); break;
        }
        if (sendIgnoredUserWhenClick) SendIgnoredUser(Data.id);
    }

    void Close()
    {
        // Purchases and gifts call this later, when the popup may already be gone.
        if (controller.IsAlive()) controller.OnClickBtnClose();
    }

    /// <summary>The server need not send this popup to this player again.</summary>
    internal static void SendIgnoredUser(int popup) => APIHandler.SendPost(new APIEventPopupCallback(IgnoredUsers, popup));

    void CallBack()
    {
        // Without a callback_data entry the body is "{}". The popup closes whether or not
        // something was sent.
        if (haveCallBack) APIHandler.SendPost(new APIEventPopupCallback(callback_data.Find(entry => entry.key == "callback_data")?.value ?? "{}", Data.id));
        Close();
    }

    void OpenStore(STORE_TYPE tab)
    {
        // Leaves without Dismiss, so neither the offer's closing is tracked nor the map's next
        // popup started on top of the store.
        controller.OnHideBack(false);
        StoreController.openFromEventPopup = true;
        UIUtils.OpenStoreTab(Gameplay.GameplayManager.CurrentRestaurant, tab);
    }

    void OpenTournament(int tournament)
    {
        // Without the map's buttons, or when they lack this tournament, there is nowhere to lead,
        // so the popup closes normally and the map can go on.
        if (EventCT.EventCTController.Instance is not { } buttons || !buttons.Has(tournament))
        {
            Close();
            return;
        }
        controller.OnHideBack(false);
        buttons.CheckAutoShowPopupEvent(tournament, null, GoOn);
    }

    void OpenPopup(string name)
    {
        controller.OnHideBack(false);
        // The weekly event has its own way to open, used only while its model is there. Both ways
        // get GoOn, which resumes the map's popups that OnHideBack(false) held back.
        if (name == WeeklyEvent && APIEventManager.eventModel != null) UIEvent.Open(GoOn);
        else PopupManager.Instance.OpenPopupWindows(name, onHideCallBack: GoOn);
    }

    static void GoOn() => MapController.Instance?.CanAutoPopLists();
}
