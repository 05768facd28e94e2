namespace Stage;

/// <summary>The motions that a template defines, played by name.</summary>
public sealed class Motions : Component
{
    public void Play(string name) => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}
