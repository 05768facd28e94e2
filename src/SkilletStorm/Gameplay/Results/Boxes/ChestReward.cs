/*
 * Flies a chest in and opens it where it lands. StartOpenBox shows the node, sets skin and idle
 * animation and starts BoxFlight; the arrival plays the opening, and its reward event leads to
 * ShowReward. That leaves an explosion at the chest, tells the owner and hides the chest.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>A chest that flies in, opens, and bursts when its rewards come out.</summary>
public sealed class ChestReward : Component
{
    const float GrowSeconds = 0.6f;

    [FromTemplate] ChestAnimation myAnim = null!;
    [FromTemplate] Node prefabEffectExplosion = null!;
    [FromTemplate] Vector2 offsetSpawnEffectExplosion;

    Action? OnShowReward;
    float ownScale = 1;

    /// <summary>
    /// Taken before BoxFlight changes the node's scale, as this is the size that the flight grows
    /// to.
    /// </summary>
    protected override void OnCreated() => ownScale = Node.LocalScale.X;

    public void StartOpenBox(IReadOnlyList<Route> routes, Action showReward, Action? onCompleted, float speedModifier, ChestType type)
    {
        OnShowReward = showReward;
        Open();
        myAnim.SetShowRewardAction(ShowReward);
        myAnim.SetSkin(type);
        myAnim.PlayIdle();
        BoxFlight.Start(this, routes, ownScale, GrowSeconds, speedModifier, () => myAnim.PlayIdle(), OpenGiftBox);
    }

    public void SetupCanvas(string layerName)
    {
        if (Node.Get<Canvas>() is { } canvas) (canvas.Layer, canvas.Order) = (layerName, PopupManager.IncreasePopupOrder(1));
    }

    public void OpenGiftBox() => myAnim.PlayOpen();

    public void ShowReward()
    {
        // The burst goes under the chest's parent, because Close hides the chest together with all
        // below it.
        var burst = prefabEffectExplosion.Copy(Node.Parent);
        burst.WorldPosition = new(Node.WorldPosition.Flat() + offsetSpawnEffectExplosion, 0);
        burst.Active = true;
        burst.Get<ParticleSetupLayer>()!.Init(Node.Get<Canvas>()?.Layer ?? "", PopupManager.IncreasePopupOrder(1));
        OnShowReward!();
        Close();
    }

    public void Open() => Node.Active = true;

    public void Close() => Node.Active = false;
}
