/*
 * Shows one goal of the day with its progress, rewards and claim button. ScrollDailyTask makes the
 * copies and calls InitData again whenever it reloads the day's goals. A claim is paid through
 * DailyTaskManager, then the row is redrawn from the saved data and the list is told, so that its
 * bar of days can move.
 */
namespace SkilletStorm;

/// <summary>One goal of the day.</summary>
public sealed class DailyTaskItem : Component
{
    [FromTemplate] Image imgIcon = null!, imgProcess = null!;
    [FromTemplate] Label txtContent = null!, txtProcess = null!;
    [FromTemplate] Node groupProcess = null!, rewardList = null!, reward = null!, txtComplete = null!;
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] Sprite bgNormal = null!, bgReady = null!, bgFinishAll = null!;

    readonly List<Node> rewards = [];
    DailyModel modelItem = null!;
    ScrollDailyTask list = null!;

    protected override void OnCreated() => btnClaim.Clicked.Add(OnClickButtonClaim);

    public void InitData(DailyModel row, ScrollDailyTask list)
    {
        (modelItem, this.list) = (row, list);
        // The list hides its rows before a reload, so a row that is used again has to show itself.
        Node.Active = true;
        SetDataItem();
    }

    void SetDataItem()
    {
        var modelData = DataManager.GetDataModel().dailyTask.GetDailyData(modelItem.idDaily);
        bool isClaimed = modelData.IsClaim != 0, isReady = DailyTaskManager.CanClaim(modelItem);
        Node.Get<Image>()!.Sprite = isClaimed ? bgFinishAll : isReady ? bgReady : bgNormal;
        if (modelItem.icon != null) imgIcon.Sprite = Content.Get<Sprite>(modelItem.icon);
        txtContent.Text = DailyTaskManager.GetTitle(modelItem);
        txtProcess.Text = $"{modelData.Score.ToShown()}/{modelItem.goal.ToShown()}";
        // A score of 7 for a goal of 5 gives 1.4, cut to a full bar; a goal of 0 divides by 1.
        imgProcess.FillAmount = Math.Min((float)modelData.Score / Math.Max(modelItem.goal, 1), 1);
        txtComplete.Active = isClaimed;
        groupProcess.Active = rewardList.Active = !isClaimed;
        btnClaim.Node.Active = isReady;
        SetReward();
    }

    void SetReward()
    {
        rewards.ForEach(item => item.Destroy());
        rewards.Clear();
        foreach (var item in DailyTaskSupport.RewardOf(modelItem)?.config ?? [])
        {
            var cell = RewardCell.Add(reward, item, rewardList);
            ItemMover.ShowIcon(cell.Find("icon")!.Get<Image>()!, item);
            rewards.Add(cell);
        }
    }

    void OnClickButtonClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Claim checks again and gives null if the goal has left today's list, is already paid or
        // has no reward; then nothing flies.
        if (DailyTaskManager.Claim(modelItem)?.config is not { } paid) return;
        RewardEffectController.FlyToCounters(paid, btnClaim.Node);
        SetDataItem();
        EffectUtils.ScaleSimple(imgIcon.Node, null);
        list.OnClaim();
    }
}
