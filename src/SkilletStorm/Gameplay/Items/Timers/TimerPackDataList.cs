using Hearthkit;

namespace Gameplay;

/// <summary>Where the timers of a restaurant stand.</summary>
[Serializable]
public sealed class TimerPackDataList : GameplayFileBase
{
    public List<TimerPackData> list = [];
}

[Serializable]
public sealed class TimerPackData
{
    public string name = ""; // the item
    public List<RectTransformData> rects = []; // for each part; the position is what the timer stands away from it, in world units
}
