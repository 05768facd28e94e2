namespace SkilletStorm;

/// <summary>The level is paused.</summary>
public sealed partial class PauseController : GameplayPopupBaseController
{
}
