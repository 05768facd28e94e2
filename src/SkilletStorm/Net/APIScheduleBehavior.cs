namespace SkilletStorm;

/// <summary>Sends scores of the weekly event again that did not get through, also those of an earlier run.</summary>
public sealed class APIScheduleBehavior : SingletonPersistent<APIScheduleBehavior>
{
    const float Pause = 10;

    protected override void OnFirstFrame() => StartScheduleHighScoreEventSend();

    /// <summary>In ten seconds from now, once.</summary>
    public static void StartScheduleHighScoreEventSend()
    {
        if (!IsInstanced || APIConstants.API_URL_CONFIG == "") return;
        Instance.Unschedule(APIEventManager.HighScoreSendWaiting);
        Instance.Schedule(APIEventManager.HighScoreSendWaiting, Pause);
    }
}
