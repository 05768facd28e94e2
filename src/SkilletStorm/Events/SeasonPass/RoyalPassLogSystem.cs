/*
 * Queues each step of the player, saves it, and sends the queue season by season with one request
 * at a time. InitializeLogSystem has to run first; until then AddLogQueue drops its entries.
 * TryUpdateLog takes a batch from the save system and gives it to the processor, whose answer
 * comes back to OnUpdateLogFinish. There a success clears the batch and goes on to the next, while
 * a failure leaves it queued and plans a retry. _processState keeps these paths from overlapping.
 */
namespace RoyalPass;

/// <summary>
/// Tells the server's history every step that the player takes in a season. What could not be sent waits, also over restarts. Without a
/// server there is no history.
/// </summary>
public static class RoyalPassLogSystem
{
    public enum ROYAL_PASS_TYPE
    {
        FREE = 1,
        PREMIUM = 2,
    }

    /// <summary>
    /// The member's name, not its number, goes into the entry, so renaming one changes what is
    /// saved and sent.
    /// </summary>
    public enum ROYAL_PASS_ACTION
    {
        ADD_SCORE = 1,
        PURCHASE = 2,
        CLAIM_REWARD = 3,
        COMPLETED = 4,
        UNLOCK_REWARD = 5,
        JOIN = 6,
        COMPLETED_BANK = 7,
        COMPLETED_UNCLAIMED_REWARD = 8,
        COMPLETED_ALL_REWARD = 9,
        ADD_SCORE_BANK = 10,
        CLAIM_BONUS_BANK = 11,
    }

    public enum ProcessState
    {
        Idle = 0,
        Processing = 1,
        RetryingFromFailure = 2,
        Finish = 3,
    }

    public sealed class RoyalPassLog
    {
        public string type = "", action = "", action_value = "";
        public int step, score;
        public string client_time = "";
    }

    static RoyalPassLogProcessor? _updateProcessor;
    static RoyalPassLogSaveSystem? _saveSystem;
    static ProcessState _processState;
    static Tween? _retryUpdateLogTween;
    static int _retryUpdateLogIndex;

    static RoyalPassLogSystem() => StageHost.Stopped += () =>
        (_updateProcessor, _saveSystem, _processState, _retryUpdateLogTween, _retryUpdateLogIndex) = (null, null, ProcessState.Idle, null, 0);

    public static void InitializeLogSystem()
    {
        Log("InitializeLogSystem");
        // Cuts off the old processor, so that a late answer to its request cannot change the state
        // or the queue set up below. Its entries are still in the settings and are loaded again.
        _updateProcessor?.Initialize(null);
        (_saveSystem, _updateProcessor, _processState, _retryUpdateLogIndex) = (new(), new(), ProcessState.Idle, 0);
        _saveSystem.LoadCacheQueueLog();
        _updateProcessor.Initialize(OnUpdateLogFinish);
        _retryUpdateLogTween.Kill();
        TryUpdateLog();
    }

    public static void AddLogQueue(int eventID, ROYAL_PASS_TYPE royalPassType, ROYAL_PASS_ACTION royalPassAction, string actionValue, int currentStep,
        int currentScore)
    {
        if (_saveSystem == null || _updateProcessor == null)
        {
            Log("not initialized");
            return;
        }
        if (APIConstants.API_URL_CONFIG == "") return;
        _saveSystem.AddLogQueue(eventID, new()
        {
            type = royalPassType.ToString(), action = royalPassAction.ToString(), action_value = actionValue, step = currentStep, score = currentScore,
            client_time = DateTimeUtils.ToStringFormatExact(Clock.Local),
        });
        TryUpdateLog();
    }

    /// <summary>One season at a time, the oldest first.</summary>
    public static void TryUpdateLog()
    {
        // While a request or a retry delay runs, new entries only join the queue; the success or
        // the retry calls this again and picks them up.
        if (_processState is ProcessState.Processing or ProcessState.RetryingFromFailure) return;
        _processState = ProcessState.Idle;
        if (_saveSystem?.GetNext() is not var (season, logs)) return;
        _processState = ProcessState.Processing;
        _updateProcessor!.StartUpdate(season, logs);
    }

    public static void OnUpdateLogFinish(int currentEventId, IReadOnlyList<RoyalPassLog> logs, bool isSuccess)
    {
        if (isSuccess)
        {
            _retryUpdateLogIndex = 0;
            _saveSystem!.ClearLogs(currentEventId, logs);
            // Has to be Idle before the call below, which would otherwise return at once and leave
            // the remaining entries waiting.
            _processState = ProcessState.Idle;
            TryUpdateLog();
            return;
        }
        _processState = ProcessState.RetryingFromFailure;
        // Read before the index goes up: the first failure in a row uses index 0, the second 1,
        // and a success starts again from 0.
        var delay = GetRetryUpdateLogTime();
        Log($"Error when update log, delay next retry: {delay}");
        _retryUpdateLogTween.Kill();
        _retryUpdateLogTween = Tween.Delay(delay, () =>
        {
            _processState = ProcessState.Idle;
            TryUpdateLog();
        }).InRealTime();
        _retryUpdateLogIndex++;
    }

    public static float GetRetryUpdateLogTime() => APIConstants.GetTimeRetry(_retryUpdateLogIndex);

    public static void Log(string message) => StageLog.Info("[RoyalPassLogSystem] " + message);
}
