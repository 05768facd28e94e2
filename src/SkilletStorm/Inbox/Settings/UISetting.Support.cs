/*
 * Builds a mail to support out of the configured address and the facts on device, version and
 * player, and hands it over as a mailto link.
 */
namespace SkilletStorm;

// A letter to the people who make the game, with what they will ask for.
public sealed partial class UISetting
{
    const string Product = "Skillet Storm";

    /// <summary>
    /// A missing address becomes "", by which InitBtnEvents hides the button.
    /// </summary>
    public static string SupportAddress => Table.link_email ?? "";

    public void OnClickButtonSupport()
    {
        Audio.PlaySoundBtn();
        OnContactSupport();
    }

    public static void OnContactSupport()
    {
        var body = "\n \n please tell us what we can improve in the game? \n \n Sent from " + Environment.OSVersion.Platform + " : " + App.DeviceName + "-"
            + App.SystemName
            + "-" + AnalyticManager.GetUserType() + "- Version : " + App.Version + "(" + AssetBundleSupport.Build_Version + ") idDevice: "
            + DataLoginUtils.GetDeviceID()
            + " UserId: " + DataLoginUtils.SyncUserId;
        // Unescaped, a space, a line break or an "&" in the texts would break the link.
        App.OpenLink($"mailto:{SupportAddress}?subject={Uri.EscapeDataString("Feedback " + Product)}&body={Uri.EscapeDataString(body)}");
    }
}
