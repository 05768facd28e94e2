/*
 * Fills the part of a level's card that tells the goal, the limit and the forbidden mistakes, all
 * from one row of level data. Show is the entry and calls ShowGoal for the goal itself; the row's
 * isFinish decides both the goal's kind and which rules appear.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>What a level asks for: the goal, how long the guests come, and the rules.</summary>
public sealed class LevelGoalBox : Component
{
    [FromTemplate] Node imgCoin = null!, imgRushHour = null!, imgLike = null!, imgDish = null!, imgCustomer = null!;
    [FromTemplate] Node imgNoBurnt = null!, imgNoTrash = null!, imgNoCusLeave = null!, customerTypeRoot = null!, timerTypeRoot = null!;
    [FromTemplate] Label txtGoal = null!, txtGoalName = null!, txtGoalAbout = null!, txtCustomerCount = null!, txtTimerCount = null!;

    /// <param name="customers">How many guests come, unless the clock ends the level.</param>
    public void Show(GameplayDataRow row, int customers)
    {
        ShowGoal(row);
        imgNoBurnt.Active = GameUtils.IsLevelNoBurnt(row.isFinish);
        imgNoCusLeave.Active = GameUtils.IsLevelNoCustomerLeave(row.isFinish);
        imgNoTrash.Active = GameUtils.IsLevelNoTrash(row.isFinish);
        // The clock and the guest count exclude each other: a timeLevel of 60 shows "60s" and
        // hides the guests, 0 shows the guests.
        timerTypeRoot.Active = row.timeLevel >= 1;
        customerTypeRoot.Active = !timerTypeRoot.Active;
        txtTimerCount.Text = $"{row.timeLevel}s";
        txtCustomerCount.SetTextI18n("GamePlay/txt_goal_cus_num", new Dictionary<string, string> { ["NUM"] = $"{customers}" });
        txtGoalName.Color = txtTimerCount.Color = txtCustomerCount.Color = Hardness.Ink(row.hardLvl);
        UIUtils.SetTextShadows(txtGoal, Hardness.Ink(row.hardLvl));
    }

    void ShowGoal(GameplayDataRow row)
    {
        var goal = GoalKind.Of(row.isFinish);
        Node[] icons = [imgCoin, imgLike, imgDish, imgCustomer, imgRushHour]; // in the order of the kinds
        // Icons and kinds are paired by index, so a new kind needs its icon at the same place, or
        // the loop runs past the array.
        for (var i = 0; i < GoalKind.All.Length; i++) icons[i].Active = GoalKind.All[i] == goal;
        txtGoalName.SetTextI18n("GamePlay/txt_goal_" + goal.Name);
        txtGoalAbout.SetTextI18n("GamePlay/about_" + goal.Name);
        txtGoal.Text = row.winScore.ToShown();
    }
}
