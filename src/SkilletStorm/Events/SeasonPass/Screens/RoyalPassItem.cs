/*
 * Draws one step of the season and plays its unlocking. Init shows the step as it was at the last
 * visit and sets isWaitAnimUnlock if it has been reached since. The screen then runs Do_Unlock on
 * such steps in order, each finishing the bar of the step before and filling its own, and
 * afterwards calls Do_UnlockGifts. Both gifts read isWaitAnimUnlock in their Init, so it has to be
 * set before they are set up.
 */
using System.Collections;
using System.Globalization;

namespace RoyalPass;

/// <summary>A step of the season: its part of the bar, its number, and its two gifts.</summary>
public sealed class RoyalPassItem : Component
{
    /// <summary>Seconds for the whole part of the bar.</summary>
    public const float timeFill = 0.3f;
    const float Half = 0.5f, Pops = 0.2f;

    [FromTemplate] Image progress = null!, obj_progress = null!;
    [FromTemplate] Label txt_index = null!;
    [FromTemplate] Button btn_Milestone = null!;
    [FromTemplate] Node obj_Milestone = null!, obj_Welcome = null!;
    [FromTemplate] RoyalPassGiftItem gift_Free = null!, gift_Pass = null!;

    /// <summary>The bar begins and ends with other pictures.</summary>
    [FromTemplate] Sprite sprite_first = null!, sprite_end = null!, sprite_progress_first = null!, sprite_progress_end = null!;

    UIRoyalPass screen = null!;

    public GiftMilestoneData data { get; private set; } = null!;

    /// <summary>Reached since the screen was open last.</summary>
    public bool isWaitAnimUnlock { get; private set; }

    bool IsLast => data == EventRoyalPassController.giftData!.gifts[^1];
    /// <summary>
    /// The bar of the last reached step stops at its middle, where the next step takes over; the
    /// last step has none after it and fills whole.
    /// </summary>
    float Full => IsLast ? 1 : Half;

    public void Init(UIRoyalPass screen, GiftMilestoneData data)
    {
        (this.screen, this.data) = (screen, data);
        var isFirst = data == EventRoyalPassController.giftData!.gifts[0];
        if (isFirst) (obj_progress.Sprite, progress.Sprite) = (sprite_first, sprite_progress_first);
        if (IsLast) (obj_progress.Sprite, progress.Sprite) = (sprite_end, sprite_progress_end);
        txt_index.Text = isFirst ? "" : data.id.ToString(CultureInfo.InvariantCulture);
        obj_Welcome.Active = isFirst;
        var isDone = EventRoyalPassController.Get_CurValue().Level > data.id;
        // With a previous level of 5 and a present one of 7, steps 5 and 6 wait for the animation,
        // while step 4 and those below are shown as done.
        isWaitAnimUnlock = isDone && data.id >= screen.previousLevel;
        var isShown = isDone && !isWaitAnimUnlock;
        obj_Milestone.Active = isShown;
        // With a previous level of 5, steps up to 3 are full and step 4 is at its resting fill,
        // half or whole if it is the last. Steps that wait start at 0, so Do_Unlock has something
        // to fill.
        progress.FillAmount = !isShown ? 0 : data.id < screen.previousLevel - 1 ? 1 : Full;
        gift_Free.Init(screen, this, data.freeGift);
        gift_Pass.Init(screen, this, data.passGift);
        btn_Milestone.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            if (!obj_Milestone.Active) screen.Show_Infor_Text(btn_Milestone.Node, "Event/royal_pass_bubble_1");
        });
    }

    /// <summary>The bar comes from the step before.</summary>
    public IEnumerator Do_Unlock()
    {
        // Cleared as soon as the animation starts, so a caller has to collect the waiting steps
        // beforehand.
        isWaitAnimUnlock = false;
        // The step before rests at half, so its second half is filled first; the first step has
        // none before it and starts with its own bar.
        if (screen.Get_PreItem(data.id) is { } before) yield return before.FillTo(1);
        obj_Milestone.Active = true;
        obj_Milestone.LocalScale = new(0, 0, 1);
        obj_Milestone.ScaleTo(Pops, 1).Eased(Ease.OutBack);
        yield return FillTo(Full);
    }

    IEnumerator FillTo(float full)
    {
        // The time follows the distance, which keeps the speed even: from 0.5 to 1 takes 0.15
        // seconds. A bar that is already there takes 0.
        var seconds = Math.Max(full - progress.FillAmount, 0) * timeFill;
        Tween.Value(seconds, progress.FillAmount, full, fill => progress.FillAmount = fill).Eased(Ease.Linear).For(this);
        yield return Wait.Seconds(seconds);
        // Sets the exact end, whatever the last frame of the tween left.
        progress.FillAmount = full;
    }

    public void Do_UnlockGifts(float delay) => Tween.Delay(delay, () =>
    {
        gift_Free.Do_Unlock();
        gift_Pass.Do_Unlock();
    }).For(this);

    /// <summary>
    /// Only the pass gift has a lock to open, so the free one is left out.
    /// </summary>
    public void Do_UnlockPremium(float delay) => Tween.Delay(delay, gift_Pass.Do_UnlockPremium).For(this).InRealTime();

    // For the tutorial

    public void Add_GetWorldPos_ForTut()
    {
        gift_Free.Node.GetOrAdd<GetWorldPos>().ConfigureName = "royal_pass_gift_free";
        gift_Pass.Node.GetOrAdd<GetWorldPos>().ConfigureName = "royal_pass_gift_pass";
    }

    public void Do_ClaimGiftFree_ForTut() => gift_Free.Claim_Gift();

    public void Reset_GiftForTut() => gift_Free.Reset_State();
}
