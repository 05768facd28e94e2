/*
 * Shows the held quests as rows and the gifts as markers on a bar, and pays the gifts that have
 * come due. OnShow makes the markers, fills the rows and subscribes to the manager and the
 * segment, and OnDestroyed takes the subscriptions back. A claim in a row comes back through
 * OnClaim, which moves the bar and then looks for a due gift. A gift box that is taken looks
 * again, so several due gifts open one after another.
 */
namespace SkilletStorm;

/// <summary>The quests of the day, and the bar of gifts that they fill.</summary>
public sealed class DailyQuestController : UIPopWindows
{
    const float BarFills = 0.5f, GiftWaits = 1.3f, GiftFlies = 0.6f, GiftSpeed = 1.2f;
    /// <summary>
    /// Counted from one: the marker at index 4 gets the big box.
    /// </summary>
    const int BigGift = 5;

    [FromTemplate] Node dailyQuestItemPrefab = null!, segmentProgress = null!, segmentTimer = null!;
    [FromTemplate] DailyQuestProgress dailyQuestProgress = null!;
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Label txtSegmentProgress = null!, txtSegmentTimer = null!, txtTimer = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgRewardInfo = null!;

    readonly List<DailyQuestItem> listDailyQuestItems = [];
    readonly List<DailyQuestProgress> markers = [];

