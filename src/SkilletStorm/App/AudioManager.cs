namespace SkilletStorm;

/// <summary>Plays music and sounds.</summary>
public partial class AudioManager : SingletonPersistent<AudioManager>
{
    public Dictionary<string, List<string>>? dicPathAudio;
    public List<string>? list_define_audio_loop, list_define_audio_music, list_ignor_timescale;

    /// <summary>Takes the table that tells which sounds loop, which are music and which go on while the game is paused.</summary>
    public void GetPathAudioFromJson(Dictionary<string, List<string>>? data)
    {
        dicPathAudio = data ?? throw new InvalidDataException("The sound table is missing");
        list_define_audio_loop = data.GetValueOrDefault("audio_loop");
        list_define_audio_music = data.GetValueOrDefault("audio_music");
        list_ignor_timescale = data.GetValueOrDefault("audio_ignor_pause");
    }

    public void StopOneMusic(string name) { }
}
