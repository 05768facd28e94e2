/*
 * Toggles an explanatory bubble at each press of its button, hidden until then; SetController has
 * to run once to connect it.
 */
namespace SkilletStorm;

/// <summary>A bubble that explains something on a server popup.</summary>
public sealed class EventPopupMsgInfor : Component
{
    [FromTemplate] Button inforButton = null!;
    [FromTemplate] Node bubbleObj = null!;

    public void SetController(EventPopupController controller)
    {
        Hide();
        inforButton.Clicked.Add(() =>
        {
            // The controller hears of it first, so the toggle starts from whatever state that call
            // leaves the bubble in.
            controller.OnClickMsgInfor(this);
            bubbleObj.Active = !bubbleObj.Active;
        });
    }

    public void Hide() => bubbleObj.Active = false;
}
