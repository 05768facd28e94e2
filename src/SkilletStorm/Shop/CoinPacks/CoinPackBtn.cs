using Gameplay;

namespace SkilletStorm;

/// <summary>The coin pack on the map, as long as it is still offered.</summary>
public sealed class CoinPackBtn : MapButton
{
    protected override void OnCreated()
    {
        base.OnCreated();
        onClick = () =>
        {
            AudioManager.Instance.PlaySoundBtn();
            CoinPackManager.Open(GameplayManager.CurrentRestaurant);
        };
    }

    /// <summary>The map asks every second.</summary>
    public void UpdateState()
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        Node.Active = CoinPackManager.CanShowCoinPackBtn(restaurant);
        if (Node.Active) txtTime.ShowTime((int)(CoinPackManager.GetTimer(restaurant) - Clock.Local).TotalSeconds, TimeFormat.OfferOnMap);
    }
}
