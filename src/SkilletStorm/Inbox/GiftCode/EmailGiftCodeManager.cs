using System.Text.RegularExpressions;

namespace SkilletStorm;

/// <summary>A gift for players who leave their e-mail address. The server writes to it, and hands out the gift when the player has answered.</summary>
public static partial class EmailGiftCodeManager
{
    const string SignUp = "Prefabs/UI/Map/UIEmailGift", Confirm = "Prefabs/UI/Map/UIEmailGiftConfirm";

    const string KeyShown = "emgc_show", KeyInput = "emgc_input2", KeyDontShow = "emgc_ds", KeyClosedOn = "emgc_time", KeyClaimed = "emgc_claim",
        KeyName = "emgc_ipname", KeyEmail = "emgc_ipemail", KeyWaits = "emgc_reward", KeyForceButton = "emgc_force_show_btn", KeyCode = "gc_code";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    /// <summary>Nobody writes to the player without a server.</summary>
    public static bool IsEnabled() => Table.enable_email_gift_code != 0 && APIHandler.CanSend;

    public static bool IsEmailInputed() => Common.GetInt("emgc_input") == 1;

    /// <summary>A mail is on its way to the player.</summary>
    public static bool IsEmailInputtedV2() => Common.GetInt(KeyInput) == 1;

    public static void SetEmailInputtedV2() => Common.SetInt(KeyInput, 1);

    public static bool IsEmailClaim() => Common.GetInt(KeyClaimed) == 1;

    public static bool IsForceShowBtn() => Common.GetInt(KeyForceButton) == 1;

    /// <summary>Shows the button on the map before its level.</summary>
    public static void SetForceShowBtn() => Common.SetInt(KeyForceButton, 1);

    public static string GetInputName() => Common.GetString(KeyName);

    public static void SetInputName(string name) => Common.SetString(KeyName, name);

    public static string GetInputEmail() => Common.GetString(KeyEmail);

    public static void SetInputEmail(string address) => Common.SetString(KeyEmail, address);

    public static bool IsAddress(string text) => text.Length <= Table.email_gift_code_email_lenght && Address().IsMatch(text);

    /// <summary>Keeps a code that came with a link, until it can be redeemed.</summary>
    public static void SetData(string email, string giftCode)
    {
        if (giftCode == "" || giftCode.Length > Table.email_gift_code_code_lenght || !IsAddress(email)) return;
        Common.SetString("gc_mail", email);
        Common.SetString(KeyCode, giftCode);
    }

    /// <summary>Has the server write to the player.</summary>
    /// <param name="reset_claim">The gift is still to be had.</param>
    /// <param name="onFinish">Whether it does, and else a term that tells why not.</param>
    public static void SendEmail(string email, bool reset_claim, Action<bool, string> onFinish) =>
        APIHandler.Ask(new APIGiftCodeSendEmail(email, reset_claim), (APIGiftCodeSendEmailResult result) => result.show_msg, answer =>
        {
            var objection = answer.Or("unexpected_error_msg");
            onFinish(objection == "", objection);
        });

    // Asking for the address

    /// <summary>Whether to ask for the address after a purchase: once.</summary>
    public static bool CanAutoPopupEmail()
    {
        if (!IsEnabled() || Common.GetInt(KeyShown) == 1 || IsEmailInputed() || IsEmailInputtedV2()) return false;
        Common.SetInt(KeyShown, 1);
        return true;
    }

    public static void OpenPopupEmail(Action? nextAction) => MapController.OpenOrGoOn(SignUp, nextAction);

    /// <summary>The player closed the question without an answer.</summary>
    public static void PutOff(bool dontShow)
    {
        Common.SetInt(KeyDontShow, dontShow ? 1 : 0);
        Common.SetToday(KeyClosedOn);
    }

    /// <summary>Asks again some weeks later.</summary>
    public static Action CanAutoPopupEmailMap(Action? next) => () =>
    {
        var days = Common.GetInt(KeyDontShow) == 1 ? Table.email_gift_code_interval2 : Table.email_gift_code_interval;
        if (IsEnabled() && !IsEmailInputed() && !IsEmailInputtedV2() && Common.GetInt(KeyShown) != 0
            && Gameplay.GameplayManager.PreviousGameplayState != PREVIOUS_GAMEPLAY_STATE._COUNT
            && Common.GetDay(KeyClosedOn) is { } closedOn && (Clock.Local - closedOn).Duration().TotalDays >= days)
            OpenPopupEmail(next);
        else next?.Invoke();
    };

    // The gift

    /// <summary>Only who was written to can have answered.</summary>
    public static Action CanAutoPopupReward(Action? next) => () =>
    {
        if (IsEnabled() && (IsEmailInputtedV2() || Common.GetString(KeyCode) != "")) CheckAutoClaimFromButton(next, next);
        else next?.Invoke();
    };

    /// <summary>Asks the server for the gift. When the player has left the map meanwhile, it waits for him there.</summary>
    public static void CheckAutoClaimFromButton(Action? onClaimOk, Action? onClaimError)
    {
        if (IsEmailClaim()) onClaimError?.Invoke();
        else if (Common.GetInt(KeyWaits) == 1) ShowGiftBox(onClaimOk);
        else new GiftCodeClaim().Send(answer =>
        {
            if (answer.IsAnswered) ShowGiftBox(onClaimOk);
            else if (GameUtils.InSceneMap() && GameUtils.IsAwayFromKitchens) onClaimError?.Invoke();
        });
    }

    /// <summary>The server has granted it.</summary>
    internal static void SetWaiting() => Common.SetInt(KeyWaits, 1);

    static void ShowGiftBox(Action? next) => MapController.Instance?.WhenFree(() =>
    {
        if (Common.GetInt(KeyWaits) == 1) MapController.OpenOrGoOn(Confirm, next, popup => (popup as UIEmailGiftConfirm)?.InitClaim());
        else next?.Invoke();
    });

    /// <summary>Pays it, once.</summary>
    public static GameRewardItem? Claim()
    {
        if (IsEmailClaim() || Common.GetInt(KeyWaits) != 1) return null;
        Common.SetInt(KeyClaimed, 1);
        Common.SetInt(KeyWaits, 0);
        GameUtils.SaveListGameRewardItem([Table.email_gift_code_reward], null, false, new() { ["change_type"] = nameof(EVENT_NAME.EMAIL_GIFT_CODE_CLAIM) },
            CURRENCY_CHANGE_TYPE.EARNED);
        return Table.email_gift_code_reward;
    }

    /// <summary>The server finds out whether it is real.</summary>
    [GeneratedRegex(@"^\s*[\w+-]+(\.[\w+-]+)*@([\w-]+\.)+\w{2,}\s*$", RegexOptions.None, 1000)]
    private static partial Regex Address();
}
