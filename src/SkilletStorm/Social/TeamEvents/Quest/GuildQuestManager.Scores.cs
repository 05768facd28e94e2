using System.Text.Json;

namespace Social.Guild;

// Drinks, and what a full treasure does not take any more, go to the quest by themselves. What cannot be sent is kept on the device, and tried again.
public static partial class GuildQuestManager
{
    const string Unsent = "team_quest_score_json";
    const float RetryAfter = 5;

    static Tween? retry;

    /// <summary>What the last level brought of one kind, for the quest that counts it.</summary>
    public static void SendScore(GuildQuestType type)
    {
        if (!IsPlaying || listGuildQuestConfigs.Find(quest => quest.Type == type) is not { } quest || quest.playable == 0 || GetTimeLeft(quest) <= 0) return;
        var score = new GuildQuestSendScoreModel { event_id = quest.id, score = guildQuestScore.Get(type), team_id = MyTeam };
        GuildQuestAPI.SendScoreMulti([score], isSent =>
        {
            if (!isSent)
            {
                CacheScoreSendFailed(score);
                DoScheduleSendScore();
            }
            ForceGetTeamQuestMe(quest.id, null);
        });
    }

    public static void CacheScoreSendFailed(GuildQuestSendScoreModel model)
    {
        var kept = ReadUnsent();
        if (kept.Find(other => other.event_id == model.event_id && other.team_id == model.team_id) is { } same) same.score += model.score;
        else kept.Add(model);
        WriteUnsent(kept);
    }

    /// <summary>Sends what was kept, as far as its quests still run.</summary>
    public static void DoRetrySendScore()
    {
        retry.Kill();
        var scores = ReadUnsent().FindAll(score => GetTimeLeft(score.event_id) > 0);
        if (scores.Count == 0) return;
        GuildQuestAPI.SendScoreMulti(scores, isSent =>
        {
            if (isSent) Forget(scores);
            else DoScheduleSendScore();
        });
    }

    static void DoScheduleSendScore()
    {
        retry.Kill();
        retry = Tween.Delay(RetryAfter, DoRetrySendScore).InRealTime();
    }

    /// <summary>These have arrived. More may have come meanwhile.</summary>
    static void Forget(List<GuildQuestSendScoreModel> sent)
    {
        var kept = ReadUnsent();
        foreach (var score in sent) kept.Find(other => other.event_id == score.event_id && other.team_id == score.team_id)?.score -= score.score;
        kept.RemoveAll(score => score.score < 1 || GetTimeLeft(score.event_id) <= 0);
        WriteUnsent(kept);
    }

    static List<GuildQuestSendScoreModel> ReadUnsent()
    {
        var text = Settings.GetText(Unsent, "");
        if (text == "") return [];
        try
        {
            // Older versions wrote it in the clear.
            return Json.Read<List<GuildQuestSendScoreModel>>(text[0] == '[' ? text : EncryptUtils.DecryptStringDefault(text)) ?? [];
        }
        catch (Exception e) when (e is JsonException or FormatException or System.Security.Cryptography.CryptographicException)
        {
            StageLog.Error($"The points that were kept for a team's quest cannot be read: {e.Message}");
            return [];
        }
    }

    static void WriteUnsent(List<GuildQuestSendScoreModel> scores) =>
        Settings.Set(Unsent, scores.Count == 0 ? "" : EncryptUtils.EncryptStringDefault(Json.Write(scores)));
}
