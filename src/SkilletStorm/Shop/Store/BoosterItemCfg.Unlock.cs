namespace SkilletStorm;

public partial class BoosterItemCfg
{
    /// <summary>The level that the card names.</summary>
    public int GetLevelUnlockForInfor() => unlockLvl_infor >= 1 ? unlockLvl_infor : APILevelSupport.CalculateLevelNewLogic(unlockRes, unlockLvl);
}
