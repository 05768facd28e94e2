namespace SkilletStorm;

/// <summary>Sells a booster that is used at once in the level.</summary>
public sealed partial class UIBuyBoostGameplay : GameplayPopupBaseController
{
    public void OnClickBtnUseTut() { }
}
