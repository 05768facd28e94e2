namespace SkilletStorm;

/// <summary>The popup of the second starter pack.</summary>
public sealed partial class StarterPackV2Controller : UIPopWindows
{
    /// <summary>Runs when the player closes it without taking the pack.</summary>
    public Action? onCloseDontBuy;

    public StarterPackV2Data? data { get; private set; }

    public void Init(StarterPackV2Data? data, POPUP_SHOW_TYPE showType) => this.data = data;
}
