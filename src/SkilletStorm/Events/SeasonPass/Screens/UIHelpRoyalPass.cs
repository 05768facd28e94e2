/*
 * Opens the help with its parts popping in one after the other, and leaves the pass part out when
 * no pass is offered.
 */
namespace RoyalPass;

/// <summary>How the season pass works, a picture after the other.</summary>
public sealed class UIHelpRoyalPass : Component
{
    const float Each = 0.2f;

    [FromTemplate] List<Node> parts = [];
    [FromTemplate] Node passPart = null!;
    [FromTemplate] Button btn_Close = null!;

    protected override void OnCreated() => btn_Close.Clicked.Add(() => Node.Active = false);

    public void Show()
    {
        Node.Active = true;
        passPart.Active = EventRoyalPassController.IsPassOffered;
        // Part i starts after 0.2 * i seconds, just as the one before ends: the third waits 0.4.
        for (var i = 0; i < parts.Count; i++)
        {
            parts[i].LocalScale = new(0, 0, 1);
            parts[i].ScaleTo(Each, 1).Eased(Ease.OutBack).After(Each * i).InRealTime();
        }
    }
}
