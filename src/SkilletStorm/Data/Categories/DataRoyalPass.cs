/*
 * Keeps the season pass as integers and texts in the maps of DataManagerBase, which on each set
 * saves the whole map and enters the key in the journal. The getters pass a default, so the first
 * read of a missing key also stores and journals that default. DataManager.GetRoyalPass and
 * SetRoyalPass reach the same integers by raw key.
 */
namespace SkilletStorm;

/// <summary>The player's season pass.</summary>
public sealed class DataRoyalPass : DataManagerBase
{
    /// <summary>
    /// With the suffixes _i and _s this gives the settings keys royal_pass_i and royal_pass_s; a
    /// different prefix would leave existing progress unread.
    /// </summary>
    public override string StorageKeyPrefix => "royal_pass";

    /// <summary>
    /// Reads -1 until an id is set; 0 therefore does not mean a missing one.
    /// </summary>
    public int ROYAL_PASS_ID { get => GetInt("royal_pass_id", -1); set => SetInt("royal_pass_id", value); }
    public int PREVIOUS_ID { get => GetInt("previous_id", -1); set => SetInt("previous_id", value); }
    public string CURRENT_KEY_BUNDLE { get => GetString("current_key_bundle", ""); set => SetString("current_key_bundle", value); }
    public int CHEF_STAR { get => GetInt("chef_star", 0); set => SetInt("chef_star", value); }

    /// <summary>The chef stars that the progress bar showed last.</summary>
    public int CHEF_STAR_PREVIOUS { get => GetInt("chef_star_previous", 0); set => SetInt("chef_star_previous", value); }

    /// <summary>The first milestone that is not reached yet.</summary>
    public int ROYAL_PASS_LEVEL { get => GetInt("rp_level", 1); set => SetInt("rp_level", value); }
    public int RP_IAP { get => GetInt("rp_iap", 0); set => SetInt("rp_iap", value); }
    public int BONUS_BANK { get => GetInt("bonus_bank", 0); set => SetInt("bonus_bank", value); }
    public int CHEF_STAR_BONUS_BANK { get => GetInt("chef_star_bonus_bank", 0); set => SetInt("chef_star_bonus_bank", value); }
    public int IS_BANK_CLAIMED { get => GetInt("bonus_bank_claimed", 0); set => SetInt("bonus_bank_claimed", value); }
    public int FIRST_TIME { get => GetInt("first_time", 0); set => SetInt("first_time", value); }

    /// <summary>The ids of the gifts reached and not claimed, as a JSON list.</summary>
    public string GIFT_UNCLAIMED { get => GetString("gift_unclaimed", ""); set => SetString("gift_unclaimed", value); }
    public string GIFT_CLAIMED { get => GetString("gift_claimed", ""); set => SetString("gift_claimed", value); }
    public int IS_JOIN { get => GetInt("is_join", 0); set => SetInt("is_join", value); }
    public int IS_SHOW_START { get => GetInt("is_show_start", 0); set => SetInt("is_show_start", value); }
}
