namespace SkilletStorm;

/// <summary>The animations that count time, and their sounds. The first entry that fits an animation decides.</summary>
[Serializable]
public sealed class ShowFoodTimerData
{
    public string playTimeByItem = ""; // whose upgrades give the times; empty: this item's
    public ShowFoodTimerInfo[] configs = [];
}

[Serializable]
public sealed class ShowFoodTimerInfo
{
    public string animName = "";
    public FOOD_TIMER_TYPE type;
    public bool offWhenCompleted;
    public TypeAudio playSoundCooking = TypeAudio.None;
    public string cookingSoundName = "";
    public bool playSoundCookDone;
}
