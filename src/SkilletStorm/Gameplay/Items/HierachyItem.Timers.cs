/*
 * Reacts to the animations of parts with timers, sounds and smoke. The setup methods subscribe to
 * the events for start, completion and hiding; OnTimedAnimation then picks the rule for the new
 * state and decides between hiding the timer, keeping food from burning, and showing a timer with
 * its time. Smoke works the other way round: the smoke item subscribes to the events of the item
 * that cooks, and shows its own part at the same index.
 */
namespace Gameplay;

// Timers, smoke and sounds that go with animations.
public sealed partial class HierachyItem
{
    /// <summary>
    /// Only the sound of the latest start, shared by all parts. Each start replaces it, also with
    /// nothing when its rule names no sound.
    /// </summary>
    string? playingCookingSoundName;
    bool showsFlashFryEffect;

    /// <summary>The first rule for the state of a part; one without a name is for every state.</summary>
    ShowFoodTimerInfo? TimerRuleOf(HierachyItemPart part)
    {
        // Order matters: a rule without a name hides those after it. TimerRule differs in that it
        // wants the exact name.
        foreach (var rule in container_s.showFoodTimerData?.configs ?? [])
            if (part.IsParamNullOrStateEquals(rule.animName)) return rule;
        return null;
    }

    void Setup_ShowFoodTimer()
    {
        FindBeforeBurntAnimations();
        showsFlashFryEffect = !ConfigsManager.Instance.GetRestConfig().IsRemoveFlashFryEffectItem(Name);
        onAnimationState_Start += OnTimedAnimation;
        if (Array.Exists(container_s.showFoodTimerData!.configs, rule => rule.playSoundCookDone)) onAnimationState_Complete += PlayCookDone;
        // A hidden part must not leave its timer behind.
        onBeforeInactive += part => GeneralResourcesManager.Instance.HideFoodTimer(Name, part.SiblingIndex);
    }

    void OnTimedAnimation(HierachyItemPart part, SkeletonRun? run)
    {
        var timers = GeneralResourcesManager.Instance;
        // A state without a rule ends the timer of the state before it.
        if (TimerRuleOf(part) is not { } rule)
        {
            timers.HideFoodTimer(Name, part.SiblingIndex);
            return;
        }
        if (rule.type is FOOD_TIMER_TYPE.COOKED or FOOD_TIMER_TYPE.HIDING) TutorialManager.OnChangedStateCooked();
        // Both cases return before any timer or cooking sound starts. The boost is asked first, so
        // its mark shows even when the tutorial also forbids burning.
        if (IsBeforeBurnt(part))
        {
            if (GameplayManager.Instance.IsUsingBoost_Teflon)
            {
                ShowNoBurntMark(part);
                return;
            }
            if (TutorialManager.FoodNotBurnt)
            {
                KeepFresh(part);
                return;
            }
        }

        // Fast cooking turns this copy into BOOST_TIME while the rule still says COOKING, so the
        // lines below must test the copy.
        var type = rule.type;
        var time = GetFoodTimerPlayTime(ref type, run?.Animation);
        if (Hero.IsInstanced && Hero.Instance.logTimer) Hearthkit.Utilities.Log(Name, $"playTime: {time}s", $"Anim: {run?.Animation}");
        if (type == FOOD_TIMER_TYPE.BOOST_TIME && showsFlashFryEffect && GameplayManager.LevelStarted && UIManager.IsInstanced)
            UIManager.Instance.ShowFlashFryEffect(part.ServeStartWorldPosition);
        APIManager.Instance.PlaySound(rule.cookingSoundName, Name, time, 0);
        // Kept so that StopCookingSound knows what to stop.
        playingCookingSoundName = rule.cookingSoundName;
        // Fast cooking is over before a ring could be read.
        if (type is FOOD_TIMER_TYPE.BOOST_TIME or FOOD_TIMER_TYPE.HIDING) timers.HideFoodTimer(Name, part.SiblingIndex);
        else timers.ShowFoodTimer(Name, part.SiblingIndex, type, time, rule.offWhenCompleted);
    }

    void PlayCookDone(HierachyItemPart part, SkeletonRun? run)
    {
        // Looks for the first fitting rule that wants the sound, not just the first that fits, and
        // plays it once even if several do.
        foreach (var rule in container_s.showFoodTimerData!.configs)
        {
            if (!rule.playSoundCookDone || !part.IsParamNullOrStateEquals(rule.animName)) continue;
            APIManager.Instance.PlaySound(TypeAudio.Sound_Cook_Done);
            return;
        }
    }

    void StopCookingSound()
    {
        // The name is cleared even when there is no audio manager, so a second call does nothing.
        if (!string.IsNullOrEmpty(playingCookingSoundName) && AudioManager.IsInstanced) AudioManager.Instance.StopOneMusic(playingCookingSoundName);
        playingCookingSoundName = null;
    }

    void Setup_SoundMaster()
    {
        if (container_s.soundMaster!.animationSounds is not { Length: > 0 } sounds) return;
        onAnimationState_Start += (part, _) =>
        {
            // The first sound that fits is the only one played.
            foreach (var sound in sounds)
            {
                if (!part.IsParamNullOrStateEquals(sound.animName)) continue;
                APIManager.Instance.PlaySound(sound.soundName, null, 0, sound.delay);
                return;
            }
        };
    }

    /// <summary>This item is the smoke over another.</summary>
    void Setup_SmokeItem()
    {
        var smoke = container_s.smokeItemData!;
        // Looked up during setup, so the item that cooks has to exist by then.
        var cooking = controller.TryGetHierachyItem(smoke.smokeItemName) ?? throw new InvalidDataException($"Not found item: {smoke.smokeItemName}. "
            + $"This item must exist in rest and the has the order that is above its smoke item: {Name}");
        cooking.onBeforeInactive += part => HideIfShown(part.SiblingIndex);
        cooking.onAnimationState_Start += (part, run) =>
        {
            // An animation without a rule comes back as HIDING, like one whose rule says so. The
            // call throws if the item that cooks has no timer data.
            var type = cooking.GetFoodTimerTypeByAnimName(run?.Animation, FOOD_TIMER_TYPE.HIDING);
            if (type == FOOD_TIMER_TYPE.HIDING)
            {
                if (!cooking.IsBurntAnim(run?.Animation))
                {
                    HideIfShown(part.SiblingIndex);
                    return;
                }
                // Burnt food still smokes: the otherwise unused count value asks GetAnim for that
                // animation.
                type = FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT;
            }
            SetActiveAndPlayAtIndex(part.SiblingIndex, smoke.GetAnim(type), true);
        };

        void HideIfShown(int index)
        {
            // SetActive by index raises events, so smoke that is already hidden is left alone.
            if (IsActive(index)) SetActive(false, index);
        }
    }
}
