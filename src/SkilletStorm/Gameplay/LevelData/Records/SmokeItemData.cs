namespace SkilletStorm;

/// <summary>Smoke over the parts of an item that cooks, which comes earlier in the file.</summary>
[Serializable]
public sealed class SmokeItemData
{
    public string smokeItemName = "";
    public SmokeItemInfo[] smokeItemNameAnimDefines = [];

    public string GetAnim(FOOD_TIMER_TYPE type)
    {
        foreach (var info in smokeItemNameAnimDefines)
            if (info.type == type) return info.animName;
        throw new InvalidDataException($"[SmokeItemData-GetAnim] Can not found anim of type: {type}, smoke item: {smokeItemName}");
    }
}

[Serializable]
public sealed class SmokeItemInfo
{
    public string animName = "";
    public FOOD_TIMER_TYPE type; // FOOD_TIMER_TYPE_COUNT: the smoke of burnt food
}
