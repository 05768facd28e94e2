namespace SkilletStorm;

/// <summary>The top bar of a level.</summary>
public sealed partial class SupportUIGameplay : Singleton<SupportUIGameplay>
{
    public void SetCountDownTimer(int timeRemain) { }
}
