/*
 * Keeps two kinds of sound settings: the volumes go through DataUtils under their keys, while the
 * state and location live only in static properties. Those two are set from outside and go back to
 * their first values when the stage host stops.
 */
namespace SkilletStorm;

public enum StateAudio
{
    Normal = 0,
    Pause = 1,
}

public enum LocationAudio
{
    GamePlay = 0,
    Map = 1,
}

/// <summary>The volumes that the player chose, 0 to 1, and what sounds at all right now.</summary>
public static partial class AudioConstant
{
    /// <summary>
    /// Used until the player has set a volume; voices share the default of sounds but have their
    /// own key.
    /// </summary>
    const float MusicDefault = 0.8f, SoundDefault = 0.65f;
    public const string MusicKey = "KeyVolumeMusic", SoundKey = "KeyVolumeSound", VoiceKey = "KeyVolumeSoundCus";

    /// <summary>
    /// Static values outlive a stopped stage within the process, so without this the next one could
    /// begin paused or on the map.
    /// </summary>
    static AudioConstant() => StageHost.Stopped += () => (stateAudio, locationAudio) = (StateAudio.Normal, LocationAudio.GamePlay);

    public static StateAudio stateAudio { get; private set; }
    public static LocationAudio locationAudio { get; private set; }

    public static float GetVolumeMusic() => DataUtils.GetFloat(MusicKey, MusicDefault);
    public static void SetVolumeMusic(float volume) => DataUtils.SetFloat(MusicKey, volume);
    public static float GetVolumeSound() => DataUtils.GetFloat(SoundKey, SoundDefault);
    public static void SetVolumeSound(float volume) => DataUtils.SetFloat(SoundKey, volume);

    /// <summary>That of the customers' voices.</summary>
    public static float GetVolumeSoundCus() => DataUtils.GetFloat(VoiceKey, SoundDefault);
    public static void SetVolumeSoundCus(float volume) => DataUtils.SetFloat(VoiceKey, volume);

    public static void SetStateAudio(StateAudio state) => stateAudio = state;
    public static void SetLocation(LocationAudio location) => locationAudio = location;
}
