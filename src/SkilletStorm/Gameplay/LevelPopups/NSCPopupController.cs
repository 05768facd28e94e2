namespace SkilletStorm;

/// <summary>A rule was broken: a second chance.</summary>
public sealed partial class NSCPopupController : WarningPopupBaseController
{
    public void Setups() { }
    public void SetupWithoutFocus() { }
}
