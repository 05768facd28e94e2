namespace SkilletStorm;

/// <summary>A popup that the server describes.</summary>
public sealed class EventPopupData
{
    public int id;
    public string? asset_url;
    public string? bundle_name;
    public int template_type;
    public string? img_url;
    public string? data;
    public int show_map_count;
    public string? show_condition;
    public string? note;

    EventPopupCondition? condition;

    /// <summary>Seconds until it ends, -1 without an end.</summary>
    public int countDownRemaing => ParseCondition()?.GetTimeCountDownRemaining() ?? -1;

    /// <summary>When it may show; nothing when it always may, or when that cannot be read.</summary>
    public EventPopupCondition? ParseCondition()
    {
        if (condition != null || string.IsNullOrEmpty(show_condition)) return condition;
        try
        {
            condition = Json.Read<EventPopupCondition>(show_condition);
        }
        catch (Exception exception)
        {
            StageLog.Error($"The condition of the event popup {id} cannot be read: {exception.Message}");
        }
        return condition;
    }
}

public sealed class EventPopupCondition
{
    public string? count_down_to;
    public string? button_bundle_url;
    public string? button_bundle_name;
    public int button_align = 1; // 1: the left column of the map
    public int button_position; // 1: above the others
    public float purchase_spent_min = -1, purchase_spent_max = -1; // for players who spent so much; -1: for all
    public int total_iap_count = -1; // for players who bought so often; -1: for all

    public int GetTimeCountDownRemaining() => DateTimeUtils.TryParseExactFormat(count_down_to, out var end)
        ? (int)Math.Clamp((end - TimeUtils.GetStableServerTime()).TotalSeconds, int.MinValue, int.MaxValue)
        : int.MinValue;
}
