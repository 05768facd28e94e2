namespace SkilletStorm;

/// <summary>
/// Much on the map wants to show something unasked. It comes one after the other, in one fixed order. A step that has nothing to show runs
/// the next at once; one that shows something hands the next to whatever it opened, or ends the pass.
/// </summary>
public sealed partial class MapController
{
    /// <summary>Makes a step out of the one that follows it.</summary>
    delegate Action StepBuilder(Action? next);

    bool hasOffered;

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
        CanAutoPopEventPopup,
        TutorialMapManager.CheckTutBuyHappyHand,
        TutorialMapManager.CheckTutBuyCombo,
        TutorialMapManager.CheckTutBuyFlashFry,
        TutorialMapManager.CheckTutBuyBoostTeflon,
        TutorialMapManager.CheckTutBuyBoostMoneyMaker,
        OneOffer(FlavorPackManager.CanAutoPopup),
        OneOffer(SpecialOfferManagerV2.CanAutoPopup),
        OneOffer(SpecialOfferManager.CanAutoPopupStep),
        OneOffer(DynamicOfferNonPurchaser.CanAutoPopup),
        OneOffer(DynamicOfferPurchaser.CanAutoPopup),
        CanAutoPopUpgradeDeliver,
        CheckHasTutorial,
        CheckHasTutRecommendLevel,
        CanShowTutPiggyBankFull,
        CanAutoPopupUpgradeLoseLogic,
        CanAutoRecomentLogin,
        CanAutoPopupRate,
        OneOffer(CanAutoPopupStarterPackFailure),
        CanAutoPopupInviteFriend,
        OneOffer(HolidayOfferMgr.CanAutoPopup),
        OneOffer(CanAutoOpenStarterPack),
        OneOffer(CanAutoPopupStarterPackv2),
        OneOffer(GemSpecialOfferManager.CanAutoPopup),
        OneOffer(SecretDealManager.CanAutoPopup),
        OneOffer(CoinPackManager.CanAutoPopup),
        OneOffer(UINewRewardIAP.CanAutoPopup),
        CanAutoPopupInviteClaim,
        IronSourceOfferWallManager.CanAutoPopup,
        RoyalPass.EventRoyalPassController.CanDoAnimRoyalPass,
        TsmEvent.EventManager.CanAutoPopupUnClaimItem,
        TsmEvent.EventManager.CanAutoPopCollectItem,
        TsmEvent.EventManager.CanAutoPopClaimItem,
        TsmEvent.EventManager.CanAutoPopupIntroOrDownloadInProgress,
        EventRace1vs1.EventManager.CanAutoPlayAnimCollect,
        EventRace1vs1.EventManager.CanAutoPopupBattling,
        EventRace1vs1.EventManager.CanAutoPopupMatchOver,
        EventRace1vs1.UIEventRace1vs1Searching.CanAutoPopupFoundOpponent,
        EventRace1vs1.EventManager.CanAutoPopupRewardEvent,
        EventRace1vs1.EventManager.CanAutoPopupStartEvent,
        next => EventChampion.EventManager.CanAutoPopupRewardEvent(next),
        EventChampion.EventManager.CanAutoShowPopupPlayEventChampion,
        AnHourEvent.EventManager.CanAutoPopupReadyToPlay,
        AnHourEvent.EventManager.CanAutoPlayAnimCollect,
        AnHourEvent.EventManager.CanAutoPopupRewardEvent,
        RirarerEdedu.EventManager.CanAutoPlayAnimCollect,
        Social.Guild.GuildQuestPopupLogic.CanAutoPopupRewardTeamQuest,
        TeamTreasureManager.CanAutoPopupIntro,
        TeamTreasureManager.CanAutoPlayAnimCollect,
        Social.Guild.GuildQuestPopupLogic.CanAutoPopupTeamQuestIntro,
        CanAutoPopupInviteNotice,
        CanAutoCollectIngreEventCL,
        CanAutoPopBook,
        EventSP.SpecialEventManager.CanAutoPopupFirstTime,
        CanAutoPopupSpecialEvent,
        CanAutoPopupEventEnless,
        RirarerEdedu.EventManager.CanAutoPopupRewardEvents,
        CanAutoShowRewardEventCT,
        CanAutoShowPopupPlayEventCT,
        EmailGiftCodeManager.CanAutoPopupEmailMap,
        CanAutoPopupWorldTourEvent,
        CanAutoSocialTeamInvite,
        CanAutoDailyQuestAlert,
        CanAutoAlertDailyTask,
        CanAutoAlertAchievement,
        CanAutoPopupShowInterstitial,
        OneOffer(NoAdsManager.CanAutoPopup),
        CanAutoAnimFinger,
        CheckAutoPopupLevelGoalForTutorialBoost,
    ];

    /// <summary>One pass over everything. A pass that still waits for a popup goes on beside it.</summary>
    public void CanAutoPopLists()
    {
        StageLog.Info("CanAutoPopLists");
        RunInOrder(AllSteps());
    }

    /// <summary>One offer is enough for a visit to the map. The others are asked again at the next.</summary>
    StepBuilder OneOffer(StepBuilder offer) => next => () =>
    {
        if (hasOffered)
        {
            next?.Invoke();
            return;
        }
        var isOver = false;
        offer(() =>
        {
            isOver = true;
            next?.Invoke();
        })();
        hasOffered |= !isOver;
    };

    /// <summary>What belongs to the restaurant that the player has turned to.</summary>
    void CanAutoPopupByChangeMap()
    {
        if (!PopupManager.Instance.IsNoActivePopup()) return;
        RunInOrder([
            CanAutoPopUpgradeDeliver,
            CanAutoPopupRewardOpenRest,
            TsmEvent.EventManager.CanAutoPopupIntroOrDownloadInProgress,
            CheckHasTutorial,
            OneOffer(CanAutoOpenStarterPack),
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
