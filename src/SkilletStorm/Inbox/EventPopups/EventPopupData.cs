using System.Text.Json;
using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>Which answer the player can give to never see a popup again.</summary>
public enum EVENT_POPUP_SETTING
{
    NONE = 0,
    DONT_SHOW = 1,
    DONT_SHOW_TODAY = 2,
}

public enum EVENT_BUTTON_ACTION
{
    OPEN_IAP_GEM = 0,
    OPEN_IAP_BUNDLE = 1,
    OPEN_IAP_BOOST = 2,
    OPEN_EVENT = 3,
    OPEN_WEB_URL = 4,
    BUY_IAP_SPECIAL_OFFER = 5,
    CLAIM_REWARD = 6,
    CALL_API = 7,
    CLOSE_POPUP = 8,
    OPEN_POPUP = 9,
    OPEN_EVENT_CT = 10,
    SURVEY = 11,
}

/// <summary>A popup that the server describes.</summary>
public sealed class EventPopupData
{
    public int id;
    public int force_view; // 1: shows in every run, whatever else holds
    public string? asset_url; // the bundle with a screen of its own
    public string? bundle_name; // that screen's name
    public int template_type; // 0: a screen of its own
    public int check_type; // an EVENT_POPUP_SETTING
    public string? img_url;
    public string? data; // an EventPopupCfg, as JSON
    public int show_map_count; // levels that have to be left before
    public string? show_condition; // an EventPopupCondition, as JSON
    public string? note;
    public string? promote_iap_cfg, promote_bundle_cfg; // packs of the shop that are cheaper meanwhile, as JSON

    EventPopupCondition? condition;
    EventPopupCfg? eventPopupCfg;

    /// <summary>Seconds until it ends, -1 without an end.</summary>
    [JsonIgnore] public int countDownRemaing => ParseCondition()?.GetTimeCountDownRemaining() ?? -1;

    /// <summary>When it may show; nothing when it always may, or when that cannot be read.</summary>
    public EventPopupCondition? ParseCondition() => condition ??= Read<EventPopupCondition>(show_condition);

    /// <summary>What a built-in screen shows.</summary>
    public EventPopupCfg? ParseEventPopupCfg() => eventPopupCfg ??= Read<EventPopupCfg>(data);

    T? Read<T>(string? text) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException exception)
        {
            StageLog.Error($"The {typeof(T).Name} of the event popup {id} cannot be read: {exception.Message}");
            return null;
        }
    }
}

/// <summary>Who sees a popup, how often and how long. What is left out does not matter.</summary>
public sealed class EventPopupCondition
{
    // Who
    public int unlockAtResId, unlockAtLvl; // players who reached this level
    public float purchase_spent_min = -1, purchase_spent_max = -1; // for players who spent so much; -1: for all
    public int total_iap_count = -1; // for players who bought so often; -1: for all
    public int for_new_user = -1;
    public List<string>? target_contries_code, target_contries, user_segment_filter;
    public string ab_test_variant = "";

    // After what
    public string? show_if_has_key; // set by another popup
    public List<string>? dont_show_has_keys;
    public string? set_key_claim, set_key_buy_offer;
    public int view_if_id, view_if_not_id, need_set_view_id, time_next_view, show_if_other_day;
    public string? clear_view_ids; // a JSON list
    public List<int>? set_ids_when_click_btn, show_if_has_ids_click_btn, ignored_ids_session_click_btn;

    // How often
    public int show_limit_per_day, show_after_seconds;
    public int show_by_win_count = -1; // comes back after so many won levels, whatever the player chose
    public int ignored_setting_on_close;

    // During what
    public int is_event_endless, is_special_event;
    public string? count_down_to;

    // What it sells
    public int is_iap_offer; // 1: may stand in for the shop
    public float sale_ratio, product_price;
    public string? track_name, iapKey; // the second names the product, which needs no entry in a store here

    public string? video_url; // plays before it; the popup waits until the file is there

    // Its own button on the map
    public string? button_bundle_url;
    public string? button_bundle_name;
    public int button_align = 1; // 1: the left column of the map
    public int button_position; // 1: above the others

    /// <summary>An end that cannot be read is over.</summary>
    public int GetTimeCountDownRemaining() => (int)TimeUtils.SecondsUntil(count_down_to);

    [JsonIgnore] public bool IsOver => !string.IsNullOrEmpty(count_down_to) && GetTimeCountDownRemaining() <= 0;

    /// <summary>Some offers are only for those who spent, or bought, so much, or who have not taken them yet.</summary>
    [JsonIgnore] public bool FitsBuyer => DataManager.GetDataModel().currency is var currency
        && (purchase_spent_min == -1 || purchase_spent_max == -1 || (currency.TotalMoneySpent >= purchase_spent_min && currency.TotalMoneySpent <= purchase_spent_max))
        && (total_iap_count == -1 || currency.BuyInAppCount == total_iap_count)
        && (for_new_user == -1 || for_new_user == (GameUtils.IsNewUserEconomy() ? 1 : 0))
        && dont_show_has_keys?.Exists(key => DataManager.GetDataModel().evtPopupData.GetInt(key) == 1) != true
        && (ab_test_variant == "" || ab_test_variant == GameConfigManager.Instance.tableGlobal.event_popup_ab_test_variant);
}

/// <summary>What a built-in screen shows. Texts can be terms.</summary>
public sealed class EventPopupCfg
{
    public string? title, text;
    public int settingCheckBox; // 1: the player's answer starts ticked
    public EventPopupBtnCfg btnCfg = new();
    public List<KeyValueObj>? keyValueCfg; // what the buttons need
    public int event_ct_id;
}

public sealed class EventPopupBtnCfg
{
    public int btn0_color, btn1_color; // blue, green, yellow, red
    public string? btn0_text, btn1_text; // a button without a text is not there
    public EVENT_BUTTON_ACTION btn0_action = EVENT_BUTTON_ACTION.CLOSE_POPUP, btn1_action = EVENT_BUTTON_ACTION.CLOSE_POPUP;
}
