/*
 * Shows today's tasks as rows with the streak bar, and leads the player through a claim.
 * HappinessManager holds and saves the state; this screen rebuilds its rows and gift boxes from
 * it. A row calls Claim, the manager pays, the reward flies, and then GoOn renews the tasks if it
 * may and moves the bar. When the streak reached a gift, a box opens after the bar is full, and
 * AfterGift builds the bar anew. While the celebration runs, the screen refuses to close.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>The happiness tasks of the day, and the gifts for a row of good days.</summary>
public sealed class HappinessController : UIPopWindows
{
    const float CharacterStays = 2.8f, StaysOpen = 5, BarFills = 0.8f, SlideAfter = 0.08f;
    const string Share = "Prefabs/UI/Map/happiness/UIHappinessShare";

    [FromTemplate] Node happinessItem = null!, objGift = null!, objConfetti = null!, mainChar = null!, groupStreak = null!;
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Label txtDay = null!, txtProcess = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!;

    readonly List<HappinessItem> listHappinessItem = [];
    readonly List<RewardBoxHappiness> listGift = [];

    /// <summary>
    /// Lasts for the whole celebration, including the wait after the character has gone, because
    /// IsCelebrating reads it to hold back closing.
    /// </summary>
    Tween? celebration;

    /// <summary>The player sees that before the screen can be closed.</summary>
    bool IsCelebrating => celebration is { IsActive: true };

    public override void OnShow()
    {
        base.OnShow();
        HappinessManager.Instance.SetSeenPopupToday();
        UITopbarManager.Instance?.ShowTopBarCustom(true, true, false, false, true, false, true, DataManager.GetInstance().GetNewestResId(), true);
        ShowTasks(false);
        CheckShowStreak();
        // Must come after ShowTasks: GetTasks may draw a new set there, and ListIds reads the ids
        // it stores.
        GameAnalyticManager.TrackEvent("happiness_open", new() { ["list_ids"] = HappinessManager.ListIds });
    }

    void ShowTasks(bool playAnim)
    {
        // The list holds only the copies, so happinessItem itself survives as the template for the
        // next build.
        listHappinessItem.ForEach(item => item.Node.Destroy());
        listHappinessItem.Clear();
        foreach (var row in HappinessManager.Instance.GetTasks())
        {
            var item = happinessItem.Copy(happinessItem.Parent).Get<HappinessItem>()!;
            item.Node.Active = true;
            item.Init(this, row);
            // The count is read before the row is added, so the rows start after 0, 0.08, 0.16
            // seconds and so on.
            if (playAnim) item.PlayFadeAnim(listHappinessItem.Count * SlideAfter);
            listHappinessItem.Add(item);
        }
        ShowToday();
    }

    /// <summary>The bar counts whole days, so this tells what today still needs.</summary>
    void ShowToday()
    {
        groupStreak.Active = !HappinessManager.IsOldMember;
        // Special tasks do not raise the number needed, which is four at most: four ordinary tasks
        // and a special one need 4, three ordinary ones need 3.
        var (done, needed) = HappinessManager.Instance.GetProgress();
        txtProcess.SetTextI18n(done >= needed ? "Happiness/TODAY_COUNTS" : "Happiness/TODAY",
            new Dictionary<string, string> { ["DONE"] = DataUtils.Key(done), ["NEEDED"] = DataUtils.Key(needed) });
    }

    // A task was done

    /// <summary>Pays for it, and lets everybody be glad.</summary>
    public void Claim(HappinessItem item)
    {
        // Null means that the task was claimed before, is still locked or pays nothing. Otherwise
        // the manager has already marked the task and paid, so the effects below only show it.
        if (HappinessManager.Instance.Claim(item.Data, out var gift) is not { } reward) return;
        ShowConfetti();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        RewardEffectController.Create(reward, () =>
        {
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            // The reward flies for a while, and the screen may be gone when it lands. The currency
            // event is raised all the same, as others listen to it.
            if (this.IsAlive()) GoOn(gift);
        }, item.RewardPlace, EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)reward.type), new(0.2f, 0.3f), 0.6f, 0.6f);
        // Every row is refreshed, not just this one, since the claim may have unlocked the special
        // task.
        listHappinessItem.ForEach(other => other.UpdateState());
        ShowToday();
    }

    void ShowConfetti()
    {
        // An earlier celebration must end here, or its pending calls would hide the character and
        // bring back the close button in the middle of the new one.
        celebration.Kill();
        mainChar.Active = objConfetti.Active = btnClose!.Node.Active = false;
        mainChar.Active = objConfetti.Active = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Achievement_Alert);
        // The character leaves after 2.8 seconds, and the close button returns 2.2 seconds later,
        // five in all.
        celebration = new Sequence().Wait(CharacterStays).Call(() => mainChar.Active = objConfetti.Active = false).Wait(StaysOpen - CharacterStays)
            .Call(() => btnClose.Node.Active = true).For(this).InRealTime();
    }

    /// <summary>The bar moves on when the day was good. The tasks of another day may have waited for this one.</summary>
    void GoOn(StreakHappinessData? gift)
    {
        // A running timer or an open gift can hold yesterday's tasks. The claim may have removed
        // that hold, so the new set is asked for now.
        if (HappinessManager.Instance.IsAvailable()) ShowTasks(true);
        if (gift?.rewards == null)
        {
            FillBar(null);
            return;
        }
        // Both sides are the same object from the table, so comparing references finds the box.
        // The list still shows the old stage here, though the manager may have moved to the next.
        // Without a match the gift starts from the screen's own node.
        var box = listGift.Find(box => box.Data == gift);
        FillBar(() => UIUtils.CreateGiftBox(new(gift.rewards.config, "HAPPINESS_TASK")
        {
            IsPaid = true, From = RewardBox.At(box?.Node ?? Node), StartScale = 0.4f, CollectSeconds = 1, Restaurant = RewardBox.NewestRestaurant,
            Look = box == listGift[^1] ? BoxTypeEvent.Box_2 : BoxTypeEvent.Box_3, OnTaken = () => AfterGift(gift),
        }), gift.day);
    }

    /// <summary>The last gift of the bar is worth telling others.</summary>
    void AfterGift(StreakHappinessData gift)
    {
        if (!this.IsAlive()) return;
        // Has to be read before CheckShowStreak, which replaces the boxes with those of the
        // present stage.
        var isLast = listGift[^1].Data == gift;
        CheckShowStreak();
        if (isLast) PopupManager.Instance.OpenPopupWindows(Share);
    }

    // The streak

    void CheckShowStreak()
    {
        // The message stands at one of the boxes, so it is hidden before they are destroyed.
        HideRewardInfor();
        listGift.ForEach(box => box.Node.Destroy());
        listGift.Clear();
        var rows = HappinessManager.GetStreakStage();
        foreach (var row in rows)
        {
            var box = objGift.Copy(objGift.Parent).Get<RewardBoxHappiness>()!;
            box.SetData(this, row, rows[^1]);
            listGift.Add(box);
        }
        progressBar.FillAmount = PartDone(HappinessManager.GetStreakDay());
        ShowDay(HappinessManager.GetStreakDay());
    }

    /// <summary>
    /// Counts from day 0 to the last gift of the stage. If that is day 7, day 3 fills 3/7 and day 7
    /// or later fills it all; without gifts the bar stays empty.
    /// </summary>
    float PartDone(int day) => listGift.Count == 0 ? 0 : Math.Min((float)day / listGift[^1].Data.day, 1);

    void ShowDay(int day) => txtDay.Text = day.ToString(CultureInfo.InvariantCulture);

    /// <param name="day">The day of the gift: the bar of the next gifts may have begun already.</param>
    void FillBar(Action? onFull, int? day = null)
    {
        // After the last gift of the table the stored day is 0 again, so reading it here would run
        // the bar backwards instead of filling it.
        var reached = day ?? HappinessManager.GetStreakDay();
        ShowDay(reached);
        Tween.Value(BarFills, progressBar.FillAmount, PartDone(reached), fill => progressBar.FillAmount = fill).For(this).InRealTime()
            .OnDone(() => onFull?.Invoke());
    }

    public void ShowRewarBox(RewardBoxHappiness box)
    {
        if (box.Data.rewards is { config.Count: > 0 } rewards) msgReward.ShowAt(box.Node, rewards);
    }

    void HideRewardInfor() => msgReward.Hide();

    // Closing

    public override void OnClickBtnClose()
    {
        // A press during the celebration is dropped, not remembered; the player has to press
        // again.
        if (!IsCelebrating) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide()
    {
        if (!IsCelebrating) base.OnClickBtnOutSide();
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        AchievementManager.SortListAchievement();
        WorldMapUIController.Instance?.UpdateHappinessButton();
        base.OnHideAnimation(onHideDone);
        // Set before the map is asked for its next popups, so that it already holds when they are
        // chosen.
        EventRace1vs1.EventManager.preventShowPopupClaim = true;
        MapController.Instance?.CanAutoPopLists();
    }
}
