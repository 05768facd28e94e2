/*
 * While enabled, the card asks IAPItem once a second whether the free gems are due, and shows
 * either the button or the countdown, never both.
 */
namespace SkilletStorm;

/// <summary>A few gems for nothing, or the time until there are some again.</summary>
public sealed class BundleFreeGemItem : StoreCard
{
    [FromTemplate] Node viewFreeGem_CountdownGo = null!;
    [FromTemplate] Button btnFreeGem = null!;
    [FromTemplate] Label freeGemTimerTxt = null!, txtReward = null!;
    [FromTemplate] Image imgIcon = null!;

    protected override void OnCreated() => btnFreeGem.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        IAPItem.OnClaimFreeGem(imgIcon.Node);
        // The claim has stored its time by now, so this swaps the button for the countdown without
        // waiting for the next tick.
        UpdateUI();
    });

    protected override void OnEnabled()
    {
        txtReward.Text = GameConfigManager.Instance.tableGlobal.rewardGemInShop.ToShown();
        this.InvokeRepeatingSafe(UpdateUI, 0, 1);
    }

    void UpdateUI()
    {
        var isFree = IAPItem.IsFreeGemAvailable;
        btnFreeGem.Node.Active = isFree;
        viewFreeGem_CountdownGo.Active = !isFree;
        // Rounded up, so 0.2 seconds left reads as 1 and the countdown does not show zero while
        // the button is still hidden.
        if (!isFree) freeGemTimerTxt.ShowTime((int)Math.Ceiling(IAPItem.TimeInSecondsRemainToGetFreeGem));
    }
}
