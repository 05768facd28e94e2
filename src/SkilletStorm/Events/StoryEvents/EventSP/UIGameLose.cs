/*
 * Reports a lost level of the special event and shows how near the player came to its goal. Init
 * sends the result to analytics when the popup is set up, and OnShow then fills in the texts.
 * Replay closes this screen and opens the level's goal popup, which takes over the callback that
 * was to run on closing.
 */
using Gameplay;

namespace EventSP;

/// <summary>A lost level of the special event.</summary>
public sealed class UIGameLose : EventLoseScreen
{
    const string LevelGoal = "Prefabs/UI/Map/UILevelGoalSpecialEvent";

    [FromTemplate] Label txtVerdict = null!, txtCoin = null!;

    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        var restaurant = GameplayManager.CurrentRestaurant;
        GameAnalyticManager.SetLastLevelLose(restaurant, GameplayManager.CurrentClass, GameplayManager.CurrentLevel);
        var values = LevelReport.Summary(restaurant);
        values["lose_by"] = GameplayManager.PreviousGameplayState.ToString();
        // The same values go to both trackers, so lose_by has to be added before the first call.
        GameAnalyticManager.TrackEvent("LevelLose", values);
        GameAnalyticManager.ResetSessionGameplay();
        ByteBrewController.TrackGamePlayEvent(GamePlayState.LevelLose, values);
        GameAnalyticManager.TrackLevelProgress(Progression.Failed);
    }

    public override void OnShow()
    {
        base.OnShow();
        txtLevel.SetTextI18n("GamePlay/level_special", new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(GameplayManager.CurrentLevel) });
        // Without a row the goal counts as 0, and the verdict is then that it was reached.
        int reached = GoalKind.Of(Kind).Counter(), goal = Row?.winScore ?? 0;
        txtVerdict.SetTextI18n(reached < goal ? "GamePlay/goal_not_reach_target" : "GamePlay/goal_reach_target",
            new Dictionary<string, string> { ["NUM1"] = reached.ToShown(), ["NUM2"] = goal.ToShown() });
        // Shows half the coins, rounded up: 7 coins give (7 + 1) / 2 = 4.
        Tween.Count(1, 0, (GameplayManager.Coin + 1) / 2, half => txtCoin.Text = half.ToShown()).For(this).InRealTime();
    }

    /// <summary>Back to the goal of the same level.</summary>
    public override void OnClickButtonReplay()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Row, level and callback are taken before OnHide. The callback moves on to the goal
        // popup, so that whatever waits for this screen goes on only when that popup closes.
        var (row, level, onClose) = (Row!, GameplayManager.CurrentLevel, CacheAndSetNullOnHideCallBack());
        OnHide();
        PopupManager.Instance.OpenPopupWindows(LevelGoal, popup =>
        {
            if (popup is not UILevelGoal goal) return;
            goal.SetData(row, level);
            goal.SetOpenByGameLose(() => UIManager.Instance.OnLevelCompletedPressed_Cancel());
        }, onHideCallBack: onClose);
    }
}
