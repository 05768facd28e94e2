namespace Stage;

/// <summary>Plays one sound. Without a sound there is silence, not an error.</summary>
public sealed class Speaker : Component
{
    public Sound? Sound { get; set; }
    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }
    public bool PlaysWhenShown { get; set; }
    public void Play() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Resume() => throw new NotImplementedException();
    public bool IsPlaying => throw new NotImplementedException();
}
