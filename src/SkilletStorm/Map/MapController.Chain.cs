namespace SkilletStorm;

/// <summary>
/// Much on the map wants to show something unasked. It comes one after the other, in one fixed order. A step that has nothing to show runs
/// the next at once; one that shows something hands the next to whatever it opened, or ends the pass.
/// </summary>
public sealed partial class MapController
{
    /// <summary>Makes a step out of the one that follows it.</summary>
    delegate Action StepBuilder(Action? next);

    bool hasProposed;

    StepBuilder[] AllSteps() =>
    [
        CanClaimNotificationReward,
        CanAutoPopupServerError,
        CanAutoBannedPopup,
        EventChampion.EventManager.CanAutoPlayAnimCollect,
        CanAutoPopNavigation,
        PopupUpdateFileRemoteController.CanOpenPopupUpdateRemote,
        WelcomeBackManager.CanAutoPopup,
        CanAutoPopupRewardOpenRest,
        CanOpenPopupUpdateReward,
        CanAutoPopupWhatNew,
        EmailGiftCodeManager.CanAutoPopupReward,
        CanShowGiftBoxUnlockLevelStage,
        CanShowGiftBoxUnlockNextRes,
        CanAutoStarGift,
        CanAutoPopDailyBonus,
        OnePerVisit(CanAutoPopEventPopup),
        TutorialMapManager.CheckTutBuyHappyHand,
        TutorialMapManager.CheckTutBuyCombo,
        TutorialMapManager.CheckTutBuyFlashFry,
        TutorialMapManager.CheckTutBuyBoostTeflon,
        TutorialMapManager.CheckTutBuyBoostMoneyMaker,
        OnePerVisit(FlavorPackManager.CanAutoPopup),
        OnePerVisit(SpecialOfferManagerV2.CanAutoPopup),
        OnePerVisit(SpecialOfferManager.CanAutoPopupStep),
        OnePerVisit(DynamicOfferNonPurchaser.CanAutoPopup),
        OnePerVisit(DynamicOfferPurchaser.CanAutoPopup),
        CanAutoPopUpgradeDeliver,
        CheckHasTutorial,
        CheckHasTutRecommendLevel,
        CanShowTutPiggyBankFull,
        CanAutoPopupUpgradeLoseLogic,
        CanAutoRecomentLogin,
        CanAutoPopupRate,
        OnePerVisit(CanAutoPopupStarterPackFailure),
        OnePerVisit(CanAutoPopupInviteFriend),
        OnePerVisit(HolidayOfferMgr.CanAutoPopup),
        OnePerVisit(CanAutoOpenStarterPack),
        OnePerVisit(CanAutoPopupStarterPackv2),
        OnePerVisit(GemSpecialOfferManager.CanAutoPopup),
        OnePerVisit(SecretDealManager.CanAutoPopup),
        OnePerVisit(CoinPackManager.CanAutoPopup),
        OnePerVisit(UINewRewardIAP.CanAutoPopup),
        CanAutoPopupInviteClaim,
        IronSourceOfferWallManager.CanAutoPopup,
        RoyalPass.EventRoyalPassController.CanDoAnimRoyalPass,
        TsmEvent.EventManager.CanAutoPopupUnClaimItem,
        TsmEvent.EventManager.CanAutoPopCollectItem,
        TsmEvent.EventManager.CanAutoPopClaimItem,
        OnePerVisit(TsmEvent.EventManager.CanAutoPopupIntroOrDownloadInProgress),
        EventRace1vs1.EventManager.CanAutoPlayAnimCollect,
        EventRace1vs1.EventManager.CanAutoPopupBattling,
        EventRace1vs1.EventManager.CanAutoPopupMatchOver,
        EventRace1vs1.UIEventRace1vs1Searching.CanAutoPopupFoundOpponent,
        EventRace1vs1.EventManager.CanAutoPopupRewardEvent,
        OnePerVisit(EventRace1vs1.EventManager.CanAutoPopupStartEvent),
        next => EventChampion.EventManager.CanAutoPopupRewardEvent(next),
        OnePerVisit(EventChampion.EventManager.CanAutoShowPopupPlayEventChampion),
        AnHourEvent.EventManager.CanAutoPopupReadyToPlay,
        AnHourEvent.EventManager.CanAutoPlayAnimCollect,
        AnHourEvent.EventManager.CanAutoPopupRewardEvent,
        RirarerEdedu.EventManager.CanAutoPlayAnimCollect,
        Social.Guild.GuildQuestPopupLogic.CanAutoPopupRewardTeamQuest,
        OnePerVisit(TeamTreasureManager.CanAutoPopupIntro),
        TeamTreasureManager.CanAutoPlayAnimCollect,
        OnePerVisit(Social.Guild.GuildQuestPopupLogic.CanAutoPopupTeamQuestIntro),
        OnePerVisit(CanAutoPopupInviteNotice),
        CanAutoCollectIngreEventCL,
        OnePerVisit(CanAutoPopBook),
        OnePerVisit(EventSP.SpecialEventManager.CanAutoPopupFirstTime),
        CanAutoPopupSpecialEvent,
        CanAutoPopupEventEnless,
        RirarerEdedu.EventManager.CanAutoPopupRewardEvents,
        CanAutoShowRewardEventCT,
        OnePerVisit(CanAutoShowPopupPlayEventCT),
        OnePerVisit(EmailGiftCodeManager.CanAutoPopupEmailMap),
        CanAutoPopupWorldTourEvent,
        OnePerVisit(CanAutoSocialTeamInvite),
        CanAutoDailyQuestAlert,
        CanAutoAlertDailyTask,
        CanAutoAlertAchievement,
        CanAutoPopupShowInterstitial,
        OnePerVisit(NoAdsManager.CanAutoPopup),
        CanAutoAnimFinger,
        CheckAutoPopupLevelGoalForTutorialBoost,
    ];

