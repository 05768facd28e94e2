namespace SkilletStorm;

/// <summary>The holiday's offer on the map.</summary>
public sealed partial class HolidayOfferButton : MapButton
{
    public void Initialize(HolidayOfferData data) => txtSale?.Text = $"-{data.discount}%";
}
