namespace SkilletStorm;

/// <summary>What all restaurants share: touch areas, food timers, order panels and the HUD.</summary>
public sealed partial class GeneralResourcesManager : SingletonPersistent<GeneralResourcesManager>
{
    /// <summary>Takes the taps of a kitchen part.</summary>
    public Node? TouchAreaGo { get; set; }
}
