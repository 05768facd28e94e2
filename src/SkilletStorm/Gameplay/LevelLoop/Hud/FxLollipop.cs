/*
 * Lets a lollipop count climb 150 local units while text and icon fade over the same time, then
 * destroys its own node, so an instance serves for one StartMove.
 */
namespace SkilletStorm;

/// <summary>A number of lollipops that rises and fades.</summary>
public sealed class FxLollipop : Component
{
    const float Way = 150;

    [FromTemplate] Label txtNumber = null!;
    [FromTemplate] Image iconLollipop = null!;
    [FromTemplate] float timeFly = 1;

    public void StartMove(int numberLollipop)
    {
        txtNumber.Text = $"×{numberLollipop.ToShown()}";
        txtNumber.FadeTo(timeFly, 0);
        iconLollipop.FadeTo(timeFly, 0);
        Node.MoveLocal(timeFly, y: Node.LocalPosition.Y + Way).OnDone(Node.Destroy);
    }
}
