/*
 * Sends a picture, a text and the player's invite link to the system's share dialog. The picture
 * is drawn from a node only when its file is not in the data folder yet; later shares use that
 * file.
 */
namespace SkilletStorm;

/// <summary>The player has had a row of good days, and may tell others.</summary>
public sealed class HappinessShareController : UIPopWindows
{
    const string Picture = "happiness_share.png";

    [FromTemplate] Button btnShare = null!;
    [FromTemplate] Node picture = null!;

    public override void InitBtnEvents() => btnShare.Clicked.Add(OnClickBtnShare);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnShare.Clicked.Clear();
    }

    void OnClickBtnShare()
    {
        AudioManager.Instance.PlaySoundBtn();
        var file = Path.Combine(Files.Data, Picture);
        // Drawing answers through a callback, so on that path sharing starts only once the picture
        // is written.
        if (File.Exists(file)) Share(file);
        else ScreenShotUtility.GetScreenShotEx(picture, drawn => Share(ScreenShotUtility.Write(drawn, Picture)));
    }

    static void Share(string? file) => NativeShareUtils.ShareTextMsgWithTexture(I18nExtension.GetTextI18n("happiness_share_title"),
        I18nExtension.GetTextI18n("happiness_share_message", new Dictionary<string, string> { ["LINK"] = InviteManager.GetMyShortLink() }).Trim(), file);
}
