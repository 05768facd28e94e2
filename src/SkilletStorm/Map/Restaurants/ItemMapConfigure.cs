namespace SkilletStorm;

/// <summary>An island. The table lists them as the player sails past them.</summary>
public sealed class ItemMapConfigure
{
    public int id_map = 1;
    public int num_key_active_download;
    public int require_key; // all keys of its levels, as counters show them. They open its stop of the world tour, but no restaurant
    public int unlock_level;
    public int num_level;
    public int num_stage = 1;
    public string res_name = "Restaurant Name";
    public int level_lock_stage;
    public string text_lock = "please";
    public string link_down_icon_lock = "";
    public string link_down_icon = "";
    public string? link_down_icon_unlock;
    public List<LevelStage> unlock_data = [];
    public GameRewards? reward_unlock;
    public GameRewards? reward_last_stg;
    public int start_data_level_replay = 1;
    public int start_data_level_replay2 = 1;
    public string link_bg_rest = "";
    public string link_bg_map = "";
    public int recheck_require_key;
    public int recheck_bundle_require = -1;
    public int new_replay_db = 1;
    public int total_replay_level_data = 20;
    public int upgrade_item_count;
    public List<int> upgrade_hide_items = [];
}
