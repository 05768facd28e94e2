namespace SkilletStorm;

public sealed partial class UITopbarManager
{
    /// <summary>The player is about to pay with gems.</summary>
    public void ShowTopBarGem() => ShowTopBarCustom(true, false, false, false, true, false, false, -1, false);
}
