using Gameplay;

namespace SkilletStorm;

// The music of the map. That of the whole game plays on from visit to visit; a restaurant's own begins anew each time.
public sealed partial class AudioManager
{
    bool isPlayMusicMapDefault = true, firstTimePlay = true;

    public void PlayMusicMap() => AssetBundleLoader.Instance.LoadAudioBundleGamePlay(GameplayManager.CurrentRestaurant, () =>
    {
        var isOwn = list_clip_game_play.ContainsKey(nameof(TypeAudio.Music_Map));
        if (isOwn || !isPlayMusicMapDefault || firstTimePlay)
        {
            StopAllMusic();
            PlayMusicNormal(TypeAudio.Music_Map);
            ScreenMusic.Play();
            firstTimePlay = false;
        }
        isPlayMusicMapDefault = !isOwn;
    }, null);

    /// <summary>Another scene has begun.</summary>
    public void ResetMusicMap() => isPlayMusicMapDefault = false;
}
