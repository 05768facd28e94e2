/*
 * Posts one batch of a season's log entries and hands the outcome to the callback together with
 * that season and batch, so that the receiver can clear exactly what was sent.
 */
using RoyalPassLog = RoyalPass.RoyalPassLogSystem.RoyalPassLog;

namespace RoyalPass;

/// <summary>Sends the steps of one season in one request.</summary>
public sealed class RoyalPassLogProcessor
{
    Action<int, IReadOnlyList<RoyalPassLog>, bool>? _finishCallBack;
    int _currentEventId = -1;
    IReadOnlyList<RoyalPassLog> _currentLogs = [];

    /// <param name="finishCallBack">Null when nobody waits for the present request any more.</param>
    public void Initialize(Action<int, IReadOnlyList<RoyalPassLog>, bool>? finishCallBack) => _finishCallBack = finishCallBack;

    public void StartUpdate(int currentEventId, IReadOnlyList<RoyalPassLog> logs)
    {
        (_currentEventId, _currentLogs) = (currentEventId, logs);
        APIHandler.SendPost(new APIChangelog(currentEventId, Json.Write(logs)), answer => OnFinish(answer.IsSucessRequest()), (_, message) =>
        {
            RoyalPassLogSystem.Log("Error when send changelog: " + message);
            OnFinish(false);
        });
    }

    public void OnFinish(bool isSuccess)
    {
        // The fields are emptied before the callback runs, because a success can lead through
        // OnUpdateLogFinish straight into the next StartUpdate, whose season and batch a later
        // reset would wipe.
        var (season, logs) = (_currentEventId, _currentLogs);
        (_currentEventId, _currentLogs) = (-1, []);
        _finishCallBack?.Invoke(season, logs, isSuccess);
    }
}
