/*
 * Blanks the stored day and timer of one restaurant's coin offer in the store data.
 */
namespace SkilletStorm;

/// <summary>Coins for one restaurant.</summary>
public static partial class CoinPackManager
{
    public static void Reset(int resId)
    {
        var store = DataManager.GetDataModel().store;
        store.SetString("cp_s_time_" + DataUtils.Key(resId), "");
        store.SetString("cp_timer_" + DataUtils.Key(resId), "");
    }
}
