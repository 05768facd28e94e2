/*
 * Pays out a finished season in a chain of up to two gift boxes. Do_Show empties the bank into the
 * first box, and the callback of that box leads to ShowUnclaimed, which puts the waiting gifts
 * into the second. Either box is left out when it would be empty, and the chain ends in End, which
 * closes the season. Each payment is taken out of the season before its box is created.
 */
namespace RoyalPass;

/// <summary>Hands out what is left of a season: first the bank, then the gifts that were not taken.</summary>
public sealed class UIRoyalPassReward : UIPopWindows
{
    public static UIRoyalPassReward? Instance { get; private set; }

    static UIRoyalPassReward() => StageHost.Stopped += () => Instance = null;

    public static void SetShow() =>
        PopupManager.Instance.OpenPopupWindowsByFileId(EventRoyalPassController.key_bundle, nameof(UIRoyalPassReward), popup =>
        {
            Instance = (UIRoyalPassReward)popup!;
            Instance.Do_Show();
        });

    void Do_Show()
    {
        // Without a controller or a season there is nothing to pay, so the window closes and the
        // season is not finished.
        if (EventRoyalPassController.instance is not { } controller || EventRoyalPassController.giftData is not { } season)
        {
            OnHide();
            return;
        }
        if (!season.Is_BankWaiting())
        {
            ShowUnclaimed(controller, season);
            return;
        }
        // The amount is read before Clear_Bank, as the reward has to hold what the bank had.
        var bank = new GiftData { type = season.bonusBank.gift.type, quantity = season.Get_BonusBankPoint() }.ToReward();
        EventRoyalPassController.Log_CompletedRewardBank();
        controller.Clear_Bank();
        OpenBox([bank], BoxTypeEvent.Chest_1, EVENT_NAME.EVENT_ROYAL_PASS_CLAIM_BANK, () => ShowUnclaimed(controller, season));
    }

    void ShowUnclaimed(EventRoyalPassController controller, RoyalPassGiftData season)
    {
        List<GameRewardItem> left = [];
        // Free and pass gifts go into one list; locked and claimed ones are passed over.
        foreach (var gift in season.gifts.SelectMany(step => new[] { step.freeGift, step.passGift }))
            if (gift.Get_StateIn(season) == RPGiftState.Unclaimed)
                foreach (var item in gift.gifts) GameRewards.AdToListReward(left, item.ToReward());
        if (left.Count == 0)
        {
            End(controller);
            return;
        }
        EventRoyalPassController.Log_CompletedRewardUnclaimed();
        // Comes after the loop, because Get_StateIn looks for the ids in this same collection.
        season.Get_GiftsUnclaimed().Clear();
        season.Keep();
        OpenBox(left, BoxTypeEvent.Box_3, EVENT_NAME.EVENT_ROYAL_PASS_CLAIM_UNCLAIMED, () => End(controller));
    }

    /// <summary>The box pays when it opens, so what it holds has to leave the save before.</summary>
    static void OpenBox(List<GameRewardItem> rewards, BoxTypeEvent look, EVENT_NAME change, Action onClaimed) =>
        UIUtils.CreateGiftBox(new(rewards, change.ToString()) { Look = look, OnTaken = onClaimed });

    void End(EventRoyalPassController controller)
    {
        EventRoyalPassController.Log_CompletedReward();
        // The player may have been in the boxes for a while, so this window can be gone already;
        // the season is finished all the same.
        if (this.IsAlive()) OnHide();
        controller.Finish_Season();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }
}
