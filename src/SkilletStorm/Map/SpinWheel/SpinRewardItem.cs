/*
 * Draws one wheel slot, or the single prize shown after a spin, from a list of reward items. More
 * than one item shows the jackpot picture alone; exactly one shows its icon and amount. Pop is
 * shared with SpiningRewardFx.
 */
namespace SkilletStorm;

/// <summary>A prize on the wheel. Several in one slot are the jackpot.</summary>
public sealed class SpinRewardItem : Component
{
    const float Fade = 1;

    [FromTemplate] Label txtRewards = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Node jackPot = null!;

    public void SetData(List<GameRewardItem> items)
    {
        // The list must hold at least one item, because the branch without a jackpot reads
        // items[0].
        var isJackpot = items.Count > 1;
        jackPot.Active = isJackpot;
        imgIcon.Node.Active = txtRewards.Node.Active = !isJackpot;
        Pop(Node);
        if (isJackpot) return;
        // Hearts are given as a length of time, so their quantity is written as a time and not as
        // a count.
        txtRewards.Text = (REWARD_TYPE)items[0].type == REWARD_TYPE.HEART ? GameUtils.GetTimeString(items[0].quantity) : UIUtils.GetFormatRewardText(items[0]);
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(items[0], false), sprite => imgIcon.Sprite = sprite);
        Tween.Value(Fade, 0, 1, alpha => imgIcon.Alpha = alpha).For(this);
    }

    /// <summary>Springs up and comes to rest.</summary>
    public static Tween Pop(Node node) => new Sequence().Then(node.ScaleTo(0.2f, 1.1f)).Then(node.ScaleTo(0.15f, 0.95f)).Then(node.ScaleTo(0.15f, 1.05f))
        .Then(node.ScaleTo(0.15f, 1)).For(node);
}
