/*
 * Plays the stars of the last level flying from the map to the pass's button. Do_Anim chooses what
 * the flying item shows and runs ShowStars, which waits for Fly and then calls the next action.
 * Fly starts from the place before the level, moves the item, fills the bar and updates the number
 * of gifts. While isDoAnim is set, the tap handler in the other half of the class opens nothing.
 */
using System.Collections;

namespace RoyalPass;

// The stars of the last level fly in.
public sealed partial class UIButtonRoyalPass
{
    const float timeFill = 0.5f, Appears = 0.5f, Flies = 1;

    /// <param name="next">Comes also when the button has to go meanwhile.</param>
    public void Do_Anim(Action? next)
    {
        if (!controller.IsAlive() || !Node.ActiveInScene || EventRoyalPassController.giftData is not { } season)
        {
            next?.Invoke();
            return;
        }
        WorldMapUIController.Instance?.ScrollToButton(button);
        var stars = season.Get_ChefStar() - controller.preValue;
        img_item.Sprite = EventRoyalPassController.Get_ItemCollect();
        // Past the last milestone stars only feed the bank, so the item shows the worth of one
        // bank step instead: a bank of 100 in 4 steps shows +25.
        if (controller.preValue < season.Get_MaxChefStarMilestone()) txt_numItem.Text = "+" + stars.ToShown();
        else
        {
            var worth = new GiftData { type = season.bonusBank.gift.type, quantity = season.bonusBank.Get_GiftBankInStep() }.ToReward();
            txt_numItem.Text = "+" + worth.quantity.ToShown();
            ResourceManager.LoadSpriteFromCommonAtlas(worth.icon!, icon => img_item.Sprite = icon);
        }
        Run(ShowStars(next));
    }

    IEnumerator ShowStars(Action? next)
    {
        isDoAnim = true;
        try
        {
            yield return Fly(controller.Get_PreValue(), EventRoyalPassController.Get_CurValue());
            // Taps count again during the last second, though the next action still waits for it.
            isDoAnim = false;
            yield return Wait.Seconds(1);
        }
        finally
        {
            isDoAnim = itemCollect.Node.Active = false;
            controller.Set_ShowAnim();
            next?.Invoke();
        }
    }

    IEnumerator Fly((int Stars, int Level) from, (int Stars, int Level) to)
    {
        Set_TxtUnclaim(from.Level, false);
        var item = itemCollect.Node;
        // As a child of the map the item is no longer bound to the button's place in the tree; it
        // returns to the button after landing.
        item.SetParent(WorldMapUIController.Instance.IsAlive() ? WorldMapUIController.Instance.Node : Node, true);
        item.Active = true;
        item.WorldPosition = Vector3.Zero;
        item.LocalScale = new(0.5f, 0.5f, 1);
        itemCollect.Alpha = 0;
        itemCollect.FadeTo(Appears, 1);
        item.ScaleTo(Appears, 1).Eased(Ease.OutBack);
        yield return Wait.Seconds(Appears);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        yield return Wait.RealSeconds(Appears);
        item.ScaleTo(Flies, 0.5f);
        item.MoveWorld(Flies, pos_End).Eased(Ease.InQuad);
        yield return Wait.Seconds(Flies);
        item.Active = false;
        item.SetParent(Node);
        Pulse();

        var isPassed = to.Level > from.Level;
        if (isPassed) AudioManager.Instance.PlayMusicNormal(TypeAudio.Win_Star_Key_FX);
        else AudioManager.Instance.PlaySoundBtn();
        // A passed step fills the bar to its end and not to the place in the new step, which
        // Reset_ProgressAndText shows later.
        var full = isPassed ? endValue : Get_ProgressValue(to);
        // Keeps the speed even: the whole way from 0.13 to 0.91 takes 0.5 seconds, so from 0.13 to
        // 0.52 takes 0.25.
        var seconds = Math.Abs(full - progress.FillAmount) / (endValue - startValue) * timeFill;
        Tween.Value(seconds, progress.FillAmount, full, fill => progress.FillAmount = fill).For(this);
        yield return Wait.Seconds(seconds);
        isTextOpen = isPassed;
        // In the bank, passing a step is not enough for the word: the bank must have reached the
        // value of all its steps.
        if (isPassed && EventRoyalPassController.giftData is { } season && (controller.preValue < season.Get_MaxChefStarMilestone()
            || season.Get_BonusBankPoint() >= season.CalculateBankChefStar(season.bonusBank.numStep))) Set_TextTimeToOpen();
        Set_TxtUnclaim(to.Level, isPassed);
    }

    void Pulse() => new Sequence().Then(Node.ScaleTo(0.15f, 0.9f)).Then(Node.ScaleTo(0.15f, 1.1f)).Then(Node.ScaleTo(0.15f, 1)).For(Node);

    protected override void OnDestroyed()
    {
        itemCollect.Node.Destroy(); // it may be on its way over the panels
        if (controller.IsAlive()) controller.Set_ShowAnim();
    }
}
