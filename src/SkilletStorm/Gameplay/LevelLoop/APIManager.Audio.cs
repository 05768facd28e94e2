namespace Gameplay;

// The sounds of a level. Only what is forced sounds before it starts.
public sealed partial class APIManager
{
    readonly Dictionary<string, bool> isCusMale = [];
    bool _IsPlayedBackgroudMusic, _IsPauseBackgroudMusic;

    static AudioManager Audio => AudioManager.Instance;

    /// <summary>Starts the level's music or lets it go on, also if both the goal and the level ask for it; without a value it pauses.</summary>
    public void IsActiveBackgroudMusic(bool value, bool isResumePause)
    {
        if (DebugGo.IsInstanced) return;
        if (!value)
        {
            if (!_IsPlayedBackgroudMusic || _IsPauseBackgroudMusic) return;
            _IsPauseBackgroudMusic = true;
            Audio.PauseAllMusic();
            return;
        }
        var (hasBegun, wasPaused) = (_IsPlayedBackgroudMusic, _IsPauseBackgroudMusic);
        (_IsPlayedBackgroudMusic, _IsPauseBackgroudMusic) = (true, false);
        if (!hasBegun) Audio.PlayMusicNormal(TypeAudio.Music_Bg_GamePlay, "", true);
        else if (wasPaused) Audio.UnPauseAllMusic(isResumePause);
        else if (isResumePause) Audio.PlayMusicNormal2(TypeAudio.Music_Bg_GamePlay); // it may have sunk before a loss
    }

    public void StopBackgroudMusic()
    {
        if (!_IsPlayedBackgroudMusic) return;
        _IsPlayedBackgroudMusic = _IsPauseBackgroudMusic = false;
        Audio.StopAllMusic();
        Audio.UnPauseAllMusic(false);
    }

    public float SoundVolume { get => AudioConstant.GetVolumeSound(); set => AudioConstant.SetVolumeSound(value); }
    public float MusicVolume { get => AudioConstant.GetVolumeMusic(); set => AudioConstant.SetVolumeMusic(value); }

    /// <summary>Takes the kinds of customers by their voices.</summary>
    public void SetupSounds(string[]? fels, string[]? mals)
    {
        foreach (var kind in fels ?? []) isCusMale[kind] = false;
        foreach (var kind in mals ?? []) isCusMale[kind] = true;
    }

    public void StopSound(TypeAudio type) => Audio.StopMusicSingle(type);

    public void PlaySound(TypeAudio type, bool force = false)
    {
        if ((force || GameplayManager.LevelStarted) && !DebugGo.IsInstanced) Audio.PlayMusicNormal(type);
    }

    /// <param name="playTime">Above 0: the sound of something cooking, which ends then.</param>
    public void PlaySound(string? type, string? itemName, float playTime, float delay)
    {
        if (!GameplayManager.LevelStarted || DebugGo.IsInstanced || string.IsNullOrEmpty(type)) return;
        After(delay, () =>
        {
            if (playTime > 0) Audio.PlaySoundCooking(type, playTime, itemName);
            else Audio.PlayMusicNormal(TypeAudio.None, type);
        });
    }

    /// <param name="code">Null: the usual tap.</param>
    public void PlaySound_TapFood(string? code, float delay = 0) => After(delay, () =>
    {
        if (code == null) PlaySound(TypeAudio.Sound_Tap_Food);
        else PlaySound(code, null, 0, 0);
    });

    static void After(float delay, Action call)
    {
        if (delay > 0) Tween.Delay(delay, call).InRealTime();
        else call();
    }
}
