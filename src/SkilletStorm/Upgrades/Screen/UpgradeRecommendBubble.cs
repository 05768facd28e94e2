/*
 * Fills a bubble with the picture and name of an upgrade row, pops it open, and can hide it again
 * after two seconds.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Names the upgrade that would have helped, after a lost level.</summary>
public sealed class UpgradeRecommendBubble : Component
{
    [FromTemplate] Image imgItem = null!;
    [FromTemplate] Label txtName = null!;
    Tween? hideTween;

    public UpgradeData? currentUpgradeData { get; private set; }

    public void Show(UpgradeData row, Sprite? sprite, string prefix)
    {
        currentUpgradeData = row;
        Node.Active = true;
        imgItem.Sprite = sprite;
        txtName.SetTextI18n(UpgradeUtils.NameKey(prefix, GameplayManager.CurrentRestaurant, row.id));
        Node.LocalScale = new(0.6f, 0.5f, 0);
        Node.ScaleTo(0.5f, 1).Eased(Ease.OutBack).InRealTime();
    }

    public void AutoHide()
    {
        // Stops an earlier countdown, so that a second call gives two full seconds from now.
        hideTween.Kill();
        hideTween = Tween.Delay(2, () => Node.Active = false).For(this).InRealTime();
    }
}
