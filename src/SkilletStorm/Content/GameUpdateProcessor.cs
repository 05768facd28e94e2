namespace SkilletStorm;

/// <summary>
/// Brings the game's content up to date while the loading screen shows, and has the configuration read in between.
/// Without a file server only the configuration is left to do.
/// </summary>
public sealed partial class GameUpdateProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action? onComplete)
{
    const float Pause = 0.2f;

    public void Start() => Tween.Delay(Pause, ReadConfiguration).InRealTime();

    void ReadConfiguration()
    {
        GameAnalyticManager.TrackEventWithBB("Load_Config_Start");
        GameStartPoint.ReadDataConfigure();
        GameAnalyticManager.TrackEventWithBB("Load_Config_End");
        Tween.Delay(Pause, GetEventPopups).InRealTime();
    }

    void GetEventPopups()
    {
        onUpdateText?.Invoke(I18nExtension.GetTextI18n("game_update_step_5"));
        onUpdatePercentProgress?.Invoke(0);
        EventPopupManager.Instance.StartDownloadEventPopupData(_ => onComplete?.Invoke());
    }
}
