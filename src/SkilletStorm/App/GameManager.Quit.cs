using Gameplay;

namespace SkilletStorm;

/// <summary>The way out: the escape key asks, a level offers not to give up, and the level that is left counts as lost.</summary>
public sealed partial class GameManager
{
    const string QuitBox = "quit_ui";
    MessageBoxData msgBoxData = null!;
    bool quitConfirm, isQuiting;

    /// <summary>The box is on the screen.</summary>
    public static bool IsAskingToQuit => UIUtils.IsMsgBoxActive(QuitBox);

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
        UIUtils.ShowMsgBox(msgBoxData, QuitBox, onHide: () => quitConfirm = false);
    }

    bool MayAskToQuit() =>
        !quitConfirm
        && !(GameConfigManager.IsInstanced && GameConfigManager.Instance.tableGlobal is { enable_quit_game_popup: not 1 })
        && !(GameplayManager.IsInstanced && GameplayManager.Instance.IsEnding) // what comes next would cover the box
        && VideoCard.Playing == null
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
        if (GameplayManager.Instance.CanBeGivenUp && DontGiveUpController.DontGiveUpData.AtStake(DontGiveUpController.BackKey) is var data
            && data.CanAutoPopup()) DontGiveUpController.Ask(DontGiveUpController.BackKey, data);
        else QuitNow();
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
