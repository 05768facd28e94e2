/*
 * Plain config rows for the two families of starter packs, one tied to a restaurant and one to a
 * booster, with the enum that names the kinds. StarterPackManager applies the times and limits.
 */
namespace SkilletStorm;

/// <summary>
/// Apart from BEGINNER_PACK, these numbers become part of the names of saved records, so
/// renumbering would lose them.
/// </summary>
public enum STARTERPACK_TYPE
{
    NONE = -1,
    BEGINNER_PACK = 0,
    FAILURE = 1,
    SUPER_WELCOME = 2,
    MEGA_WELCOME = 3,
    GIANT = 4,
    COUNT = 5,
}

/// <summary>A starter pack of one restaurant.</summary>
public sealed class StarterPackItemCfg
{
    public int id;
    public string? name;
    public int resId;
    public int type; // a STARTERPACK_TYPE
    public string? resIcon;
    public string? dishIcon;
    public float dishPosX;
    public float dishPosY;
    public string? productId;
    public GameRewards? rewards;
    public GameRewards? rewards_new;
    public float price;
    public int count_down = 43200;

    /// <summary>
    /// A shallow copy: both rows share the same rewards objects.
    /// </summary>
    public StarterPackItemCfg CloneObject() => (StarterPackItemCfg)MemberwiseClone();
}

/// <summary>A booster pack offered to a player who keeps losing for the same reasons.</summary>
public sealed class StarterPackFailModel
{
    public string? name;
    public BOOST_TYPE packageType;
    public List<PREVIOUS_GAMEPLAY_STATE> reasonLose = [];
    /// <summary>
    /// Matching losses needed before the pack is shown.
    /// </summary>
    public int loseTime;
    public int duration;
    /// <summary>
    /// Seconds of rest after the pack has run out untaken.
    /// </summary>
    public int resetNewDay;
    public int sale;
    public int coolDownPurchase;
    public int price;
    public string? productId;
    public GameRewards? rewards;
}
