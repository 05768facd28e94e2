namespace SkilletStorm;

/// <summary>The last card of the list: no island follows, but there are ways to keep in touch.</summary>
public sealed class CommingSoonNaviItem : Component
{
    [FromTemplate] Button btnEmail = null!, btnFacebook = null!, btnInstagram = null!;

    protected override void OnFirstFrame()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        SetUp(btnEmail, EmailGiftCodeManager.IsEnabled() && !EmailGiftCodeManager.IsEmailClaim(), () => PopupManager.Instance.OpenPopupWindows(
            EmailGiftCodeManager.IsEmailInputed() || EmailGiftCodeManager.IsEmailInputtedV2() ? "Prefabs/UI/Map/UIEmailChange" : "Prefabs/UI/Map/UIEmailGift"));
        SetUpPage(btnFacebook, table.link_face);
        SetUpPage(btnInstagram, table.link_instagram);
    }

    /// <summary>The address comes from a table that may be downloaded: only pages are opened.</summary>
    static void SetUpPage(Button? button, string? address) => SetUp(button, IsPage(address), () => App.OpenLink(address!));

    static bool IsPage(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp);

    static void SetUp(Button? button, bool isThere, Action open)
    {
        if (button == null) return;
        button.Node.Active = isThere;
        button.Clicked.Add(AudioManager.Instance.PlaySoundBtn);
        button.Clicked.Add(open);
    }
}
