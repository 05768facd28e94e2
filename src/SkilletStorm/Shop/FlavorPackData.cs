namespace SkilletStorm;

/// <summary>The one-time pack for players who never took one. The first reward lasts, the second is gems.</summary>
public sealed class FlavorPackData
{
    public int enable = 1;
    public LevelConfigure? unlock_at;
    public LevelConfigure? auto_popup_at;
    public int discount;
    public string? title;
    public List<GameRewardItem> rewards = [];
    public int count_down;
    public string? product_id;
    public string? product_id_orginal;
    public float price;
}
