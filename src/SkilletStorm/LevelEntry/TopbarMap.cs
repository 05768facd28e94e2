namespace SkilletStorm;

/// <summary>The bar with coins, gems, hearts and boosters.</summary>
public sealed partial class TopbarMap : Singleton<TopbarMap>
{
    [FromTemplate] Motions? iconCoin, iconGem, iconBooster;

    public void ScaleIconCoin() => Bump(iconCoin);
    public void ScaleIconGem() => Bump(iconGem);
    public void ScaleAllBooster() => Bump(iconBooster);

    static void Bump(Motions? icon) => icon?.Play("Bump");
}
