namespace SkilletStorm;

/// <summary>
/// Plays music and sounds. Each has a name: that of a <see cref="TypeAudio"/>, or one that the kitchen's files give. A name that no sound
/// has is silent.
/// </summary>
public sealed partial class AudioManager : SingletonPersistent<AudioManager>
{
    /// <summary>The sounds of the current restaurant, and those of the whole game.</summary>
    public readonly Dictionary<string, Sound> list_clip_game_play = [], list_clip_basic = [];

    /// <summary>Whose sounds the first list holds.</summary>
    public int Cache_RestID;

    public Dictionary<string, List<string>>? dicPathAudio;

    /// <summary>Which sounds loop, which are music, and which also begin while the game is paused.</summary>
    public List<string>? list_define_audio_loop, list_define_audio_music, list_ignor_timescale;

    public void GetPathAudioFromJson(Dictionary<string, List<string>>? data)
    {
        dicPathAudio = data ?? throw new InvalidDataException("The sound table is missing");
        list_define_audio_loop = data.GetValueOrDefault("audio_loop");
        list_define_audio_music = data.GetValueOrDefault("audio_music");
        list_ignor_timescale = data.GetValueOrDefault("audio_ignor_pause");
    }

    protected override void OnEnabled()
    {
        AudioConstant.SetStateAudio(StateAudio.Normal);
        Button.Tapped += ClickIfSilent;
    }

    protected override void OnDisabled() => Button.Tapped -= ClickIfSilent;

    // No button is silent: one that has started nothing else clicks. What covers the whole screen is no button to the eye.

    const float Widest = 0.9f * Screen.HeartWidth;
    bool hasStarted;

    protected override void OnLateFrame() => hasStarted = false;

    void ClickIfSilent(Button button)
    {
        if (!hasStarted && button.IsAlive() && button.Node.Area.Width < Widest) PlaySoundBtn();
    }

    public void PlaySoundBtn() => PlayMusicNormal(TypeAudio.Sound_Click_Button);

    public void PlaySoundOpenPopup() => PlayMusicNormal(TypeAudio.Open_Popup);

    /// <summary>Closing a popup is a click like any other.</summary>
    public void PlaySoundClosePopup() => PlayMusicNormal(TypeAudio.Sound_Click_Button);

    /// <summary>From its beginning, also when it is playing.</summary>
    /// <param name="audio_name">Counts for <see cref="TypeAudio.None"/>.</param>
    public void PlayMusicNormal(TypeAudio audioType, string audio_name = "", bool isFade = false) => Play(NameOf(audioType, audio_name), isFade, false);

    /// <summary>One that is playing goes on.</summary>
    public void PlayMusicNormal2(TypeAudio audioType, string audio_name = "", bool isFade = false) => Play(NameOf(audioType, audio_name), isFade, true);

    /// <summary>A customer speaks.</summary>
    public void PlayMusicNormalCus(TypeAudio audioType, string audio_name = "")
    {
        var name = NameOf(audioType, audio_name);
        voices.Add(name);
        Play(name, false, false);
    }

    void Play(string name, bool isFade, bool goesOn)
    {
        var volume = VolumeOf(name);
        if (volume <= 0 || AudioConstant.stateAudio == StateAudio.Pause && list_ignor_timescale?.Contains(name) != true) return;
        hasStarted = true;
        if (Channel(name) is not { } channel)
        {
            MakeChannel(name, isFade);
            return;
        }
        SetVolume(channel, volume);
        if (goesOn && channel.IsPlaying) return;
        pausedAlone.Remove(name);
        channel.Node.Active = false;
        channel.Node.Active = true;
    }

    static string NameOf(TypeAudio type, string name) => type == TypeAudio.None ? name : type.ToString();

    bool IsMusic(string name) => list_define_audio_music?.Contains(name) == true;

    /// <summary>What customers have said so far: it has a volume of its own.</summary>
    readonly HashSet<string> voices = [];

    /// <summary>Who wants no sounds wants no voices either.</summary>
    float VolumeOf(string name) => IsMusic(name) ? AudioConstant.GetVolumeMusic()
        : voices.Contains(name) && AudioConstant.GetVolumeSound() > 0 ? AudioConstant.GetVolumeSoundCus() : AudioConstant.GetVolumeSound();
}
