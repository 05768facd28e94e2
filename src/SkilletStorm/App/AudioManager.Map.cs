using Gameplay;

namespace SkilletStorm;

// The music of the map. That of the whole game plays on from visit to visit; a restaurant's own begins anew each time.
public sealed partial class AudioManager
{
    bool isPlayMusicMapDefault = true, firstTimePlay = true;

    /// <summary>What played before ends at once, not when the restaurant's sounds are there: the map may be heard by then, or a popup over it.</summary>
    public void PlayMusicMap()
    {
        if (!isPlayMusicMapDefault || firstTimePlay) StopAllMusic();
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(GameplayManager.CurrentRestaurant, () =>
        {
            var isOwn = list_clip_game_play.ContainsKey(nameof(TypeAudio.Music_Map));
            if (isOwn || !isPlayMusicMapDefault || firstTimePlay) BeginMusicMap();
            isPlayMusicMapDefault = !isOwn;
        }, null);
    }

    void BeginMusicMap()
    {
        var waits = pausedAlone.Contains(nameof(TypeAudio.Music_Map));
        Channel(nameof(TypeAudio.Music_Map))?.Node.Destroy(); // it has the tune of another restaurant
        PlayMusicNormal(TypeAudio.Music_Map);
        if (waits) PauseMusicSingle(TypeAudio.Music_Map);
        ScreenMusic.Play();
        firstTimePlay = false;
    }

    /// <summary>Another scene has begun.</summary>
    public void ResetMusicMap() => isPlayMusicMapDefault = false;
}
