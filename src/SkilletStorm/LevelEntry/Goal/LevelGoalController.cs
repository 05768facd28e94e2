/*
 * Shows a level before it is played: SetData stores the row, level, tier and replay number, and
 * the methods it calls redraw the popup from these fields. IsReplay decides in many places which
 * variant is shown. OnFirstFrame connects the buttons and the upgrade events, and OnDestroyed
 * releases the events. The player leaves through OnClickBtnPlay or by closing, and both ways of
 * closing run through CloseWith, which also leads out of a lost level.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>What a level asks for, before it is played, and what the player takes along.</summary>
public sealed partial class LevelGoalController : UIPopWindows
{
    const float StreakDelay = 0.5f;

    [FromTemplate] Button btnPlay = null!, btnUpgrade = null!;

    /// <summary>The ribbons: red, blue for hard levels, violet for the hardest.</summary>
    [FromTemplate] Node headerNormal = null!, headerHard = null!, headerSuperHard = null!;
    [FromTemplate] LevelGoalBox goal = null!;
    [FromTemplate] Label txtRedDotUpgrade = null!;
    [FromTemplate] Node redUpgradeNote = null!, lightUpgradeAnim = null!;
    [FromTemplate] LevelLeaderBoardCtrl leaderBoard = null!;
    [FromTemplate] RirarerEdedu.UIKRLeaderBoardLite uiKRLeaderBoardLite = null!;

    GameplayDataRow row = new();
    int levelId = 1, tier = 1, levelReplay = -1;

    /// <summary>The open one.</summary>
    public static LevelGoalController? Instance { get; private set; }

    /// <summary>The guests of the level shown last.</summary>
    public static int numCusCout { get; private set; }

    /// <summary>
    /// Static values outlive the popup, so they are reset when the stage stops; otherwise the next
    /// run would begin with the old ones.
    /// </summary>
    static LevelGoalController() => StageHost.Stopped += () => (Instance, numCusCout) = (null, 0);

    bool IsReplay => levelReplay >= 1;

    protected override void OnEnabled()
    {
        Instance = this;
        base.OnEnabled();
        // OnClickBtnPlay sets this and ignores further taps while it is set, so a popup that is
        // enabled again needs it cleared to be playable.
        isStarted = false;
        // IsReplay is read when the timer fires, half a second later, so a SetData that comes
        // after OnEnabled still counts.
        Schedule(() => { if (!IsReplay && WinningStreakDropDown.Instance.IsAlive()) WinningStreakDropDown.Instance.ShowEffectLevelGoal(); }, StreakDelay);
    }

    protected override void OnDisabled()
    {
        // If another popup has been enabled meanwhile, Instance is already that one and must stay.
        if (Instance == this) Instance = null;
        base.OnDisabled();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        EventManager.onUpgradeItem += UpdateUpgradeRedPoint;
        EventManager.onUpgradeRedDot += UpdateUpgradeRedPoint;
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnUpgrade.Clicked.Add(() => OnClickButtonUpgrade(null));
        btnGoldenBox.Clicked.Add(OnClickBtnGoldenBox);
        UpgradeDeliverController.Watch(this, GameplayManager.CurrentRestaurant);
    }

    protected override void OnDestroyed()
    {
        // The events are static and would keep this popup alive and call into its destroyed nodes,
        // so each handler added in OnFirstFrame is removed here.
        EventManager.onUpgradeItem -= UpdateUpgradeRedPoint;
        EventManager.onUpgradeRedDot -= UpdateUpgradeRedPoint;
        base.OnDestroyed();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        btnUpgrade.Node.Active = UpgradeManager.IsUnlockUpgrade();
    }

    /// <param name="levelReplay">-1 outside a replay.</param>
    public void SetData(GameplayDataRow row, int level, int tier, int levelReplay, MenuDataRow? menu)
    {
        (this.row, levelId, this.tier, this.levelReplay) = (row, level, tier, levelReplay);
        // A row with numCus 0 has its guests counted from the menu, if there is one; numCus 12 is
        // taken as it stands. A timed level, with timeLevel 1 or more, leaves the count alone.
        // This must come before goal.Show, which is given the number.
        if (row.timeLevel < 1) numCusCout = row.numCus >= 1 || menu == null ? row.numCus : GameplayDataManager.Instance.GetCustomerNumber(menu);
        goal.Show(row, numCusCout);
        ShowStars();
        RoyalPass.EventRoyalPassController.Set_Collect(row.hardLvl);
        ShowTitle();
        leaderBoard.Node.Active = LevelBoard.IsThere && !IsReplay;
        if (leaderBoard.Node.Active) leaderBoard.Init(level, tier, row);
        // The available event is asked for only once tournaments are unlocked; null for either
        // reason hides the small leaderboard.
        var tournament = RirarerEdedu.EventManager.IsUnLock() ? RirarerEdedu.EventManager.GetAnyEventBaseAvailable() : null;
        uiKRLeaderBoardLite.Node.Active = tournament != null;
        if (tournament != null) uiKRLeaderBoardLite.Init(tournament);
        UpdateUpgradeRedPoint();
        boosters.Show(row.isFinish, root!);
        boosters.ShowHardness(row.hardLvl);
        CheckHasTutorial();
        CheckShowGoldenBox();
    }

    void ShowTitle()
    {
        var term = IsReplay ? "GamePlay/champion_level"
            : row.hardLvl switch { 1 => "GamePlay/hard_level_format", >= 2 => "GamePlay/super_hard_level_format", _ => "GamePlay/LEVEL_FORMAT" };
        ShowHeader([headerNormal, headerHard, headerSuperHard], row.hardLvl, term,
            IsReplay ? GameplayManager.CurrentReplayLevelDisplayText : GameplayManager.CurrentLevelDisplayText);
    }

    /// <summary>One of the three ribbons, with the number of the level.</summary>
    internal static void ShowHeader(Node?[] headers, int hardness, string term, int level)
    {
        // From here on hardness is an index into headers, so LookOf must give a value within the
        // array. A ribbon may be null and is then skipped.
        hardness = Hardness.LookOf(hardness);
        for (var i = 0; i < headers.Length; i++) headers[i]?.Active = i == hardness;
        headers[hardness]?.GetBelow<Label>(true).SetTextI18n(term, new Dictionary<string, string> { ["LEVEL"] = $"{level}" });
    }

    // Upgrades.

    /// <summary>How many upgrades would help here.</summary>
    public void UpdateUpgradeRedPoint()
    {
        // With the upgrade button hidden nothing is counted, and the note keeps its last state
        // until a later call finds the button active.
        if (btnUpgrade is not { Node.Active: true }) return;
        // A replay has no ordinary level of its own here: it is counted as level 1 at the replayed
        // tier, the same pair that OnClickButtonUpgrade passes on.
        var wanted = UpgradeUtils.CanShowRedDotNewLogic(GameplayManager.CurrentRestaurant, IsReplay ? 1 : levelId,
            IsReplay ? APILevelSupport.tierLevelReplay : tier);
        txtRedDotUpgrade.Text = $"{wanted}";
        redUpgradeNote.Active = wanted >= 1;
        lightUpgradeAnim.Active = wanted >= 1;
    }

    public void HideUpgradeAnim() => redUpgradeNote.Active = false;

    public void OnClickButtonUpgrade(Action<UIPopWindows?>? onLoaded) => UIUtils.OpenUpgrade(GameplayManager.CurrentRestaurant, onLoaded: onLoaded,
        popupShowType: POPUP_SHOW_TYPE.CLICK_OPEN, currentLevel: IsReplay ? 1 : levelId, currentTier: IsReplay ? APILevelSupport.tierLevelReplay : tier);

    // Closing.

    public override void OnClickBtnClose() => CloseWith(base.OnClickBtnClose);

    public override void OnClickBtnOutSide() => CloseWith(base.OnClickBtnOutSide);

    /// <summary>
    /// The popup closes first, then the way out of a lost level runs. The callback is taken out of
    /// the field before it is invoked, so a second close, even one from within the callback, does
    /// not run it again. RetryLevel clears the field too, so closing after a retry stays in the
    /// level.
    /// </summary>
    void CloseWith(Action close)
    {
        close();
        APIItemMapSupport.ResetPlayFromEasyButton();
        var leave = leaveLevel;
        leaveLevel = null;
        leave?.Invoke();
    }
}
