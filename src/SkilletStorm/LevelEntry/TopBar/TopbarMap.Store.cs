namespace SkilletStorm;

// The store has gems for nothing, and the counter of gems tells when.
public sealed partial class TopbarMap
{
    [FromTemplate] Node? storeFreeGemAvailable, storeFreeGemCountdown;
    [FromTemplate] Label? storeFreeGemCountdownTxt;

    void FollowStore() => this.InvokeRepeatingSafe(UpdateFreeGems, atOnce, everySecond);

    void UpdateFreeGems()
    {
        bool isShown = IsFullBar && UIUtils.HasStore, isFree = IAPItem.IsFreeGemAvailable;
        storeFreeGemAvailable?.Active = isShown && isFree;
        storeFreeGemCountdown?.Active = isShown && !isFree;
        if (!isFree) storeFreeGemCountdownTxt?.Text = GameUtils.GetTimeStringMapBtn((int)Math.Ceiling(IAPItem.TimeInSecondsRemainToGetFreeGem));
    }
}
