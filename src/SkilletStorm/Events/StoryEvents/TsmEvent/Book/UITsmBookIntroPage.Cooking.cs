namespace TsmEvent;

// The secret comes out.
public sealed partial class UITsmBookIntroPage
{
    const string Cooking = "action2";
    const float MoveSeconds = 0.5f;

    /// <summary>Where the ingredients fly.</summary>
    public Vector3 GetTargetFinishItemPos() => imgFood.Node.WorldPosition;

    public void PlayAnimFinish(Action finishAllCallBack)
    {
        cookAnimation.Node.Active = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cooking);
        cookAnimation.Play(Cooking, false).Completed += _ =>
        {
            cookAnimation.Node.Active = false;
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cook_Done);
            Reveal(true);
            rectFoodObj.MoveAnchored(MoveSeconds, y: 0).InRealTime().OnDone(() => ScaleFoodFx(finishAllCallBack));
        };
    }

    /// <summary>A short pulse.</summary>
    public void ScaleFoodFx(Action? finishCallBack)
    {
        var food = imgFood.Node;
        new Sequence().Then(food.ScaleTo(0.15f, 1.1f)).Then(food.ScaleTo(0.1f, 0.95f)).Then(food.ScaleTo(0.1f, 1)).For(food).InRealTime().OnDone(() => finishCallBack?.Invoke());
    }

    /// <summary>The gift of a finished meal of an earlier event.</summary>
    public bool AutoPopFinishGiftBoxIfUnClaim(Action? claimCallBack)
    {
        if (!this.IsAlive() || isActive || IsCooked) return false;
        ShowGiftBoxFinished(claimCallBack);
        return true;
    }

    public void ShowGiftBoxFinished(Action? finishCallBack)
    {
        EventManager.ShowGiftBoxItem(Meal, eventID, nameof(EVENT_NAME.EVEMT_TSM_REWARD_FINAL_ITEM), () =>
        {
            if (this.IsAlive())
            {
                progressBar.SetDone(true, true, MoveFoodImageWhenClaimFinalItem);
                ItemPage?.HideAllButtons();
            }
            finishCallBack?.Invoke();
        }, progressBar.Gift);
        GameAnalyticManager.TrackEvent("Tsm_Claim_Finish_Item", new()
        {
            ["event_id"] = eventID, ["bundle_id"] = eventData.bundle_id, ["item_id"] = Meal.item_id,
        });
    }

    void MoveFoodImageWhenClaimFinalItem()
    {
        HideProgressBar();
        imgFood.Node.MoveAnchored(MoveSeconds, y: 160).InRealTime();
    }
}
