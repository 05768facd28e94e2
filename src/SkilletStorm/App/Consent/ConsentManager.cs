namespace SkilletStorm;

/// <summary>The choice about personalised ads, which the settings open.</summary>
public sealed class ConsentManager : SingletonPersistent<ConsentManager>
{
    const string ADS_PERSONALIZATION_CONSENT = "Ads";
    enum State { Unknown, No, Yes }

    /// <summary>Asks at every check.</summary>
    public bool AlwayShow;
    bool isVisible;

    public bool IsGDPRApplicable { get; private set; }

    static State Stored { get => (State)Settings.GetInt("consent_" + ADS_PERSONALIZATION_CONSENT); set => Settings.Set("consent_" + ADS_PERSONALIZATION_CONSENT,
        (int)value); }

    public void Checking()
    {
        if (isVisible) return;
        if (AlwayShow)
        {
            OpenPopup();
            return;
        }
        if (!InternetManager.Instance.HasInternet()) return;
        Services.Consent.Check(status =>
        {
            IsGDPRApplicable = status != ConsentStatus.NotRequired;
            if (!IsGDPRApplicable) return;
            if (Stored == State.Unknown) OpenPopup();
            else Apply();
        });
    }

    public void OpenPopup()
    {
        if (isVisible) return;
        isVisible = true;
        UIUtils.ShowMsgBox(new()
        {
            title = "consent_ads_title", message = "consent_ads_content", yesText = "btn_yes", noText = "btn_no",
            chooseYes = () => Choose(State.Yes), chooseNo = () => Choose(State.No), chooseClose = () => isVisible = false, hideOutSideBtn = true,
        });
    }

    void Choose(State state)
    {
        isVisible = false;
        Stored = state;
        Apply();
    }

    static void Apply() => MaxSdkController.Instance.SetConsent(Stored == State.Yes);

    public static void Log(string message) => StageLog.Info("[ConsentManager] " + message);
}
