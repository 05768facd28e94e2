using System.Globalization;

namespace SkilletStorm;

// The hearts, which come back only by this clock: it runs on while the bar is hidden in a level, and catches up on the time away.
public sealed partial class TopbarMap
{
    [FromTemplate] Label txtHeart = null!, txtNumHeart = null!, txtCountInfinity = null!;
    [FromTemplate] Node groupHeartNormal = null!, groupHeartInfinity = null!;
    [FromTemplate] Button btnAddHeart = null!;

    /// <summary>A prize that the player has yet to see must not show here before.</summary>
    public bool HeartsWait
    {
        get;
        set
        {
            field = value;
            UpdateInfiniteHeartNow();
        }
    }

    public void OnUpdateTimeHeart()
    {
        if (Node.ActiveInScene) this.EverySecond(UpdateInfiniteHeartNow);
    }

    /// <summary>Shows how long levels still cost nothing, or when the next heart comes.</summary>
    public void UpdateInfiniteHeartNow()
    {
        if (HeartsWait) return;
        var isFree = HeartController.CheckHasTimeInfinity();
        groupHeartInfinity.Active = isFree;
        groupHeartNormal.Active = !isFree;
        if (isFree) HeartController.OnCountTimeHeart(txtCountInfinity,
            Math.Max(HeartController.GetTotalTimeRemainInfinity(), HeartController.GetTimeRemainInfinityDaily()));
        OnCountDownTimeHeart();
    }

    void OnCountDownTimeHeart()
    {
        var left = HeartController.Refill();
        UpdateNumHeart();
        if (HeartController.CheckMaxHeart()) txtHeart.SetTextI18n("Heart_Full");
        else HeartController.OnCountTimeHeart(txtHeart, left);
    }

    public void UpdateNumHeart()
    {
        if (HeartsWait) return;
        txtNumHeart.Text = HeartController.GetCurrentHeart().ToString(CultureInfo.InvariantCulture);
        btnAddHeart.Node.Active = IsFullBar && CanShowAddHeartButton() != -1;
    }

    /// <summary>1 when the player cannot start a level, else -1.</summary>
    public int CanShowAddHeartButton() => HeartController.GetCurrentHeart() < 1 && !HeartController.CheckHasTimeInfinity() ? 1 : -1;
}
