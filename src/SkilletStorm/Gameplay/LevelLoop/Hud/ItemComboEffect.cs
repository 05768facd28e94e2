/*
 * Places a cheer above a customer, plays the animation for its index and shows the extra coins for
 * part of that time. Init starts it, and Close stops its sequence and hides it before the next
 * use.
 */
using Hearthkit;

namespace Gameplay;

/// <summary>Cheers for the third, fourth and fifth serve in a row, over the customer who got it.</summary>
public class ItemComboEffect : Component
{
    const float Height = 2.2f, RewardDelay = 0.7f, RewardTime = 0.8f;
    static readonly string[] animations = ["3-combo", "4-combo", "5-combo"];

    [FromTemplate] Skeleton comboSpine = null!;
    [FromTemplate] Label txtRewardNumber = null!;
    [FromTemplate] Image iconCoin = null!;
    SpineController? spine;

    protected override void OnCreated() => spine = new(comboSpine, SPINE_TAG.NONE);

    /// <param name="index">0 to 2.</param>
    public virtual void Init(Vector3 position, int index)
    {
        Node.Active = true;
        Node.WorldPosition = new(position.X, Height, position.Z);
        ShowReward(false);
        new Sequence().Wait(RewardDelay).Call(() => ShowReward(true, index)).Wait(RewardTime).Call(() => ShowReward(false)).For(this);
        spine!.Play(animations[index], true);
        // Cheers at the same X would cover each other, so the newest switches off its siblings
        // there.
        foreach (var other in Node.Parent!.Children)
            if (other != Node && other.Active && other.LocalPosition.X == Node.LocalPosition.X) other.Active = false;
    }

    void ShowReward(bool show, int index = 0)
    {
        txtRewardNumber.Node.Active = iconCoin.Node.Active = show;
        if (!show) return;
        var rewards = GameConfigManager.Instance.tableCombo.reward_combo;
        // The table holds running totals, so the label shows the difference: with totals of 2, 5
        // and 9, indexes 0 to 2 show +2, +3 and +4.
        txtRewardNumber.Text = $"+{(rewards[index] - (index > 0 ? rewards[index - 1] : 0)).ToShown()}";
    }

    public virtual void Close()
    {
        Tween.KillAll(this);
        Node.Active = false;
    }
}
