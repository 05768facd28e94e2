namespace TsmEvent;

/// <summary>The book of the secret meal, which levels fill. None is open.</summary>
public static partial class EventManager
{
    /// <summary>The book's files arrived while the player was elsewhere.</summary>
    public static bool checkAutoPopupWhenDownloadCompleted;

    /// <summary>The book's button on the map has to look again.</summary>
    public static event Action? onUpdateBtnMap;

    static EventManager() => StageHost.Stopped += () => (checkAutoPopupWhenDownloadCompleted, onUpdateBtnMap) = (false, null);

    public static EventConfig? eventConfig => null;

    public static bool IsUnLock() => false;

    public static bool CanShowBtn() => false;

    public static void InitializeDataIfNeed()
    {
    }

    public static void GetEvent()
    {
    }

    public static void ResetAll() => checkAutoPopupWhenDownloadCompleted = false;

    /// <summary>What a level won brings.</summary>
    public static void OnGameWin()
    {
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }

    public static void RaiseOnUpdateButton() => onUpdateBtnMap?.Invoke();

    // Steps of the map's chain of popups.
    public static Action CanAutoPopupIntroOrDownloadInProgress(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopClaimItem(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopCollectItem(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupUnClaimItem(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupWhenDownloadFinished(Action? next) => () => next?.Invoke();
}
