/*
 * Plays the animations of a gift box and turns named events in them into callbacks. The public
 * Play methods pass a first and a second name to Play, which chooses by type. Event compares the
 * name it receives with those from the template and runs the matching action, so the setters must
 * be called before the animation reaches its event.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>The animations of both kinds of gift box.</summary>
public sealed class GiftBoxRewardAnimation : SetupAnimationCanvas
{
    [FromTemplate] string strIdle = "", strScale = "", strOpen = "", strOpenCompleted = "", strHide = "";
    [FromTemplate] string strIdle2 = "", strScale2 = "", strOpen2 = "", strOpenCompleted2 = "", strHide2 = "";
    [FromTemplate] string strSkin = "", strSkin2 = "";
    [FromTemplate] string eventScaleEnd = "", eventShowReward = "", eventOpenEnd = "";

    Action? endScaleEventAction, showRewardAction, endOpenEventAction;
    GiftBoxType type;

    public void SetEndScaleEvent(Action? action) => endScaleEventAction = action;
    public void SetShowRewardAction(Action? action) => showRewardAction = action;
    public void SetEndOpenEvent(Action? action) => endOpenEventAction = action;

    public void PlayIdleAnim(GiftBoxType type) => Play(type, strIdle, strIdle2, true);
    public void PlayScaleAnim(GiftBoxType type) => Play(type, strScale, strScale2, false);
    public void PlayOpenAnim(GiftBoxType type) => Play(type, strOpen, strOpen2, false);
    public void PlayOpenCompletedAnim(GiftBoxType type) => Play(type, strOpenCompleted, strOpenCompleted2, true);
    public void PlayHideAnim(GiftBoxType type) => Play(type, strHide, strHide2, false);

    void Play(GiftBoxType type, string first, string second, bool loop)
    {
        // Remembered for Event, which is given no type but must start the completed loop of the
        // same variant.
        this.type = type;
        var isSecond = type == GiftBoxType.Type2;
        // An empty skin name leaves the skin as it is.
        if ((isSecond ? strSkin2 : strSkin) is { Length: > 0 } skin) SetSkin(skin);
        SetAnimation(isSecond ? second : first, loop);
    }

    protected override void Event(SkeletonRun entry, string name)
    {
        if (name == eventScaleEnd) endScaleEventAction?.Invoke();
        else if (name == eventShowReward) showRewardAction?.Invoke();
        else if (name == eventOpenEnd)
        {
            // The callback has returned before the completed loop starts.
            endOpenEventAction?.Invoke();
            PlayOpenCompletedAnim(type);
        }
    }
}
