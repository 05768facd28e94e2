using System.Runtime.CompilerServices;

namespace Hearthkit;

/// <summary>
/// One skeleton as kitchen, customers and effects use it: animations by name, speeds and ends from tables, and a tag by which
/// all skeletons of a level freeze together.
/// </summary>
public sealed class SpineController
{
    /// <summary>Keeps no skeleton in memory: they die without saying so, a kitchen's only after its scene has gone.</summary>
    static readonly ConditionalWeakTable<Skeleton, SpineController> spineControllers = [];

    readonly Skeleton skeleton_s;
    readonly SPINE_TAG tag;
    Dictionary<string, SpineTimescaleDuration>? spineTimescaleDurations;
    Dictionary<string, float>? animationEndTimes;
    bool addedSetTimescaleFromDataEvent, addedSetAnimationEndFromDataEvent;

    /// <summary>While a level runs, <see cref="Play"/> then goes on from the present pose.</summary>
    public bool NotSetToSetupPose;

    /// <summary>From the owner, for <see cref="NotSetToSetupPose"/>.</summary>
    public Func<bool> IsLevelRunning { get; init; } = static () => false;

    /// <summary>The developers' switches by their names, where the game has any.</summary>
    public static Func<string, bool>? IsSwitchedOn { get; set; }

    static SpineController() => StageHost.Stopped += () =>
    {
        spineControllers.Clear();
        IsSwitchedOn = null;
    };

    public SpineController(Skeleton skeleton, SPINE_TAG tag)
    {
        skeleton_s = skeleton ?? throw new ArgumentException("SpineControllerSkeleton is null!");
        this.tag = tag;
        spineControllers.AddOrUpdate(skeleton, this);
    }

    public Node Go => skeleton_s.Node;
    public bool HasTag(SPINE_TAG tag) => this.tag == tag;

    // Pausing

    public static void PauseAll(SPINE_TAG tag) => PauseAll(tag, true);
    public static void ResumeAll(SPINE_TAG tag) => PauseAll(tag, false);

    static void PauseAll(SPINE_TAG tag, bool pause)
    {
        foreach (var (skeleton, controller) in spineControllers)
            if (controller.tag == tag && skeleton.IsAlive()) controller.Pause(pause);
    }

    public static void Remove(SpineController controller) => spineControllers.Remove(controller.skeleton_s);
    public void Remove() => Remove(this);

    public void Pause() => Pause(true);
    public void Resume() => Pause(false);
    public void Pause(bool pause) => skeleton_s.Frozen = pause;
    public bool IsPausing => skeleton_s.Frozen;

    // Playing

    bool IsReady(string otherwise)
    {
        if (skeleton_s.IsReady) return true;
        StageLog.Error(otherwise + Go.Name, Go);
        return false;
    }

    /// <summary>Plays once. True when another animation was current.</summary>
    public bool Play(string name, bool resetIfCurrent = false)
    {
        if (!IsReady("Cant play cus the go maybe not active in Hierachy! ")) return false;
        var changed = name != Current;
        if (!changed && !resetIfCurrent) return false;
        if (NameIsNotExist(name)) throw new ArgumentException($"{Go.Name} not found animation: {name}");
        if (!NotSetToSetupPose || !IsLevelRunning())
        {
            skeleton_s.ResetPose();
            skeleton_s.Clear();
        }
        skeleton_s.Play(name, false);
        return changed;
    }

    public bool PlayLoop(string name, bool resetIfCurrent = false)
    {
        if (!IsReady("Cant play cus the go maybe not active in Hierachy! ")) return false;
        var changed = name != Current;
        if (changed || resetIfCurrent) skeleton_s.Play(name, true);
        return changed;
    }

    /// <summary>An animation that is current already goes on, and nothing is called at its end.</summary>
    public void PlayWithCompleteAction(string name, Action? done, bool resetIfCurrent = false)
    {
        if (IsReady("Cant play cuz the go maybe not active in Hierachy! ")) Play(name, false, done, resetIfCurrent);
    }

    /// <summary>Calls back at the end of every round.</summary>
    public void PlayLoopWithCompleteAction(string name, Action? done, bool resetIfCurrent = false)
    {
        if (IsReady("Cant play cus the go maybe not active in Hierachy! ")) Play(name, true, done, resetIfCurrent);
    }

    void Play(string name, bool loop, Action? done, bool resetIfCurrent)
    {
        if (name == Current && !resetIfCurrent) return;
        var run = skeleton_s.Play(name, loop);
        if (done != null) run.Completed += _ => done();
    }

    public void Add(string name) => Queue(name, false);
    public void AddLoop(string name) => Queue(name, true);

    void Queue(string name, bool loop)
    {
        if (CurrentTrack?.Next is { } next && next.Animation == name) next.Loop = loop;
        else skeleton_s.Queue(name, loop);
    }

    public void AddStartAction(Action<SkeletonRun> action) => skeleton_s.Started += action;
    public void AddCompleteAction(Action<SkeletonRun> action) => skeleton_s.Completed += action;

    public void AddCompleteActionCurrentTrack(Action<SkeletonRun> action)
    {
        if (CurrentTrack is { } run) run.Completed += action;
    }

    public void ClearTrack()
    {
        if (IsReady("Skeleton.AnimationState is null, so cant clear track of spine: ")) skeleton_s.Clear();
    }

    public void ChangeSkin(string name)
    {
        if (!IsReady("Cant change skin due to skeleton_s.Skeleton == null, at: ")) return;
        skeleton_s.Skin = name;
        skeleton_s.ResetPose();
    }

