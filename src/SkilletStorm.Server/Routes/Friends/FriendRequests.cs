/*
 * Answers one route whose body carries a method and a path, and sorts the calls into listing
 * friends, listing requests, asking or sending, and deleting. The requests a player sees are put
 * together anew on each call: stored ones from real players, plus asks and gifts of made-up
 * friends, worked out from the date, a dice roll and the time they were asked. Deleting therefore
 * keeps the ids of finished asks, or the next listing would bring them back that day.
 */
using System.Globalization;
using System.Web;

namespace SkilletStorm.Server.Routes;

/// <summary>
/// Stands in for the network in which players know each other: it lists friends and carries their requests for hearts. Made-up friends ask
/// on some days, and send a heart soon after they were asked.
/// </summary>
sealed class FriendRequests : IRoutes
{
    const string Ask = "ask_lives", Send = "send_lives", MadeUp = "crowd-";
    const double OftenAsked = 0.5;

    sealed record Request(string Id, string Type, int From);

    sealed class Kept
    {
        /// <summary>From real players.</summary>
        public List<Request> Waiting { get; set; } = [];
        /// <summary>Made-up friends, and when they were asked.</summary>
        public Dictionary<int, DateTime> Asked { get; set; } = [];
        /// <summary>What made-up friends asked today, and were answered.</summary>
        public HashSet<string> Done { get; set; } = [];
        public int Last { get; set; }
    }

    public void Map(Router router) => router.Post("home/friends", call =>
    {
        // "/me/friends?after=end" becomes "me/friends" and "after=end"; without a question mark
        // the query is empty.
        var path = call.Text("path").TrimStart('/').Split('?', 2);
        var query = HttpUtility.ParseQueryString(path.ElementAtOrDefault(1) ?? "");
        // The one cursor handed out is "end", and a call that brings any cursor gets an empty
        // list, so paging stops after the first page. A POST with another type of content falls
        // through to the 404.
        return (call.Text("method"), path[0]) switch
        {
            ("GET", "me/friends") => Reply.Ok(new
            {
                data = query["after"] is { Length: > 0 } ? [] : People.FriendsOf(call).Select(Named).ToList(), paging = new { cursors = new { after = "end" } },
            }),
            ("GET", "me/apprequests") => Reply.Ok(new { data = Waiting(call).Select(request => Describe(call, request)).ToList() }),
            ("POST", "me/apprequests") when query["to"] is { } to && Json.Read<Content>(query["data"] ?? "") is { type: Ask or Send } content =>
                Reply.Ok(new { to = Carry(call, content.type, to) }),
            ("DELETE", var id) => Delete(call, id),
            _ => Reply.Refuse(404),
        };
    });

    /// <summary>Under which name the network knows a player.</summary>
    public static string IdOf(Account player) =>
        Crowd.Find(player.Id) != null ? MadeUp + player.Id.ToString(CultureInfo.InvariantCulture) : player.State<Identity>().Elsewhere.Values.FirstOrDefault() ?? "";

    static object Named(Account player) => new { id = IdOf(player), name = player.Name };

    static object Describe(Call call, Request request) => new
    {
        id = request.Id, from = Named(call.Server.Accounts.Find(request.From)!), to = Named(call.Account),
        data = Json.Write(new Content { type = request.Type, userId = request.From }),
    };

    static IEnumerable<Request> Waiting(Call call)
    {
        var kept = call.Account.State<Kept>();
        var today = call.Now.DayOfYear;
        // The id holds the day and the friend, so an ask keeps the same id until midnight and can
        // be recognised as done.
        var asks = from friend in People.FriendsOf(call)
                   where Crowd.Find(friend.Id) != null && Crowd.Dice($"asks {today}", friend.Id) < OftenAsked
                   select new Request($"{AskedOn(call.Now)}{friend.Id}", Ask, friend.Id);
        // The wait depends on the friend alone: a roll of 0.25 makes it 20 + 50 = 70 seconds.
        var gifts = from asked in kept.Asked
                    where call.Now - asked.Value > TimeSpan.FromSeconds(20 + 200 * Crowd.Dice("answers", asked.Key))
                    select new Request(GiftOf(asked.Key, asked.Value), Send, asked.Key);
        // Senders whose account is gone are dropped here, which is what lets Describe look them up
        // without a null check.
        return kept.Waiting.Concat(asks).Concat(gifts).Where(request => !kept.Done.Contains(request.Id) && call.Server.Accounts.Find(request.From) != null);
    }

    static string AskedOn(DateTime day) => $"ask-{day.DayOfYear}-";

    static string GiftOf(int friend, DateTime asked) => $"gift-{asked.Ticks}-{friend}";

    /// <param name="to">Ids with commas between them. A name may have some of its own.</param>
    static List<string> Carry(Call call, string type, string to)
    {
        var own = call.Account.State<Kept>();
        // The commas on both sides make only whole ids match: "crowd-12" in the list does not
        // reach "crowd-1".
        var friends = People.FriendsOf(call).Where(friend => $",{to},".Contains($",{IdOf(friend)},", StringComparison.Ordinal)).ToList();
        foreach (var friend in friends)
        {
            if (Crowd.Find(friend.Id) == null)
            {
                // The number is counted by the sender and follows his id, so requests of two
                // senders in one list can't share an id.
                own.Last = Numbers.After(own.Last, call.Now);
                var waiting = friend.State<Kept>().Waiting;
                if (type == Ask) waiting.RemoveAll(earlier => earlier.Type == Ask && earlier.From == call.Account.Id); // one heart answers them all
                // A heart sent to a made-up friend is stored nowhere, yet he is named in the
                // answer like the others. Asking him again restarts his wait, as the time is
                // overwritten.
                waiting.Add(new($"{call.Account.Id}-{own.Last}", type, call.Account.Id));
            }
            else if (type == Ask) own.Asked[friend.Id] = call.Now;
        }
        return [.. friends.Select(IdOf)];
    }

    /// <summary>What is done with goes.</summary>
    static Reply Delete(Call call, string id)
    {
        var kept = call.Account.State<Kept>();
        // Only an id that is waiting right now is noted; an unknown one changes nothing and still
        // gets a success.
        if (Waiting(call).Any(request => request.Id == id)) kept.Done.Add(id);
        kept.Waiting.RemoveAll(request => kept.Done.Contains(request.Id));
        foreach (var (friend, asked) in kept.Asked)
            if (kept.Done.Contains(GiftOf(friend, asked))) kept.Asked.Remove(friend);
        // This comes last, because both removals above read the set. Stored requests and gifts are
        // gone with their source, so only today's asks must be remembered. The dash that ends the
        // prefix keeps day 4 apart from day 45.
        kept.Done.RemoveWhere(done => !done.StartsWith(AskedOn(call.Now), StringComparison.Ordinal));
        return Reply.Ok(new { success = true });
    }

    sealed class Content
    {
        public string type = "";
        public int userId;
    }
}
