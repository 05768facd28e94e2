namespace SkilletStorm;

/// <summary>
/// Much on the map wants to show something unasked. It comes one after the other, in one fixed order. A step that has nothing to show runs
/// the next at once; one that shows something hands the next to whatever it opened, or ends the pass.
/// </summary>
public sealed partial class MapController
{
    /// <summary>Makes a step out of the one that follows it.</summary>
    delegate Action StepBuilder(Action? next);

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
        CanAutoStarGift,
        CanShowGiftBoxUnlockLevelStage,
        CanShowGiftBoxUnlockNextRes,
        CanAutoPopDailyBonus,
        CanAutoPopEventPopup,
        TutorialMapManager.CheckTutBuyHappyHand,
        TutorialMapManager.CheckTutBuyCombo,
        TutorialMapManager.CheckTutBuyFlashFry,
        TutorialMapManager.CheckTutBuyBoostTeflon,
        TutorialMapManager.CheckTutBuyBoostMoneyMaker,
        FlavorPackManager.CanAutoPopup,
        SpecialOfferManagerV2.CanAutoPopup,
        SpecialOfferManager.CanAutoPopupStep,
        DynamicOfferNonPurchaser.CanAutoPopup,
        DynamicOfferPurchaser.CanAutoPopup,
        CanAutoPopUpgradeDeliver,
        CheckHasTutorial,
        CheckHasTutRecommendLevel,
        CanShowTutPiggyBankFull,
        CanAutoPopupUpgradeLoseLogic,
        CanAutoRecomentLogin,
        CanAutoPopupRate,
        CanAutoPopupStarterPackFailure,
        CanAutoPopupInviteFriend,
        HolidayOfferMgr.CanAutoPopup,
        CanAutoOpenStarterPack,
        CanAutoPopupStarterPackv2,
        GemSpecialOfferManager.CanAutoPopup,
        SecretDealManager.CanAutoPopup,
        CoinPackManager.CanAutoPopup,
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
        CanAutoGiveLateRecipes,
        CanAutoPopBook,
        CanAutoGiveLatePostcards,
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
        CanAutoAlertAchievement,
        CanAutoPopupShowInterstitial,
        NoAdsManager.CanAutoPopup,
        CanAutoAnimFinger,
        CheckAutoPopupLevelGoalForTutorialBoost,
    ];

    /// <summary>One pass over everything. A pass that still waits for a popup takes turns with it.</summary>
    public void CanAutoPopLists()
    {
        StageLog.Info("CanAutoPopLists");
        RunInOrder(AllSteps());
    }

    /// <summary>What belongs to the restaurant that the player has turned to.</summary>
    void CanAutoPopupByChangeMap()
    {
        if (!PopupManager.Instance.IsNoActivePopup()) return;
        RunInOrder([
            CanAutoPopUpgradeDeliver,
            CanAutoPopupRewardOpenRest,
            TsmEvent.EventManager.CanAutoPopupIntroOrDownloadInProgress,
            CheckHasTutorial,
            CanAutoOpenStarterPack,
            CanAutoStarGift,
            CanShowGiftBoxUnlockNextRes,
        ]);
    }

    /// <summary>What may also come when a popup was closed outside a pass.</summary>
    public void CanAutoPopMapWhenAllPopupsClosed()
    {
        if (GameUtils.InSceneMap())
            RunInOrder([EventRace1vs1.BattlingHandler.CheckAutoShowPopupBattlingAfterCloseAnyPopup, TsmEvent.EventManager.CanAutoPopupWhenDownloadFinished]);
    }

    /// <summary>Each step is built around the one after it, so the last comes first. None of them interrupts the player, and none that fails holds up the others.</summary>
    void RunInOrder(StepBuilder[] steps)
    {
        var reached = 0;
        Action next = () => reached = steps.Length;
        for (var index = steps.Length - 1; index >= 0; index--)
        {
            var (place, step, following) = (index, steps[index](next), next);
            next = () => WhenFree(() =>
            {
                reached = place;
                try { step(); }
                catch (Exception e)
                {
                    StageLog.Error(e, this);
                    if (reached == place) following();
                }
                if (reached == place && this.IsAlive()) Run(AwaitAnswer(() => reached != place));
            });
        }
        next();
    }

    /// <summary>A step of the chain of popups.</summary>
    /// <param name="show">Shows something that runs the next step when it is over; false when there is nothing to show.</param>
    public static Action Step(Action? next, Func<bool> show) => () =>
    {
        if (!show()) next?.Invoke();
    };

    /// <summary>
    /// Opens a popup whose closing runs the next step. A popup that the game does not have must not hold up the others, and one that the server's
    /// answer has made late waits behind the card of a level.
    /// </summary>
    public static void OpenOrGoOn(string popupName, Action? next, Action<UIPopWindows?>? onLoaded = null, Action? onShown = null)
    {
        if (Instance.IsAlive() && PopupManager.Instance.IsActivePopup(WorldMapUIController.LevelGoal))
        {
            Instance.WhenFree(() => OpenOrGoOn(popupName, next, onLoaded, onShown));
            return;
        }
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindows(popupName, popup =>
        {
            isOpened = popup != null;
            onLoaded?.Invoke(popup);
        }, onShowCallBack: onShown, onHideCallBack: next);
        if (!isOpened) next?.Invoke();
    }
}
