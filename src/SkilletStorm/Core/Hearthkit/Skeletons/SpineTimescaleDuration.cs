namespace Hearthkit;

/// <summary>The speed of one animation, given either as a factor or as the seconds that it shall take.</summary>
public sealed class SpineTimescaleDuration
{
    float timescale = 1, duration;
    public float originalDuration { get; }

    public SpineTimescaleDuration(float originalDuration = 1)
    {
        this.originalDuration = originalDuration;
        CalcDuration();
    }

    public SpineTimescaleDuration(SpineTimescaleDuration other) =>
        (timescale, originalDuration, duration) = (other.timescale, other.originalDuration, other.duration);

    public float Timescale
    {
        get => timescale;
        set
        {
            timescale = Math.Max(value, 0);
            CalcDuration();
        }
    }

    public float Duration { get => duration; set => Timescale = originalDuration / value; }

    public void CalcDuration() => duration = timescale == 0 ? float.MaxValue : originalDuration / timescale;
}
