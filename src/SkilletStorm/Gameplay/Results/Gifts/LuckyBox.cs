using Gameplay;

namespace SkilletStorm;

/// <summary>A surprise for the level that was just won, twice as large where its golden box was still to be had.</summary>
public static class LuckyBox
{
    public static void Show(Node from)
    {
        var table = GameConfigManager.Instance.tableLucky;
        var drawn = table.enableAllReward == 1 ? table.rewardsAb : GameUtils.RandomByWeight(table.rewards);
        var isGolden = GoldenBoxManager.IsFirstTime(GameplayManager.CurrentLevel, GameplayManager.CurrentRestaurant, GameplayManager.CurrentClass);
        if (isGolden) GameAnalyticManager.TrackEvent("GoldenBoxClaim", new() { ["level"] = GameAnalyticManager.GetPlayedLevelFormat() });
        var rewards = drawn?.config?.ConvertAll(item =>
            new GameRewardItem { type = item.type, resId = item.resId, icon = item.icon, quantity = item.quantity * (isGolden ? 2 : 1) });
        UIUtils.CreateGiftBox(new(rewards, "LUCKY_BOX") { From = RewardBox.At(from) });
        GoldenBoxManager.CheckSetKeyFirstTime();
    }
}
