/*
 * Puts one gift at its day's share of the bar, ticks it once the streak has reached that day, and
 * hands itself to the controller when tapped.
 */
namespace SkilletStorm;

/// <summary>A gift on the bar of good days. A tap shows what it holds.</summary>
public sealed class RewardBoxHappiness : Component
{
    [FromTemplate] Label txtDay = null!;
    [FromTemplate] Node iconTick = null!;
    [FromTemplate] Sprite sprLast = null!;

    public StreakHappinessData Data { get; private set; } = null!;

    public void SetData(HappinessController controller, StreakHappinessData data, StreakHappinessData last)
    {
        Data = data;
        Node.Active = true;
        // Equal anchors make one point: day 3 of a last day 12 gives 0.25.
        Node.LowerAnchor = Node.UpperAnchor = new((float)data.day / last.day, 0.5f);
        if (data == last) Node.Get<Image>()!.Sprite = sprLast;
        txtDay.Text = DataUtils.Key(data.day);
        iconTick.Active = HappinessManager.GetStreakDay() >= data.day;
        Node.Get<Button>()!.Clicked.Add(() => controller.ShowRewarBox(this));
    }
}