    /// <summary>A quest has moved on while the list was open: the map may have something to tell.</summary>
    bool checkCanAutoPopupAlert;

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarFull(false, DataManager.GetInstance().GetNewestResId(), true);
        // Runs before onTaskExpried is subscribed below, so quests replaced here are drawn once,
        // by the call to ShowQuests, and not twice.
        DailyQuestManager.CheckExpriedTasks();
        foreach (var gift in DailyQuestSegment.Gifts)
        {
            // Markers keep the order of Gifts, so an index in markers is also the place of the
            // gift on the bar.
            var marker = dailyQuestProgress.Node.Copy(dailyQuestProgress.Node.Parent).Get<DailyQuestProgress>()!;
            marker.Init(gift, this);
            markers.Add(marker);
        }
        ShowQuests();
        UpdateSegmentUi();
        DailyQuestManager.onTaskExpried += ShowQuests;
        DailyQuestManager.onUpdateScoreEvent += OnUpdateScoreEvent;
        DailyQuestSegment.onResetSegmentEvent += UpdateSegmentUi;
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.ADS_LOAD, UpdateWatchAdsButtons);
        this.InvokeRepeatingSafe(UpdateTimers, 0, 1);
        CanAutoShowGiftBox();
    }

    protected override void OnDestroyed()
    {
        DailyQuestManager.onTaskExpried -= ShowQuests;
        DailyQuestManager.onUpdateScoreEvent -= OnUpdateScoreEvent;
        DailyQuestSegment.onResetSegmentEvent -= UpdateSegmentUi;
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.ADS_LOAD);
        base.OnDestroyed();
    }

    void ShowQuests()
    {
        DailyQuestUtils.ResetBubbleNewQuest();
        var quests = DailyQuestManager.GetCurrentDailyQuests();
        for (var slot = 0; slot < quests.Count; slot++)
        {
            // A row is copied only when the slot has none yet. With three quests the first call
            // makes three rows, and later calls fill the same three again.
            if (slot == listDailyQuestItems.Count) listDailyQuestItems.Add(dailyQuestItemPrefab.Copy(dailyQuestItemPrefab.Parent).Get<DailyQuestItem>()!);
            listDailyQuestItems[slot].Node.Active = true;
            listDailyQuestItems[slot].Init(quests[slot], this);
        }
    }

    void OnUpdateScoreEvent(int id)
    {
        // Kept until the window hides, where OnHideAnimation decides by it whether the map should
        // look through its lists.
        checkCanAutoPopupAlert = true;
        listDailyQuestItems.ForEach(item => item.OnUpdateScoreEvent(id));
    }

    /// <summary>At midnight the quests change before the player's eyes.</summary>
    void UpdateTimers()
    {
        // This may replace quests and, through onTaskExpried, refill the rows, so it comes before
        // their timers are updated.
        DailyQuestManager.CheckExpriedTasks();
        var left = (int)DailyQuestSegment.GetTimeSegmentLeft().TotalSeconds;
        txtTimer.ShowTime(left);
        txtSegmentTimer.ShowTime(left, sentence: "DailyQuest/ALL_TAKEN");
        listDailyQuestItems.ForEach(item => item.UpdateTimer());
    }

    /// <summary>All quests share the videos of a day.</summary>
    public void UpdateWatchAdsButtons() => listDailyQuestItems.ForEach(item => item.UpdateWatchAdsButton());

    // The bar

    void UpdateSegmentUi() => UpdateSegmentUi(0);

    void UpdateSegmentUi(float fillSeconds)
    {
        // The timer takes the place of the bar once all gifts are claimed, so just one of the two
        // is shown.
        segmentTimer.Active = DailyQuestSegment.IsClaimAllSegment();
        segmentProgress.Active = !segmentTimer.Active;
        markers.ForEach(marker => marker.UpdateMark());
        int points = DailyQuestSegment.GetPoint(), most = DailyQuestSegment.GetMaxPoint();
        // The cast keeps the fraction, and the cap holds the bar at full: 120 points of 100 give
        // 1, not 1.2.
        Tween.Value(fillSeconds, progressBar.FillAmount, Math.Min((float)points / most, 1), fill => progressBar.FillAmount = fill).For(this).InRealTime();

        // The count stands between the last gift and the next.
        var gifts = DailyQuestSegment.Gifts;
        // Both searches rely on gifts in rising order of points: Find gives the first one above
        // the player's points, FindLast the last one reached.
        var next = gifts.Find(gift => gift.point > points);
        // With gifts at 20 and 50, a maximum of 100 and 30 points, the count stands at (20 + 50) /
        // 2 / 100 = 0.35. Before the first gift the lower end is 0, and after the last one the
        // text goes to the middle of the bar.
        var middle = next == null ? 0.5f : ((gifts.FindLast(gift => gift.point <= points)?.point ?? 0) + next.point) / 2f / most;
        txtSegmentProgress.Node.LowerAnchor = txtSegmentProgress.Node.UpperAnchor = new(middle, 0.5f);
        if (next == null) txtSegmentProgress.SetTextI18n("DailyQuest/progress_full");
        else txtSegmentProgress.Text = points.ToShown() + "/" + next.point.ToShown();
    }

    /// <summary>A quest was claimed, and its reward has landed.</summary>
    public void OnClaim()
    {
        UpdateSegmentUi(BarFills);
        // The wait of 1.3 seconds outlasts the 0.5 of the fill, so the bar has arrived before a
        // box opens.
        Tween.Delay(GiftWaits, CanAutoShowGiftBox).For(this).InRealTime();
    }

    /// <summary>Marked as taken and paid in one step, so that neither can be lost without the other.</summary>
    void CanAutoShowGiftBox()
    {
        // The check for life is needed because a box calls back here when it is taken, and the
        // window may be gone by then. While another gift box is open nothing is claimed, so the
        // gift stays due for a later call.
        if (!this.IsAlive() || DailyQuestSegment.GetDueGift() is not { } gift || UIUtils.AnyGiftBoxActive()) return;
        // The due gift must be one that OnShow made a marker for, as its place is used as an index
        // into markers below.
        var place = markers.FindIndex(marker => marker.Data == gift);
        var isBig = place + 1 == BigGift;
        DailyQuestSegment.Claim(gift);
        UpdateSegmentUi();
        UIUtils.CreateGiftBox(new(gift.reward, "DAILY_QUEST")
        {
            IsPaid = true, From = RewardBox.At(markers[place].Node), StartScale = 0.4f, Speed = GiftSpeed, Look = isBig ? BoxTypeEvent.Box_1 : BoxTypeEvent.Box_3,
            Variant = isBig ? GiftBoxType.Type2 : GiftBoxType.Type1, CollectSeconds = GiftFlies, Restaurant = RewardBox.NewestRestaurant,
            OnTaken = CanAutoShowGiftBox,
        });
    }

    public void OnPreviewGift(DailyQuestProgress marker) => msgRewardInfo.ShowAt(marker.Node, new GameRewards(marker.Data.reward));

    /// <summary>For a quest that leads elsewhere: the map waits until the player is back.</summary>
    public void Leave()
    {
        (onHideCallBack, checkCanAutoPopupAlert) = (null, false);
        // OnHideAnimation reads both fields, so they are cleared before the close begins.
        // Otherwise the map could open its lists over the place that the quest leads to.
        OnClickBtnClose();
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        // A callback from the opener is kept. Only without one does a changed score make the map
        // look through its lists, and it must be set before the base method runs.
        if (checkCanAutoPopupAlert) onHideCallBack ??= () => MapController.Instance?.CanAutoPopLists();
        base.OnHideAnimation(onHideDone);
    }
}
