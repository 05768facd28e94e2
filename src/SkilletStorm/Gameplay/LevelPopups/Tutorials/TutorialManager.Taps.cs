/*
 * Points the player at places and turns taps there into events for SetupStep. For each focus,
 * ShowBubble asks Target for the position and for what a tap does to the thing itself, joins that
 * with the lesson's answer and hands both to UIFocusHelper; the text comes last. The taps return
 * through the OnClick methods. Those on a focus or the OK button that move nothing on are counted
 * in unansweredTaps, and at PatientTaps GiveUp ends the lesson and frees the level.
 */
namespace Gameplay;

// What a bubble points at, and what the taps there do.
public static partial class TutorialManager
{
    /// <summary>So often the player follows the hand and nothing comes of it. Then the lesson is over: the level must go on.</summary>
    const int PatientTaps = 3;
    const float GuestlessSeconds = 3;

    /// <summary>
    /// Shared by single taps, double taps and the OK button.
    /// </summary>
    static int unansweredTaps;

    public static void ShowBubbleID(string? id, object? value)
    {
        UIFocusHelper.Instance.HideForcus();
        // Needs a loaded file once there is an id. An id that the file does not have throws, while
        // an empty one just hides the bubble.
        if (string.IsNullOrEmpty(id)) Hide(null, true);
        else ShowBubble(Array.Find(data!.bubbles, bubble => bubble.id == id)
            ?? throw new InvalidDataException($"Not found bubble id: {id}: {PathOf(dataRest)}"), value);
    }

    /// <param name="value">The part of the kitchen that the event was about.</param>
    public static void ShowBubble(TutorialBubble shown, object? value)
    {
        if (Hero.IsInstanced && Hero.Instance.logTutorial) StageLog.Info($"Lesson: {shown.id}, {shown.localTextCode}, {shown.focuses?.Length ?? 0} places");
        // This action is not used up by a tap, so that of the bubble before would go on answering
        // under the new one.
        OnTapBubbleCallback2 = null;
        Action? onOk = null;
        var tapToContinue = true;
        if (shown.focuses is not { Length: > 0 } focuses)
        {
            if (shown.enableTapToBubble) OnTapBubbleCallback2 = OnClickFocus;
            // There is no place to point at, but the cover still has to come up. If the bubble
            // itself takes the tap, the background gets no action.
            UIFocusHelper.Instance.SetFocusOne(UIFocusType.Circle1, false, UIFocusHandAnim.NONE, shown.enableTapToBubble ? null : OnClickBackground, null,
                null, null,
                Vector3.Zero, Vector2.Zero, enableOverlay: !shown.notShowBlackBacground, fadeBgAnim: true);
            if (shown.showBtnOk) (onOk, tapToContinue) = (OnClickBtnOk, false);
        }
        else
            for (var i = 0; i < focuses.Length; i++)
            {
                var focus = focuses[i];
                // A double tap raises its own event, so the hand decides both which event is
                // raised and which of the two callbacks is filled.
                var isDouble = focus.handIndex == UIFocusHandAnim.DOUBLE_CLICK;
                var (place, ofItem) = Target(focus, value);
                if (focus.disableCallback) ofItem = null;
                // Without a hand, an OK button or a bubble to tap, a tap in the hole counts as one
                // on the background.
                Action onTap = ActionOnClickBackground;
                if (shown.showBtnOk)
                {
                    // The item's own action runs first and the lesson hears of it after that. If
                    // ofItem is null, only the lesson's part is left. With several focuses the OK
                    // button ends up with the action of the last one.
                    onTap = ofItem + (isDouble ? OnDoubleClickFocus : (Action)OnClickBtnOk);
                    (onOk, tapToContinue) = (onTap, false);
                }
                else if (focus.handIndex != UIFocusHandAnim.NONE || shown.enableTapToBubble)
                {
                    onTap = ofItem + (isDouble ? OnDoubleClickFocus : (Action)OnClickFocus);
                    tapToContinue = shown.enableTapToBubble;
                    // Set anew for each focus, so a tap on the bubble does what the last focus
                    // does, its item's action included.
                    if (tapToContinue) OnTapBubbleCallback2 = onTap;
                }
                // Only one of the two is filled, so a single tap does nothing on a double-tap
                // focus, and the other way round.
                var (one, two) = isDouble ? ((Action?)null, onTap) : (onTap, null);
                var (offset, size) = (new Vector2(focus.offset.x, focus.offset.y), new Vector2(focus.size.x, focus.size.y));
                if (Hero.IsInstanced) Hero.Instance.AdjustFocus(i, ref offset, ref size);
                place += new Vector3(offset, 0);
                // The first focus sets up the cover and carries the background action. The others
                // are added to it without one.
                if (i == 0)
                    UIFocusHelper.Instance.SetFocusOne(focus.type, focus.isShowImage, focus.handIndex, OnClickBackground, one, two, null, place, size,
                        handDirection: focus.handDirection, enableOverlay: !shown.notShowBlackBacground, fadeBgAnim: true, fadeCircleImg: true);
                else
                    UIFocusHelper.Instance.AddOneFocus(focus.type, focus.isShowImage, focus.handIndex, null, one, two, null, place, size,
                        handDirection: focus.handDirection, enableOverlay: !shown.notShowBlackBacground, fadeBgAnim: true);
            }
        // A lesson can point without words: the holes set above stay, only the bubble goes.
        if (shown.notShowBubble || string.IsNullOrEmpty(shown.localTextCode))
        {
            Hide(null, true);
            return;
        }
        var at = shown.bubbleLocalPosition;
        // A code without a slash belongs to the tutorial terms: "Serve" becomes "Tutorial/Serve",
        // while "Event/Serve" stays. The default scale is zero, which SetActiveBubble takes as the
        // usual size.
        ShowBubble(shown.localTextCode.Contains('/') ? shown.localTextCode : "Tutorial/" + shown.localTextCode, new(at.x, at.y, at.z), default, tapToContinue,
            true, null, false,
            shown.showMCOnRightSide, shown.showBtnOk, shown.mcEmotion, onOk, shown.btnOkText);
    }

