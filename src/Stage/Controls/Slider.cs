namespace Stage;

public class Slider : Component
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public float Value { get; set; }
    public bool Whole { get; set; }
    public bool Interactable { get; set; } = true;
    public Signal<float> Changed { get; } = new();
    public string? Call { get; set; }
    public void SetQuietly(float value) => throw new NotImplementedException();
}
