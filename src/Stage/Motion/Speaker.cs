namespace Stage;

/// <summary>Plays one sound. Without a sound there is silence, not an error. Hiding the node always stops it.</summary>
public sealed class Speaker : Component
{
    readonly Watch played = new();
    int voice;
    bool isPaused;

    public Sound? Sound { get; set; }
    public float Volume { get; set { field = value; Tell(); } } = 1;
    public bool Loop { get; set; }
    public bool PlaysWhenShown { get; set; }
    public bool IsPlaying => voice != 0 && !isPaused && (Loop || played.Seconds < Sound!.Seconds);

    /// <summary>From the start, also when it is playing.</summary>
    public void Play()
    {
        Stop();
        if (Sound == null || !IsRunning) return;
        voice = StageHost.Setup.Sound.Start(Sound, Volume, Loop, 0);
        played.Start();
        Speakers.Playing.Add(this);
    }

    public void Stop()
    {
        if (voice == 0) return;
        StageHost.Setup.Sound.Stop(voice);
        (voice, isPaused) = (0, false);
        played.Reset();
        Speakers.Playing.Remove(this);
    }

    public void Pause() => Hold(true);
    public void Resume() => Hold(false);

    void Hold(bool on)
    {
        isPaused = on;
        if (on) played.Stop();
        else if (voice != 0) played.Start();
        Tell();
    }

    /// <summary>Hands volume and pause to the voice.</summary>
    internal void Tell()
    {
        if (voice != 0) StageHost.Setup.Sound.Set(voice, Volume, isPaused || Speakers.ArePaused);
    }

    internal override void Switched(bool on)
    {
        if (!on) Stop();
        else if (PlaysWhenShown) Play();
    }
}
