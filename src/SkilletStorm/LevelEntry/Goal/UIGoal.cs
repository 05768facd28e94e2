/*
 * Runs as a timed chain that needs no tap: OnShow fills in the texts, OnShowAnimation brings the
 * bar down, FlyIcons sends the visible icons to the bar of SupportUIGameplay, and a scheduled
 * OnClickBtnClose ends it. ShowGoalAndStart begins play from the hide callback, so a step that
 * fails to start the next one would keep the level waiting. The icons in the bar above are hidden
 * in OnEnabled and come back when a flight lands, or at the latest when the banner has left.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The goal of the level, once more, while the guests are still outside. Its icons fly to their places in the bar above; then it goes,
/// and play begins.
/// </summary>
public sealed class UIGoal : UIPopWindows
{
    const float ReadSeconds = 2, FlySeconds = 0.5f, AfterFlight = 0.8f, FlyScale = 0.85f;

    /// <summary>Also with the note below it.</summary>
    static float Away => 900 + Screen.More.Y;

    [FromTemplate] Node barConditon = null!, objNoteStar = null!;
    [FromTemplate] Image iconGoal = null!, iconCus = null!, iconTime = null!, iconTrash = null!, iconCusLeave = null!, iconBurn = null!, imgBlack = null!;
    [FromTemplate] Label txtGoal = null!, txtGoalValue = null!, txtCusValue = null!, txtTimeValue = null!;
    [FromTemplate] Node objBurn = null!, objTrash = null!, objCusLeave = null!, objGroupCus = null!, objGroupTime = null!, objGroupType = null!,
        objGroupCondition = null!, iconChar = null!;

    /// <summary>
    /// Looked up anew at each use, because the bar may be gone by the time a timer or a move ends;
    /// callers then skip it.
    /// </summary>
    static SupportUIGameplay? Hud => SupportUIGameplay.Instance.IsAlive() ? SupportUIGameplay.Instance : null;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        iconChar.Active = false;
        Hud?.HideAllIcon();
    }

    public override void OnShow()
    {
        base.OnShow();
        if (GameplayManager.IsEndless) SetUiEvent();
        else SetUiNormal();
    }

    static Dictionary<string, string> Value(string name, int number) => new() { [name] = number.ToShown() };

    /// <summary>
    /// Which groups are active here also decides what flies later, as Fly passes over icons that
    /// are not active in the scene. Without a current row the template's state stays.
    /// </summary>
    public void SetUiNormal()
    {
        if (GameplayDataManager.Instance.CurrentGameplayDataRow is not { } row) return;
        bool noBurnt = GameUtils.IsLevelNoBurnt(row.isFinish), noTrash = GameUtils.IsLevelNoTrash(row.isFinish),
            noLeaving = GameUtils.IsLevelNoCustomerLeave(row.isFinish);
        objBurn.Active = noBurnt;
        objTrash.Active = noTrash;
        objCusLeave.Active = noLeaving;
        objGroupCondition.Active = noBurnt || noTrash || noLeaving;
        if (GameplayManager.Instance.Goal is { } goal)
        {
            txtGoal.SetTextI18n("GamePlay/txt_goal_" + goal.Name);
            SetIcon(goal.Icon);
        }
        txtGoalValue.SetTextI18n("GamePlay/txt_goal_number", Value("NUM", row.winScore));
        objGroupCus.Active = row.timeLevel < 1;
        objGroupTime.Active = row.timeLevel >= 1;
        // A numCus of 0 means the row names no number, so the guests of the current level are
        // counted instead.
        txtCusValue.SetTextI18n("GamePlay/txt_goal_cus_num", Value("NUM", row.numCus >= 1 ? row.numCus : GameplayDataManager.Instance.TotalCusCurrentLevel()));
        txtTimeValue.SetTextI18n("GamePlay/txt_goal_time_num", Value("TIME", row.timeLevel));
        // The note is only ever switched off, here and in SetUiEvent; if no condition holds, it
        // stays as the template has it.
        if (UIGameWin.TotalWinGrey() >= 2 || EventSP.SpecialEventManager.IsPlaySpecialEvent() || !GameUtils.BringsGoldenStar()) objNoteStar.Active = false;
    }

    /// <summary>In the weekly event the player runs against their own best.</summary>
    void SetUiEvent()
    {
        var best = Value("NUM", APIEventManager.GetBestScore(EventControler.currentRestPlay));
        SetIcon("coin");
        txtGoal.SetTextI18n("Event/vxk_personal_score");
        txtGoalValue.SetTextI18n("Event/vxk_goal_number", best);
        objGroupType.Active = false;
        objNoteStar.Active = false;
    }

    void SetIcon(string name) => ResourceManager.LoadSpriteFromCommonAtlas(name, sprite =>
    {
        // The popup may have closed before the sprite arrives.
        if (iconGoal.IsAlive()) iconGoal.Sprite = sprite;
    });

    // It comes from above, and the chef from the side.

    public override void OnShowAnimation()
    {
        Veil.Come(imgBlack, FadeBlur);
        barConditon.LocalPosition = new(0, Away, 0);
        // The bar takes 0.6 seconds to come down and only then do the 2 seconds for reading start,
        // so the icons leave about 2.6 seconds after the start.
        barConditon.MoveLocal(0.6f, y: 0).Eased(Ease.InOutBack).InRealTime().OnDone(() => Schedule(FlyIcons, ReadSeconds));
        Schedule(ShowChef, 0.5f);
    }

    void ShowChef()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Goal_Appear);
        // The resting place is read before the chef is moved off to the left, since it is where
        // the slide has to end.
        var place = iconChar.LocalPosition.X;
        iconChar.LocalPosition -= new Vector3(600 + Screen.More.X, 0, 0);
        iconChar.Active = true;
        iconChar.MoveLocal(0.4f, x: place);
    }

    void FlyIcons()
    {
        imgBlack.FadeTo(FlySeconds, 0);
        if (Hud is { } hud)
        {
            Fly(iconGoal, hud.GetPosGoal);
            Fly(iconCus, hud.GetPosIconCus);
            Fly(iconTime, hud.GetPosIconTime);
            Fly(iconTrash, hud.GetPosTrash);
            Fly(iconBurn, hud.GetPosBurn);
            Fly(iconCusLeave, hud.GetPosCusLeave);
        }
        // Must be longer than the flight: 0.8 against 0.5 seconds leaves the icons 0.3 seconds
        // after landing before the banner goes. It is scheduled outside the check, so the banner
        // also closes when there is no bar to fly to.
        Schedule(OnClickBtnClose, AfterFlight);
    }

    /// <summary>
    /// The destination is passed as a method, not as a fixed position. All flights last equally
    /// long, so the first to land can show all the icons of the bar.
    /// </summary>
    static void Fly(Image? icon, Destination to)
    {
        if (icon is not { Node.ActiveInScene: true }) return;
        icon.Node.MoveWorld(FlySeconds, to);
        icon.Node.ScaleTo(FlySeconds, FlyScale).OnDone(() =>
        {
            icon.Enabled = false; // its room stays, so that the text beside it does not jump
            Hud?.ShowAllIcon();
        });
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        APIManager.Instance.IsActiveBackgroudMusic(true, false);
        barConditon.MoveLocal(0.4f, y: Away).InRealTime().OnDone(() =>
        {
            // Covers a banner closed before its icons flew, or one with none to fly.
            Hud?.ShowAllIcon();
            barConditon.Active = false;
            // Handed on only after the bar is out of sight, so that whatever waits for onHideDone
            // does not start under a moving banner.
            base.OnHideAnimation(onHideDone);
        });
    }

    /// <summary>
    /// Overridden with nothing, so the banner leaves without the sound step of the base class.
    /// </summary>
    public override void HideAnimationSound() { }
}
