using Hearthkit;

namespace Gameplay;

public sealed partial class HierachyItemPart
{
    GPTween? tweenDelayBurnt;

    public bool IsSpine => animation != null;
    public string? AnimationName => animation?.Current;
    public string? PreviousAnimationName { get; private set; }
    public string? ImageCollectionState => ImageCollection?.State;
    public string? AnimationNameOrImageCollectionState => AnimationName ?? ImageCollectionState;
    public bool IsAnimationComplete => animation is { IsComplete: true };

    /// <summary>From 0 to 1; -1 when nothing plays.</summary>
    public float SpinePercent => animation?.CurrentAnimationPercent ?? -1;
    public float RemainingPlayingTimeOfCurrentAnimation_WithTimescale =>
        animation is { Current: not null } ? animation.RemainingPlayingTimeOfCurrentAnimation_WithTimescale : 0;

    /// <summary>For developers.</summary>
    public string SpineInfo => $"active = {IsActive}, anim = {AnimationNameOrImageCollectionState}, anim percent = {SpinePercent}, alpla = {go.Get<Graphic>()?.Alpha}, "
        + $"freeze = {animation?.IsPausing == true}, completed = {IsAnimationComplete}, sibIdx = {SiblingIndex}, "
        + $"go = {go.Name}, scale = {go.LocalScale}, pos = {go.LocalPosition}";

    /// <summary>Plays from the start, also what is playing already. True when the state is another than before.</summary>
    public bool SetState(string name, bool loop, bool clearTrack)
    {
        if (Hero.LogChangeSpineState) Utilities.Log($"{Name} => SetState: {name}, index: {SiblingIndex}");
        bool changed;
        if (ImageCollection != null) changed = ImageCollection.Update(name);
        else
        {
            if (animation == null) throw new InvalidDataException($"{Name} is Image but it called SetState like Spine/Collection!");
            PreviousAnimationName = animation.Current;
            if (clearTrack) animation.ClearTrack();
            if (animation.SkeletonTimescale == 0) animation.SkeletonTimescale = 1;
            changed = loop ? animation.PlayLoop(name, true) : animation.Play(name, true);
        }
        AfterActiveOrChangeStateTick = NowTick;
        return changed;
    }

    public bool SetState(PlaySpine play, bool clearTrack = false) => SetState(play.name, play.loop, clearTrack);

    /// <summary>False when there is nothing to play.</summary>
    public bool PlayIfNamed(PlaySpine? play)
    {
        if (play == null || string.IsNullOrEmpty(play.name)) return false;
        SetState(play);
        return true;
    }

    // What the rules ask. An empty condition allows everything.

    public bool IsParamNullOrStateEquals(string? state) =>
        string.IsNullOrEmpty(state) || state == (ImageCollection != null ? ImageCollection.State : AnimationName);

    public bool IsParamNullOrStateEquals(string? state, bool isCompleted) =>
        string.IsNullOrEmpty(state) || (IsParamNullOrStateEquals(state) && (!isCompleted || animation == null || animation.IsComplete));

    public bool IsParamNullOrStateEquals(SpineState? state) => state == null || IsParamNullOrStateEquals(state.name, state.isComplete);

    public bool IsParamNullOrStateEquals(SpineState?[]? states)
    {
        if (states == null || states.Length == 0) return true;
        foreach (var state in states)
            if (IsParamNullOrStateEquals(state)) return true;
        return false;
    }

    public bool IsParamNegativeOrUpgradeIndexEquals(int upgradeIndex) => upgradeIndex < 0 || upgradeIndex == UpgradeIndex;
    public bool IsParamNegativeOrSpineSkeletonTimeScaleEquals(int timescale) => timescale < 0 || timescale == SpineSkeletonTimeScale;

    // Stopping and pose. The rules stop a part by a speed of 0; the level freezes all of them, which leaves the speeds alone.

    public float SpineSkeletonTimeScale
    {
        get => Spine("Can not get SpineSkeletonTimeScale.").SkeletonTimescale;
        set => Spine($"Can not set SpineSkeletonTimeScale, value = {value}").SkeletonTimescale = value;
    }

    SpineController Spine(string wanted) =>
        animation ?? throw new InvalidDataException($"{Name} is not spine but you config like a spine! {wanted}");

    public void SetPoseAtPercent(int percent) => animation?.SetPoseAtPercent(percent / 100f);

    public void PauseAndSetPoseAtPercent(int percent)
    {
        SetPoseAtPercent(percent);
        SpineSkeletonTimeScale = 0;
    }

    /// <summary>What a rule does to the part that was tapped: the first of the three that is set. A percentage below 0 is none.</summary>
    internal void HidePlayOrPause(bool hide, PlaySpine? play, int poseAtPercent)
    {
        if (hide) SetActive(false, true);
        else if (!PlayIfNamed(play) && poseAtPercent >= 0) PauseAndSetPoseAtPercent(poseAtPercent);
    }

    public void ResumeSpine() => animation?.Resume();

    /// <summary>Shows a tutorial what comes while the level stands still.</summary>
    public void UnPauseAndSetPoseAtPercentAndDelayToPause(int percent)
    {
        if (animation == null) return;
        animation.Resume();
        SetPoseAtPercent(percent);
        Tween.Delay(1, () =>
        {
            if (GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.TRUE) animation.Pause();
        }).InRealTime().For(go);
    }

    public float SpineAlpha
    {
        set
        {
            animation?.Alpha = value;
        }
    }

    /// <summary>Invisible until then, in real time.</summary>
    public void HideFor(float seconds)
    {
        SpineAlpha = 0;
        Tween.Delay(seconds).InRealTime().For(go).Finally(() => SpineAlpha = 1);
    }

    // Burning

    /// <summary>Burns a little later, unless something happens to the food first.</summary>
    public void DelayBurnt(string burntAnimationName)
    {
        CancelLeanDelayBurnt();
        var cooked = AnimationName;
        tweenDelayBurnt = GameplayTweenManager.Delay(ConfigsManager.Instance.Main.foodBurntDelay, () =>
        {
            tweenDelayBurnt = null;
            if (IsActive && IsAnimationComplete && IsParamNullOrStateEquals(cooked)) SetState(burntAnimationName, false, false);
        }, item.Name + SiblingIndex);
    }

    public void CancelLeanDelayBurnt()
    {
        GameplayTweenManager.Kill(tweenDelayBurnt);
        tweenDelayBurnt = null;
    }
}
