/*
 * Closes an endless run in up to two steps. OnEnabled reads the old best score, submits the run
 * and then shows the fail panel, or goes straight to the score if the player left by himself. The
 * next button leads from the fail panel to the score, where one button goes to the map and the
 * other opens the level goal again. The tweens run in real time, so they also move while game time
 * stands still.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Every endless run ends here: first what went wrong, then how far it came.</summary>
public sealed class UIGameLoseEndless : UIPopWindows
{
    const float CountSeconds = 1.5f;

    [FromTemplate] Image iconFail = null!;
    [FromTemplate] Label txtFail = null!, txtCurrentScore = null!, txtBestScore = null!;
    [FromTemplate] Button btnNextFail = null!, btnGreat = null!, btnRetry = null!;
    [FromTemplate] Node panelFail = null!, panelWin = null!, newBest = null!;

    /// <summary>The best score before this run.</summary>
    int best;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Has to be read before the submit, which caches the new score. With a best of 300 and a
        // run of 450, a later read could give 450, and the run would no longer count as a new
        // best.
        best = APIEventManager.GetBestScore(GameplayManager.CurrentRestaurant);
        OnSubmitScoreEvent();
        btnGreat.Clicked.Add(OnClickButtonGreat);
        btnRetry.Clicked.Add(OnClickBtnRetry);
        // For the first second a tap on this button does nothing, as its handler is not there yet.
        Tween.Delay(1).For(this).InRealTime().Finally(() => btnNextFail.Clicked.Add(OnClickButtonNext));
        SetConditionFail();
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnGreat.Clicked.Clear();
        btnRetry.Clicked.Clear();
        btnNextFail.Clicked.Clear();
    }

    internal static void OnSubmitScoreEvent()
    {
        int restaurant = GameplayManager.CurrentRestaurant, score = GameplayManager.Coin, eventId = APIEventManager.eventModel?.id ?? 0;
        // A run that ends after the event's time is neither sent nor cached; the tracking and the
        // daily quests below still count it.
        if (APIEventManager.GetTimeRemainingEvent(out _) > 0)
        {
            APIEventManager.HighScoreSend(restaurant, score);
            APIEventManager.CacheLocalBestScore(restaurant, score);
            var common = DataManager.GetDataModel().common;
            // Joining is tracked once for each event: the stored id equals the current one from
            // the first scoring run on. A run with 0 points does not count as joining.
            if (score > 0 && common.GetInt("vxk_tracked") != eventId)
            {
                GameAnalyticManager.TrackJoinedEvent(JoinedEventType.Vxk, eventId);
                common.SetInt("vxk_tracked", eventId);
            }
        }
        GameAnalyticManager.TrackLastLevelPlayedVXK();
        // The last value is the length of the run in whole seconds: a start at 100.0 and an end at
        // 163.9 give 63.
        GameAnalyticManager.TrackingEventPlay(eventId, score, GameplayManager.CurrentLevel, score, (int)(Clock.Real - APIEventManager.timeStartPlay));
        GameAnalyticManager.ResetSessionGameplay(); // the next run may begin from here
        DailyQuestManager.TrackByAction(DailyQuestAction.PLAY_VXK_LEVEL);
        DailyQuestManager.TrackMakeCombo5(GameplayManager.Combo5Count);
        EventCL.EventManager.OnWinEvent(true, score);
    }

    void SetTextScore()
    {
        var score = GameplayManager.Coin;
        // A first score is no new best, and neither is a tie: 450 after 0 or after 450 leaves the
        // mark off, 450 after 300 lights it. The best score shown below already includes this run.
        newBest.Active = best > 0 && score > best;
        Count(txtCurrentScore, score);
        Count(txtBestScore, Math.Max(score, best));
    }

    void Count(Label label, int to) => Tween.Count(CountSeconds, 0, to, shown => label.Text = shown.ToShown()).InRealTime().For(this);

    /// <summary>Who left of their own will need not be told why it is over.</summary>
    void SetConditionFail()
    {
        var hasLeft = APIEventManager.isBackMap;
        // The flag is static and outlives this window. Left standing, it would make the next lost
        // run skip its fail panel.
        APIEventManager.isBackMap = false;
        if (hasLeft)
        {
            ShowScore();
            return;
        }
        // Whatever is neither burnt food nor a guest who left is told as trash, so a new way to
        // lose needs its own case here.
        var (term, icon) = GameplayManager.PreviousGameplayState switch
        {
            PREVIOUS_GAMEPLAY_STATE.BURNT => ("GamePlay/LOSE_BURNT", "guild_no_burnt"),
            PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED => ("GamePlay/LOSE_GUEST", "guild_no_cus_leave"),
            _ => ("GamePlay/LOSE_TRASH", "guild_no_trash"),
        };
        txtFail.SetTextI18n(term);
        ResourceManager.LoadSpriteFromCommonAtlas(icon, sprite => iconFail.Sprite = sprite);
        panelWin.Active = false;
        panelFail.Active = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Game_Lose);
        new Sequence().Then(iconFail.Node.ScaleTo(0.5f, 1.2f)).Then(iconFail.Node.ScaleTo(0.3f, 1)).For(this).InRealTime();
    }

    void ShowScore()
    {
        panelFail.Active = false;
        panelWin.Active = true;
        SetTextScore();
        AudioManager.Instance.StopMusicSingle(TypeAudio.Game_Lose);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Game_Win);
    }

    public void OnClickButtonNext()
    {
        AudioManager.Instance.PlaySoundBtn();
        ShowScore();
    }

    public void OnClickButtonGreat()
    {
        GameplayManager.Instance.UI.OnLevelCompletedPressed_GreatToMap();
        // The override in this class does nothing, so only the call to the base closes the window.
        base.OnClickBtnClose();
    }

    public void OnClickBtnRetry()
    {
        AudioManager.Instance.PlaySoundBtn();
        LevelGoalEventController.Open(GameplayManager.CurrentRestaurant, popup => (popup as LevelGoalEventController)?.SetOpenByGameLose());
        base.OnClickBtnClose();
    }

    /// <summary>One of the buttons leads on.</summary>
    public override void OnClickBtnClose() { }

    /// <summary>
    /// Together with the empty close above, this keeps a tap beside the window from skipping the
    /// score.
    /// </summary>
    public override void OnClickBtnOutSide() { }
}
