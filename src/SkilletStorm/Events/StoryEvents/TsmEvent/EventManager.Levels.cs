namespace TsmEvent;

// What levels bring.
public static partial class EventManager
{
    /// <summary>What the level being played is for. Once told, it stays until a level is won.</summary>
    public static ItemData? lastAddScoreItemData { get; private set; }

    /// <summary>What the last level won has brought, until the map has shown it.</summary>
    public static ItemData? lastCollectItemData { get; private set; }
    public static int lastAddScore { get; private set; }

    /// <summary>One of the ingredients that are not complete.</summary>
    public static ItemData? RandomScore()
    {
        if (!IsReadyToPlay() || IsClaimed(eventID, eventData!.final_item)) return null;
        if (lastAddScoreItemData != null) return lastAddScoreItemData;
        var wanted = eventData.items.Where(item => Saved.GetModel(eventID, item.item_id) is { claim: not 1 } saved && saved.score < item.score).ToArray();
        return lastAddScoreItemData = wanted.Length == 0 ? null : wanted[Chance.Int(0, wanted.Length)];
    }

    /// <summary>What a level won brings.</summary>
    public static void OnGameWin()
    {
        if (RandomScore() is not { } item) return;
        var added = Math.Min(item.add_score, item.score - Saved.GetModel(eventID, item.item_id).score);
        Saved.AddScore(eventID, item.item_id, added);
        (lastCollectItemData, lastAddScore, lastAddScoreItemData) = (item, added, null);
        GameAnalyticManager.TrackEvent("Tsm_Event_Add_Score", new()
        {
            ["event_id"] = eventID, ["item_id"] = item.item_id, ["add_score"] = added, ["score"] = Saved.GetModel(eventID, item.item_id).score,
        });
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (RandomScore() is { } item) dontGiveUpData.tsmItemData = item;
    }
}
