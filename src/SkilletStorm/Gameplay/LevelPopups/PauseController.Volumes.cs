using Gameplay;

namespace SkilletStorm;

// Music and sounds: a slider each, and a button that silences them.
public sealed partial class PauseController
{
    const float SoundAgain = 0.65f, MusicAgain = 0.8f;

    [FromTemplate] Button? soundButton_Mute, musicButton_Mute;
    [FromTemplate] Slider? soundSlider, musicSlider;
    public Sprite? sprSoundOn, sprSoundOff, sprMusicOn, sprMusicOff;

    void SetupVolumes()
    {
        OnPressed_SFX(true, APIManager.Instance.SoundVolume);
        OnPressed_SFX(false, APIManager.Instance.MusicVolume);
        soundSlider!.Changed.Add(value => OnPressed_SFX(true, value));
        musicSlider!.Changed.Add(value => OnPressed_SFX(false, value));
        soundButton_Mute!.Clicked.Add(() => Toggle(true, APIManager.Instance.SoundVolume, SoundAgain));
        musicButton_Mute!.Clicked.Add(() => Toggle(false, APIManager.Instance.MusicVolume, MusicAgain));
    }

    void Toggle(bool sound, float volume, float again)
    {
        OnPressed_SFX(sound, volume == 0 ? again : 0);
        Click();
    }

    void OnPressed_SFX(bool sound, float value)
    {
        (sound ? soundSlider : musicSlider)!.SetQuietly(value);
        (sound ? soundButton_Mute : musicButton_Mute)!.Node.Get<Image>()!.Sprite = (sound, value > 0) switch
        {
            (true, true) => sprSoundOn, (true, false) => sprSoundOff, (false, true) => sprMusicOn, _ => sprMusicOff,
        };
        if (sound) APIManager.Instance.SoundVolume = value;
        else APIManager.Instance.MusicVolume = value;
    }
}
