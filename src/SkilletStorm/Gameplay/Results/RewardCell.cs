namespace SkilletStorm;

/// <summary>A reward in a row of a screen: any node with an "icon" and a "quantity" below it.</summary>
public static class RewardCell
{
    /// <summary>Shows a filled copy of the template, beside it or in another parent.</summary>
    /// <param name="quantity">In place of the reward's usual text.</param>
    public static Node Add(Node template, GameRewardItem reward, Node? parent = null, string? quantity = null)
    {
        var cell = template.Copy(parent ?? template.Parent);
        Fill(cell, reward, quantity);
        return cell;
    }

    public static void Fill(Node cell, GameRewardItem reward, string? quantity = null)
    {
        cell.Active = true;
        cell.Find("quantity")!.Get<Label>()!.Text = quantity ?? reward.GetQuantityText();
        ShowIcon(cell.Find("icon")!.Get<Image>()!, reward);
    }

    public static void ShowIcon(Image icon, GameRewardItem reward) =>
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite =>
        {
            if (icon.IsAlive()) icon.Sprite = sprite;
        });
}
