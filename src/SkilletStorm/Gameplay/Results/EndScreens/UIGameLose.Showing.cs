/*
 * Fills the lose screen with the level's title, goal, rules, coins and a booster worth trying.
 * ShowLevel sets what depends on the level, using the current row and its kind; OnShow starts what
 * moves once the window is open: the heart, the coin count and the delayed look for upgrade
 * reminders. The tweens here run in real time, so they don't depend on the game's time scale.
 */
using Gameplay;

namespace SkilletStorm;

// What the lose screen shows.
public sealed partial class UIGameLose
{
    const float WithoutRules = 250, HeartBreaks = 1.5f, RemindersAfter = 0.25f;

    [FromTemplate] Label txtLevel = null!, txtGoal = null!, txtCoin = null!;
    [FromTemplate] Label txtKnife = null!, txtBar = null!;
    [FromTemplate] Node titleRoot = null!, hardRoot = null!, superHardRoot = null!, coinRoot = null!, knifeRoot = null!, mainChar = null!,
        recommendRoot = null!, streak = null!, card = null!;
    [FromTemplate] Image imgGoal = null!, imgGoalFill = null!, imgRecommend = null!;
    [FromTemplate] Node handAnimation = null!;
    [FromTemplate] CoinPurse coinBar = null!;
    [FromTemplate] LevelRules rulesRoot = null!;
    [FromTemplate] HeartAnimation heart = null!;
    [FromTemplate] LeaderBoardCtrl leaderBoard = null!;
    string cachedGoalText = "";

    /// <summary>The music says it.</summary>
    public override void PlaySoundOpenPopup() { }

    public override void OnShow()
    {
        base.OnShow();
        if (HeartController.IsLevelPaid)
        {
            heart.PlayBroken();
            // The window may have been closed while the heart was breaking, so its state is
            // checked again before the idle animation.
            Tween.Delay(HeartBreaks, () =>
            {
                if (Node.ActiveInScene) heart.PlayIdle();
            }).For(this).InRealTime();
        }

        var isReplay = APILevelSupport.IsLevelReplay();
        // A replay shows the knives in place of the coins; exactly one of the two is visible.
        coinRoot.Active = !isReplay;
        knifeRoot.Active = isReplay;
        txtKnife.Text = $"{EventChampion.EventManager.CalculateAddScore(Row?.hardLvl ?? 0)}";
        // The amount is passed by value, so the count still runs to its end after LeaveBy has set
        // coinEarned to zero.
        Tween.Count(1, 0, coinEarned, coins => txtCoin.Text = $"+{coins.ToShown()}").For(txtCoin).InRealTime();
        Tween.Delay(RemindersAfter, CheckReminders).For(this).InRealTime();
        leaderBoard.Node.Active = LevelBoard.IsThere;
    }

    void ShowLevel()
    {
        var hardness = Row?.hardLvl ?? 0;
        hardRoot.Active = hardness == 1;
        superHardRoot.Active = hardness == 2;
        txtLevel.SetTextI18n("GamePlay/" + LevelTerm(hardness), new Dictionary<string, string> { ["LEVEL"] = $"{ShownLevel}", ["TIER"] = $"{tier}" });
        mainChar.Active = !GameUtils.IsScreenIpad();
        if (!mainChar.Active) card.AnchorOffset = Vector2.Zero; // it made room for her
        ShowGoal();
        // With no rule visible, wider spacing in the row takes up the room.
        if (!rulesRoot.Show(Kind)) rulesRoot.Node.Get<Row>()?.Spacing = WithoutRules;
        ShowRecommendedBooster();
    }

    /// <summary>Levels are counted through all restaurants, as on the map.</summary>
    int ShownLevel => APILevelSupport.IsLevelReplay() ? GameplayManager.CurrentReplayLevelDisplayText : APILevelSupport.CalculateLevelNewLogic(idRes, level);

    /// <summary>
    /// A replay is decided first, then a special event, which has one text for all hardness values.
    /// A replay of hardness 2 therefore takes the superhard replay text even during an event.
    /// </summary>
    static string LevelTerm(int hardness) => APILevelSupport.IsLevelReplay()
        ? hardness switch { 1 => "game_lose_hard_replay_format", 2 => "game_game_superhard_replay_format", _ => "game_lose_replay_format" }
        : EventSP.SpecialEventManager.IsPlaySpecialEvent() ? "level_special"
        : hardness switch { 1 => "game_lose_hard_format", 2 => "game_game_superhard_format", _ => "game_lose_format" };

    void ShowGoal()
    {
        int reached = GoalKind.Of(Kind).Counter(), goal = Row?.winScore ?? 0;
        cachedGoalText = $"{reached.ToShown()}/{goal.ToShown()}";
        // Reaching the goal exactly counts as reached: 39 of 40 takes the first text, 40 of 40 the
        // second.
        txtGoal.SetTextI18n(reached < goal ? "GamePlay/goal_not_reach_target" : "GamePlay/goal_reach_target",
            new Dictionary<string, string> { ["NUM1"] = reached.ToShown(), ["NUM2"] = goal.ToShown() });
        txtBar.Text = cachedGoalText;
        imgGoalFill.FillAmount = 0;
        // The share is capped at full and cast to float, since whole-number division would give 0
        // for 30 of 40 instead of 0.75. A goal of 0 fills the bar.
        Tween.Value(0.9f, 0, goal == 0 ? 1 : Math.Min(1, reached / (float)goal), part => imgGoalFill.FillAmount = part).For(imgGoalFill).After(0.3f)
            .InRealTime();
        if (GoalKind.Of(Kind).HudSprite is { } icon) imgGoal.Sprite = icon;
    }

    /// <summary>The first booster that helps with such a goal, is open to the player and does not run anyway.</summary>
    void ShowRecommendedBooster()
    {
        // BOOST_TYPE_COUNT stands for no match, so it has to be given as the default; otherwise an
        // empty search would return the enum's zero value as if it were a find. The order of
        // BoosterShelf.Helping decides between several candidates.
        var best = BoosterShelf.Helping(Kind).FirstOrDefault(type => GameUtils.IsBoostUnlocked(type) && !DataManager.GetDataModel().currency.IsBoosterUnlimit(type),
            BOOST_TYPE.BOOST_TYPE_COUNT);
        recommendRoot.Active = best != BOOST_TYPE.BOOST_TYPE_COUNT;
        handAnimation.Active = BoostRecommendLogic.NeedShowHandAnim(idRes);
        if (recommendRoot.Active)
            ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetBoostImg(best), sprite => imgRecommend.Sprite = sprite);
    }
}
