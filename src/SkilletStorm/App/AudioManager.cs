namespace SkilletStorm;

/// <summary>Plays music and sounds.</summary>
public partial class AudioManager : SingletonPersistent<AudioManager>
{
    /// <summary>The sounds of the current restaurant, and those of the whole game.</summary>
    public readonly Dictionary<string, Sound> list_clip_game_play = [], list_clip_basic = [];

    /// <summary>Whose sounds the first list holds.</summary>
    public int Cache_RestID;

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

    public void PlayMusicNormal(TypeAudio _audioType, string _audio_name = "", bool isFade = false) { }

    public void PlaySoundBtn() => PlayMusicNormal(TypeAudio.Sound_Click_Button);

    public void PlaySoundOpenPopup() => PlayMusicNormal(TypeAudio.Open_Popup);

    public void PlaySoundClosePopup() => PlayMusicNormal(TypeAudio.Sound_Click_Button);
}
