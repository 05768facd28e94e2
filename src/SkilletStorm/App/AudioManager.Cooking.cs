namespace SkilletStorm;

// What cooks sounds as long as it cooks. Several pans share one sound, which lasts as long as the last of them.
public sealed partial class AudioManager
{
    /// <summary>By the name of the sound: what will end it.</summary>
    readonly Dictionary<string, Tween> dic_tween_cook = [];

    public void PlaySoundCooking(string audioName, float time, string? itemName)
    {
        PlayMusicNormal(TypeAudio.None, audioName);
        if (dic_tween_cook.TryGetValue(audioName, out var pending))
        {
            if (pending.Seconds - pending.Elapsed > time) return;
            pending.Kill();
        }
        dic_tween_cook[audioName] = Tween.Delay(time, () =>
        {
            StopOneMusic(audioName);
            dic_tween_cook.Remove(audioName);
        }).For(this);
    }

    public void ResetMusicGamePlay()
    {
        foreach (var stop in dic_tween_cook.Values) stop.Kill();
        dic_tween_cook.Clear();
    }
}
