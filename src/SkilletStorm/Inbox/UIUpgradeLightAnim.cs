/*
 * Moves its picture from startPosX to endPosX, fades it out there and starts over without end.
 */
namespace SkilletStorm;

/// <summary>A light that sweeps over a picture again and again.</summary>
public sealed class UIUpgradeLightAnim : Component
{
    const float SweepSeconds = 1.5f, FadeSeconds = 0.5f;

    public float startPosX, endPosX;

    protected override void OnCreated()
    {
        var img = Node.Get<Image>()!;
        // Read before the first fade, so Begin can bring the light back after each round has ended
        // at zero.
        var alpha = img.Alpha;
        Begin();
        new Sequence().Then(Node.MoveAnchored(SweepSeconds, x: endPosX)).Then(img.FadeTo(FadeSeconds, 0)).Loop(-1).OnLoop(Begin).For(this);

        void Begin()
        {
            Node.AnchorOffset = new(startPosX, Node.AnchorOffset.Y);
            img.Alpha = alpha;
        }
    }
}
