namespace SkilletStorm;

/// <summary>The happiness tasks on the map.</summary>
public sealed class HappinessButton : Component
{
    public Image? imgIconNote;
    public Node? iconNote, timerRoot;
    public Label? txtTimer;
}
