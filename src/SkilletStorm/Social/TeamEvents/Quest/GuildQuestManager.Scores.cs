namespace Social.Guild;

// Drinks, and what a full treasure does not take any more, go to the quest by themselves. What cannot be sent is kept on the device, and tried again.
public static partial class GuildQuestManager
{
    const string Unsent = "team_quest_score_json";
    const float RetryAfter = 5;

    static Outbox<GuildQuestSendScoreModel> unsent = NewUnsent();

    static Outbox<GuildQuestSendScoreModel> NewUnsent() => new(Unsent)
    {
        IsDue = score => GetTimeLeft(score.event_id) > 0,
        Send = (parcel, onEnd) => GuildQuestAPI.SendScoreMulti(parcel.Scores, answer =>
        {
            onEnd(answer.IsAnswered);
            if (answer.IsAnswered) parcel.Scores.ForEach(score => ForceGetTeamQuestMe(score.event_id, null));
        }),
        Delay = _ => RetryAfter,
        // Older versions wrote it in the clear.
        Read = text => Json.Read<List<GuildQuestSendScoreModel>>(text[0] == '[' ? text : EncryptUtils.DecryptStringDefault(text)),
        Write = scores => scores.Count == 0 ? "" : EncryptUtils.EncryptStringDefault(Json.Write(scores)),
    };

    /// <summary>What the last level brought of one kind, for the quest that counts it.</summary>
    public static void SendScore(GuildQuestType type)
    {
        if (!IsUnlockSocialAndJoinedTeam() || listGuildQuestConfigs.Find(quest => quest.Type == type) is not { } quest || quest.playable == 0 || GetTimeLeft(quest) <= 0) return;
        unsent.Add(new GuildQuestSendScoreModel { event_id = quest.id, score = guildQuestScore.Get(type), team_id = MyTeam });
    }

    /// <summary>Takes one count of the last level, and forgets them all.</summary>
    public static int GetFakeScore(GuildQuestType type)
    {
        var score = guildQuestScore.Get(type);
        guildQuestScore = new();
        return score;
    }

    /// <summary>Sends what was kept, as far as its quests still run.</summary>
    public static void DoRetrySendScore() => unsent.Flush();
}
