namespace SkilletStorm;

/// <summary>A card that shows a row of the bundles' table.</summary>
public abstract class BundleBase : StoreCard
{
    [FromTemplate] protected Button btnBuy = null!;

    protected BundleItemCfg bundleItemCfg { get; private set; } = null!;
    protected GameRewards currentRewards { get; private set; } = new();
    protected string productId { get; private set; } = "";

    protected override void OnCreated() => btnBuy.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickBuyBtn();
    });

    public void Init(BundleItemCfg bundle)
    {
        bundleItemCfg = bundle;
        (productId, currentRewards) = bundle.dataCfg[0].GetOffer();
        UpdateUI();
    }

    protected virtual void UpdateUI() { }

    /// <summary>Only the usual card gives its pack; the others are there to be looked at.</summary>
    protected virtual void OnClickBuyBtn()
    {
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
    }

    /// <summary>A copy of the slot shows the reward with its small picture.</summary>
    protected static void ShowReward(Node slot, GameRewardItem reward)
    {
        var tile = slot.Copy(slot.Parent);
        tile.Active = true;
        tile.GetBelow<Image>()!.Sprite = StoreController.GetSprite(GameUtils.GetSmallItemName(reward))
            ?? StoreController.GetSprite(GameUtils.GetGameRewardItemSpriteName(reward, false));
        tile.GetBelow<Label>()!.Text = reward.GetQuantityText();
    }
}
