namespace SkilletStorm;

/// <summary>What a screen wants to see of the top bar while it is open.</summary>
public sealed class TopBarState
{
    /// <summary>Whose coins it shows; -1 for the restaurant being played.</summary>
    public int resId = -1;
    public int state;

    /// <summary>Tells who asked for it.</summary>
    public int popupOrder;
    public bool showAddGem, showGem, showCoin, showAllBoost, showHeart;

    /// <summary>The counters do not react to taps.</summary>
    public bool blockClick;
}
