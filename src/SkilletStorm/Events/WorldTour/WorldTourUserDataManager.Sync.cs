namespace SkilletStorm;

// Every few seconds a step towards being in step: an unknown copy is fetched, a newer one is pushed whole.
public sealed partial class WorldTourUserDataManager
{
    const float OpenDelay = 2;

    /// <summary>Only one is, so that nothing older arrives after something newer.</summary>
    APIBase? underWay;
    double nextTry;
    int pushDataRetryTimes;

    bool CanAsk => underWay == null && DataLoginUtils.IsLoginedServer() && !APIServerManager.Instance.IsSaveInDoubt && APIHandler.CanSend;

    /// <summary>The tour that the stores belong to, also before the server has told which one runs.</summary>
    static int EventId => WorldTourManager.event_data?.id ?? Settings.GetInt(KnownEvent);

    public void DoSyncAfterSeconds()
    {
        if (!IsScheduled(DoSyncData)) Schedule(DoSyncData, 0, APIConstants.DEFAULT_TIME_SCHEDULE);
    }

    /// <summary>What is on its way no longer counts.</summary>
    public void StopSyncAfterSeconds()
    {
        Unschedule(DoSyncData);
        underWay?.IsGivenUp = true;
        (underWay, nextTry, pushDataRetryTimes) = (null, 0, 0);
    }

    void Restart()
    {
        StopSyncAfterSeconds();
        DoSyncAfterSeconds();
    }

    public void DoSyncData()
    {
        if (WorldTourManager.event_data == null) Unschedule(DoSyncData);
        else if (State == TourSync.InStep || Clock.Real < nextTry || !CanAsk) return;
        else if (State != TourSync.Ahead) DoGetUserData();
        else if (!DataLoginUtils.IsChoiceUnheard) SendAPIPushData(true); // the server takes the stars after the save
    }

    /// <summary>The steps rest for a while, the longer the more often they failed.</summary>
    public void DoRetryPushData() => nextTry = Clock.Real + APIConstants.GetTimeRetry(pushDataRetryTimes++);

    void Ask<TResult>(APIBase request, Action<TResult> onAnswered, Action<Answer>? onEnd = null) where TResult : APIResultBase
    {
        underWay = request;
        APIHandler.Ask(request, (TResult result) => result, answer =>
        {
            if (underWay == request)
            {
                underWay = null;
                if (answer.Has(out var result)) onAnswered(result);
                else DoRetryPushData();
            }
            onEnd?.Invoke(answer);
        });
    }

    // From the server.

    public void DoGetUserData()
    {
        if (WorldTourManager.event_data is { } running) GetUserData(running.id);
    }

    public void GetUserData(int event_id)
    {
        if (State == TourSync.Ahead || !CanAsk) return;
        Ask(new APIWorldTourDataGetInfo(event_id), (APIWorldTourDataGetInfoResult saved) =>
        {
            if (State == TourSync.Ahead) return;
            WorldTourUserDataUtils.Replace(saved.rest_data, saved.world_tour_data_i, saved.world_tour_data_f, saved.world_tour_data_s);
            BeInStep();
        });
    }

    void BeInStep()
    {
        if (needWaitForFetchingData) Tween.Delay(OpenDelay, OpenOnMap).For(this).InRealTime();
        var isNews = known == TourSync.Unknown;
        (known, pushDataRetryTimes) = (TourSync.InStep, 0);
        Settings.Set(KnownEvent, EventId); // it went with the save that was replaced
        if (isNews) WorldTourManager.UpdateMapButton();
    }

    static void OpenOnMap()
    {
        MapController.Instance?.WhenFree(MapController.CanAutoPopupWorldTourEvent(null));
        WorldTourManager.UpdateMapButton();
    }

    // To the server.

    /// <summary>What changes while it is under way goes with the next one.</summary>
    public void SendAPIPushData(bool forceAllData, Action<Answer>? onEnd = null)
    {
        var all = forceAllData ? WorldTourUserDataUtils.GetAllDataDict() : null;
        var texts = WorldTourUserDataUtils.GetListDataCategory().ConvertAll(category => forceAllData
            ? WorldTourUserDataUtils.GetJsonDataByKey(all, category) : WorldTourUserDataUtils.GetDataByCateDictChanged(category));
        WorldTourUserDataUtils.ClearDictDataChanged();
        Ask(new APIWorldTourPushData(EventId, texts[0], texts[1], texts[2], texts[3], forceAllData), (APIResultBase _) =>
        {
            if (!forceAllData) return;
            if (!WorldTourUserDataUtils.NeedPushData()) WorldTourUserDataUtils.ResetNeedRetryPush();
            BeInStep();
        }, onEnd);
    }

    /// <summary>Answers whether the stores may go now. A tour that is over takes nothing any more, and holds nobody.</summary>
    public static void PushBeforeLeaving(Action<bool> onEnd)
    {
        if (State != TourSync.Ahead)
        {
            onEnd(true);
            return;
        }
        Instance.Restart();
        Instance.SendAPIPushData(true, answer => onEnd(answer.IsAnswered || answer.IsRefused && WorldTourManager.IsFinished()));
    }
}
