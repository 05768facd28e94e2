/*
 * Plays back the stars won since the last visit. Set_Progress draws the old state and, if the
 * total has changed, blocks input and starts Replay. Replay fills the bar level by level, then the
 * bank if the last step is passed, then opens the gifts of the newly reached steps. OpenGifts
 * comes last on each path and ends with Set_Blocker, so a new branch has to lead there as well.
 */
using System.Collections;

namespace RoyalPass;

// The stars won since the last visit fill the bar once more, step by step; then their gifts open.
public sealed partial class UIRoyalPass
{
    const float timeFill = 1.25f, Pulses = 0.25f, Vanishes = 0.5f, IconSpeed = 25;

    /// <summary>The bar with the stars of the present step. It goes when the bank is open.</summary>
    [FromTemplate] Node btn_Progress = null!, objDone = null!;
    [FromTemplate] Node level_obj = null!, particle = null!;
    [FromTemplate] UIProgressBar progress_Pass = null!;
    [FromTemplate] Label txt_Progress = null!, txt_Pass = null!;

    /// <summary>What a step of the bank is worth; its copies fly there.</summary>
    [FromTemplate] Node img_BonusBank_InProgress = null!;

    [FromTemplate] ClickToSkip skip = null!;

    /// <summary>
    /// Stays null when no stars were won; the first lesson waits on it, so that the two do not
    /// scroll the same list at once.
    /// </summary>
    Routine? replay;

    void ShowStep(int stars, int needed)
    {
        // A step that needs no stars counts as full, which also avoids dividing by 0.
        progress_Pass.FillAmount = needed > 0 ? (float)stars / needed : 1;
        txt_Progress.Text = $"{stars.ToShown()}/{needed.ToShown()}";
    }

    void Set_Progress()
    {
        var stars = data.Get_ChefStar();
        // The present total is stored at once, so the same stars are not replayed on the next
        // visit even if this one is cut short; the lines below go on with the old total in
        // previousChefStar.
        data.Set_PreviousChefStar(stars);
        var from = EventRoyalPassController.Calculator_ChefStar(previousChefStar);
        ShowStep(from.Stars, data.Get_TotalStar_InLevel(from.Level));
        // Past the last step the level keeps rising, but the number shown stops at the last step's
        // id.
        txt_Pass.Text = Math.Min(from.Level, data.gifts[^1].id).ToShown();
        objDone.Active = data.Is_ReachBonusBank(previousChefStar, true);
        btn_Progress.Active = !objDone.Active;
        blocker.Active = stars != previousChefStar;
        skip.IsHeldUp = () => replay is { IsRunning: true };
        if (blocker.Active) replay = Run(Replay(from, EventRoyalPassController.Calculator_ChefStar(stars)));
    }

    IEnumerator Replay((int Stars, int Level) from, (int Stars, int Level) to)
    {
        yield return Wait.Until(() => isShowing);
        var last = data.gifts[^1].id;
        // From level 3 to level 5 with 2 stars, levels 3 and 4 fill whole and each calls PassStep,
        // then level 5 fills to 2 stars and the loop breaks. If the target lies past the last
        // step, the loop runs out without a break and the bank follows.
        for (var level = from.Level; level <= last; level++)
        {
            var needed = data.Get_TotalStar_InLevel(level);
            var isPassed = level < to.Level;
            yield return Fill(isPassed ? needed : to.Stars, needed, isPassed);
            if (!isPassed) break;
            PassStep(level + 1);
        }
        if (to.Level > last) yield return FillBank();
        yield return OpenGifts();
    }

    IEnumerator Fill(int stars, int needed, bool isPassed)
    {
        if (isPassed) AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        float start = progress_Pass.FillAmount, end = needed > 0 ? (float)stars / needed : 1;
        var seconds = Math.Max(end - start, 0) * timeFill;
        Tween.Value(seconds, start, end, fill =>
        {
            progress_Pass.FillAmount = fill;
            // With 10 needed, a passed step at 0.96 has 9.6 and already shows 10. The added 0.01
            // in the text keeps a rounding error such as 2.9999 from showing as 2.
            var count = fill * needed;
            // A full bar is counted full a little early: it empties at once.
            txt_Progress.Text = $"{(isPassed && needed - count <= 0.5f ? needed : (int)(count + 0.01f)).ToShown()}/{needed.ToShown()}";
        }).For(this);
        yield return Wait.Seconds(seconds);
        ShowStep(stars, needed);
    }

