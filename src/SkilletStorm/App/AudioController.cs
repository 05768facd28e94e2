namespace QX.Tools;

/// <summary>The music and the click of a scene that brings its own.</summary>
public sealed class AudioController : Singleton<AudioController>
{
    const float FadeSeconds = 0.2f;
    public Speaker? audioMusic, audioClick;
    public bool isPlay;

    [FromTemplate] public void PlayMusic()
    {
        if (audioMusic is not { Sound: not null, IsPlaying: false } music) return;
        isPlay = true;
        music.Volume = 0;
        music.Play();
        music.FadeTo(FadeSeconds, AudioConstant.GetVolumeMusic());
    }

    [FromTemplate] public void StopMusic()
    {
        if (audioMusic is not { IsPlaying: true } music) return;
        isPlay = false;
        music.Stop();
    }

    [FromTemplate] public void PlayButtonClickSound()
    {
        if (audioClick is not { Sound: not null } click) return;
        click.Volume = AudioConstant.GetVolumeSound();
        click.Play();
    }
}
