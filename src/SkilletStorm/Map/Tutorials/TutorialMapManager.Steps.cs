/*
 * Runs the selected lesson as a small state machine. ActiveTutorial shows the step at current_step
 * or, past the last one, finishes and takes everything down; ShowStep draws it, raises
 * current_step and wires the taps, whose wrapped actions lead back to ActiveTutorial. _currentTut
 * is the selection, which other code may change at any time, while shown is the lesson really on
 * the screen; comparing the two tells a tap whether its lesson goes on, has ended or was replaced.
 * Done holds the marks of finished lessons.
 */
using Gameplay;

namespace SkilletStorm;

// Plays the selected tutorial, a step at a time.
public sealed partial class TutorialMapManager
{
    const string Rating = "tut_rate";

    /// <summary>
    /// Survives TakeDown, so that IsShowTutForBoost can still be asked after the lesson, until
    /// ResetLastShowTut.
    /// </summary>
    static TutorialModel? lastShowTut;
    static Action? nextStepAction;
    Tween? tweenAutoNextStep;

    /// <summary>The one on the screen, whatever was selected since.</summary>
    TutorialModel? shown;

    /// <summary>What goes on when an action of the tutorial hands back.</summary>
    public static void SetNextStepAction(Action? action) => nextStepAction = action;

    public bool CheckHasStep(TutorialModel? model) => model != null && model.current_step < model.list_step.Count;

    public void SetDataAndActiveTut(TutorialModel? model)
    {
        _currentTut = model;
        ActiveTutorial();
    }

    /// <summary>Shows the next step, or ends the tutorial after its last.</summary>
    public void ActiveTutorial()
    {
        // The player may have tapped before the automatic step came; its timer would then skip a
        // step.
        tweenAutoNextStep.Kill();
        lastShowTut = _currentTut;
        if (_currentTut is not { } tutorial) return;
        if (tutorial.enable_tracking == 1)
            GameAnalyticManager.TrackingMapTutorialStep(tutorial.res_id, tutorial.level_show, 1, tutorial.current_step, tutorial.list_step.Count,
                tutorial.key_tut ?? "");
        if (CheckHasStep(tutorial)) ShowStep(tutorial, tutorial.list_step[tutorial.current_step]);
        else
        {
            SetFinishTutorial(tutorial);
            TakeDown();
            if (tutorial.key_tut == "start_deli" && MapController.Instance is { } map && map.IsAlive())
            {
                Hud?.CheckShowBtnEventCL();
                map.SetAutoCallPopupUpgrade();
                map.CanAutoPopLists();
            }
            if (tutorial.key_tut is "social" or "social2") GameAnalyticManager.TrackEvent("FinishTutorialSocial");
        }
    }

    void ShowStep(TutorialModel tutorial, StepTutorialModel step)
    {
        shown = tutorial;
        var (inside, onBubble, outside) = (GetActionFocus(step.event_call), GetActionBubble(step.event_bg), GetActionBackground(step.eventBackGround));
        // In the rating lesson a tap beside the hole must not lead on, since the player is to
        // answer with the buttons.
        if (tutorial.key_tut != Rating)
        {
            if (step.allow_tap_bg == 1) onBubble = GoOnAfter(onBubble);
            if (step.allow_tap_background == 1) outside = GoOnAfter(outside);
        }
        var hasOk = step.allow_btn_ok == 1;
        // With an OK button the hole has no action, which also switches off the automatic step
        // below.
        inside = hasOk ? null : GoOnAfter(inside);
        Draw(tutorial, step, Tap(onBubble), inside, Tap(outside), hasOk ? GoOnAfter(null) : null);
        // Raised after drawing, because Draw still compares it with 0. From here on the visible
        // step is at current_step - 1. With two steps it goes from 0 to 1 to 2, and the tap after
        // that finds no step and finishes the lesson.
        tutorial.current_step++;
        if (step.auto_next_step == 1 && inside != null)
        {
            if (step.auto_next_step_delay > 0) tweenAutoNextStep = Tween.Delay(step.auto_next_step_delay, inside).InRealTime().For(this);
            else inside();
        }
        // The lesson about lost hearts counts as done as soon as a step is shown, even if the
        // player never completes it.
        if (tutorial.key_tut == LoseHeart) SetFinishTutorial(tutorial);

        // Without what it points at, any tap will do.
        Action Tap(Action? action) => () => (string.IsNullOrEmpty(step.obj_focus) || IsInSight(step.obj_focus) ? action : inside)?.Invoke();

        // The action may end the lesson, or lead to another, whose first step must not be skipped.
        Action GoOnAfter(Action? action) => () =>
        {
            // Something else may have been selected since the step was drawn, so the tapped lesson
            // is restored before its action runs.
            _currentTut = tutorial;
            try
            {
                action?.Invoke();
            }
            finally // an action that fails must not leave the player under the cover
            {
                // Three outcomes: still shown, so the next step comes; another lesson shown, so
                // this one is finished and rewound; nothing shown, because the action took it
                // down, so nothing is left to do.
                if (shown == tutorial) SetDataAndActiveTut(tutorial);
                else if (shown != null)
                {
                    SetFinishTutorial(tutorial);
                    tutorial.current_step = 0;
                }
            }
        };
    }

