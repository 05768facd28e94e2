namespace SkilletStorm;

/// <summary>The first special offer on the map.</summary>
public sealed partial class SpecialOfferButton : Component
{
    public Label? txtCountDown;

    public void SetActive(bool active) => Node.Active = active;

    public void SetCountDown(string text) => txtCountDown?.Text = text;
}
