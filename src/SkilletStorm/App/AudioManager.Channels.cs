namespace SkilletStorm;

// Each sound has one channel.
public partial class AudioManager
{
    public void PauseAllMusic() { }

    /// <param name="isResumePause">After a pause of the level: what cooks and the level's music go on too.</param>
    public void UnPauseAllMusic(bool isResumePause) { }
    public void StopAllMusic() { }
    public void PauseMusicSingle(TypeAudio audioType) { }
    public void StopMusicSingle(TypeAudio audioType) { }

    /// <summary>Ends by itself.</summary>
    public void PlaySoundCooking(string audioName, float time, string? itemName) { }

    /// <summary>A customer's voice, which has its own volume.</summary>
    public void PlayMusicNormalCus(TypeAudio audioType, string audioName = "") => PlayMusicNormal(audioType, audioName);
}
