/*
 * Keeps the coin count in the label's text itself: AddCoin reads the number back through GetCoin,
 * adds to it and writes the sum.
 */
using System.Globalization;

namespace SkilletStorm;

// The coin counter as effects move it: what it shows may run behind what the player owns.
public sealed partial class TopbarMap
{
    [FromTemplate] Label? txtCoin;
    [FromTemplate] Node? btnAddCoin;
    [FromTemplate] Particles? gotCoinEffect;

    public int GetOrderInLayer() => Node.Get<Canvas>()?.Order ?? 0;

    public void OnSetLayerTopbar(int order) => Node.GetOrAdd<Canvas>().Order = order;

    public void UpdateCoinText(int coins)
    {
        if (txtCoin != null) txtCoin.Text = coins.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// A missing label or text that is not a plain whole number counts as 0, so adding 20 then
    /// writes 20. Group separators would fail too, which is why UpdateCoinText writes bare digits.
    /// </summary>
    public int GetCoin() => int.TryParse(txtCoin?.Text, CultureInfo.InvariantCulture, out int coins) ? coins : 0;

    public void AddCoin(int coins) => UpdateCoinText(GetCoin() + coins);

    public void BounceCoinBar() => btnAddCoin?.ScaleTo(0.05f, 1.2f).Loop(2, back: true);

    public void EmitGotCoinEffect() => gotCoinEffect?.Play();

    public Vector3 GetPosCoin() => iconCoin?.Node.WorldPosition ?? Node.WorldPosition;

    public Vector3 GetPosGem() => iconGem?.Node.WorldPosition ?? Node.WorldPosition;
}
