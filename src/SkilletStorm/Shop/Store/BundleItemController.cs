using System.Globalization;

namespace SkilletStorm;

/// <summary>A pack with gems and other things.</summary>
public sealed class BundleItemController : Component
{
    const float Half = 0.82f;
    const int Many = 4;

    [FromTemplate] Node root = null!, item = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Label txtName = null!, txtGem = null!;
    [FromTemplate] Node? imgPackType, imgDiscount;
    [FromTemplate] Label? txtPackType, txtDiscount, txtNewReward;
    [FromTemplate] Button btnBuy = null!;
    [FromTemplate] Sprite? sprBgNormal, sprBgLight;

    Action onBuy = static () => { };

    public Button BuyButton => btnBuy;

    protected override void OnCreated() => btnBuy.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        onBuy();
    });

    public void Init(BundleItemCfg bundle, IAPItemCfg pack, GameRewards rewards, Action onBuy)
    {
        this.onBuy = onBuy;
        txtName.SetTextI18n(bundle.name ?? "");
        imgIcon.Sprite = StoreController.GetStoreSprite(bundle.imgIcon);
        StoreController.ShowBadge(imgPackType, txtPackType, bundle.packageType);
        StoreController.ShowNewRewards(imgDiscount, txtDiscount, txtNewReward, bundle.discount, pack.rewards_new);
        root.Get<Image>()?.Sprite = bundle.packageType == 2 ? sprBgLight : sprBgNormal;
        var gems = rewards.config?.Find(reward => reward.IsGem());
        txtGem.Text = (gems?.quantity ?? 0).ToString("N0", CultureInfo.InvariantCulture);
        var others = rewards.config?.FindAll(reward => !reward.IsGem()) ?? [];
        foreach (var reward in others) ShowReward(reward);
        // Many small things take less room each.
        if (others.Count > Many) item.Parent!.LocalScale = new(Half, Half, 1);
    }

    void ShowReward(GameRewardItem reward)
    {
        var tile = item.Copy(item.Parent);
        tile.Active = true;
        tile.GetBelow<Image>()!.Sprite = StoreController.GetSprite(GameUtils.GetSmallItemName(reward))
            ?? StoreController.GetSprite(GameUtils.GetGameRewardItemSpriteName(reward, false));
        tile.GetBelow<Label>()!.Text = reward.GetQuantityText();
    }

    public void Appear(float delay) => StoreController.Appear(this, root, delay);
}
