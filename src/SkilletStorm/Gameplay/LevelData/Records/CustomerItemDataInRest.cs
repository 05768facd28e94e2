using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>The customers of a restaurant and where they sit.</summary>
[Serializable]
public sealed class CustomerItemDataInRest : GameplayFileBase
{
    public List<CustomerItemData> customerItemDataList_s = [];
    public int validPositionCount; // the first entries are also the seats
    public int useNewPos; // 1: the order panels need no old offsets
}

[Serializable]
public sealed class CustomerItemData
{
    public string name = "";
    public RectTransformData? transform; // customers walk to its x

    public static bool Validate(CustomerItemData? data) => data is { transform: not null } && !string.IsNullOrEmpty(data.name);
}

/// <summary>The customers of the restaurant that is loaded.</summary>
public sealed class CustomerReferences
{
    public Node? customersFatherTransform_s;
    public CustomerItemDataInRest customerItemDataInRest = new();
}
