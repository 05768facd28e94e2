using System.Globalization;
using QX.Tools;

namespace SkilletStorm;

/// <summary>The quests of the day, and the bar of gifts that they fill.</summary>
public sealed class DailyQuestController : UIPopWindows
{
    const float BarFills = 0.5f, GiftWaits = 0.6f, BubbleStays = 2.5f;

    [FromTemplate] Node dailyQuestItemPrefab = null!;
    [FromTemplate] DailyQuestProgress dailyQuestProgress = null!;
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Label txtPoint = null!, txtTimer = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgRewardInfo = null!;

    readonly List<DailyQuestItem> listDailyQuestItems = [];
    readonly List<DailyQuestProgress> markers = [];
    int day;

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarFull(false, DataManager.GetInstance().GetNewestResId(), true);
        DailyQuestSegment.Init();
        foreach (var gift in DailyQuestSegment.Gifts)
        {
            var marker = dailyQuestProgress.Node.Copy(dailyQuestProgress.Node.Parent).Get<DailyQuestProgress>()!;
            marker.Init(gift, this);
            markers.Add(marker);
        }
        progressBar.FillAmount = PartDone;
        ShowQuests();
        this.InvokeRepeatingSafe(UpdateTimer, 0, 1);
        OpenGift();
    }

    static float PartDone => (float)DailyQuestSegment.GetPoint() / DailyQuestSegment.GetMaxPoint();

    void ShowQuests()
    {
        day = Clock.Local.DayOfYear;
        var quests = DailyQuestManager.GetCurrentDailyQuests();
        for (var slot = 0; slot < quests.Count; slot++)
        {
            if (slot == listDailyQuestItems.Count) listDailyQuestItems.Add(dailyQuestItemPrefab.Copy(dailyQuestItemPrefab.Parent).Get<DailyQuestItem>()!);
            listDailyQuestItems[slot].Node.Active = true;
            listDailyQuestItems[slot].Init(quests[slot], this);
        }
        txtPoint.Text = DailyQuestSegment.GetPoint().ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>At midnight the quests change before the player's eyes.</summary>
    void UpdateTimer()
    {
        txtTimer.SetTextI18n("DailyQuest/NEXT",
            new Dictionary<string, string> { ["TIME"] = GameUtils.GetTimeStringMapBtn(DailyQuestManager.GetSecondsLeft()) });
        if (day != Clock.Local.DayOfYear) ShowQuests();
    }

    /// <summary>All quests share the videos of a day.</summary>
    public void UpdateWatchAdsButtons() => listDailyQuestItems.ForEach(item => item.UpdateWatchAdsButton());

    /// <summary>A quest was claimed, and its reward has landed.</summary>
    public void OnClaim()
    {
        txtPoint.Text = DailyQuestSegment.GetPoint().ToString(CultureInfo.InvariantCulture);
        EffectUtils.ScaleSimple(txtPoint.Node, null);
        Tween.Value(BarFills, progressBar.FillAmount, PartDone, fill => progressBar.FillAmount = fill).For(this).InRealTime();
        Tween.Delay(GiftWaits, OpenGift).For(this).InRealTime();
    }

    /// <summary>Marked as taken and paid in one step, so that neither can be lost without the other.</summary>
    void OpenGift()
    {
        if (DailyQuestSegment.GetDueGift() is not { } gift || UIUtils.AnyGiftBoxActive()) return;
        var marker = markers.Find(marker => marker.Data == gift);
        var from = (marker?.Node ?? Node).WorldPosition.Flat();
        UIUtils.CreateGiftBox(new RouteSetup(from, Vector2.Zero, new ScaleSetup(0.4f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE),
            new GameRewards(gift.reward), () =>
            {
                DailyQuestSegment.Claim(gift);
                marker?.UpdateMark();
            }, OpenGiftAgain, true, false, addImmediately: false, boxType: BoxType.Event).SetupBoxTypeEvent(BoxTypeEvent.Box_3);
    }

    void OpenGiftAgain()
    {
        if (this.IsAlive()) OpenGift();
    }

    public void OnPreviewGift(DailyQuestProgress marker)
    {
        msgRewardInfo.Node.WorldPosition = marker.Node.WorldPosition;
        msgRewardInfo.Node.Active = true;
        msgRewardInfo.SetInfor(new GameRewards(marker.Data!.reward));
        msgRewardInfo.Show();
        msgRewardInfo.AutoHide(BubbleStays);
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }
}
