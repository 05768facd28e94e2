namespace SkilletStorm;

/// <summary>Starts the timing with the first scene.</summary>
public sealed class TimeMeasureFirstAwake : Component
{
    protected override void OnCreated() => TimeMeasure.Instance.Initialize();
}
