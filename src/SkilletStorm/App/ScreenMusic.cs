namespace SkilletStorm;

/// <summary>A screen on the map with music of its own. That of the map waits, and screens that follow each other share one tune.</summary>
public sealed class ScreenMusic : Component
{
    const float Patience = 0.5f;
    static int showing;

    static ScreenMusic() => StageHost.Stopped += () => showing = 0;

    /// <summary>What has to wait when something else on the map begins a tune.</summary>
    public static TypeAudio Below => showing > 0 ? TypeAudio.Music_Event : TypeAudio.Music_Map;

    protected override void OnEnabled()
    {
        showing++;
        if (AudioManager.IsInstanced) Play();
    }

    /// <summary>Also when the music of the map has just begun: after a level such a screen may be open first.</summary>
    internal static void Play()
    {
        if (showing == 0) return;
        AudioManager.Instance.PauseMusicSingle(TypeAudio.Music_Map);
        AudioManager.Instance.PlayMusicNormal2(TypeAudio.Music_Event);
    }

    protected override void OnDisabled()
    {
        if (--showing > 0 || !AudioManager.IsInstanced) return;
        Tween.Delay(Patience, EndIfLast).InRealTime().For(AudioManager.Instance);
        AudioManager.Instance.UnPauseSingleAudio(TypeAudio.Music_Map, Patience);
    }

    static void EndIfLast()
    {
        if (showing == 0) AudioManager.Instance.StopMusicSingle(TypeAudio.Music_Event);
    }
}
