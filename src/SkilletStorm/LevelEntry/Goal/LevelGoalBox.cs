using Gameplay;

namespace SkilletStorm;

/// <summary>What a level asks for: the goal, how long the guests come, and the rules.</summary>
public sealed class LevelGoalBox : Component
{
    [FromTemplate] Node? imgCoin, imgRushHour, imgLike, imgDish, imgCustomer, imgNoBurnt, imgNoTrash, imgNoCusLeave, groupCondition, customerTypeRoot,
        timerTypeRoot;
    [FromTemplate] Label? txtGoal, txtGoalName, txtCustomerCount, txtTimerCount;

    /// <param name="customers">How many guests come, unless the clock ends the level.</param>
    public void Show(GameplayDataRow row, int customers)
    {
        ShowGoal(row);
        bool noBurnt = GameUtils.IsLevelNoBurnt(row.isFinish), noTrash = GameUtils.IsLevelNoTrash(row.isFinish),
            noLeaving = GameUtils.IsLevelNoCustomerLeave(row.isFinish);
        imgNoBurnt?.Active = noBurnt;
        imgNoCusLeave?.Active = noLeaving;
        imgNoTrash?.Active = noTrash;
        groupCondition?.Active = noBurnt || noTrash || noLeaving;
        var isTimed = row.timeLevel >= 1;
        timerTypeRoot?.Active = isTimed;
        customerTypeRoot?.Active = !isTimed;
        if (isTimed) txtTimerCount?.Text = $"{row.timeLevel / 60}:{row.timeLevel % 60:00}";
        else txtCustomerCount?.Text = $"{customers}";
    }

    void ShowGoal(GameplayDataRow row)
    {
        var kind = row.isFinish;
        var (icon, term) = GameUtils.IsLevelCoin(kind) ? (imgCoin, "GamePlay/txt_goal_coin")
            : GameUtils.IsLevelLike(kind) ? (imgLike, "GamePlay/txt_goal_like")
            : GameUtils.IsLevelDish(kind) ? (imgDish, "GamePlay/txt_goal_dish")
            : GameUtils.IsLevelCustomer(kind) ? (imgCustomer, "GamePlay/txt_goal_customer")
            : (imgRushHour, "GamePlay/txt_goal_rush_hour");
        foreach (var other in (Node?[])[imgCoin, imgLike, imgDish, imgCustomer, imgRushHour]) other?.Active = other == icon;
        txtGoalName.SetTextI18n(term);
        txtGoal?.Text = $"{row.winScore}";
    }
}
