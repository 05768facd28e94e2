/*
 * Plays the end of the cooking and hands out the meal's gift. PlayAnimFinish shows the pot, then
 * the dish with a pulse and a pause, and calls back; the book answers with ShowGiftBoxFinished.
 * Earlier events skip the pot and come there through AutoPopFinishGiftBoxIfUnClaim.
 */
namespace TsmEvent;

// The secret comes out.
public sealed partial class UITsmBookIntroPage
{
    const string Cooking = "action2";
    const float MoveSeconds = 0.5f, DishIsSeen = 1.5f;

    /// <summary>Where the ingredients fly.</summary>
    public Node Food => imgFood.Node;

    /// <summary>A pot takes the place of the covered meal.</summary>
    public void PlayAnimFinish(Action finishAllCallBack)
    {
        cookAnimation.Node.Active = true;
        imgFood.Node.Active = hint.Active = false;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cooking);
        cookAnimation.Play(Cooking, false).Completed += _ =>
        {
            cookAnimation.Node.Active = false;
            imgFood.Node.Active = true;
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cook_Done);
            Reveal(true);
            rectFoodObj.MoveAnchored(MoveSeconds, y: 0).InRealTime().Finally(() => UIEventCookPanel.ScaleFoodFx(Food,
                () => Tween.Delay(DishIsSeen).For(this).InRealTime().Finally(finishAllCallBack)));
        };
    }

    /// <summary>The gift of a finished meal of an earlier event.</summary>
    public bool AutoPopFinishGiftBoxIfUnClaim(Action? claimCallBack)
    {
        // False tells the book that there is nothing to wait for here, so it looks at the next
        // page.
        if (!this.IsAlive() || isActive || IsCooked) return false;
        ShowGiftBoxFinished(claimCallBack);
        return true;
    }

    public void ShowGiftBoxFinished(Action? finishCallBack) => EventManager.ShowGiftBoxFinished(eventID, eventData, progressBar.Gift, () =>
    {
        if (this.IsAlive())
        {
            // The picture rises only after the mark has drawn itself, since that step also hides
            // the bar.
            progressBar.SetDone(true, true, MoveFoodImageWhenClaimFinalItem);
            ItemPage?.HideAllButtons();
        }
        // Outside the check, so the book's search for gifts goes on even if this page was
        // destroyed meanwhile.
        finishCallBack?.Invoke();
    });

    void MoveFoodImageWhenClaimFinalItem()
    {
        HideProgressBar();
        imgFood.Node.MoveAnchored(MoveSeconds, y: 160).InRealTime();
    }
}
