/*
 * Fills message boxes with text keys and button callbacks and has the popup manager open them.
 * Nearly all of them go through ShowMsgBox, where the suffix decides which boxes are shared: the
 * connection and ad notices have one of their own, the others use the box without a suffix. The
 * event notice opens a separate template, so that its caller can add a picture, and NativePopup
 * leaves the popup manager aside and asks the platform for an alert.
 */
namespace SkilletStorm;

// Ready-made message boxes.
public static partial class UIUtils
{
    const string MsgBox = "Prefabs/UI/Map/UIMsgBox", MsgBoxTexture = "Prefabs/UI/Map/UIMsgBoxTexture";

    /// <summary>
    /// Needs the suffix that the box was opened with, since path and suffix together are its name:
    /// "no_internet" looks for "Prefabs/UI/Map/UIMsgBoxno_internet". Without a popup manager the
    /// answer is false.
    /// </summary>
    public static bool IsMsgBoxActive(string suffix) => PopupManager.IsInstanced && PopupManager.Instance.IsActivePopup(MsgBox + suffix);

    /// <summary>Boxes of the same suffix share one: a second one fills it anew.</summary>
    public static void ShowMsgBox(MessageBoxData msgBoxData, string suffix = "", Action? onShow = null, Action? onHide = null) =>
        PopupManager.Instance.OpenPopupWindows(MsgBox, box => box?.IsPersistent = msgBoxData.isPersistent, msgBoxData, onShow, onHide, suffix: suffix);

    /// <summary>
    /// Title and content replace the standard keys one by one, so a caller may change only one of
    /// them. The callback belongs to the button, onDestroy to the box data.
    /// </summary>
    public static void NoInternetNotice(Action? callBack = null, bool topUILayer = false, string? title = null, string? content = null,
        Action? onDestroy = null) =>
        ShowMsgBox(new MessageBoxData
        {
            title = title ?? "title_no_internet2",
            message = content ?? "no_network_connection_msg2",
            yesText = "OK",
            uiTopLayer = topUILayer,
            chooseYes = callBack,
            onDestroy = onDestroy,
        }, "no_internet");

    /// <summary>Why there is no ad to watch.</summary>
    public static void NoAdNotice()
    {
        // Both cases end in the box with the suffix "no_internet", so a later notice refills an
        // open one instead of lying on top of it.
        if (GameUtils.HasInternet()) NoInternetNotice(title: "no_ads_available", content: "no_available_ads");
        else NoInternetNotice(title: "no_internet_connection", content: "please_check_internet");
    }

    /// <summary>Sends a player who cannot pay to the shop.</summary>
    public static void VisitShopNotice(Action? callBack = null, bool needCoin = false) =>
        ShowMsgBox(new MessageBoxData
        {
            title = needCoin ? "title_need_coin" : "title_need_gem",
            message = needCoin ? "not_enough_coin_msg" : "not_enough_gem_msg",
            yesText = "OK",
            chooseYes = callBack ?? OpenShop,
        });

    /// <summary>
    /// Reads the restaurant when it is called, not when the box is made, so the shop opens for the
    /// one that is current by then.
    /// </summary>
    static void OpenShop() => OpenStoreTab(CurrentRestaurant);

    /// <summary>
    /// Takes three separate callbacks: callBack goes into the data as the choice of yes, onDestroy
    /// goes there too, and onHideCallBack is the opener's hide callback at the popup manager.
    /// </summary>
    public static void UnexpectErrorNotice(Action? callBack = null, Action? onHideCallBack = null, Action? onDestroy = null) =>
        ShowMsgBox(new MessageBoxData
        {
            title = "title_server_error",
            message = "unexpected_error_msg",
            yesText = "OK",
            chooseYes = callBack,
            onDestroy = onDestroy,
        }, onHide: onHideCallBack);

    public static void ShowMsgBoxSocketDisconnected(Action? callBack = null) =>
        ShowMsgBox(new MessageBoxData
        {
            title = "Event/connect_socket_error_title",
            message = "Event/connect_socket_error_content",
            yesText = "Event/connect_socket_error_button",
            chooseYes = callBack,
        });

    /// <summary>An event opens at a level; the text names the restaurant while it is still locked.</summary>
    public static void ShowPopupUnLockToPlayEvent(int mapId, int level) =>
        ShowMsgBox(new MessageBoxData
        {
            title = "UIPopup/unlock_to_play_popup_title",
            message = GameUtils.IsRestaurantUnLocked(mapId) ? "UIPopup/unlock_to_play_popup_content" : "UIPopup/unlock_to_play_popup_content1",
            msgI18n_params = new() { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(mapId, level)), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(mapId) },
            yesText = "UIPopup/unlock_to_play_popup_button",
        });

    /// <summary>Tells where an event unlocks. The caller gives the box its picture.</summary>
    public static void ShowMsgUnlockEvent(LevelConfigure unlockAt, string keyEventName, Action<MsgBoxTextureController?>? onLoaded)
    {
        // The term and its values come from one call, because the term decides whether a
        // restaurant name has to be among them.
        var (term, values) = UnlockEventText(unlockAt, keyEventName);
        var data = new MessageBoxData { title = "UIPopup/title_unlock_event", message = term, msgI18n_params = values, yesText = "UIPopup/unlock_to_play_popup_button" };
        // The callback gets null when the popup is missing or has another controller, so it must
        // check before setting the picture.
        PopupManager.Instance.OpenPopupWindows(MsgBoxTexture, popup => onLoaded?.Invoke(popup as MsgBoxTextureController), data);
    }

    /// <summary>Where an event begins. A restaurant that the player has is not named.</summary>
    public static (string Term, Dictionary<string, string> Values) UnlockEventText(LevelConfigure unlockAt, string keyEventName)
    {
        var isUnlocked = GameUtils.IsRestaurantUnLocked(unlockAt.RestID);
        var values = new Dictionary<string, string>
        {
            ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(unlockAt.RestID, Math.Max(unlockAt.NumLevel, 1))),
            ["EVENT"] = I18nExtension.GetTextI18n(keyEventName),
        };
        // Only the term for a locked restaurant comes with REST_NAME; whoever changes one of the
        // two conditions has to change the other.
        if (!isUnlocked) values["REST_NAME"] = APIItemMapSupport.GetNameRestI18(unlockAt.RestID);
        return (isUnlocked ? "UIPopup/unlocklv_to_play_event" : "UIPopup/unlock_to_play_event", values);
    }

    /// <summary>
    /// Missing title, message or yes text become empty strings, while a missing negative button is
    /// passed on as null. A choice without a callback does nothing.
    /// </summary>
    public static void NativePopup(NativePopupData data) =>
        App.Alert(data.title ?? "", data.message ?? "", data.positiveBtn ?? "", data.negativeBtn,
            isYes => (isYes ? data.onPositiveBtn : data.onNegativeBtn)?.Invoke());
}
