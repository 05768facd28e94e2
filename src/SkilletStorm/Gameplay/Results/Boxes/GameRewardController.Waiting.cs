namespace SkilletStorm;

// What gave the rewards has ticked them off already, while they wait in an open box. They are written down until they are credited, so that
// a game that breaks off does not take them along.
public sealed partial class GameRewardController
{
    const string WaitingKey = "rewards_waiting";

    static readonly List<SaveGameRewardsData> waiting = [];

    SaveGameRewardsData? pending
    {
        get;
        set
        {
            if (field == value) return;
            if (field != null) waiting.Remove(field);
            if (value != null) waiting.Add(value);
            field = value;
            Store.SetString(WaitingKey, waiting.Count == 0 ? "" : Json.Write(waiting.ConvertAll(credit => credit.gameRewards?.config)));
        }
    }

    static DataManagerBase Store => DataManager.GetDataModel().common;

    /// <summary>Credits what lay in open boxes when the game broke off the last time.</summary>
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
}
