using Social.Guild;

namespace SkilletStorm;

// What the player's own levels add.
public static partial class TeamTreasureManager
{
    const string Tracked = "tt_tracked";

    static TeamTreasureScoreUpdateProcessor? queue;

    /// <summary>Testers send this instead, when it is above 0.</summary>
    public static int FakeScoreTest { get; set; }

    /// <summary>A level won now fills it: giving up would lose that.</summary>
    public static bool IsActiveEvent() => IsFilling() && GuildQuestTracking.CountsLevel(ActiveEvent.CachedCurrentActiveEvent!.Type);

    /// <summary>The treasure takes what it counts until it is full.</summary>
    static bool IsFilling() => GuildQuestManager.IsUnlockSocialAndJoinedTeam() && ActiveEvent is { dataValidated: true, isPlayable: true }
        && ActiveEvent.GetTimeRemain() > 0 && !ActiveEvent.IsCompleteAllMileStone();

    /// <returns>False when the treasure did not take this.</returns>
    public static bool SendScore(GuildQuestType guildQuestType)
    {
        var treasure = ActiveEvent;
        if (!IsFilling() || treasure.CachedCurrentActiveEvent!.Type != guildQuestType) return false;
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
