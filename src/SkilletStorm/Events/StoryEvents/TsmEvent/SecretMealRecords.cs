using System.Text.Json.Serialization;

namespace TsmEvent;

/// <summary>One content bundle of the secret-meal book.</summary>
public sealed class EventData
{
    public int bundle_id;
    public string? title;
    public string? content;
    public int map_id;
    public string? image_food_show;
    public string? image_food_hide;
    public ItemData[] items = [];
    public ItemData? final_item;
    public int hide;

    public bool Enable() => hide == 0;
}

/// <summary>An item to collect, or the meal itself.</summary>
public sealed class ItemData
{
    public int gift_box_type;
    public string? image;
    public string? item_name;
    public int item_id;
    public int score;
    public int add_score;
    public int icon_width;
    public int icon_height;
    public int icon_pos_x;
    public int icon_pos_y;
    public List<GameRewardItem> rewards = [];

    [JsonIgnore]
    public string? image_greyout => image;
}

/// <summary>The player's state in one secret-meal event.</summary>
public sealed class ModelData
{
    /// <summary>The item id of the meal itself.</summary>
    public const int FinalItemId = 9999;

    public int event_id;
    public int bundle_id;
    public int join;
    public List<ModelDataChild>? items = [];

    public ModelData()
    {
    }

    public ModelData(int eventId) => event_id = eventId;

    public bool IsClaimFinishItem() => items?.Exists(item => item.item_id == FinalItemId && item.claim == 1) ?? false;
}

public sealed class ModelDataChild
{
    public int item_id;
    public int score;
    public int claim;
    public int prev_score = -1; // waits to be shown; -1 when nothing does

    public ModelDataChild()
    {
    }

    public ModelDataChild(int itemId) => item_id = itemId;
}
