using Gameplay;

namespace SkilletStorm;

/// <summary>The way out: the escape key asks, a level offers not to give up, and the level that is left counts as lost.</summary>
public sealed partial class GameManager
{
    const string QuitBox = "quit_ui";
    MessageBoxData msgBoxData = null!;
    bool isQuiting;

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
        UIUtils.ShowMsgBox(msgBoxData, QuitBox);
    }

    bool MayAskToQuit() =>
        !IsAskingToQuit
        && !(GameConfigManager.IsInstanced && GameConfigManager.Instance.tableGlobal is { enable_quit_game_popup: not 1 })
        && !(GameplayManager.IsInstanced && GameplayManager.Instance.IsEnding) // what comes next would cover the box
        && VideoCard.Playing == null
        && !LoadingController.Instance.IsAlive()
        && !APIServerManager.Instance.IsChooseData
        && !TutorialManager.IsBubbleActive()
        && !TutorialManager.HasTutorial()
        && !UIFocusHelper.IsActiveFocus();

    static void Stay()
    {
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnPressedEscape("resume");
    }

    void Leave()
    {
        if (BroiloUtilities.IsInGameplay) OnPressClosed();
        else TryQuitApp();
    }

    /// <summary>In a level: whoever would lose the progress of an event is asked once more.</summary>
    public void OnPressClosed()
    {
        if (GameplayManager.Instance.CanBeGivenUp && DontGiveUpController.DontGiveUpData.AtStake(DontGiveUpController.BackKey) is var data
            && data.CanAutoPopup()) DontGiveUpController.Ask(DontGiveUpController.BackKey, data);
        else TryQuitApp();
    }

    public void TryQuitApp()
    {
        if (isQuiting) return;
        isQuiting = true;
        if (BroiloUtilities.IsInGameplay) DataManager.GetInstance().GetDataRes(GameplayManager.CurrentRestaurant).AddToGameLoseData(GameUtils.GetLevelFormatForGoldenStar());
        ScheduleNotification(true);
        Scenes.Loaded += _ =>
        {
            Bundle.CloseAll(true); // until now the old scene may ask for pictures
            App.Quit();
        };
        Scenes.Load("quit");
    }
}
