using System.Globalization;

namespace SkilletStorm;

/// <summary>One day of the calendar.</summary>
public sealed class DailyBonusItem : Component
{
    const int LastNamedDay = 5;

    /// <summary>So many gifts fit on the card at full size.</summary>
    const float Room = 2.2f;

    [FromTemplate] Node imgBgToday = null!, imgTick = null!, rewardRoot = null!, reward = null!;
    [FromTemplate] Node objRewardIap = null!;
    [FromTemplate] Label txtDays = null!, txtRewardIap = null!;

    readonly List<Node> rewards = [];

    public void Init(DailyBonusData row, List<GameRewardItem> gifts, bool isToday, bool isTaken)
    {
        if (row.day > LastNamedDay) txtDays.SetTextI18n("DailyBonus/Day6");
        else txtDays.SetTextI18n("DailyBonus/Day", new Dictionary<string, string> { ["DAY"] = row.day.ToString(CultureInfo.InvariantCulture) });
        imgBgToday.Active = isToday;
        rewards.ForEach(old => old.Destroy());
        rewards.Clear();
        foreach (var item in gifts) rewards.Add(RewardCell.Add(reward, item, rewardRoot));
        rewardRoot.LocalScale = Vector3.One * Math.Min(1, Room / rewards.Count);
        objRewardIap.Active = DailyBonusManager.GetPackDaysLeft() > 0;
        txtRewardIap.Text = "+" + GameConfigManager.Instance.tableStoreCommon.numDailyBonusRewardPerDay.ToShown();
        ShowTaken(isTaken);
    }

    void ShowTaken(bool isTaken)
    {
        imgTick.Active = isTaken;
        objRewardIap.Active &= !isTaken;
        rewardRoot.Get<Group>()!.Alpha = isTaken ? 0.4f : 1;
    }

    /// <summary>The gifts fly to their counters.</summary>
    public void PlayFlyAnim(List<GameRewardItem> gifts, Action onFinish)
    {
        var flying = Math.Min(gifts.Count, rewards.Count);
        for (var index = flying - 1; index >= 0; index--)
            RewardEffectController.Create(gifts[index], () => { if (--flying == 0) onFinish(); }, rewards[index].WorldPosition,
                EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)gifts[index].type), new(0.2f, 0.3f), 0.8f, 0.6f);
        ShowTaken(true);
        imgTick.LocalScale = Vector3.Zero;
        imgTick.ScaleTo(0.35f, 1).Eased(Ease.OutBack);
    }
}
