/*
 * SetData fills the popup and, when there are rewards, prepares a hidden gift box and credits them
 * at once. The accept and close buttons both lead to AcceptClick, which plays that box or, without
 * one, just hides the popup. The box field links these steps and is told in OnDestroyed that its
 * popup is gone.
 */
namespace SkilletStorm;

/// <summary>A notice with a title, and a gift where there is one. The gift is the player's as soon as it is shown.</summary>
public sealed class UICommonReward : UIPopWindows
{
    const float BoxSpeed = 1.2f, MostText = 210; // a longer one scrolls

    [FromTemplate] RewardItem itemReward = null!;
    [FromTemplate] Node objReward = null!, recttransformReward = null!;
    [FromTemplate] Label txtTitle = null!, txtDescription = null!, btnText = null!;
    [FromTemplate] Scroll descScrolView = null!, scroll = null!;
    [FromTemplate] Button btnAccept = null!;

    PreparedBox? box;

    public void SetData(string title, string content, List<GameRewardItem>? lstRewards, Dictionary<string, object?> dictClaim)
    {
        foreach (var button in (Button?[])[btnAccept, btnClose])
        {
            button?.Clicked.Clear();
            button?.Clicked.Add(AcceptClick);
        }
        btnOutSide?.Clicked.Clear();
        (txtTitle.Text, txtDescription.Text) = (title, content);
        // The height read next is only right after a layout with the new text: 300 high adds 210,
        // 80 high adds 80.
        Layout.Rebuild(txtDescription.Node);
        descScrolView.Node.ExtraSize = descScrolView.Node.ExtraSize with { Y = Math.Min(txtDescription.Node.Size.Y, MostText) };
        descScrolView.Position = Vector2.UnitY;
        var hasGift = lstRewards is { Count: > 0 };
        btnText.SetTextI18n(hasGift ? "Claim" : "OK");
        objReward.Active = hasGift;
        // Once a box exists, a further call still changes texts and handlers but neither adds
        // tiles nor credits again.
        if (!hasGift || box != null) return;
        PreparedBox.Fill(recttransformReward, itemReward, lstRewards!);
        scroll.Position = Vector2.Zero;
        box = new(this, lstRewards!, btnAccept.Node, BoxSpeed, dictClaim);
        // Preparing the box has hidden the top bar, so this has to come after it.
        if (UITopbarManager.IsInstanced) UITopbarManager.Instance.ShowTopbarMap(1);
        GameUtils.SaveListGameRewardItem(lstRewards, null, false, dictClaim, CURRENCY_CHANGE_TYPE.EARNED);
    }

    public void AcceptClick()
    {
        AudioManager.Instance?.PlaySoundBtn();
        if (box != null) box.Play();
        else OnHide();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        box?.Forget();
    }
}
