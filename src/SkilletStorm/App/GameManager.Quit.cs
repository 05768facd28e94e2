using Gameplay;

namespace SkilletStorm;

/// <summary>The way out: the escape key asks, a level offers not to give up, and the level that is left counts as lost.</summary>
public sealed partial class GameManager
{
    const string QuitBox = "quit_ui", DontGiveUp = "Prefabs/UI/GamePlay/UIDontGiveUp";
    MessageBoxData msgBoxData = null!;
    bool quitConfirm, isQuiting;

    void InitQuitData() => msgBoxData = new()
    {
        message = "quit_confirm_msg", title = "title_quit_game", yesText = "btn_no", noText = "OK", revertBtn = true, hideOutSideBtn = true,
        chooseYes = Stay, chooseClose = Stay, chooseNo = Leave,
    };

    protected override void OnFrame()
    {
        if (!Input.KeyPressed(Key.Escape) || Scenes.Active is SceneName.SCENE_DOWNLOAD_DATA || !MayAskToQuit()) return;
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnPressedEscape("pause");
        quitConfirm = true;
        UIUtils.ShowMsgBox(msgBoxData, QuitBox, () => quitConfirm = false);
    }

    bool MayAskToQuit() =>
        !quitConfirm
        && !(GameConfigManager.IsInstanced && GameConfigManager.Instance.tableGlobal is { enable_quit_game_popup: not 1 })
        && !LoadingController.Instance.IsAlive()
        && !APIServerManager.Instance.IsChooseData
        && !TutorialManager.IsBubbleActive()
        && !TutorialManager.HasTutorial()
        && !UIFocusHelper.IsActiveFocus();

    void Stay()
    {
        quitConfirm = false;
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnPressedEscape("resume");
    }

    void Leave()
    {
        if (BroiloUtilities.IsInGameplay) OnPressClosed();
        else QuitNow();
    }

    void QuitNow()
    {
        quitConfirm = false;
        TryQuitApp();
    }

    /// <summary>In a level: whoever would lose the progress of an event is asked once more.</summary>
    public void OnPressClosed()
    {
        if (!DontGiveUpController.DontGiveUpData.IsLevelCounted)
        {
            QuitNow();
            return;
        }
        var data = new DontGiveUpController.DontGiveUpData();
        RirarerEdedu.EventManager.GetDontGiveUpData(data);
        EventChampion.EventManager.GetDontGiveUpData(data);
        AnHourEvent.EventManager.GetDontGiveUpData(data);
        EventRace1vs1.EventManager.GetDontGiveUpData(data);
        TsmEvent.EventManager.GetDontGiveUpData(data);
        data.activeGoldenStar = TeamTreasureManager.IsActiveEvent();
        if (data.championEventRunning || data.krEventRunning || data.eventRace1vs1Running || data.event1HourRunning || data.IsValidTsmData())
        {
            EventCL.EventManager.GetDontGiveUpdateData(data);
            if (data.CanAutoPopup())
            {
                GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.DONT_GIVEUP, false);
                GameplayManager.Instance.CurrentPopupType = GAMEPLAY_POPUP_TYPE.GAMEPLAY_POPUP_TYPE_COUNT;
                if (PopupManager.Instance.GetActiveUIPopup(DontGiveUp) is DontGiveUpController popup) popup.SetupUi(data);
                return;
            }
        }
        QuitNow();
    }

    public void TryQuitApp()
    {
        if (isQuiting) return;
        isQuiting = true;
        DataManager.GetInstance().GetDataRes(GameplayManager.CurrentRestaurant).AddToGameLoseData(GameUtils.GetLevelFormatForGoldenStar());
        ScheduleNotification(true);
        Bundle.CloseAll(true);
        Scenes.Loaded += _ => App.Quit();
        Scenes.Load("quit");
    }
}
