namespace SkilletStorm;

/// <summary>The happiness tasks on the map.</summary>
public sealed class HappinessButton : Component
{
    public Image imgIconNote = null!;
    public Node iconNote = null!, timerRoot = null!;
    public Label txtTimer = null!;
}
