using System.Text.RegularExpressions;

namespace SkilletStorm;

/// <summary>A gift for players who leave their e-mail address. The server sends the code, so nothing is offered without it.</summary>
public static partial class EmailGiftCodeManager
{
    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsEmailInputed() => Common.GetInt("emgc_input") == 1;

    public static bool IsEmailInputtedV2() => Common.GetInt("emgc_input2") == 1;

    public static bool IsEmailClaim() => Common.GetInt("emgc_claim") == 1;

    public static bool IsForceShowBtn() => Common.GetInt("emgc_force_show_btn") == 1;

    public static string GetInputName() => Common.GetString("emgc_ipname");

    public static string GetInputEmail() => Common.GetString("emgc_ipemail");

    /// <summary>Keeps a code that came with a link, until it can be redeemed.</summary>
    public static void SetData(string email, string giftCode)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        if (giftCode == "" || giftCode.Length > table.email_gift_code_code_lenght) return;
        if (email.Length > table.email_gift_code_email_lenght || !Address().IsMatch(email)) return;
        Common.SetString("gc_mail", email);
        Common.SetString("gc_code", giftCode);
    }

    /// <summary>Steps of the map's chain of popups.</summary>
    public static Action CanAutoPopupReward(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupEmailMap(Action? next) => () => next?.Invoke();

    /// <summary>Whether to ask for the address after a purchase.</summary>
    public static bool CanAutoPopupEmail() => false;

    public static void OpenPopupEmail(Action? nextAction) => nextAction?.Invoke();

    /// <summary>Asks the server for the gift.</summary>
    public static void CheckAutoClaimFromButton(Action? onClaimOk, Action? onClaimError) => onClaimError?.Invoke();

    [GeneratedRegex(@"^\s*([A-Za-z0-9_-]+(\.\w+)*@(\w+\.)+\w{2,5})\s*$", RegexOptions.None, 1000)]
    private static partial Regex Address();
}
