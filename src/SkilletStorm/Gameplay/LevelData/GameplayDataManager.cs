using Hearthkit;

namespace Gameplay;

/// <summary>The levels of the restaurants, and the rows of the level being played.</summary>
public sealed partial class GameplayDataManager : SingletonTiny<GameplayDataManager>
{
    public GameplayDataRowEndless? CurrentGameplayDataRowEndless { get; private set; }

    /// <summary>Gives an appliance the burning times of the endless steps.</summary>
    public void UpdateTimeBurnInEndless(HierachyItem? item, SpineController? animation) { }
}
