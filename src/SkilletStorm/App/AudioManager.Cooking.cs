using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// What cooks sounds as long as it cooks. Several pans share one sound, which lasts as long as the last of them.
public sealed partial class AudioManager
{
    /// <summary>By the name of the sound: what will end it.</summary>
    readonly Dictionary<string, Tween> dic_tween_cook = [];

    public void PlaySoundCooking(string audioName, float time, string? itemName)
    {
        PlayMusicNormal(TypeAudio.None, audioName);
        var pending = dic_tween_cook.GetValueOrDefault(audioName);
        if (pending == null || pending.Seconds - pending.Elapsed <= time)
        {
            pending.Kill();
            dic_tween_cook[audioName] = Tween.Delay(time, () =>
            {
                StopOneMusic(audioName);
                dic_tween_cook.Remove(audioName);
            }).For(this);
        }
        HoldCooking();
    }

    /// <summary>What cooks is silent while the kitchen or all sound stands still, and is heard for the rest of its time afterwards.</summary>
    public void HoldCooking()
    {
        var waits = AudioConstant.stateAudio == StateAudio.Pause || GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.TRUE;
        foreach (var (name, stop) in dic_tween_cook)
            if (waits)
            {
                Channel(name)?.Pause();
                stop.Pause();
            }
            else
            {
                var channel = Channel(name);
                channel?.Resume();
                if (channel is not { IsPlaying: true }) PlayMusicNormal(TypeAudio.None, name); // the sound was off when it began
                stop.Resume();
            }
    }

    /// <summary>With quick cooking all is ready in a moment.</summary>
    public void EndCooking()
    {
        foreach (var name in dic_tween_cook.Keys) StopOneMusic(name);
        ResetMusicGamePlay();
    }

    public void ResetMusicGamePlay()
    {
        foreach (var stop in dic_tween_cook.Values) stop.Kill();
        dic_tween_cook.Clear();
    }
}
