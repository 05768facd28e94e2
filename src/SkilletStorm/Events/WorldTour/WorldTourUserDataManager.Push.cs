namespace SkilletStorm;

// Every few seconds what changed goes to the server, always as a whole.
public sealed partial class WorldTourUserDataManager
{
    bool isRetryPushData; // one push waits for its time, and nothing else is to start
    int pushDataRetryTimes;

    /// <summary>A change outlives the game, should it end before the push.</summary>
    void OnChanged()
    {
        if (fetchedUserData) WorldTourUserDataUtils.SetNeedRetryPush();
        DoSyncAfterSeconds();
    }

    public void DoSyncAfterSeconds()
    {
        if (!IsScheduled(DoSyncData) && !isRetryPushData) Schedule(DoSyncData, 0, APIConstants.DEFAULT_TIME_SCHEDULE);
    }

    public void StopSyncAfterSeconds()
    {
        Unschedule(DoSyncData);
        isRetryPushData = false;
    }

    public void DoSyncData()
    {
        if (DataLoginUtils.SyncLoginType == -1) return;
        if (!InternetManager.Instance.HasInternet())
        {
            WorldTourUserDataUtils.SetNeedRetryPush();
            return;
        }
        if (WorldTourManager.event_data == null)
        {
            StopSyncAfterSeconds();
            return;
        }
        // What the server has is not known yet, and may be more than what the device has.
        if (!fetchedUserData && !WorldTourUserDataUtils.NeedPushAllData()) return;
        if (WorldTourUserDataUtils.NeedPushData() || WorldTourUserDataUtils.NeedPushAllData()) SendAPIPushData(true);
    }

    /// <summary>What changes while it is under way goes with the next one.</summary>
    public void SendAPIPushData(bool forceAllData)
    {
        if (WorldTourManager.event_data is not { } running) return;
        var all = forceAllData ? WorldTourUserDataUtils.GetAllDataDict() : null;
        var texts = WorldTourUserDataUtils.GetListDataCategory().ConvertAll(category => forceAllData
            ? WorldTourUserDataUtils.GetJsonDataByKey(all, category) : WorldTourUserDataUtils.GetDataByCateDictChanged(category));
        WorldTourUserDataUtils.ClearDictDataChanged();
        APIHandler.SendPost(new APIWorldTourPushData(running.id, texts[0], texts[1], texts[2], texts[3], forceAllData), answer =>
        {
            if (!answer.IsSucessRequest())
            {
                DoRetryPushData();
                return;
            }
            pushDataRetryTimes = 0;
            if (isRetryPushData)
            {
                StopSyncAfterSeconds();
                DoSyncAfterSeconds();
            }
            if (forceAllData && !WorldTourUserDataUtils.NeedPushData()) WorldTourUserDataUtils.ResetNeedRetryPush();
        }, (_, _) => DoRetryPushData());
    }

    /// <summary>One push after a while. Its answer starts the others again.</summary>
    public void DoRetryPushData()
    {
        StageLog.Info("World Tour DoRetryPushData");
        WorldTourUserDataUtils.SetNeedRetryPush();
        Unschedule(DoSyncData);
        Schedule(DoSyncData, APIConstants.GetTimeRetry(pushDataRetryTimes++));
        isRetryPushData = true;
    }
}
