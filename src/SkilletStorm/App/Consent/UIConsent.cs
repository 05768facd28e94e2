namespace SkilletStorm;

/// <summary>A switch for personalised ads, and where to read what they mean. Only its button ends it.</summary>
public sealed class UIConsent : UIPopWindows
{
    [FromTemplate] Toggle toggleAds = null!;
    [FromTemplate] Button btnOk = null!, btnAdsPolicy = null!, btnPlatformPolicy = null!;
    [FromTemplate] Node links = null!;

    Action<bool>? onChosen;

    public void Ask(bool isOn, Action<bool> onChosen)
    {
        (toggleAds.On, this.onChosen) = (isOn, onChosen);
        ShowLinks(GameBuild.Get("AdsPrivacyPage"), GameBuild.Get("PlatformPrivacyPage"));
    }

    /// <summary>A page without an address has no button.</summary>
    public void ShowLinks(string adsPage, string platformPage)
    {
        foreach (var (button, page) in new[] { (btnAdsPolicy, adsPage), (btnPlatformPolicy, platformPage) })
        {
            button.Node.Active = page != "";
            button.Clicked.Add(() => App.OpenLink(page));
        }
        links.Active = adsPage != "" || platformPage != "";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnOk.Clicked.Add(() =>
        {
            onChosen?.Invoke(toggleAds.On);
            OnClickBtnClose();
        });
    }

    public override void OnClickBtnOutSide() { }
}
