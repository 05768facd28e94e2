/*
 * Shows one buyer's message beside a pack. Init fills in the face, name and words, then Show waits
 * for its delay, moves the root and fades it out on the way.
 */
namespace SkilletStorm;

/// <summary>A buyer's face, name and words.</summary>
public sealed class BuyFeedBackItem : Component
{
    const float DriftSeconds = 3, StaysClear = 1.5f, FadeSeconds = 1, HideSeconds = 1.5f;

    [FromTemplate] Group root = null!;
    [FromTemplate] PlayerAvatar? avatar;
    [FromTemplate] Label txtUserName = null!, txtMsg = null!;

    public void Init(string userName, string msg, int avatar_id)
    {
        avatar?.Show(avatar_id, null);
        txtUserName.Text = userName;
        txtMsg.SetTextI18n(msg);
    }

    /// <summary>Drifts from one place to the other, and is gone before it gets there.</summary>
    public void Show(float delay, Vector3 startPos, Vector3 endPos, Action? onShow = null, Action? onComplete = null)
    {
        Node.Active = true;
        // Hidden until the delay is over, so that buyers queued together do not all appear at the
        // start.
        root.Node.Active = false;
        root.Alpha = 1;
        Tween.Delay(delay, () =>
        {
            root.Node.Active = true;
            root.Node.LocalPosition = startPos;
            root.Node.MoveLocal(DriftSeconds, endPos.X, endPos.Y).Eased(Ease.Linear);
            onShow?.Invoke();
            // The fade starts at 1.5 seconds and takes 1, so the message is gone at 2.5 of the 3
            // seconds of drifting.
            root.FadeTo(FadeSeconds, 0).After(StaysClear).OnDone(() => onComplete?.Invoke());
        }).For(this);
    }

    public void PlayHideAnim(float delay) => root.FadeTo(HideSeconds, 0).After(delay).OnDone(() => root.Node.Active = false);
}
