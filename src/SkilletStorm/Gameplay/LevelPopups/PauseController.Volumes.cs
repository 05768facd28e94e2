/*
 * Keeps the two volumes of APIManager in step with their sliders and mute buttons. Slider moves,
 * steps and mutes all end in OnPressed_SFX, which updates slider, picture and stored volume
 * together. The bool passed around picks the channel: true for sounds, false for music.
 */
using Gameplay;

namespace SkilletStorm;

// Music and sounds: a slider each with a button at both ends, and one that silences them.
public sealed partial class PauseController
{
    const float SoundAgain = 0.65f, MusicAgain = 0.8f, Step = 0.1f;

    [FromTemplate] Button soundButton_Mute = null!, musicButton_Mute = null!;
    [FromTemplate] Button soundButton_Minus = null!, soundButton_Plus = null!, musicButton_Minus = null!, musicButton_Plus = null!;
    [FromTemplate] Slider soundSlider = null!, musicSlider = null!;
    public Sprite sprSoundOn = null!, sprSoundOff = null!, sprMusicOn = null!, sprMusicOff = null!;

    void SetupVolumes()
    {
        // The stored volumes run through the same path as a change, so the controls start out
        // right before their handlers are added.
        OnPressed_SFX(true, APIManager.Instance.SoundVolume);
        OnPressed_SFX(false, APIManager.Instance.MusicVolume);
        soundSlider.Changed.Add(value => OnPressed_SFX(true, value));
        musicSlider.Changed.Add(value => OnPressed_SFX(false, value));
        // The volume is read inside the lambda, at the click; read here, it would stay that of the
        // popup's opening.
        soundButton_Mute.Clicked.Add(() => Toggle(true, APIManager.Instance.SoundVolume, SoundAgain));
        musicButton_Mute.Clicked.Add(() => Toggle(false, APIManager.Instance.MusicVolume, MusicAgain));
        soundButton_Minus.Clicked.Add(() => OnPressed_SFXAppend(true, -Step));
        soundButton_Plus.Clicked.Add(() => OnPressed_SFXAppend(true, Step));
        musicButton_Minus.Clicked.Add(() => OnPressed_SFXAppend(false, -Step));
        musicButton_Plus.Clicked.Add(() => OnPressed_SFXAppend(false, Step));
    }

    /// <summary>In whole percent, so that steps down end in silence.</summary>
    void OnPressed_SFXAppend(bool sound, float add)
    {
        // Rounding removes the drift of float sums: 0.8 reaches exactly 0 after eight steps, which
        // Toggle's test for 0 relies on. Clamping turns 0.05 - 0.1 into 0.
        OnPressed_SFX(sound, Math.Clamp(MathF.Round((sound ? APIManager.Instance.SoundVolume : APIManager.Instance.MusicVolume) + add, 2), 0, 1));
        Click();
    }

    void Toggle(bool sound, float volume, float again)
    {
        // The level before muting isn't remembered: sounds at 0.3 go to 0 and come back at 0.65.
        OnPressed_SFX(sound, volume == 0 ? again : 0);
        Click();
    }

    /// <summary>
    /// Changed leads back into this method, hence SetQuietly for the slider. The picture depends on
    /// value &gt; 0, so a slider dragged to 0 looks muted too.
    /// </summary>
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