    /// <summary>Where a hole goes, and what a tap there does to the thing itself: the cover keeps real taps away from it.</summary>
    static (Vector3 Place, Action? OfItem) Target(TutorialFocusModel focus, object? value)
    {
        var hud = UIManager.Instance;
        var marks = SupportUIGameplay.Instance;
        switch (focus.positionType)
        {
            case TutorialFocusPositionType.FoodBubble: return (lastShowedFoodBubbleBarPos, null);
            case TutorialFocusPositionType.ComboBar: return (hud.ComboBarWorldPosition, null);
            case TutorialFocusPositionType.GameplayIcon: return (hud.GameplayIconWorldPosition, null);
            case TutorialFocusPositionType.LollipopBoost: return (hud.BoostButtonWorldPosition(BOOST_TYPE.LOLLIPOP),
                static () => UIManager.Instance.OnBoostButtonPressed_Lollipop(false, true));
            case TutorialFocusPositionType.HappyHourBoost: return (hud.BoostButtonWorldPosition(BOOST_TYPE.HAPPY_HOUR),
                static () => UIManager.Instance.OnBoostButtonPressed_HappyHour(true));
            // Shares the lollipop's handler; the first argument tells the two apart.
            case TutorialFocusPositionType.GroceriesBoost: return (hud.BoostButtonWorldPosition(BOOST_TYPE.GROCERIES),
                static () => UIManager.Instance.OnBoostButtonPressed_Lollipop(true, true));
            case TutorialFocusPositionType.AdsButton: return (TutorialMapManager.Instance.GetPosBtnAds(), null);
            case TutorialFocusPositionType.CountdownPart: return (hud.CountdownWorldPosition, null);
            case TutorialFocusPositionType.MenuButton: return (hud.MenuWorldPosition, null);
            case TutorialFocusPositionType.TopBarIcon: return (hud.TopbarIconWorldPosition, null);
            case TutorialFocusPositionType.PauseButton: return (hud.PauseButtonWorldPosition, null);
            case TutorialFocusPositionType.WarningPopupButton: return (new(0, -2.5f, 0), null);
            case TutorialFocusPositionType.FoodBubbleWithCusPosIndex: return (lastShowedFoodBubbleBarPos_WithCusPosIndex[focus.partIndex], null);
            case TutorialFocusPositionType.Tip: return (hud.GetActiveBubbleCoinEffect().WorldPosition, null);
            case TutorialFocusPositionType.BurntCondition: return (marks.GetPosBurn, null);
            case TutorialFocusPositionType.NoTrashCondition: return (marks.GetPosTrash, null);
            case TutorialFocusPositionType.NoCusLeaveCondition: return (marks.GetPosCusLeave, null);
            case TutorialFocusPositionType.GoalTopBar: return (marks.GetPosGoal, null);
            case TutorialFocusPositionType.BurntFood: return (Vector3.Zero, null);
            // Matches only if the event brought a part. Otherwise the case falls to the default
            // below, which needs a valid itemName or throws.
            case TutorialFocusPositionType.ItemPart when value is HierachyItemPart part: return (part.ServeStartWorldPosition, ActionOf(part.item, part));
            default:
                var item = RestaurantController.Instance?.TryGetHierachyItem(focus.itemName)
                    ?? throw new InvalidDataException($"Not found item of focus: {focus.itemName}");
                var target = item.GetPart(focus.partIndex);
                return (target.ServeStartWorldPosition, ActionOf(item, target));
        }

        // Without a hand the focus only shows the thing, so a tap there does not work it.
        Action? ActionOf(HierachyItem item, HierachyItemPart part) => focus.handIndex == UIFocusHandAnim.NONE ? null
            : item.GetAction(focus.handIndex == UIFocusHandAnim.DOUBLE_CLICK ? USER_INTERACTION_TYPE.DOUBLE_CLICK : USER_INTERACTION_TYPE.CLICK,
                focus.partIndex, part);
    }

