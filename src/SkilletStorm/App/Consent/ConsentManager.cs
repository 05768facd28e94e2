/*
 * Finds out whether the player must be asked about personalised ads, keeps the answer in Settings
 * and hands it to MaxSdkController. Checking asks the consent service, then either opens the popup
 * or applies the stored answer. The popup answers through Choose.
 */
namespace SkilletStorm;

/// <summary>The choice about personalised ads, which the settings open.</summary>
public sealed class ConsentManager : SingletonPersistent<ConsentManager>
{
    const string ADS_PERSONALIZATION_CONSENT = "Ads", Key = "GDPR_" + ADS_PERSONALIZATION_CONSENT, Dialog = "Prefabs/UI/Common/UIConsent";
    /// <summary>
    /// Settings holds these numbers, so renumbering them would change the meaning of answers
    /// already saved.
    /// </summary>
    enum State { Unknown, No, Yes }

    /// <summary>Asks at every check.</summary>
    public bool AlwayShow;

    public bool IsGDPRApplicable { get; private set; }

    static State Stored { get => (State)Settings.GetInt(Key); set => Settings.Set(Key, (int)value); }

    /// <summary>What the consent service has said, here or at the start.</summary>
    public void Take(ConsentStatus status) => IsGDPRApplicable = status is ConsentStatus.Required or ConsentStatus.Obtained;

    static bool IsVisible => PopupManager.Instance.IsActivePopup(Dialog);

    public void Checking()
    {
        if (IsVisible) return;
        if (AlwayShow)
        {
            OpenPopup();
            return;
        }
        // Offline, this check neither asks nor applies the stored answer.
        if (!InternetManager.Instance.HasInternet()) return;
        Services.Consent.Check(status =>
        {
            Take(status);
            if (!IsGDPRApplicable) return;
            // A stored No is not asked about again, only applied again.
            if (Stored == State.Unknown) OpenPopup();
            else Apply();
        });
    }

    public void OpenPopup()
    {
        // The switch starts on unless No is stored, so also for Unknown.
        if (!IsVisible) PopupManager.Instance.OpenPopupWindows(Dialog, popup => (popup as UIConsent)?.Ask(Stored != State.No, Choose));
    }

    static void Choose(bool isGiven)
    {
        // Stored first, because Apply reads the answer back from Settings.
        Stored = isGiven ? State.Yes : State.No;
        Apply();
    }

    static void Apply()
    {
        StageLog.Info(Stored == State.Yes ? "ConsentManager: GDPR consent given" : "ConsentManager: GDPR consent not given");
        MaxSdkController.Instance.SetConsent(Stored == State.Yes);
    }

    public static void Log(string message) => StageLog.Info("[ConsentManager] " + message);
}