    /// <summary>
    /// The marker may sit on a child of the button, so the search goes upwards. Null if there is no
    /// marker, no such node or no button above it.
    /// </summary>
    static Button? ButtonOf(StepTutorialModel step) => step.obj_focus is { Length: > 0 } marker ? GetWorldPos.FindNode(marker)?.GetAbove<Button>() : null;

    static bool IsInSight(string marker) =>
        GetWorldPos.Find(marker) is { } place && Screen.Area.Contains(Screen.FromWorld(place));

    void Draw(TutorialModel tutorial, StepTutorialModel step, Action? onBubble, Action? inside, Action? outside, Action? onOk)
    {
        TutorialManager.LoadBundle();
        // A question: the first answer, "Later", runs event_btn_not, and the second, "Sure", runs
        // event_btn_oke.
        if (!string.IsNullOrEmpty(step.event_btn_oke))
        {
            TutorialManager.Hide(null, false);
            TutorialManager.SetupButtons(I18nExtension.GetTextI18n("Tutorial/Later"), I18nExtension.GetTextI18n("Tutorial/Sure"),
                GetActionBtnOke(step.event_btn_not), GetActionBtnOke(step.event_btn_oke));
        }
        if (step.is_bubble == 1)
        {
            TutorialManager.ShowBubble(step.key_multi, BubbleOf(step), new(step.bubble_scaleX, step.bubble_scaleY, 1),
                step.is_show_tap != 0,
                step.is_fx_bubble != 0, onBubble, step.show_key == 1, step.mc_direction == 1, onOk != null, step.mc_emotion, onOk, step.btn_ok_text,
                GetTextParams(step.content_params), step.anim);
        }
        else TutorialManager.Hide(null, false);

        // Must come before PlaceOf is called below, because scrolling moves the target that the
        // hole is cut around.
        BringInSight(step);

        var hand = step.is_hand == 1 ? UIFocusHandAnim.CLICK : UIFocusHandAnim.NONE;
        // The first step of "unlock_rest" is dark whatever its row says.
        var isDark = step.enable_overlay == 1 || tutorial is { key_tut: "unlock_rest", current_step: 0 };
        var (mask, size) = (UIFocusHelper.Instance, SizeOf(step));
        mask.SetFocusOne(ShapeOf(size), step.is_circle != 0, hand, outside, inside, null, null, PlaceOf(step.obj_focus, step.focus_pos_x1, step.focus_pos_y1),
            size, step.delay_focus, step.blur_alpha, step.hand_direction, isDark, fadeBgAnim: true);
        // The second hole shares the action of the first and adds none for the cover.
        if (step.enable_focus2 == 1)
            mask.AddOneFocus(UIFocusType.Circle2, step.is_circle != 0, hand, null, inside, null, null,
                PlaceOf(step.obj_focus2, step.focus_pos_x2, step.focus_pos_y2),
                new(step.w_focus2, step.h_focus2), step.delay_focus, step.blur_alpha, step.hand_direction, isDark, fadeBgAnim: true);
        // The target can move during the delay, so the hole is measured again when it appears.
        if (step.delay_focus > 0) Tween.Delay(step.delay_focus, ReCheckPositonForcus).InRealTime().For(this);
        if (step.delay_enable_overlay > 0) Tween.Delay(step.delay_enable_overlay, mask.ResetAlphaCover).InRealTime().For(mask);
    }

    static void BringInSight(StepTutorialModel step)
    {
        if (ButtonOf(step) is not { } pointedAt) return;
        Hud?.SetViewBtnInGrid(pointedAt);
        Hud?.KeepInSight(pointedAt.Node);
    }

    /// <summary>Bars and wide buttons would not look good in an ellipse.</summary>
    static UIFocusType ShapeOf(Vector2 size) => size.X > size.Y * 1.5f ? UIFocusType.Rect1 : UIFocusType.Circle1;

    /// <summary>A lesson may have other measures for a high screen, as for the place of its bubble.</summary>
    static Vector2 SizeOf(StepTutorialModel step) =>
        step.enable_ipad_focus_size == 1 && GameUtils.IsScreenIpad() ? new(step.w_focus_ipad, step.h_focus_ipad) : new(step.w_focus, step.h_focus);

    static Vector3 BubbleOf(StepTutorialModel step) => step.enable_ipad_pos_bubble == 1 && GameUtils.IsScreenIpad()
        ? new(step.pos_bubbleX_ipad, step.pos_bubbleY_ipad, 0) : new(step.pos_bubbleX, step.pos_bubbleY, 0);

    /// <summary>
    /// A marker takes precedence over the coordinates; one that is not found gives the origin, not
    /// the coordinates.
    /// </summary>
    static Vector3 PlaceOf(string? marker, float x, float y) =>
        string.IsNullOrEmpty(marker) ? new(x, y, 0) : GetWorldPos.Find(marker) ?? Vector3.Zero;

