using Gameplay;

namespace SkilletStorm;

/// <summary>The coin pack on the map, as long as it is still offered.</summary>
public sealed class CoinPackBtn : Component
{
    [FromTemplate] Node btnCoinPack = null!;
    [FromTemplate] Label? txtTime;

    protected override void OnCreated() => btnCoinPack.Get<Button>()?.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        CoinPackManager.Open(GameplayManager.CurrentRestaurant);
    });

    protected override void OnEnabled() => this.InvokeRepeatingSafe(UpdateTime, 0, 1);

    void UpdateTime()
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        btnCoinPack.Active = CoinPackManager.CanShowCoinPackBtn(restaurant);
        if (btnCoinPack.Active) txtTime?.Text = WorldMapUIController.GetOfferTime((CoinPackManager.GetTimer(restaurant) - Clock.Local).TotalSeconds);
    }
}
