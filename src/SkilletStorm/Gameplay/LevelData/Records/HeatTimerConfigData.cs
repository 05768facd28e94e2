/*
 * Maps animation names to states of the heat gauge through a linear search.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>What the heat gauge does during an animation.</summary>
[Serializable]
public sealed class HeatTimerConfigData
{
    public HeatTimerInfo[] configs = [];

    public HeatTimer.TimerState GetStateOfAnim(string? animation)
    {
        // The first entry with the name wins; an animation that is not listed gives None.
        foreach (var info in configs)
            if (info.animName == animation) return info.type;
        return HeatTimer.TimerState.None;
    }
}

[Serializable]
public sealed class HeatTimerInfo
{
    public string animName = "";
    public HeatTimer.TimerState type;
}
