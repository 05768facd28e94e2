namespace Gameplay;

/// <summary>What is the same in all restaurants.</summary>
[Serializable]
public sealed partial class Configs : GameplayFileBase
{
    public SpecificScreenScaleData[]? _DefaultSpecificScreenScaleData;
    public FoodTimerColor[]? _FoodTimerType;
    public int _FlashFryCookingMultiValue = -1;
    public float _FlashFryCookingTimeValue = 0.1f;
    public float foodBurntDelay = 0.5f;
}
