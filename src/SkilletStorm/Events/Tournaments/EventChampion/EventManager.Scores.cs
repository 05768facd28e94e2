using Gameplay;
using RirarerEdedu;

namespace EventChampion;

// What levels bring.
public static partial class EventManager
{
    /// <summary>What the last level brought, for the map to show.</summary>
    static int lastAddScore;

    /// <summary>What a replay is worth.</summary>
    public static int CalculateAddScore(int hardLvl) => hardLvl + 1;

    public static void AddScore(EVENT_TYPE eventType, int score)
    {
        if (!CanScore() || champion is not { } running || running.eventData.count_by_enum != eventType || score < 1) return;
        EventScoreCache.Add(running.eventID, score);
        lastAddScore = score;
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (!CanScore() || !APILevelSupport.IsLevelReplay()) return;
        var kind = champion!.eventData.count_by_enum;
        (dontGiveUpData.championEventRunning, dontGiveUpData.championEventType) = (true, kind);
        dontGiveUpData.championScore = GameplayManager.Instance.GetCurrentEventKRScore(kind);
    }
}
