namespace SkilletStorm;

/// <summary>Asks at the start whether ads and analytics may know the player, where the law wants it.</summary>
public sealed class GoogleConsentManager : SingletonPersistent<GoogleConsentManager>
{
    Action<bool>? finishCallBack;

    public void Checking(Action<bool>? finishCallBack)
    {
        this.finishCallBack = finishCallBack;
        Log("Checking");
        Services.Consent.Check(OnAnswer);
    }

    /// <summary>An unknown answer grants nothing, and the start goes on.</summary>
    void OnAnswer(ConsentStatus status)
    {
        Log("ConsentInformation.ConsentStatus " + status);
        if (ConsentManager.IsInstanced) ConsentManager.Instance.Take(status);
        if (status is ConsentStatus.Obtained or ConsentStatus.Required)
        {
            var given = status == ConsentStatus.Obtained;
            MaxSdkController.Instance.SetConsent(given);
            FirebaseController.Instance.SetConsent(given);
        }
        finishCallBack?.Invoke(status is ConsentStatus.Obtained or ConsentStatus.NotRequired);
    }

    static void Log(string message) => StageLog.Info("[GoogleConsentManager] " + message);
}
