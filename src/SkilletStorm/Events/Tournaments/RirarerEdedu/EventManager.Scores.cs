/*
 * Counts what a level brings for the tournament of its kind. Track hands the score to the running
 * tournament, which queues it for the server, and remembers score and kind; CanAutoPlayAnimCollect
 * later reads both on the map and sets the score back to 0.
 */
using Gameplay;

namespace RirarerEdedu;

// What levels bring.
public static partial class EventManager
{
    /// <summary>What the last level brought, for the map to show.</summary>
    static int lastCollectedScore;
    /// <summary>
    /// Means something only while lastCollectedScore is above 0.
    /// </summary>
    static EVENT_TYPE lastPlayedEventType;

    public static void TrackScoreMaxCombo(int score) => Track(EVENT_TYPE.COMBO_MANIA, score);
    public static void TrackScoreLike(int score) => Track(EVENT_TYPE.JOYOUS_JAMBOREE, score);
    public static void TrackScoreGoldenStar(int score) => Track(EVENT_TYPE.GOLDEN_STAR_GALA, score);

    static void Track(EVENT_TYPE eventType, int score)
    {
        if (!IsUnLock() || GetEventBase(eventType) is not { } running || !running.IsJoinEvent() || !running.IsAvailable()) return;
        // AddScore drops 0 or less. The score is remembered even then, but CanAutoPlayAnimCollect
        // shows nothing for values below 1.
        running.AddScore(score);
        (lastCollectedScore, lastPlayedEventType) = (score, eventType);
    }

    /// <summary>Forgets the scores that still wait to be sent.</summary>
    public static void ClearRetryList() => Settings.Set(EventScoreCache.PLAYER_PREF_KEY, "[]");

    internal static void ReloadJoined()
    {
        foreach (var running in dictEventBase.Values.Where(running => running.IsJoinEvent())) running.Reload();
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (!IsUnLock()) return;
        // Each match overwrites the three fields, so of several joined tournaments the last one
        // visited remains.
        foreach (var (eventType, running) in dictEventBase)
            if (running.IsAvailable() && running.IsJoinEvent())
                (dontGiveUpData.krEventType, dontGiveUpData.krScore, dontGiveUpData.krEventRunning) =
                    (eventType, GameplayManager.Instance.GetCurrentEventKRScore(eventType), true);
    }
}
