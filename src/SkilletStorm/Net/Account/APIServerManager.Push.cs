namespace SkilletStorm;

// Every few seconds what changed goes to the server. After a failure the whole save goes, so that nothing is ever missing there.
public sealed partial class APIServerManager
{
    /// <summary>A push on its way. Only one is, so that no older value ever arrives after a newer one.</summary>
    sealed record Push(APIBase Request, bool IsWhole, bool IsForced, ChangeJournal Changes, List<Claim> Claims, Action<APIPushDataResult?>? OnEnd);

    /// <summary>The token could not be renewed either, so only a new login helps.</summary>
    const int TokenIsOver = 401;

    Push? underWay;
    bool isRetryPushData; // one push waits for its time, and nothing else is to start
    int pushDataRetryTimes;

    /// <summary>From the next frame on, for as long as the player is in.</summary>
    public void DoSyncAfterSeconds()
    {
        if (!IsScheduled(DoSyncData) && !isRetryPushData) Schedule(DoSyncData, 0, APIConstants.DEFAULT_TIME_SCHEDULE);
    }

    /// <summary>What is still on its way no longer counts, and goes again with the next push.</summary>
    public void StopSyncAfterSeconds()
    {
        Unschedule(DoSyncData);
        (isRetryPushData, pushDataRetryTimes) = (false, 0);
        if (underWay is not { } push) return;
        underWay = null;
        push.Request.IsGivenUp = true;
        Undelivered(push);
        push.OnEnd?.Invoke(null);
    }

    public void DoSyncData()
    {
        if (DataLoginUtils.SyncLoginType == -1 || underWay != null) return;
        if (!IsOnTheWay && !Gameplay.BroiloUtilities.IsInGameplay) Claims.TakeUp();
        if (!InternetManager.Instance.HasInternet())
        {
            DataLoginUtils.SyncAllDatas = 1;
            DoRetryPushData();
        }
        else PushUnsent();
    }

    /// <returns>Whether there was anything that the server lacks.</returns>
    bool PushUnsent(Action<APIPushDataResult?>? onEnd = null)
    {
        var isForced = DataLoginUtils.SyncForceLastDeviceId == 1;
        var isWhole = isForced || DataLoginUtils.SyncAllDatas == 1;
        if (!isWhole && !DataSyncUtils.IsNeedSync()) return false;
        SendAPIPushData(isWhole, isForced, onEnd);
        return true;
    }

    /// <param name="onEnd">With the answer, or nothing when there is none.</param>
    void SendAPIPushData(bool allData, bool forceLastDeviceId, Action<APIPushDataResult?>? onEnd = null)
    {
        var request = new APIPushData(allData ? DataSyncUtils.ToJson() : DataSyncUtils.ToJsonLite(), forceLastDeviceId);
        var push = underWay = new(request, allData, forceLastDeviceId, DataSyncUtils.TakeSyncDatas(), Claims.Unsaved, onEnd);
        if (allData) DataSyncUtils.PutBackSyncDatas(push.Changes); // what the whole save does not hold follows by itself
        APIHandler.SendPost(request, result => End(result as APIPushDataResult),
            (code, _) => End(code == TokenIsOver ? new() { needReLogin = 1 } : null));

        void End(APIPushDataResult? answer)
        {
            if (underWay != push) return;
            underWay = null;
            sync_other_device = answer?.sync_other_device ?? sync_other_device;
            if (answer != null) (isRetryPushData, pushDataRetryTimes) = (false, 0);
            if (answer?.IsSucessRequest() == true) Delivered(push, answer);
            else
            {
                Undelivered(push);
                AfterRefusal(answer);
            }
            onEnd?.Invoke(answer);
        }
    }

    /// <summary>A need that came up since then stays.</summary>
    void Delivered(Push push, APIPushDataResult answer)
    {
        if (push.IsForced) DataLoginUtils.SyncForceLastDeviceId = 0;
        if (push.IsWhole) (DataLoginUtils.SyncAllDatas, DataLoginUtils.IsChoiceUnheard) = (0, false);
        DataLoginUtils.SyncLastTime = answer.lastTimeSync;
        DataSyncUtils.NoteSent();
        Claims.NoteSaved(push.Claims);
        DoSyncAfterSeconds();
    }

    static void Undelivered(Push push)
    {
        DataLoginUtils.SyncAllDatas = 1;
        DataSyncUtils.PutBackSyncDatas(push.Changes);
    }

    void AfterRefusal(APIPushDataResult? answer)
    {
        if (answer?.showChoicePopup == 1)
        {
            StopSyncAfterSeconds();
            DoMultipleDeviceLogin(answer);
        }
        else if (answer?.needReLogin == 1)
        {
            StopSyncAfterSeconds();
            DoLogin();
        }
        else DoRetryPushData();
    }

    /// <summary>One push after a while. Its answer starts the others again.</summary>
    void DoRetryPushData()
    {
        Unschedule(DoSyncData);
        Schedule(DoSyncData, APIConstants.GetTimeRetry(pushDataRetryTimes));
        isRetryPushData = true;
        pushDataRetryTimes++;
    }
}
