/*
 * Passes a tap on the card's gift, with the reward index from InitData, to the controller; before
 * InitData a tap does nothing.
 */
namespace EventSP;

/// <summary>The gift on a card.</summary>
public sealed class ItemCard : Component
{
    [FromTemplate] Button btnGift = null!;

    UISpecialEvent? controller;
    int indexReward;

    protected override void OnCreated() => btnGift.Clicked.Add(() => controller?.ShowRewarBox(btnGift.Node, indexReward));

    public void InitData(UISpecialEvent controller, int indexReward) => (this.controller, this.indexReward) = (controller, indexReward);
}
