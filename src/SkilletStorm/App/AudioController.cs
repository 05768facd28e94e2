/*
 * Plays a scene's own music, fading it in to the player's volume, and its button click; GiveWay
 * fades the music out and then destroys the node.
 */
namespace QX.Tools;

/// <summary>The music and the click of a scene that brings its own.</summary>
public sealed class AudioController : Singleton<AudioController>
{
    const float FadeSeconds = 0.2f, LeaveSeconds = 0.8f;
    public Speaker? audioMusic, audioClick;
    public bool isPlay;
    bool isLeaving;

    [FromTemplate] public void PlayMusic()
    {
        // Music that already plays is left alone, so a second call does not restart it.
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

    /// <summary>Other music begins: this one fades and goes.</summary>
    public void GiveWay()
    {
        // A second call must not start another fade and destroy the node twice.
        if (isLeaving) return;
        isLeaving = true;
        if (audioMusic is { IsPlaying: true } music) music.FadeTo(LeaveSeconds, 0).InRealTime().OnDone(() => Node.Destroy());
        else Node.Destroy();
    }

    [FromTemplate] public void PlayButtonClickSound()
    {
        if (audioClick is not { Sound: not null } click) return;
        // Read at each click, so a changed setting counts at once.
        click.Volume = AudioConstant.GetVolumeSound();
        click.Play();
    }
}
