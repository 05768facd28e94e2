namespace SkilletStorm;

/// <summary>Sends scores of the weekly event again that did not get through, also those of an earlier run.</summary>
public sealed class APIScheduleBehavior : SingletonPersistent<APIScheduleBehavior>
{
    protected override void OnFirstFrame() => StartScheduleHighScoreEventSend();

    /// <summary>In ten seconds from now, once.</summary>
    public static void StartScheduleHighScoreEventSend()
    {
        if (APIConstants.API_URL_CONFIG != "") APIEventManager.HighScoreSendLater();
    }
}
