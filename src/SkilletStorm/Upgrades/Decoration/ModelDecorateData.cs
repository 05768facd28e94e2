/*
 * Records by decoration id which levels the player has bought.
 */
namespace SkilletStorm;

/// <summary>What the player owns of one decoration.</summary>
public sealed class ModelDecorateData
{
    public int id;
    public List<ModelDecorateSubData>? datas;
    public int use;

    public ModelDecorateData()
    {
    }

    public ModelDecorateData(int id) => this.id = id;

    public void SetSubData(ModelDecorateSubData subData)
    {
        datas ??= [];
        // The index is -1 when no entry has this level; then the new one is appended, otherwise it
        // takes the old one's place, keeping one entry per level.
        var index = datas.FindIndex(data => data.level == subData.level);
        if (index < 0) datas.Add(subData);
        else datas[index] = subData;
    }
}

/// <summary>One bought level of a decoration.</summary>
public sealed class ModelDecorateSubData
{
    public int level;
    public string? time;
    public int eff;
}
