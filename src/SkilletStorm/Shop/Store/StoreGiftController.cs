/*
 * Shows one of three states, ready, taken or wins still to gather, read anew each second from
 * StoreGiftManager. The wins and the claim are kept there, so the card has no state of its own to
 * fall out of step.
 */
namespace SkilletStorm;

/// <summary>The store's gift for levels won in a row.</summary>
public sealed class StoreGiftController : StoreCard
{
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] Node animationLight = null!, wins = null!;
    [FromTemplate] Image imgBox = null!;
    [FromTemplate] Label txtMsg = null!;
    [FromTemplate] List<Image> win = [];
    [FromTemplate] Sprite spriteWin = null!, spriteNoWin = null!;

    protected override void OnCreated() => btnClaim.Clicked.Add(OnClickBtnClaim);

    protected override void OnEnabled() => this.InvokeRepeatingSafe(UpdateStoreGift, 0, 1);

    void UpdateStoreGift()
    {
        // HasReward includes IsPassDays, so a gift is never ready and taken at once.
        bool isReady = StoreGiftManager.HasReward(), isTaken = !StoreGiftManager.IsPassDays();
        btnClaim.Node.Active = animationLight.Active = isReady;
        wins.Active = !isReady && !isTaken;
        // With one win, the first image gets spriteWin and those after it spriteNoWin.
        for (var index = 0; index < win.Count; index++) win[index].Sprite = index < StoreGiftManager.GetLevelWin() ? spriteWin : spriteNoWin;
        txtMsg.SetTextI18n(isReady ? "Store/GIFT_READY" : isTaken ? "Store/GIFT_TAKEN" : "Store/GIFT_HOW");
    }

    void OnClickBtnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Take checks the claim again and records it before the box opens, so a second tap gets
        // null and ends here.
        if (StoreGiftManager.Take() is not { } gift) return;
        UIUtils.CreateGiftBox(new(gift.config, "DAILY_FREE_GIFT") { From = RewardBox.At(imgBox.Node), CollectSeconds = 0.6f });
        UpdateStoreGift();
    }
}
