namespace EventCL;

/// <summary>A recipe collection event: a dish and the ingredients that won levels collect.</summary>
public sealed class EventData : TimedEvent
{
    public string event_name = "";
    public int goal_add_vxk = 200;
    public int require_bundle_ui_version;
    public string? prefab_cook;
    public string? anim_cook;
    public int ui_version;
    public int ui_infor_template = -1;
    public int ui_page_info_idx;
    public string? img_bg;
    public IngredientData final_ingredient = new();
    public List<IngredientData> ingredient_datas = [];

    public string GetImageBgName() => string.IsNullOrEmpty(img_bg) ? "card" : img_bg;
}

/// <summary>An ingredient of the recipe, or the dish itself.</summary>
public sealed class IngredientData
{
    public string? icon;
    public string? icon_lock;
    public string? icon_disable;
    public float icon_width;
    public float icon_height;
    public int id;
    public int goal_number;
    public int add_score = 1;
    public string? icon_fly;
    public List<GameRewardItem> rewards = [];

    public string? GetFlyIcon() => string.IsNullOrEmpty(icon_fly) ? icon : icon_fly;
}

/// <summary>What the player has collected in one event.</summary>
public sealed class ScoreEventData
{
    public List<ScoreEventDataModel>? data = [];

    public ScoreEventData()
    {
    }

    /// <summary>The event id is only the key of the record.</summary>
    public ScoreEventData(int eventId) => _ = eventId;
}

public sealed class ScoreEventDataModel
{
    public int score;
    public int isClaim;
    public int id;
}
