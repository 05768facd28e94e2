namespace SkilletStorm;

// The store has gems for nothing, and the counter of gems tells when.
public sealed partial class TopbarMap
{
    [FromTemplate] Node storeFreeGemAvailable = null!, storeFreeGemCountdown = null!;
    [FromTemplate] Label storeFreeGemCountdownTxt = null!;
    [FromTemplate] Node rewardTimerRoot = null!;
    [FromTemplate] Label txtTimerNew = null!;

    /// <summary>How long the store's packs stay as they are.</summary>
    void OnNewRewardEvent()
    {
        rewardTimerRoot.Active = StoreManager.canShowCountDown && GameConfigManager.Instance.tableGlobal.enable_new_reward_logic != 0;
        if (rewardTimerRoot.Active) txtTimerNew.Text = StoreManager.timeCountDownString;
    }

    void UpdateFreeGems()
    {
        var isFree = IAPItem.IsFreeGemAvailable;
        storeFreeGemAvailable.Active = IsFullBar && isFree;
        storeFreeGemCountdown.Active = IsFullBar && !isFree;
        if (!isFree) storeFreeGemCountdownTxt.ShowTime((int)Math.Ceiling(IAPItem.TimeInSecondsRemainToGetFreeGem));
    }
}
