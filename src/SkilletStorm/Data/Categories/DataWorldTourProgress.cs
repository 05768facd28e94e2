namespace SkilletStorm;

/// <summary>Stars and hearts of the world tour. The tour has a journal of its own.</summary>
public sealed class DataWorldTourProgress : DataManagerBase
{
    const int DefaultHearts = 5;

    public override string StorageKeyPrefix => "world_tour_data";

    public int TotalStars { get => GetInt("total_stars"); set => SetInt("total_stars", value); }

    /// <summary>All of them before the first was lost.</summary>
    public int TotalHearts
    {
        get => HasKey("hearts") ? GetInt("hearts") : GameConfigManager.IsInstanced ? GameConfigManager.Instance.tableGlobal.world_tour_max_live : DefaultHearts;
        set => SetInt("hearts", value);
    }

    protected override void AddChangedKey(string category, string key, object? value) => WorldTourUserDataUtils.AddChangedKey(category, key, value);
}
