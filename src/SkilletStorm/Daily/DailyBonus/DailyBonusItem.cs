/*
 * Draws one card of the calendar and sends its gifts to the counters. The controller calls Init
 * whenever the days change, and PlayFlyAnim once today's gift is paid. The flight starts from the
 * reward cells that Init built, so Init has to come first. The day of the card also picks the
 * route and the speed of the flight.
 */
using System.Globalization;
using QX.Tools;

namespace SkilletStorm;

/// <summary>One day of the calendar.</summary>
public sealed class DailyBonusItem : Component
{
    const int LastNamedDay = 5;

    /// <summary>So many gifts fit on the card at full size.</summary>
    const float Room = 2.2f;

    /// <summary>The size of a gift as it sets off, and as it lands.</summary>
    const float Spawned = 0.7f, Landed = 0.45f;

    [FromTemplate] Node imgBgToday = null!, imgTick = null!, rewardRoot = null!, reward = null!;
    [FromTemplate] Node objRewardIap = null!;
    [FromTemplate] Label txtDays = null!, txtRewardIap = null!;
    [FromTemplate] RewardItem flyItemReward = null!;
    [FromTemplate] List<float> lstSpeedRouteFly = [];

    readonly List<Node> rewards = [];
    int dayReward;

    public void Init(DailyBonusData row, List<GameRewardItem> gifts, bool isToday, bool isTaken)
    {
        if (row.day > LastNamedDay) txtDays.SetTextI18n("DailyBonus/Day6");
        else txtDays.SetTextI18n("DailyBonus/Day", new Dictionary<string, string> { ["DAY"] = row.day.ToString(CultureInfo.InvariantCulture) });
        // Serves as a number from 1 to 6 for the route and the speed, which are looked up with it
        // less one.
        dayReward = Math.Clamp(row.day, 1, LastNamedDay + 1);
        imgBgToday.Active = isToday;
        // Init runs again on the same card, so the cells of the last call have to go first.
        rewards.ForEach(old => old.Destroy());
        rewards.Clear();
        foreach (var item in gifts) rewards.Add(RewardCell.Add(reward, item, rewardRoot));
        // One or two gifts keep full size; three shrink to 2.2 / 3, about 0.73. With none the
        // division gives infinity, and Min still returns 1.
        rewardRoot.LocalScale = Vector3.One * Math.Min(1, Room / rewards.Count);
        objRewardIap.Active = DailyBonusManager.GetPackDaysLeft() > 0;
        txtRewardIap.Text = "+" + GameConfigManager.Instance.tableStoreCommon.numDailyBonusRewardPerDay.ToShown();
        ShowTaken(isTaken);
    }

    void ShowTaken(bool isTaken)
    {
        imgTick.Active = isTaken;
        // Only ever hides: a card without a running pack stays without the mark, taken or not.
        objRewardIap.Active &= !isTaken;
        rewardRoot.Get<Group>()!.Alpha = isTaken ? 0.4f : 1;
    }

    /// <summary>The gifts fly to their counters.</summary>
    public void PlayFlyAnim(List<GameRewardItem> gifts, Action onFinish)
    {
        var flying = Math.Min(gifts.Count, rewards.Count);
        // All flights share the one counter, and the last to land calls onFinish. With no gifts it
        // would never be called, which is why Claim leaves before this on an empty list.
        for (var index = flying - 1; index >= 0; index--) Fly(gifts[index], rewards[index], () => { if (--flying == 0) onFinish(); });
        ShowTaken(true);
        // ShowTaken has just made the tick visible; it starts from nothing so that it can pop up.
        imgTick.LocalScale = Vector3.Zero;
        imgTick.ScaleTo(0.35f, 1).Eased(Ease.OutBack);
    }

    void Fly(GameRewardItem gift, Node from, Action onLanded)
    {
        // The copy hangs on the card itself and not on rewardRoot, which is faded as soon as the
        // flights have set off.
        var tile = flyItemReward.Node.Copy(Node).Get<RewardItem>()!;
        (tile.Node.Active, tile.Node.WorldPosition) = (true, from.WorldPosition);
        tile.SetupLayer();
        tile.SetDataItem(gift, Spawned);
        tile.SetImage(gift, false);
        tile.HideImgQtyAndText();
        tile.ShowQuantity();
        var counter = EffectManager.Instance.GetFlyEndPos(tile.type);
        var setup = new RouteSetup(from.WorldPosition.Flat(), counter.Now.Flat(), new(Spawned, 0, 0, Ease.Linear), new(Landed, 2, 0, Ease.OutBack), tile.type)
        {
            Counter = counter,
        };
        // The list of speeds needs an entry for each of the six day numbers.
        tile.PlayFlyToTopBar([RouteController.Instance.CreateRouteTopBarForDailyBonus(dayReward - 1)!], setup, onLanded, lstSpeedRouteFly[dayReward - 1], false, null);
    }
}
