namespace SkilletStorm;

/// <summary>The gem slider on the map. It has no screen yet.</summary>
public sealed partial class GemSliderButton : MapButton
{
    public void StartCountDownText()
    {
    }

    public void UpdateUiAnimation()
    {
    }
}
