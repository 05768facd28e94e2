/*
 * Registers previews of message boxes, the support talk, tips, a native alert, reward effects and
 * other things that do not depend on the map. A Samples entry pairs the data a popup is opened
 * with and a callback that receives the opened popup, and either may be null. An Openers entry is
 * an action that does the opening itself. Data in the first half of a pair is made while AddCommon
 * runs, whereas values inside lambdas are worked out when the preview is shown.
 */
namespace SkilletStorm;

// Boxes and tips that stand anywhere.
public static partial class ScreenPreview
{
    static void AddCommon()
    {
        // The talk is filled one second after the popup opens, with the oldest message first: 400,
        // 65, then 20 seconds ago.
        Samples["UISupport+talk"] = (null, popup => Tween.Delay(1, () => ((UISupport)popup!).Show(
        [
            new() { text = "aihelp_rate_custom_message3", seconds_ago = 400 }, new() { text = "Where have all my hearts gone?", is_mine = true, seconds_ago = 65 },
            new() { text = "Support/a_1", seconds_ago = 20 },
        ])));
        Samples["UIMsgBox"] = (new MessageBoxData
        {
            title = "title_quit_game", message = "quit_confirm_msg", yesText = "btn_yes", noText = "btn_no", colorBtnLeft = ColorType.Red,
            colorBtnRight = ColorType.Green,
        }, null);
        Samples["UIMsgBox+one"] =
            (new MessageBoxData { title = "title_no_internet2", message = "no_network_connection_msg2", yesText = "OK", colorBtnLeft = ColorType.Blue }, null);
        // msgI18n_params supplies the values for EVENT and LEVEL in the message. The sprite is
        // fetched during registration, so content must be readable by then.
        Samples["UIMsgBoxTexture"] = (new MessageBoxData
        {
            title = "UIPopup/title_unlock_event", message = "UIPopup/unlocklv_to_play_event",
            msgI18n_params = new() { ["EVENT"] = "Rush Hour", ["LEVEL"] = "8" },
            yesText = "UIPopup/unlock_to_play_popup_button", spriteIcon = Content.Get<Sprite>("commonAtlas/golden_star"),
        }, null);
        // The clock is read inside the callback, so the countdown starts at 42 minutes whenever
        // the preview is opened.
        Samples["UICountdownTime"] = (null, popup => ((UICoundownTime)popup!).Init("no_ads_available", "time_left_to_watch_ads", Clock.Local.AddMinutes(42)));
        Samples["UIUnlockNewRest"] = (null, popup => ((UIUnlockNewRest)popup!).Init(2, APIItemMapSupport.GetRewardUnlockRest(2), null));
        Openers["UITips"] = () => TipText.Create(null, TipDirection.Up, "no_network_connection_msg2", timeFly: 3);
        // The message boxes above are given text keys, but the native alert gets texts that are
        // already translated.
        Openers["Alert"] = () => UIUtils.NativePopup(new()
        {
            title = I18nExtension.GetTextI18n("title_quit_game"), message = I18nExtension.GetTextI18n("quit_confirm_msg"),
            positiveBtn = I18nExtension.GetTextI18n("btn_yes"), negativeBtn = I18nExtension.GetTextI18n("btn_no"),
        });
        Openers["reward_effect"] = () => RewardEffectController.Create(new GameRewardItem { type = (int)REWARD_TYPE.GEM, quantity = 5 }, null,
            new(-6, -3, 0), new Vector3(6, 4, 0), new(0, 1), 0.4f, 1.1f);
        Openers["reward_effect+trial"] = () => new Node("Trial").Add<TestAddCoinEffect>().Fly();
        // The bubble gets a canvas of its own on the popups' layer, and uiCanvas must exist when
        // this runs.
        Openers["msg_bubble_indicator"] = () => MsgIndicatorController.CreateWithMulti("Booster/INFO_MONEY_MAKER", null, null, null,
            bubble => bubble.Node.Add<Canvas>().Layer = PopupManager.UI_LAYER, PopupManager.Instance.uiCanvas!.Node);
        Samples["UIMsgBox+plain"] = (new MessageBoxData { message = "unexpected_error_msg", yesText = "OK", hideCloseBtn = true }, null);
    }
}
