namespace SkilletStorm;

/// <summary>A button of a server popup. What it does is data.</summary>
public sealed class EventPopupBtnController : Component
{
    internal const string IgnoredUsers = """{"action":"ignored_users"}""";
    const string Price = "[IAP_PRICE]";

    [FromTemplate] Label txtButton = null!;
    [FromTemplate] EVENT_BUTTON_ACTION action = EVENT_BUTTON_ACTION.CLOSE_POPUP;
    [FromTemplate] List<KeyValueObj> actionDatas = [];
    [FromTemplate] bool sendIgnoredUserWhenClick;

    EventPopupController controller = null!;

    EventPopupData Data => controller.data!;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickButton);

    public void SetController(EventPopupController controller)
    {
        this.controller = controller;
        if (ValueOf("btn_text") == Price) ShowPrice();
    }

    /// <summary>In a built-in screen. A button without a text is not there.</summary>
    public void Init(List<KeyValueObj> values, Sprite? look, string? text, EVENT_BUTTON_ACTION action)
    {
        (actionDatas, this.action) = (values, action);
        Node.Active = !string.IsNullOrEmpty(text);
        if (look != null) Node.Get<Image>()!.Sprite = look;
        if (text == Price) ShowPrice();
        else txtButton.SetTextI18n(text ?? "");
    }

    void ShowPrice() => txtButton.SetTextI18n("GamePlay/Free");

    public void SetInteractable(bool active)
    {
        Node.Get<Button>()!.Interactable = active;
        Node.GetOrAdd<Group>().Alpha = active ? 1 : 0.5f;
    }

    string ValueOf(string key) => actionDatas.Find(entry => entry.key == key)?.value ?? "";

    GameRewards Rewards() => new(GameRewards.Read(ValueOf("reward")));

    // What it does

    void OnClickButton()
    {
        if (controller?.data == null) return;
        AudioManager.Instance.PlaySoundBtn();
        GameAnalyticManager.TrackEvent("evt_popup_btn_click", new() { ["event_id"] = Data.id, ["btn_action"] = (int)action });
        switch (action)
        {
            case EVENT_BUTTON_ACTION.OPEN_IAP_GEM or EVENT_BUTTON_ACTION.OPEN_IAP_BUNDLE: OpenStore(STORE_TYPE.BUNDLE); break;
            case EVENT_BUTTON_ACTION.OPEN_IAP_BOOST: OpenStore(STORE_TYPE.BOOSTER); break;
            case EVENT_BUTTON_ACTION.OPEN_WEB_URL: App.OpenLink(ValueOf("web_url")); Leave(); break;
            case EVENT_BUTTON_ACTION.BUY_IAP_SPECIAL_OFFER when ValueOf("bundle") != "": Buy(); break;
            case EVENT_BUTTON_ACTION.CLAIM_REWARD when ValueOf("reward") != "": Claim(); break;
            case EVENT_BUTTON_ACTION.CALL_API: Tell(ValueOf("callback_data") is { Length: > 0 } answer ? answer : "{}"); controller.OnClickBtnClose(); break;
            case EVENT_BUTTON_ACTION.OPEN_POPUP when PopupManager.HasTemplate(ValueOf("open_popup_name")): OpenPopup(ValueOf("open_popup_name")); break;
            case EVENT_BUTTON_ACTION.OPEN_EVENT_CT when Data.ParseEventPopupCfg() is { } config: OpenTournament(config.event_ct_id); break;
            case EVENT_BUTTON_ACTION.SURVEY: FinishSurvey(); break;
            default: Leave(); break;
        }
    }

    void Leave()
    {
        controller.OnClickBtnClose();
        if (sendIgnoredUserWhenClick) Tell(IgnoredUsers);
    }

    void Tell(string answer) => APIHandler.SendPost(new APIEventPopupCallback(answer, Data.id));

    void OpenStore(STORE_TYPE tab)
    {
        controller.OnHideBack(false);
        StoreController.openFromEventPopup = true;
        UIUtils.OpenStoreTab(Gameplay.GameplayManager.CurrentRestaurant, tab);
    }

    void OpenTournament(int tournament)
    {
        if (EventCT.EventCTController.Instance is not { } buttons || !buttons.Has(tournament))
        {
            Leave();
            return;
        }
        controller.OnHideBack(false);
        buttons.CheckAutoShowPopupEvent(tournament, null, () => MapController.Instance?.CanAutoPopLists());
    }

    void OpenPopup(string name)
    {
        controller.OnHideBack(false);
        PopupManager.Instance.OpenPopupWindows(name, onHideCallBack: () => MapController.Instance?.CanAutoPopLists());
    }

    void Buy()
    {
        var (product, condition) = (ValueOf("bundle"), Data.ParseCondition());
        PurchaseManager.Buy(new(PurchasePack.Event_Popup, product, Rewards())
        {
            code = "EVENT_POPUP",
            analytics = new()
            {
                ["change_type"] = "EVENT_POPUP_BUY_SPECIAL_OFFER", ["change_location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP), ["detail"] = Data.id, ["des"] = Data.note,
                ["track_name"] = condition?.track_name,
            },
        }, Node.Get<Button>()!, () =>
        {
            controller.onCloseNotBuy = null;
            EventPopupUtils.SetKey(condition?.set_key_buy_offer);
            EventPopupUtils.AddToListBoughtEvent(Data.id);
            EventPopupListener.RaiseOnBoughtEvent(Data.id);
            EventPopupUtils.SetTaken(Data);
            EventPopupUtils.SetClicked(Data);
            Tell(IgnoredUsers);
        }, () => PurchaseManager.AskBuyer(controller.OnClickBtnClose));
    }

    readonly Errand claiming = new(hidesMap: false);

    /// <summary>The server says whether there is a gift.</summary>
    void Claim()
    {
        if (claiming.Begin()) Gift("EVENT_POPUP_CLAIM").Send(answer => claiming.End(answer, Node));
    }

    EventPopupClaim Gift(string reason) => new()
    {
        popup = Data, code = ValueOf("reward_code"), reason = reason, rewards = Rewards().config ?? [], From = Node,
        details = new() { ["change_location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP), ["detail"] = Data.id },
        OnTaken = () =>
        {
            if (controller.IsAlive()) controller.OnClickBtnClose();
        },
    };

    void FinishSurvey()
    {
        if (controller.Survey is { } survey)
        {
            var answers = new Dictionary<string, object?> { ["event_id"] = Data.id };
            for (var item = 0; item < survey.items.Count; item++) answers["item_" + DataUtils.Key(item)] = survey.items[item].IsSelected ? 1 : 0;
            GameAnalyticManager.TrackEvent("evt_popup_survey", answers);
        }
        if (EventPopupUtils.IsTaken(Data.id) || !Rewards().HasReward()) Leave();
        else Gift("EVENT_POPUP_SURVEY_REWARD_CLAIM").Settle(new()); // the server is not asked for this one
    }
}
