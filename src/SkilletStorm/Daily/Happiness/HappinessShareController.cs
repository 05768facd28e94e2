namespace SkilletStorm;

/// <summary>The player has had a row of good days, and may tell others.</summary>
public sealed class HappinessShareController : UIPopWindows
{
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
        NativeShareUtils.ShareScreenShot(picture, I18nExtension.GetTextI18n("happiness_share_title"),
            I18nExtension.GetTextI18n("happiness_share_message", new Dictionary<string, string> { ["LINK"] = InviteManager.GetMyShortLink() }).Trim());
    }
}
