namespace SkilletStorm;

// Each name has one channel: a node with a speaker, which plays whenever it is switched on.
public sealed partial class AudioManager
{
    const float FadeSeconds = 5;
    readonly Dictionary<string, Speaker> listAudioPlay = [];

    /// <summary>What was paused alone goes on alone: a screen has music of its own.</summary>
    readonly HashSet<string> pausedAlone = [];

    /// <summary>The channels lie below it.</summary>
    [NonSerialized] public Node? AudioParent;

    Node Parent => AudioParent.IsAlive() ? AudioParent : Node;

    Speaker? Channel(string name) => listAudioPlay.GetValueOrDefault(name) is { } channel && channel.IsAlive() && !channel.Node.IsDying ? channel : null;

    void MakeChannel(string name, bool isFade)
    {
        if ((list_clip_game_play.GetValueOrDefault(name) ?? list_clip_basic.GetValueOrDefault(name)) is not { } clip) return;
        if (IsMusic(name)) QX.Tools.AudioController.Instance?.GiveWay();
        var channel = new Node(name, Parent).Add<Speaker>();
        (channel.Sound, channel.PlaysWhenShown, channel.Loop) = (clip, true, list_define_audio_loop?.Contains(name) == true);
        channel.Volume = isFade ? 0 : VolumeOf(name);
        if (isFade) channel.FadeTo(FadeSeconds, VolumeOf(name)).InRealTime();
        channel.Play();
        listAudioPlay[name] = channel;
        pausedAlone.Remove(name);
    }

    static void SetVolume(Speaker channel, float volume)
    {
        Tween.KillAll(channel); // it may still be fading in
        channel.Volume = volume;
    }

    /// <summary>While the player moves the slider.</summary>
    public void PlayMusicRealtime(float volume)
    {
        if (Channel(nameof(TypeAudio.Music_Map)) is not { } channel)
        {
            MakeChannel(nameof(TypeAudio.Music_Map), false);
            return;
        }
        SetVolume(channel, volume);
        channel.Node.Active = true;
    }

    /// <summary>The music of the map waits even if it is still to begin.</summary>
    public void PauseMusicSingle(TypeAudio audioType)
    {
        pausedAlone.Add(audioType.ToString());
        Channel(audioType.ToString())?.Pause();
    }

    /// <param name="patience">Seconds in which another screen may come that lets it wait on.</param>
    public void UnPauseSingleAudio(TypeAudio audioType, float patience = 0)
    {
        var name = audioType.ToString();
        pausedAlone.Remove(name);
        if (patience > 0) Tween.Delay(patience, GoOn).InRealTime().For(this);
        else GoOn();

        void GoOn()
        {
            if (!pausedAlone.Contains(name)) Channel(name)?.Resume();
        }
    }

    public void StopMusicSingle(TypeAudio audioType) => StopOneMusic(audioType.ToString());

    /// <summary>Nobody turns it up again, and the next of its name has a channel of its own.</summary>
    public void FadeOut(TypeAudio audioType, float seconds)
    {
        if (Channel(audioType.ToString()) is not { } channel) return;
        listAudioPlay.Remove(audioType.ToString());
        channel.FadeTo(seconds, 0).InRealTime().Finally(channel.Node.Destroy);
    }

    public void StopOneMusic(string name)
    {
        if (Channel(name) is { } channel) channel.Node.Active = false;
    }

    /// <summary>With the cooking sounds, whose time stands still.</summary>
    public void PauseAllMusic()
    {
        foreach (var name in listAudioPlay.Keys) Channel(name)?.Pause();
        AudioConstant.SetStateAudio(StateAudio.Pause);
        HoldCooking();
    }

    /// <param name="isResumePause">After a pause of the level: its music begins if it has not played yet.</param>
    public void UnPauseAllMusic(bool isResumePause)
    {
        AudioConstant.SetStateAudio(StateAudio.Normal);
        foreach (var name in listAudioPlay.Keys)
            if (Channel(name) is { } channel)
            {
                SetVolume(channel, VolumeOf(name));
                if (!pausedAlone.Contains(name) && !dic_tween_cook.ContainsKey(name)) channel.Resume();
            }
        HoldCooking();
        if (isResumePause && AudioConstant.GetVolumeMusic() > 0 && Channel(nameof(TypeAudio.Music_Bg_GamePlay)) == null)
            PlayMusicNormal(TypeAudio.Music_Bg_GamePlay, isFade: true);
    }

    public void StopAllMusic()
    {
        foreach (var channel in listAudioPlay.Values)
            if (channel.IsAlive())
            {
                channel.Stop();
                channel.Node.Destroy();
            }
        listAudioPlay.Clear();
        pausedAlone.Clear();
        ResetMusicGamePlay(); // what has ended early must not end the next of its name
    }

    /// <summary>The next music of the map then begins anew.</summary>
    public void StopAllMusicForce()
    {
        StopAllMusic();
        firstTimePlay = true;
    }
}
