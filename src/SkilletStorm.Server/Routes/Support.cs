/*
 * Keeps one talk for each account and answers letters from a fixed list. support/write stores the
 * letter and sets AnswersAt; the callback given to router.Often later finds the talk due, and
 * Answer adds the reply, raises Unread and notifies the player. Both support/talk and
 * support/write return the lines through Read, which sets Unread back to 0.
 */
using System.Text.RegularExpressions;

namespace SkilletStorm.Server.Routes;

/// <summary>What a player and the harbour office have said to each other. Whoever keeps the server finds it with the player's record.</summary>
public sealed class SupportTalk
{
    /// <summary>Words of the office are terms of the game, which shows them in the player's language.</summary>
    public sealed record Line(string Text, bool IsMine, DateTime At, string Id = "");

    public List<Line> Lines { get; set; } = [];
    public int Unread { get; set; }
    /// <summary>When the office will have read the last letter.</summary>
    public DateTime? AnswersAt { get; set; }
    public string Tag { get; set; } = "";
    public string Facts { get; set; } = "";
}

/// <summary>The harbour office: it knows the common questions, and keeps the others.</summary>
sealed partial class Support : IRoutes
{
    const int LongestText = 500, MostLines = 60;
    const string Hello = "aihelp_rate_custom_message3", Rating = "Support/RATE", Unread = "support_unread";

    /// <summary>
    /// Each letter sets AnswersAt anew, so a second one within the eight seconds puts the answer
    /// off, and both get a single answer, chosen by the later.
    /// </summary>
    static readonly TimeSpan readingTime = TimeSpan.FromSeconds(8);

    static readonly (Regex Words, string Answer)[] answers =
    [
        (Hearts(), "Support/a_1"), (Gems(), "Support/a_96"), (Coins(), "Support/a_2"), (Burning(), "Support/a_3"), (Islands(), "Support/a_4"),
        (Progress(), "Support/a_5"), (Offline(), "Support/a_6"), (HardLevels(), "Support/a_27"),
    ];

    public void Map(Router router)
    {
        router.Post("support/talk", call =>
        {
            var talk = call.Account.State<SupportTalk>();
            var greeting = call.Text("story") == "rate message" ? Rating : Hello;
            // The test for an empty talk must come first, since Lines[^1] would throw there. A
            // rating greeting is added again unless it is already the last line.
            if (talk.Lines.Count == 0 || (greeting == Rating && talk.Lines[^1].Text != Rating)) Add(talk, new(greeting, false, call.Now));
            return Read(call, talk);
        });
        router.Post("support/write", call =>
        {
            var (talk, text) = (call.Account.State<SupportTalk>(), call.Text("text").Trim());
            // The text is trimmed before, so blanks alone are refused; 500 characters pass and 501
            // do not.
            if (text is "" or { Length: > LongestText }) return Reply.Refuse(400);
            // It comes again when the answer was lost.
            if (call.Text("letter_id") is { Length: > 0 } known && talk.Lines.Exists(line => line.Id == known)) return Read(call, talk);
            // The letter's id is stored with the line, for the check above to know it by.
            Add(talk, new(text, true, call.Now, call.Text("letter_id")));
            (talk.Tag, talk.Facts, talk.AnswersAt) = (call.Text("tag"), call.Text("facts"), call.Now + readingTime);
            return Read(call, talk);
        });
        router.On("support_open", call =>
        {
            Tell(call.Server, call.Account);
            return null;
        });
        router.Often(server =>
        {
            // Only those in Sockets.Players are looked at; for others a due answer waits until
            // they are among them.
            foreach (var player in server.Sockets.Players)
                if (player.State<SupportTalk>() is { AnswersAt: { } at } talk && !server.IsWaiting(at, readingTime)) Answer(server, player, talk);
        });
    }

    static void Answer(GameServer server, Account player, SupportTalk talk)
    {
        // Not null, because support/write adds the letter before it sets AnswersAt.
        var asked = talk.Lines.FindLast(line => line.IsMine)!.Text;
        // With no match the default tuple has a null Answer, and the general reply is taken.
        Add(talk, new(answers.FirstOrDefault(answer => answer.Words.IsMatch(asked)).Answer ?? "Support/ANSWER", false, server.Now));
        // Without this the next pass would answer the same letter again.
        talk.AnswersAt = null;
        talk.Unread++;
        Tell(server, player);
        server.Push(player, "Support/PUSH_TITLE", "Support/PUSH_TEXT", "OPEN_AI_HELP");
    }

    static void Tell(GameServer server, Account player) => server.Sockets.Emit(player, Unread, new { count = player.State<SupportTalk>().Unread });

    static void Add(SupportTalk talk, SupportTalk.Line line)
    {
        talk.Lines.Add(line);
        // Removing one line is enough, as lines are added only here, one at a time.
        if (talk.Lines.Count > MostLines) talk.Lines.RemoveAt(0);
    }

    static Reply Read(Call call, SupportTalk talk)
    {
        talk.Unread = 0;
        return Reply.Ok(new { lines = talk.Lines.Select(line => new { text = line.Text, is_mine = line.IsMine, seconds_ago = (int)(call.Now - line.At).TotalSeconds }) });
    }

    [GeneratedRegex("heart|herz", RegexOptions.IgnoreCase)] private static partial Regex Hearts();
    /// <summary>
    /// The word bounds keep "management" from counting as a question about gems.
    /// </summary>
    [GeneratedRegex("\\bgems?\\b|juwel", RegexOptions.IgnoreCase)] private static partial Regex Gems();
    [GeneratedRegex("coin|münze", RegexOptions.IgnoreCase)] private static partial Regex Coins();
    [GeneratedRegex("burn|brenn|brann", RegexOptions.IgnoreCase)] private static partial Regex Burning();
    [GeneratedRegex("island|insel", RegexOptions.IgnoreCase)] private static partial Regex Islands();
    [GeneratedRegex("progress|save|spielstand|speicher", RegexOptions.IgnoreCase)] private static partial Regex Progress();
    [GeneratedRegex("offline|connection|internet|verbindung", RegexOptions.IgnoreCase)] private static partial Regex Offline();
    [GeneratedRegex("level|hard|schwer", RegexOptions.IgnoreCase)] private static partial Regex HardLevels();
}