    /// <summary>Sprites and colours only; the bones stay where they are.</summary>
    public void SetSetupPose() => skeleton_s.ResetSlots();

    public void SetToFirstFrameAndTrackTimeScaleZero(bool set)
    {
        if (CurrentTrack is not { } run) return;
        if (set) skeleton_s.Seek(0);
        run.Speed = set ? 0 : 1;
    }

    public void SetPoseAtPercent(float percent)
    {
        if (CurrentTrack is { } run) skeleton_s.Seek(Math.Clamp(percent, 0, 1) * run.End);
    }

    // Questions

    public SkeletonRun? CurrentTrack => skeleton_s.IsReady ? skeleton_s.Current : null;
    public string? Current => CurrentTrack?.Animation;
    public string? Next => CurrentTrack?.Next?.Animation;
    public bool IsComplete => CurrentTrack is { IsComplete: true };
    public float CurrentTimescale => CurrentTrack?.Speed ?? -1;
    public float SkeletonTimescale { get => skeleton_s.Speed; set => skeleton_s.Speed = value; }
    public float Alpha { get => skeleton_s.Alpha; set => Utilities.SetAlpha(skeleton_s, value); }
    public IReadOnlyList<SkeletonAnimation> Animations => skeleton_s.Data!.Animations;
    public bool NameIsNotExist(string name) => Find(name) == null;

    /// <summary>How much of the present round is over, from 0 to 1; -1 when nothing plays.</summary>
    public float CurrentAnimationPercent => CurrentTrack is not { End: > 0 } run ? -1
        : run.Loop ? run.Time % run.End / run.End : Math.Min(run.Time / run.End, 1);

    /// <summary>The seconds that the animation takes at the speed of the table, if there is one.</summary>
    public float Duration(string name) => spineTimescaleDurations != null ? spineTimescaleDurations[name].Duration : Find(name)!.Length;

    public float RemainingPlayingTimeOfCurrentAnimation_WithTimescale => Duration(Current!) * (1 - CurrentAnimationPercent);

    SkeletonAnimation? Find(string name)
    {
        foreach (var animation in Animations)
            if (animation.Name == name) return animation;
        return null;
    }

    public string LogInfo
    {
        get
        {
            var go = Go.IsAlive() ? Go : null;
            return $"go active self = {go?.Active.ToString() ?? "null"}, anim = {Current}, anim percent = {CurrentAnimationPercent}, "
                + $"alpla = {Alpha}, freeze = {IsPausing}, completed = {IsComplete}, "
                + $"sibIdx = {go?.Index.ToString() ?? "null"}, go = {go?.Name ?? "null"}, "
                + $"scale = {go?.LocalScale.ToString() ?? "null"}, pos = {go?.LocalPosition.ToString() ?? "null"}";
        }
    }

    // Speeds and ends from tables

    /// <summary>A new table with every animation at its own speed.</summary>
    public Dictionary<string, SpineTimescaleDuration>? GetDefaultTimescaleDurations()
    {
        if (skeleton_s.Data != null) return Animations.ToDictionary(a => a.Name, a => new SpineTimescaleDuration(a.Length));
        StageLog.Error($"{GetType()}GetDefaultTimescaleDurations - skeleton_s.SkeletonData null at go: {Utilities.RootNameGo(Go, true)}");
        return null;
    }

    /// <summary>The speeds that animations take when they start. The table stays the caller's, who may change it.</summary>
    public Dictionary<string, SpineTimescaleDuration>? TimescaleOnStartData
    {
        get => spineTimescaleDurations;
        set
        {
            spineTimescaleDurations = value;
            if (addedSetTimescaleFromDataEvent == (value != null)) return;
            addedSetTimescaleFromDataEvent = value != null;
            if (value != null) skeleton_s.Started += SetTimescaleFromData;
            else skeleton_s.Started -= SetTimescaleFromData;
        }
    }

    /// <summary>Where animations end, in seconds. Animations that are missing in the table are added with their own length.</summary>
    public Dictionary<string, float>? AnimationEndData
    {
        set
        {
            animationEndTimes = value;
            if (value != null)
                foreach (var animation in Animations) value.TryAdd(animation.Name, animation.Length);

            if (addedSetAnimationEndFromDataEvent == (value != null))
            {
                StageLog.Warning(value == null ? "You have not register the event AnimationEndData yet!"
                    : "You're trying to register the event AnimationEndData twice!");
                return;
            }
            addedSetAnimationEndFromDataEvent = value != null;
            if (value != null) skeleton_s.Started += SetAnimatinoEndFromData;
            else skeleton_s.Started -= SetAnimatinoEndFromData;
        }
    }

    public void UpdateTimescaleInstant()
    {
        if (spineTimescaleDurations != null && CurrentTrack is { } run) SetTimescaleFromData(run);
    }

    void SetTimescaleFromData(SkeletonRun run)
    {
        run.Speed = spineTimescaleDurations![run.Animation].Timescale;
        if (IsSwitchedOn?.Invoke("log SpineController SetTimescaleFromData") == true)
            Utilities.LogPurple("SetTimescaleFromData for anim: ", Go.Name, run.Animation, $"CurrentTimescale: {CurrentTimescale}",
                $"SkeletonTimescale {SkeletonTimescale}", $"track.Animation.Duration  {run.Length}",
                $"now duration:{run.Length / CurrentTimescale / SkeletonTimescale}");
    }

    void SetAnimatinoEndFromData(SkeletonRun run) => run.End = animationEndTimes![run.Animation];
}