    /// <summary>One pass over everything. A pass that still waits for a popup goes on beside it.</summary>
    public void CanAutoPopLists()
    {
        StageLog.Info("CanAutoPopLists");
        RunInOrder(AllSteps());
    }

    /// <summary>
    /// One offer or invitation is enough for a visit to the map. The others are asked again at the next. Steps that bring the player back to an
    /// event after its level always run.
    /// </summary>
    StepBuilder OnePerVisit(StepBuilder proposal) => next => () =>
    {
        if (hasProposed)
        {
            next?.Invoke();
            return;
        }
        var isOver = false;
        proposal(() =>
        {
            isOver = true;
            next?.Invoke();
        })();
        hasProposed |= !isOver;
    };

    /// <summary>An invitation that had to wait for an answer of the server comes beside the pass, but is the only one as well.</summary>
    public void Propose(Func<Action?, Action> invitation) => OnePerVisit(next => invitation(next))(null)();

    /// <summary>What belongs to the restaurant that the player has turned to.</summary>
    void CanAutoPopupByChangeMap()
    {
        if (!PopupManager.Instance.IsNoActivePopup()) return;
        RunInOrder([
            CanAutoPopUpgradeDeliver,
            CanAutoPopupRewardOpenRest,
            TsmEvent.EventManager.CanAutoPopupIntroOrDownloadInProgress,
            CheckHasTutorial,
            OnePerVisit(CanAutoOpenStarterPack),
            CanShowGiftBoxUnlockNextRes,
        ]);
    }

    /// <summary>What may also come when a popup was closed outside a pass.</summary>
    public void CanAutoPopMapWhenAllPopupsClosed()
    {
        if (GameUtils.InSceneMap())
            RunInOrder([EventRace1vs1.BattlingHandler.CheckAutoShowPopupBattlingAfterCloseAnyPopup, TsmEvent.EventManager.CanAutoPopupWhenDownloadFinished]);
    }

    /// <summary>Each step is built around the one after it, so the last comes first.</summary>
    static void RunInOrder(StepBuilder[] steps)
    {
        Action? next = null;
        for (var index = steps.Length - 1; index >= 0; index--) next = steps[index](next);
        next!();
    }

    /// <summary>A step of the chain of popups.</summary>
    /// <param name="show">Shows something that runs the next step when it is over; false when there is nothing to show.</param>
    public static Action Step(Action? next, Func<bool> show) => () =>
    {
        if (!show()) next?.Invoke();
    };

    /// <summary>Opens a popup whose closing runs the next step. A popup that the game does not have must not hold up the others.</summary>
    public static void OpenOrGoOn(string popupName, Action? next, Action<UIPopWindows?>? onLoaded = null, Action? onShown = null)
    {
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindows(popupName, popup =>
        {
            isOpened = popup != null;
            onLoaded?.Invoke(popup);
        }, onShowCallBack: onShown, onHideCallBack: next);
        if (!isOpened) next?.Invoke();
    }
}
