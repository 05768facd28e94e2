namespace SkilletStorm;

/// <summary>The popup of a starter pack.</summary>
public sealed partial class StarterPackController : UIPopWindows
{
    /// <summary>Runs when the player closes it without taking the pack.</summary>
    public Action? onCloseDontBuy;

    public StarterPackItemCfg? config { get; private set; }

    public void Init(StarterPackItemCfg? config, POPUP_SHOW_TYPE showType, STARTERPACK_TYPE pack) => this.config = config;
}
