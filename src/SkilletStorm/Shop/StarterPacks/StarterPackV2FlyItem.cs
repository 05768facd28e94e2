/*
 * Animates one card: Fly pops it in and waits, then Leave shrinks it on its way to the map's
 * upgrade button, hides it and calls ScaleBtnUpgrade.
 */
namespace SkilletStorm;

/// <summary>A card with one upgrade of the new kitchen.</summary>
public sealed class StarterPackV2FlyItem : Component
{
    const float Pops = 0.15f, Flight = 0.8f;

    [FromTemplate] Node objLight = null!;

    public void Fly(float timeDelayFly)
    {
        Node.LocalScale = new(0.5f, 0.5f, 1);
        new Sequence().Then(Node.ScaleTo(Pops, 1.2f)).Then(Node.ScaleTo(Pops, 0.9f)).Then(Node.ScaleTo(Pops, 1)).Wait(timeDelayFly).For(Node).OnDone(Leave);
    }

    void Leave()
    {
        objLight.Active = true;
        Node.ScaleTo(Flight, 0.4f).Eased(Ease.InQuad);
        // With no world map the card heads for the world origin, and the button call at the end is
        // skipped.
        Node.MoveWorld(Flight, WorldMapUIController.Instance?.btnUpgrade.Node ?? (Destination)Vector3.Zero).Eased(Ease.InQuad).OnDone(() =>
        {
            Node.Active = false;
            WorldMapUIController.Instance?.ScaleBtnUpgrade();
        });
    }
}
