namespace SkilletStorm;

/// <summary>A dated pack whose popup and map button are downloaded with it.</summary>
public sealed class HolidayOfferData
{
    public int event_id;
    public string? file_id;
    public int level_att_auto_popup;
    public string? title;
    public string? popup_asset_name;
    public string? button_asset_name;
    public string? shop_asset_name;
    public string? product_id;
    public string? product_id_orginal;
    public string? sale_i2_key;
    public float price;
    public int count_down;
    public int discount;
    public string? start_time;
    public string? end_time;
    public List<GameRewardItem> rewards = [];
    public int enable_download;
    public LevelConfigure? unlock_at = new(1, 0, 1);

    public int every_year; // 1: the days return each year

    /// <summary>By the device's clock, both ends included.</summary>
    public bool IsActive() => GetWindow() is var (start, end) && start <= Clock.Local && Clock.Local <= end;

    /// <summary>A holiday that returns is a new event each year, with the next id.</summary>
    public int GetEventId() => event_id + (GetWindow() is var (_, end) && DateTimeUtils.TryParseExactFormat(end_time, out var first) ? end.Year - first.Year : 0);

    /// <summary>The days of the holiday: those that are now or come next, if they return. Without an end there are none.</summary>
    public (DateTime Start, DateTime End)? GetWindow()
    {
        if (!DateTimeUtils.TryParseExactFormat(end_time, out var end)) return null;
        if (!DateTimeUtils.TryParseExactFormat(start_time, out var start)) return (DateTime.MinValue, end);
        if (every_year != 1 || end >= Clock.Local) return (start, end);
        var years = Clock.Local.Year - end.Year;
        if (end.AddYears(years) < Clock.Local) years++;
        return (start.AddYears(years), end.AddYears(years));
    }
}
