namespace SkilletStorm;

/// <summary>A plainer card for a bundle: its name, and all that is in it in two columns.</summary>
public sealed class BundleNormalItem : BundleBase
{
    [FromTemplate] Node item = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Label txtName = null!;

    protected override void UpdateUI()
    {
        txtName.SetTextI18n(bundleItemCfg.name ?? "");
        imgIcon.Sprite = StoreController.GetStoreSprite(bundleItemCfg.imgIcon);
        var rewards = currentRewards.config ?? [];
        foreach (var reward in rewards) ShowReward(item, reward);
        // The third of three stands in the middle below the others.
        if (rewards.Count == 3) item.Parent!.Child(item.Parent.ChildCount - 1).Child(0).AnchorOffset += new Vector2(90, 0);
    }
}
