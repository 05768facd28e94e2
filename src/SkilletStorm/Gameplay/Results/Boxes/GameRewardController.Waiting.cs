namespace SkilletStorm;

// What gave the rewards has ticked them off already, while they wait in an open box. They are written down until they are credited, so that
// a game that breaks off does not take them along.
public sealed partial class GameRewardController
{
    const string WaitingKey = "rewards_waiting";

    static readonly List<SaveGameRewardsData> waiting = [];

    SaveGameRewardsData? saveGameRewardsData;

    static DataManagerBase Store => DataManager.GetDataModel().common;

    void Owe(SaveGameRewardsData credit)
    {
        waiting.Add(saveGameRewardsData = credit);
        WriteDown();
    }

    void CreditPending()
    {
        if (saveGameRewardsData is not { } credit) return;
        saveGameRewardsData = null;
        waiting.Remove(credit);
        WriteDown();
        GameUtils.SaveGameRewards(credit.gameRewards, null, credit.updateImmediately, credit.analyticDatas, credit.currencyChangeType);
    }

    static void WriteDown() => Store.SetString(WaitingKey, waiting.Count == 0 ? "" : Json.Write(waiting.ConvertAll(credit => credit.gameRewards.config)));

    /// <summary>Credits what lay in open boxes when the game broke off, on this machine or on the one that the save comes from.</summary>
    public static void CreditLeftOver()
    {
        var text = Store.GetString(WaitingKey);
        if (text == "" || waiting.Count > 0) return;
        Store.SetString(WaitingKey, "");
        List<List<GameRewardItem>?>? boxes = null;
        try { boxes = Json.Read<List<List<GameRewardItem>?>>(text); }
        catch (System.Text.Json.JsonException e) { StageLog.Error($"The rewards that were waiting cannot be read: {e.Message}"); }
        foreach (var rewards in boxes ?? [])
            GameUtils.SaveListGameRewardItem(rewards, null, true, new() { ["change_type"] = "REWARD_LEFT_OVER" }, CURRENCY_CHANGE_TYPE.EARNED);
    }

    sealed record SaveGameRewardsData(GameRewards gameRewards, Dictionary<string, object?> analyticDatas, bool updateImmediately,
        CURRENCY_CHANGE_TYPE currencyChangeType);
}
