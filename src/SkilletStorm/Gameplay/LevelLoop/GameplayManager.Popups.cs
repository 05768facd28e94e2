namespace Gameplay;

// The one way to open a popup over a running level. One shows, one more can wait.
public sealed partial class GameplayManager
{
    const string Templates = "Prefabs/UI/GamePlay/";

    readonly record struct PopupRequest(GAMEPLAY_POPUP_TYPE Type, bool PausesMotions, MODE_GAMEPLAY Mode, BOOST_TYPE Boost);

    PopupRequest? waitingPopup;

    /// <summary>The rule whose warning is on the screen.</summary>
    public MODE_GAMEPLAY CurrentWarningPopupType { get; set; }

    /// <summary>Which popup led to the present one. Popups write it.</summary>
    public GAMEPLAY_POPUP_TYPE CurrentPopupType { get; set; } = GAMEPLAY_POPUP_TYPE.GAMEPLAY_POPUP_TYPE_COUNT;
    public BOOST_TYPE CurrentBuyBoosterPopupType { get; set; } = BOOST_TYPE.BOOST_TYPE_COUNT;

    /// <summary>One that hides no longer counts, whoever closed it.</summary>
    public bool IsShowingGameplayPopup =>
        GameplayPopupBaseController.Instance is { } popup && popup.IsAlive() && popup.Node is { IsDying: false, ActiveInScene: true };

    /// <param name="mode">For warnings: the rule.</param>
    /// <param name="boost">For purchases: the booster.</param>
    /// <param name="openByFinishTut">A warning that a tutorial asks for: without its effects, as with <paramref name="hideFocus"/>.</param>
    public void OnActivePopup(GAMEPLAY_POPUP_TYPE type, bool pauseAllMotions, MODE_GAMEPLAY mode = MODE_GAMEPLAY.MODE_GAMEPLAY_COUNT,
        BOOST_TYPE boost = BOOST_TYPE.BOOST_TYPE_COUNT, bool openByFinishTut = false, bool hideFocus = false)
    {
        var warns = verdict == Verdict.Warning;
        if (warns || IsShowingGameplayPopup)
        {
            var front = GameplayPopupBaseController.Instance;
            if (!warns && front is PauseController) front.OnCloseImmediately(() => OnActivePopup(type, pauseAllMotions, mode, boost));
            else if (type != GAMEPLAY_POPUP_TYPE.PAUSE && !(type == GAMEPLAY_POPUP_TYPE.WARNING && (warns || front is WarningPopupBaseController)))
                waitingPopup = new(type, pauseAllMotions, mode, boost);
            return;
        }
        if (type == GAMEPLAY_POPUP_TYPE.WARNING)
        {
            CheckAndForceCompleteCombo();
            CheckAndGetCoinsFromAllBubblesWithEffectFlyUp();
            if (CurrentIsWin && DealsTaken(mode) > 0)
            {
                OnLevelCompleted(true);
                return;
            }
        }
        if (pauseAllMotions) PauseAllMotions(false, true);
        switch (type)
        {
            case GAMEPLAY_POPUP_TYPE.PAUSE:
                APIManager.Instance.IsActiveBackgroudMusic(false, false);
                APIManager.Instance.ShowAds_Interstitial("Pause");
                Open("UIPauseGame");
                break;
            case GAMEPLAY_POPUP_TYPE.WARNING:
                OpenWarning(mode, openByFinishTut, hideFocus);
                break;
            case GAMEPLAY_POPUP_TYPE.LOST_HEART:
                Open("UILoseHeart");
                TutorialManager.OnLostHeart();
                break;
            case GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PAUSE or GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY:
                CurrentBuyBoosterPopupType = boost;
                Open(type == GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PAUSE ? "UIBuyBooster" : "UIBuyBoosterGameplay");
                break;
            case GAMEPLAY_POPUP_TYPE.DONT_GIVEUP:
                Open("UIDontGiveUp");
                break;
            case GAMEPLAY_POPUP_TYPE.NOTICE_LOSE:
                Open("UINoticeLose");
                break;
        }
    }

    static void Open(string template, Action<UIPopWindows?>? onLoaded = null) => PopupManager.Instance.OpenPopupWindows(Templates + template, onLoaded);