    /// <summary>The bar does not wait for the star's pulse: there may be many steps to go.</summary>
    void PassStep(int level)
    {
        new Sequence().Then(level_obj.ScaleTo(Pulses, 1.1f)).Call(() =>
        {
            particle.Active = false;
            particle.Active = true;
        }).Then(level_obj.ScaleTo(Pulses, 1)).For(this);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Win_Star_Key_FX_RP);
        // After the last step there is no next bar to empty, so number and bar stay full for
        // FillBank to remove.
        if (level > data.gifts[^1].id) return;
        txt_Pass.Text = level.ToShown();
        ShowStep(0, data.Get_TotalStar_InLevel(level));
    }

    IEnumerator FillBank()
    {
        data.Is_ReachBonusBank(data.Get_ChefStar(), false);
        if (btn_Progress.Active)
        {
            btn_Progress.ScaleTo(Vanishes, 0).Eased(Ease.InBack);
            yield return Wait.Seconds(Vanishes);
            (btn_Progress.Active, objDone.Active) = (false, true);
        }
        // Ends only the bank's part; Replay still goes on to OpenGifts.
        if (!bonusBank.Node.Active) yield break;
        yield return Glide(float.MaxValue, timeScroll);
        if (!bonusBank.isReachBank) yield return bonusBank.Do_AnimReachBonusBank();
        var worth = data.Get_BonusBankPoint();
        // The icon carries just the gain: a bank showing 20 that is now worth 50 sends "+30".
        if (worth > bonusBank.quantityGift)
        {
            var icon = img_BonusBank_InProgress.Copy(img_BonusBank_InProgress.Parent);
            icon.Active = true;
            bonusBank.SetWorth(icon, worth - bonusBank.quantityGift);
            icon.LocalScale = new(0, 0, 1);
            icon.ScaleTo(Vanishes, 1).Eased(Ease.OutBack);
            yield return Wait.Seconds(Vanishes * 2);
            // Time is distance over speed, so 5 units take 0.2 seconds and the flight looks
            // equally fast from wherever the list stands.
            var seconds = (bonusBank.FlyPos.WorldPosition - icon.WorldPosition).Length() / IconSpeed;
            icon.MoveWorld(seconds, bonusBank.FlyPos).Eased(Ease.InBack);
            yield return Wait.Seconds(seconds);
            icon.Destroy();
            AudioManager.Instance.PlaySoundBtn();
            bonusBank.Do_AnimBubble();
        }
        // Runs without a gain too, because its end refreshes the bank's texts and buttons.
        bonusBank.Update_Progress(worth, true);
    }

    /// <summary>The bar runs along the steps, then all their gifts open in a wave.</summary>
    IEnumerator OpenGifts()
    {
        // Copied to an array first, because Do_Unlock clears the flag this filter reads and a lazy
        // query would find nothing for the gifts afterwards.
        RoyalPassItem[] reached = [.. lsItems.Where(item => item.isWaitAnimUnlock)];
        // Not waited for, so the list moves while the steps unlock. Three steps give 0.3 * 4 + 0.5
        // = 1.7 seconds.
        Set_ScrollToItem(data.Get_RPLevel(), Get_TimeScroll(reached.Length + 1));
        foreach (var item in reached) yield return item.Do_Unlock();
        if (data.Get_RPLevel() <= data.gifts[^1].id) AudioManager.Instance.PlayMusicNormal(TypeAudio.CompletedWholeOrder);
        for (var i = 0; i < reached.Length; i++) reached[i].Do_UnlockGifts(0.1f * i);
        yield return Wait.Seconds(0.1f * reached.Length);
        Set_Blocker();
    }
}
