using Social.Guild;

namespace SkilletStorm;

// What the player's own levels add.
public static partial class TeamTreasureManager
{
    const string Tracked = "tt_tracked";

    static TeamTreasureScoreUpdateProcessor? queue;

    /// <summary>Testers send this instead, when it is above 0.</summary>
    public static int FakeScoreTest { get; set; }

    /// <summary>The treasure takes what it counts until it is full.</summary>
    /// <returns>False when it did not take this.</returns>
    public static bool SendScore(GuildQuestType guildQuestType)
    {
        var treasure = ActiveEvent;
        if (!GuildQuestManager.IsUnlockSocialAndJoinedTeam() || !treasure.dataValidated || treasure.GetTimeRemain() <= 0 || !treasure.isPlayable
            || treasure.CachedCurrentActiveEvent!.Type != guildQuestType || treasure.IsCompleteAllMileStone()) return false;
        var score = FakeScoreTest > 0 ? FakeScoreTest : GuildQuestManager.guildQuestScore.Get(guildQuestType);
        if (score < 1) return false;
        LastFetchDataSuccess = _needLoadNewData = false;
        lastCollectedScore = score;
        var id = treasure.CachedCurrentActiveEvent.id;
        QueueFor(id).Add(score);
        var common = DataManager.GetDataModel().common;
        if (common.GetInt(Tracked) != id)
        {
            GameAnalyticManager.TrackJoinedEvent(JoinedEventType.TeamTreasure, id);
            common.SetInt(Tracked, id);
        }
        return true;
    }

    /// <summary>Sends what an earlier run of the game has left, and tells the server that the team takes part.</summary>
    static void InitializeScoreService(int eventId) => QueueFor(eventId).Run();

    /// <summary>A treasure that was loaded while the player waited for a team to take him in has none yet.</summary>
    static TeamTreasureScoreUpdateProcessor QueueFor(int eventId)
    {
        if (queue?.EventId == eventId) return queue;
        queue?.Stop();
        return queue = new(eventId, () => OnUpdateScoreFinished(null));
    }
}
