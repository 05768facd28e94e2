namespace SkilletStorm;

// What cooks sounds as long as it cooks. Several pans share one sound, which lasts as long as the last of them.
public sealed partial class AudioManager
{
    /// <summary>By the name of the sound: what will end it, after how many seconds, and when it was last asked for.</summary>
    readonly Dictionary<string, Tween> dic_tween_cook = [];
    readonly Dictionary<string, float> dic_time_off_cook = [];
    readonly Dictionary<string, double> dic_record_time_cook = [];

    public void PlaySoundCooking(string audioName, float time, string? itemName)
    {
        PlayMusicNormal(TypeAudio.None, audioName);
        dic_record_time_cook.TryAdd(audioName, Clock.Real);
        if (dic_tween_cook.TryGetValue(audioName, out var pending))
        {
            var remaining = dic_time_off_cook.GetValueOrDefault(audioName) - (Clock.Real - dic_record_time_cook[audioName]);
            dic_record_time_cook[audioName] = Clock.Real;
            if (remaining > time) return;
            pending.Kill();
            dic_tween_cook.Remove(audioName);
        }
        dic_time_off_cook[audioName] = Math.Max(time, 0);
        dic_tween_cook[audioName] = Tween.Delay(Math.Max(time, 0), () =>
        {
            StopOneMusic(audioName);
            dic_tween_cook.Remove(audioName);
        }).For(this);
    }

    public void ResetMusicGamePlay()
    {
        foreach (var stop in dic_tween_cook.Values) stop.Kill();
        dic_tween_cook.Clear();
        dic_time_off_cook.Clear();
        dic_record_time_cook.Clear();
    }
}
