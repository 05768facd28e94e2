/*
 * Sells the season's pass in a window over the map or the pass screen. SetShow opens it only while
 * a season is loaded and its pass is not taken, and Fill then builds the tiles from the pass gifts
 * of the steps. A tap on the buy button goes through PurchaseManager, whose callback records the
 * pass, updates an open UIRoyalPass and closes this window.
 */
namespace RoyalPass;

/// <summary>Offers the pass of the season, with all that it brings.</summary>
public sealed class UIRoyalPassIAP : UIPopWindows
{
    public static UIRoyalPassIAP? Instance { get; private set; }

    static UIRoyalPassIAP() => StageHost.Stopped += () => Instance = null;

    [FromTemplate] Button btn_buy = null!;
    [FromTemplate] Label txt_time = null!;
    [FromTemplate] List<Label> lsConfigTheme = [];
    [FromTemplate] List<string> lsKeys = [];

    /// <summary>A thing that the pass brings; the others are copies.</summary>
    [FromTemplate] Node one = null!;

    bool isPurchase;

    public static void SetShow()
    {
        // A missing season gives null here, and null != false is true, so it stops the window just
        // as a taken pass does.
        if (EventRoyalPassController.giftData?.Is_BuyPass() != false) return;
        PopupManager.Instance.OpenPopupWindowsByFileId(EventRoyalPassController.key_bundle, nameof(UIRoyalPassIAP), popup =>
        {
            // Filling the same window again would add a second buy handler and a second row of
            // tiles.
            if (Instance == popup) return;
            Instance = (UIRoyalPassIAP)popup!;
            Instance.Fill();
        });
    }

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    void Fill()
    {
        btn_buy.Clicked.Add(OnClickButtonBuy);
        List<GameRewardItem> all = [];
        foreach (var gift in EventRoyalPassController.giftData!.gifts.SelectMany(step => step.passGift.gifts)) GameRewards.AdToListReward(all, gift.ToReward());
        foreach (var item in all)
        {
            var tile = one.Copy(one.Parent);
            tile.Active = true;
            tile.GetBelow<Label>()!.Text = item.GetQuantityText();
            var icon = tile.GetBelow<Image>()!;
            ResourceManager.LoadSpriteFromCommonAtlas(item.icon!, sprite => icon.Sprite = sprite);
        }
        EventRoyalPassController.Set_Theme(lsConfigTheme, lsKeys);
        // When the season runs out under an open window, the button goes, so the pass can't be
        // bought for a season that has ended.
        txt_time.CountDown(EventRoyalPassController.Get_TimeCountdown, () => btn_buy.Node.Active = false);
    }

    void OnClickButtonBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Set once the purchase has gone through, so a tap while the window closes doesn't buy
        // again.
        if (isPurchase) return;
        var isTaken = PurchaseManager.Buy(new(PurchasePack.Royal_Pass, Table.royal_productKey, new())
        {
            code = "ROYAL_PASS_IAP",
            analytics = new()
            {
                ["change_type"] = nameof(EVENT_NAME.BUY_ROYAL_PASS_IAP), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP),
                ["product_id"] = Table.royal_productKey,
            },
        }, btn_buy, () =>
        {
            isPurchase = true;
            UIRoyalPass.SetPurchaseRoyalPassPack();
            // The pass is recorded before the open screen unlocks its premium row, and the window
            // closes last.
            EventRoyalPassController.TakePass();
            UIRoyalPass.Instance?.Do_UnlockPremium();
            OnHide();
        });
        if (!isTaken) EventRoyalPassController.Log(RoyalPassLogSystem.ROYAL_PASS_ACTION.PURCHASE, "Failed");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }
}