    // Taps. A step that waits for any tap runs at the first, whatever it hits.

    public static bool OnClickAnywhere() => SetupStep(TutorialEvent.OnClickAnywhere, null);

    public static void OnClickBackground()
    {
        // While a bubble is up, a tap beside it does nothing unless the step waits for any tap.
        if (!OnClickAnywhere() && !IsBubbleActive()) ActionOnClickBackground();
    }

    public static void ActionOnClickBackground()
    {
        if (!OnClickAnywhere() && SetupStep(TutorialEvent.OnClickBackgroundTutorial, null)) AudioManager.Instance.PlaySoundBtn();
    }

    public static void OnClickFocus() => Answer(TutorialEvent.OnClickFocus);
    public static void OnClickBtnOk() => Answer(TutorialEvent.OnClickBtnOK);

    public static void OnDoubleClickFocus()
    {
        // Does not try OnClickAnywhere first, as single taps do.
        if (!SetupStep(TutorialEvent.OnDoubleClickFocus, null)) CountUnanswered();
    }

    static void Answer(TutorialEvent tap)
    {
        // A step can move on even though both calls return false; comparing the index keeps such a
        // tap from counting as unanswered.
        var before = currentStepIndex;
        if (!OnClickAnywhere() && !SetupStep(tap, null) && before == currentStepIndex) CountUnanswered();
    }

    static void CountUnanswered()
    {
        // Counts only during a lesson. From zero, the first two such taps are let pass and the
        // third gives up.
        if (HasTutorial() && ++unansweredTaps >= PatientTaps) GiveUp();
    }

    /// <summary>The guest whom the lesson was about has been served without it, and it lets nobody else in.</summary>
    static void GiveUpWithoutGuests()
    {
        // All of these must hold: the lesson keeps customers out, no bubble is up that could still
        // be tapped, and no customer has an active order bubble.
        if (HasTutorial() && (StartWithOneCustomer || NotCallNewCustomer) && !IsBubbleActive()
            && CustomersManager.Instance.CurrentActiveBubbles().Count == 0) GiveUp();
    }

    static void GiveUp()
    {
        // Logged first, because SetFinish resets the index of the running lesson.
        StageLog.Warning($"A lesson of level {GameplayManager.CurrentLevel} waits for {Current?.trigger.ToString() ?? "nothing"}, which does not come");
        // Also records the lesson as finished, so giving up counts as having had it. The flags and
        // holds are still set after this, which is why LetLevelGo has to follow.
        SetFinish(true);
        LetLevelGo();
    }
}