    void OpenWarning(MODE_GAMEPLAY mode, bool openByFinishTut, bool hideFocus)
    {
        if (DebugGo.IsInstanced) throw new InvalidOperationException($"This is popup: {mode}");
        CurrentWarningPopupType = mode;
        switch (mode)
        {
            case MODE_GAMEPLAY.TIME or MODE_GAMEPLAY.RUSH_HOUR or MODE_GAMEPLAY.SERVED_CUSTOMERS:
                Ask(mode == MODE_GAMEPLAY.TIME ? "UINeedMoreTime" : "UINeedMoreCustomer", popup =>
                {
                    if (openByFinishTut || hideFocus) popup.HideReason();
                    else EffectBeforeShowBubbeLoseGame(() =>
                    {
                        if (popup.IsAlive()) popup.ShowFocusAnim();
                    });
                });
                break;
            case MODE_GAMEPLAY.CUSTOMER_NO_LEAVES or MODE_GAMEPLAY.NO_BURNT or MODE_GAMEPLAY.NO_TRASH:
                verdict = Verdict.Warning;
                if (hideFocus) Later(0, OfferSecondChance).InRealTime();
                else EffectBeforeShowBubbeLoseGame(OfferSecondChance);
                break;
        }

        void OfferSecondChance()
        {
            verdict = Verdict.None;
            Ask("UINeedSecondChance", opened =>
            {
                if (opened is not NSCPopupController popup) return;
                popup.onHideReason = static () => { };
                if (hideFocus) popup.SetupWithoutFocus();
                else popup.Setups();
            });
        }
    }

    /// <summary>Opens a warning. Without it nobody could answer, and the level would stand still for ever: then it is lost.</summary>
    void Ask(string template, Action<WarningPopupBaseController> onLoaded)
    {
        var asked = false;
        Open(template, loaded =>
        {
            if (loaded is not WarningPopupBaseController popup) return;
            asked = true;
            onLoaded(popup);
        });
        if (!asked) OnWarningPopupButtonPressed_Close(true);
    }

    /// <summary>An in-level popup has closed.</summary>
    public void OnInactivePopup(GameplayPopupBaseController controller)
    {
        OpenWaitingPopup();
        if (controller is not PauseController) WaitUntilSeen(); // nobody closes that one without looking
    }

    /// <summary>Looked at in every frame too, since not every way to close a popup tells of it.</summary>
    void OpenWaitingPopup()
    {
        if (waitingPopup is not { } next || verdict == Verdict.Warning || IsShowingGameplayPopup) return;
        waitingPopup = null;
        OnActivePopup(next.Type, next.PausesMotions, next.Mode, next.Boost);
    }

    /// <summary>Shows that the level is about to be lost. No tap counts until the warning takes over, a second later.</summary>
    public void EffectBeforeShowBubbeLoseGame(Action? callback)
    {
        UI.ShakeWholeTopbarEffect();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Game_Lose);
        BroiloUtilities.EffectChangeVolume(MusicObject, AudioConstant.GetVolumeMusic() / 3, 0.5f);
        BroiloUtilities.EffectChangeVolume(nameof(TypeAudio.TimeClock), 0, 0.5f);
        BroiloUtilities.IsEnableEventSystem = false;
        Tween.Delay(2.5f, static () =>
        {
            AudioManager.Instance.PauseMusicSingle(TypeAudio.TimeClock);
            BroiloUtilities.EffectChangeVolume(nameof(TypeAudio.TimeClock), AudioConstant.GetVolumeSound(), 0);
        }).InRealTime();
        Later(1, () => callback?.Invoke()).InRealTime().Finally(static () => BroiloUtilities.IsEnableEventSystem = true);
    }

    const string MusicObject = nameof(TypeAudio.Music_Bg_GamePlay);

    /// <summary>A negative volume is that of the settings.</summary>
    static void FadeMusicBack(float seconds) => BroiloUtilities.EffectChangeVolume(MusicObject, -1, seconds);

    /// <summary>The HUD's menu lies over the level, which may be over when it closes.</summary>
    public void OnShowMenu(bool show)
    {
        if (show) PauseAllMotions(false, true);
        else LetRun();
    }
}
