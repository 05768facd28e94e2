namespace SkilletStorm;

/// <summary>The bar with coins, gems, hearts and boosters.</summary>
public sealed partial class TopbarMap : Singleton<TopbarMap>
{
    /// <summary>Rewards land on them.</summary>
    public Image? iconCoin, iconGem, imgHeart, imgAllBoosts;

    [FromTemplate] Motions? iconCoinScale, iconGemScale, iconAllBoosterScale;

    public void ScaleIconCoin() => Bump(iconCoinScale);
    public void ScaleIconGem() => Bump(iconGemScale);
    public void ScaleAllBooster() => Bump(iconAllBoosterScale);

    /// <summary>Shows what the player owns now.</summary>
    public void UpdateCoinGemTopbar() { }

    static void Bump(Motions? icon) => icon?.Play("Bump");
}
