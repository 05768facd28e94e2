namespace SkilletStorm;

/// <summary>The volumes that the player chose, 0 to 1.</summary>
public static partial class AudioConstant
{
    const float MusicDefault = 0.8f, SoundDefault = 0.65f;
    const string MusicKey = "KeyVolumeMusic", SoundKey = "KeyVolumeSound";

    public static float GetVolumeMusic() => DataUtils.GetFloat(MusicKey, MusicDefault);
    public static void SetVolumeMusic(float volume) => DataUtils.SetFloat(MusicKey, volume);
    public static float GetVolumeSound() => DataUtils.GetFloat(SoundKey, SoundDefault);
    public static void SetVolumeSound(float volume) => DataUtils.SetFloat(SoundKey, volume);
}
