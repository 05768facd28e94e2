using Hearthkit;

namespace SkilletStorm;

/// <summary>Where the parts of an item stand and how they start. Every item has it.</summary>
[Serializable]
public sealed class RestaurantItemData
{
    public bool createdWhenLoadScene = true; // false: hidden until created in play
    public bool clickEffect = true;
    public bool inverveOrder; // later parts are drawn first, and part 0 is the last child
    public bool doubleClickHasDelay; // a single press waits whether a second follows
    public int startAtAnimationPercent = -1;
    public float delayAtCreateItem; // seconds that a created part stays invisible
    public float delayAtCreateItemAtRootActive; // the same for every showing
    public bool stopSpineAnimationOnStartup;
    public bool notSetToSetupPoseWhenPlayAnim;
    public string parentTransformName = "";
    public RectTransformData[] rectTransformDatas = []; // one for each part
    public RectTransformData[]? touchAreas; // the same, within the part

    public int GetTotalPositions() => rectTransformDatas.Length;
}