    /// <summary>
    /// current_step already points past the visible step, hence the - 1. Before the first step the
    /// index is -1, which gives null.
    /// </summary>
    StepTutorialModel? ShownStep => _currentTut?.list_step.ElementAtOrDefault(_currentTut.current_step - 1);

    /// <summary>A question has sent the panels away for a while, and the hole may have been cut where the button stood then.</summary>
    void FollowPanels()
    {
        if (shown == null || ShownStep is not { } step) return;
        BringInSight(step);
        ReCheckPositonForcus();
    }

    /// <summary>What the hole shows may have moved before it appeared.</summary>
    void ReCheckPositonForcus()
    {
        if (ShownStep is not { } step) return;
        var size = SizeOf(step);
        UIFocusHelper.Instance.ChangeOldFocusPositionSize(ShapeOf(size), PlaceOf(step.obj_focus, step.focus_pos_x1, step.focus_pos_y1), size,
            step.is_circle != 0, step.is_hand == 1 ? UIFocusHandAnim.CLICK : UIFocusHandAnim.NONE, step.hand_direction);
    }

    /// <summary>Points the holes of the present step at two places.</summary>
    public static TutorialModel SetFocusPosition(TutorialModel model, Vector3 focusPos1, Vector3 focusPos2)
    {
        // Here current_step is used without - 1, so this has to be called before the lesson is
        // activated: it changes the step about to be drawn. The model itself is altered, and past
        // the last step nothing happens.
        if (model.list_step.ElementAtOrDefault(model.current_step) is not { } step) return model;
        (step.focus_pos_x1, step.focus_pos_y1, step.focus_pos_x2, step.focus_pos_y2) = (focusPos1.X, focusPos1.Y, focusPos2.X, focusPos2.Y);
        return model;
    }

    public Vector3 GetPosBtnAds() => PlaceOf("btnAds", 0, 0);

    // The end

    public void SetFinishTutorial(TutorialModel? model)
    {
        // Lessons without save_key 1 or without a key leave no mark and can come again.
        if (model is { save_key: 1, key_tut: { Length: > 0 } key }) Done.SetInt(key, 1);
    }

    /// <summary>Ends it for good, whether it is one that is remembered or not.</summary>
    public void SetFinishCurrentTut()
    {
        // A selection with location 0 does not count as a tutorial and stays untouched.
        if (_currentTut is not { location: not 0 } tutorial) return;
        if (!string.IsNullOrEmpty(tutorial.key_tut)) Done.SetInt(tutorial.key_tut, 1);
        TakeDown();
    }

    /// <summary>
    /// Unlike SetFinishCurrentTut, this leaves a mark only where the row asks for one.
    /// </summary>
    public void HideTut()
    {
        if (_currentTut == null) return;
        SetFinishTutorial(_currentTut);
        TakeDown();
    }

    void TakeDown()
    {
        tweenAutoNextStep.Kill();
        UIFocusHelper.Instance.HideForcus();
        TutorialManager.Hide(null, false);
        // Rewound before the reference is dropped, because the row stays in the table and would
        // otherwise start at its end next time.
        _currentTut?.current_step = 0;
        // A cleared shown also tells a tap action still running that its lesson has ended.
        _currentTut = shown = null;
    }

    public void ResetStepTutorial() => _currentTut?.current_step = 0;

    /// <summary>A save from the server is further than these.</summary>
    public void ForceSaveTutorial(int level, int rest_id)
    {
        // For level 10, the rows of this restaurant with level_show up to and including 10 are
        // marked, provided they are to be saved.
        foreach (var row in ListTutorial)
            if (row.res_id == rest_id && row.level_show <= level) SetFinishTutorial(row);
    }

    // Questions

    public bool CheckHasCurrentTutorial() => _currentTut is { location: not 0 };

    /// <summary>One is selected, whatever screen it belongs to.</summary>
    public static bool IsShowing => IsInstanced && Instance.IsShowingTut();
    /// <summary>
    /// A lesson counts from its selection on, even before its first step is drawn.
    /// </summary>
    public bool IsShowingTut() => !string.IsNullOrEmpty(_currentTut?.key_tut);
    public bool IsShowingTut(string keyTut) => _currentTut?.key_tut == keyTut;
    public bool IsShowingUpgradeDeliveryTut() => IsShowingTut("delivery1");

    /// <summary>Whether the tutorial shown last was that of a booster.</summary>
    public bool IsShowTutForBoost(BOOST_TYPE type) => lastShowTut?.key_tut is { } key && key == type switch
    {
        BOOST_TYPE.MONEY_MAKER => "double_coin", BOOST_TYPE.TEFLON => "no_burn2", BOOST_TYPE.FLASH_FRY => "flash_fry",
        BOOST_TYPE.COMBO => "combo", BOOST_TYPE.HAPPY_HAND => "happy_hand", _ => null,
    };

    public void ResetLastShowTut() => lastShowTut = null;
}
