namespace SkilletStorm;

/// <summary>The loading scene.</summary>
public sealed class SceneDownloadData : Singleton<SceneDownloadData>
{
    [FromTemplate] PopupRequireInternet popInternet = null!;
    [FromTemplate] Label txtVersion = null!;

    protected override void OnFirstFrame() => txtVersion.SetTextI18n("UISetting/txtVersion", new Dictionary<string, string> { ["VERSION"] = App.Version });

    /// <summary>Asks the player to try again what the game cannot do without.</summary>
    public void ShowPopupRetry(Action onRetry)
    {
        popInternet.InitCallback(onRetry);
        popInternet.Node.Active = true;
    }

    /// <summary>Only while the scene is shown; what asks later has to do without.</summary>
    internal static void AskToRetry(Action onRetry)
    {
        if (Instance.IsAlive()) Instance.ShowPopupRetry(onRetry);
    }
}
