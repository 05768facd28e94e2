namespace RoyalPass;

// Which season is it, and what is to be done with the one before?
public sealed partial class EventRoyalPassController
{
    /// <summary>Answers null when there is no such season. An answer that does not come hides the pass.</summary>
    void AskCurrent(Action<RoyalPassConfig?> onAnswer) => Ask(() => new APIGetRoyalPass(), () => SeasonCalendar.Current, onAnswer);

    void AskStored(Action<RoyalPassConfig> onAnswer) =>
        Ask(() => new APIGetRPConfig(Saved.ROYAL_PASS_ID), () => SeasonCalendar.Find(Saved.ROYAL_PASS_ID), season =>
        {
            if (season == null) Set_Show(false);
            else if (season.id == Saved.ROYAL_PASS_ID) onAnswer(season);
            else Set_Show(hasConfig); // the player has gone on to the next one since
        });

    /// <summary>A game without a server names its seasons itself.</summary>
    void Ask(Func<APIBase> request, Func<RoyalPassConfig> alone, Action<RoyalPassConfig?> onAnswer)
    {
        if (APIConstants.API_URL_CONFIG == "") onAnswer(alone());
        else APIHandler.SendPost(request(), answer =>
            onAnswer(answer.IsSucessRequest() && answer is SeasonResult { config: { id: > 0 } season } ? season : null), (_, _) => Set_Show(false));
    }

    /// <summary>So that all is there when the player gets that far.</summary>
    void Start_PreDownload()
    {
        if (hasConfig) return;
        isPreDownload = true;
        AskCurrent(season =>
        {
            if (season != null) Check_DownloadBundle(season.id, season.key_bundle, null, true, false);
        });
    }

    void Start_CheckEvent()
    {
        (showAnim, canShowAnim) = (canShowAnim, false);
        (preValue, previousValue) = (previousValue, 0);
        if (hasConfig)
        {
            if (Get_TimeCountdown() <= 0) (isEarnPreviousReward, isStartNewRP) = (true, false);
            Set_Show(true);
            return;
        }
        AskCurrent(season =>
        {
            if (season == null) Start_CheckTimePreviousEvent();
            else if (season.id < Saved.ROYAL_PASS_ID) Set_Show(false); // the clock was set back: the player's season waits untouched
            else if (season.id != Saved.ROYAL_PASS_ID && Saved.ROYAL_PASS_ID != -1)
                Start_CheckPreviousEvent(() => Check_DownloadBundle(season.id, season.key_bundle, () => Switch(season), true, true));
            else if (season.status != RoyalPassConfig.Open) Set_Show(false);
            else Check_DownloadBundle(season.id, season.key_bundle, () => Take(season), true, true);
        });
    }

    static void Take(RoyalPassConfig season)
    {
        (Saved.ROYAL_PASS_ID, Saved.CURRENT_KEY_BUNDLE) = (season.id, season.key_bundle ?? "");
        royalPassConfig = season;
        hasDownloadCurrentBundle = true;
        if (Saved.RP_IAP == 1) giftData!.Set_GiftUnclaimed(Saved.ROYAL_PASS_LEVEL, true); // it may have been paid when nobody was there
    }

    void Switch(RoyalPassConfig season)
    {
        Saved.PREVIOUS_ID = Saved.ROYAL_PASS_ID;
        Clear_Bank();
        Clear_DataPrevious();
        Take(season);
        isStartNewRP = isShowStart = true;
    }

    /// <summary>Another season runs. What is left of the player's own comes first, and nothing begins before he has it.</summary>
    void Start_CheckPreviousEvent(Action onNoGift) => AskStored(season => Check_DownloadBundle(season.id, season.key_bundle, () =>
    {
        if (Saved.ROYAL_PASS_ID != Saved.PREVIOUS_ID && (isEarnPreviousReward || season.status == RoyalPassConfig.Ended && giftData!.Is_AnythingWaiting()))
        {
            royalPassConfig = season;
            isEarnPreviousReward = true;
            return;
        }
        Log_Completed(season.id);
        uiBtnRPController?.Clear_State();
        hasConfig = false; // the next season's file may be a while on its way
        onNoGift();
    }, true, true));

    /// <summary>No season runs. The player's own may have ended.</summary>
    void Start_CheckTimePreviousEvent()
    {
        if (Saved.ROYAL_PASS_ID == -1)
        {
            Set_Show(false);
            return;
        }
        AskStored(season => Check_DownloadBundle(season.id, season.key_bundle, () =>
        {
            royalPassConfig = season;
            var isOver = Get_TimeCountdown() <= 0;
            hasConfig = isOver; // one that still runs is asked for again, and taken up then
            isEarnPreviousReward = isOver && season.status == RoyalPassConfig.Ended && Saved.PREVIOUS_ID != season.id && giftData!.Is_AnythingWaiting();
            if (isOver && !isEarnPreviousReward)
            {
                Saved.PREVIOUS_ID = season.id;
                Log_Completed(season.id);
                Clear_Bank();
                Clear_DataPrevious();
            }
            Set_Show(isEarnPreviousReward);
        }, false, true));
    }
}
