/*
 * Ties the sliders and buttons to three stored volumes: music, sound and voices. Each control ends
 * in SetMusic, SetSound or SetVoices, which stores the tidied value and puts the slider on what
 * the store then gives back. InitVolumes does the wiring and has to run before the controls
 * answer.
 */
namespace SkilletStorm;

// Each change is kept at once, and heard.
public sealed partial class UISetting
{
    const float MusicAgain = 0.8f, SoundAgain = 0.65f, VolumeStep = 0.1f, ListensAfter = 0.15f;

    [FromTemplate] Slider sliderMusic = null!, sliderSound = null!, sliderSoundCus = null!;
    [FromTemplate] Button btnMusicOn = null!, btnMusicOff = null!, btnSoundOn = null!, btnSoundOff = null!;
    [FromTemplate] Button btnMusicUp = null!, btnMusicDown = null!, btnSoundUp = null!, btnSoundDown = null!, btnSoundCusUp = null!, btnSoundCusDown = null!;

    static AudioManager Audio => AudioManager.Instance;

    void InitVolumes()
    {
        On(sliderMusic, SetMusic);
        On(sliderSound, volume => SetSound(volume, ListensAfter));
        On(sliderSoundCus, SetVoices);
        // The "on" button is the one seen while music plays, so pressing it silences; its twin
        // brings back a fixed volume, not the earlier one.
        On(btnMusicOn, () => SetMusic(0));
        On(btnMusicOff, () => SetMusic(MusicAgain));
        On(btnSoundOn, () => SetSound(0));
        On(btnSoundOff, () => SetSound(SoundAgain));
        // A step may overshoot, as 0.95 + 0.1 = 1.05; Kept brings it back into range.
        On(btnMusicUp, () => SetMusic(AudioConstant.GetVolumeMusic() + VolumeStep));
        On(btnMusicDown, () => SetMusic(AudioConstant.GetVolumeMusic() - VolumeStep));
        On(btnSoundUp, () => SetSound(AudioConstant.GetVolumeSound() + VolumeStep));
        On(btnSoundDown, () => SetSound(AudioConstant.GetVolumeSound() - VolumeStep));
        On(btnSoundCusUp, () => SetVoices(AudioConstant.GetVolumeSoundCus() + VolumeStep));
        On(btnSoundCusDown, () => SetVoices(AudioConstant.GetVolumeSoundCus() - VolumeStep));
    }

    static void On(Slider slider, Action<float> moved)
    {
        // Clearing first lets InitVolumes run again without a control answering twice.
        slider.Changed.Clear();
        slider.Changed.Add(moved);
    }

    /// <summary>The click is heard as loud as it is from now on.</summary>
    static void On(Button button, Action clicked)
    {
        button.Clicked.Clear();
        button.Clicked.Add(clicked);
        button.Clicked.Add(Audio.PlaySoundBtn);
    }

    void SetMusic(float volume)
    {
        AudioConstant.SetVolumeMusic(Kept(volume));
        ShowMusic();
        if (volume > 0) Audio.PlayMusicRealtime(AudioConstant.GetVolumeMusic());
        else Audio.StopMusicSingle(TypeAudio.Music_Map);
    }

    /// <param name="listensAfter">A slider is heard where it comes to rest.</param>
    void SetSound(float volume, float listensAfter = 0)
    {
        AudioConstant.SetVolumeSound(Kept(volume));
        ShowSound();
        // Buttons leave the delay at 0, because their own click is already the sample.
        if (listensAfter > 0) HearSoon(Audio.PlaySoundBtn);
    }

    void SetVoices(float volume)
    {
        AudioConstant.SetVolumeSoundCus(Kept(volume));
        sliderSoundCus.SetQuietly(AudioConstant.GetVolumeSoundCus());
        HearSoon(SayHello);
    }

    static void SayHello() => Audio.PlayMusicNormalCus(TypeAudio.Happy_Female1);

    void HearSoon(Action sound)
    {
        // Each move replaces the sound still waiting, so a drag is heard once, 0.15 seconds after
        // its last change.
        Unschedule(sound);
        Schedule(sound, ListensAfter);
    }

    /// <summary>
    /// Rounding to three places removes the float dust of repeated steps; the limits turn 1.05 into
    /// 1 and -0.05 into 0.
    /// </summary>
    static float Kept(float volume) => Math.Clamp(MathF.Round(volume, 3), 0, 1);

    void ShowMusic() => ShowVolume(sliderMusic, btnMusicOn, btnMusicOff, AudioConstant.GetVolumeMusic());

    void ShowSound() => ShowVolume(sliderSound, btnSoundOn, btnSoundOff, AudioConstant.GetVolumeSound());

    /// <summary>
    /// One button of the pair is visible at a time: at 0.3 it is "on", at 0 it is "off".
    /// </summary>
    static void ShowVolume(Slider slider, Button on, Button off, float volume)
    {
        slider.SetQuietly(volume);
        (on.Node.Active, off.Node.Active) = (volume > 0, volume <= 0);
    }
}
