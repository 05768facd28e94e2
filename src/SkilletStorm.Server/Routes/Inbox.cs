using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>Friendly letters: the first ones at once, then one every few days, and again from the beginning.</summary>
sealed class Inbox : IRoutes
{
    const int Gift = 1, Important = 2, RepeatsAfter = 28, KeptDays = 14;

    /// <summary>On which day of a player each is sent.</summary>
    static readonly (int Day, Letter Letter)[] letters =
    [
        (0, new(1, "Letters/WELCOME_TITLE", "Letters/WELCOME", """[{"type":1,"quantity":20},{"type":4,"quantity":1}]""", Gift, DaysToTake: KeptDays)),
        (0, new(2, "Letters/TIP_TITLE", "Letters/TIP", Kind: Important)),
        (2, new(3, "Letters/NEIGHBOUR_TITLE", "Letters/NEIGHBOUR", """[{"type":8,"quantity":1800}]""", Gift, DaysToTake: KeptDays) { Sender = "Letters/NEIGHBOUR_NAME" }),
        (5, new(4, "Letters/STORM_TITLE", "Letters/STORM", """[{"type":2,"quantity":1},{"type":17,"quantity":1}]""", Gift, DaysToTake: 5)),
        (9, new(5, "Letters/RECIPE_TITLE", "Letters/RECIPE") { Sender = "Letters/GRANDMA_NAME" }),
        (13, new(6, "Letters/CATCH_TITLE", "Letters/CATCH", """[{"type":1,"quantity":10}]""", Gift, DaysToTake: 7) { Sender = "Letters/NEIGHBOUR_NAME" }),
        (20, new(7, "Letters/FESTIVAL_TITLE", "Letters/FESTIVAL", """[{"type":1,"quantity":15},{"type":18,"quantity":1}]""", Gift, DaysToTake: 7)),
    ];

    public void Map(Router router)
    {
        router.Post("email-user/email_user_get_new", call => Reply.Ok(Shown(call).Select(letter => AsMail(call, letter)).ToList()));
        router.Post("email-user/email_user_check_has_mail_new", call => Reply.Ok(new { has_email = Shown(call).Count(letter => !Bag(call).Read.Contains(letter.Id)) }));
        router.Post("email-user/email_user_read_new", call =>
        {
            if (Find(call) is not { } letter) return Reply.Refuse(404);
            Bag(call).Read.Add(letter.Id);
            return Reply.Ok();
        });
        router.Post("email-user/email_user_claim_gift_new", call =>
        {
            // Both answers name what was in it: help from the team may have come since the player opened it, and none comes to a letter that was taken.
            var letter = Find(call);
            // Also when the letter is over by now: the game asks again if it did not hear the first yes.
            if (Bag(call).Taken.ContainsKey(call.Int("email_id"))) return Reply.Refuse(409, new { gift = letter?.Gift ?? "" });
            if (letter is not { Kind: Gift } || letter.IsOver(call.Now)) return Reply.Refuse(404);
            Bag(call).Taken.Add(letter.Id, call.Now);
            return Reply.Ok(new { gift = letter.Gift });
        });
        router.Post("email-user/email_user_claim_force_set", call => Find(call) == null || Bag(call).Applied.Contains(call.Int("email_id")) ? Reply.Refuse(404) : Reply.Ok());
        router.Post("email-user/email_user_claim_force_set_success", call =>
        {
            Bag(call).Applied.Add(call.Int("email_id"));
            return Reply.Ok();
        });
        MapGiftCode(router);
    }

    static Mailbag Bag(Call call) => call.Account.State<Mailbag>();

    static IEnumerable<Letter> Shown(Call call) => LettersFor(call).Where(letter => Bag(call).Shows(letter, call.Now));

    /// <summary>Also those that the player no longer sees: the game may still ask for a gift.</summary>
    static IEnumerable<Letter> LettersFor(Call call)
    {
        if (call.Account.Since > call.Now) call.Account.Since = call.Now; // the clock ran ahead then
        var since = call.Account.Since.Date;
        var days = Math.Max(0, (call.Now.Date - since).Days);
        Bag(call).Renumber(call.Now);
        var sent = from round in Enumerable.Range(0, days / RepeatsAfter + 1)
                   from post in letters
                   let day = post.Day + round * RepeatsAfter
                   where (round == 0 || post.Day > 0) && day <= days && day > days - KeptDays
                   select post.Letter with { Id = NumberOf(call, post.Letter.Id, round, since.AddDays(day)), SentAt = since.AddDays(day) };
        return Bag(call).Own.Where(letter => !Bag(call).Applied.Contains(letter.Id)).Concat(sent).OrderByDescending(letter => letter.SentAt);
    }

    /// <summary>
    /// The first letters are paid once, however many servers a game has seen. Those that come again and again are known by their day. Earlier versions
    /// counted the rounds.
    /// </summary>
    static int NumberOf(Call call, int letter, int round, DateTime day) =>
        letter + round * 100 is var counted && (day == call.Account.Since.Date || Bag(call).Taken.ContainsKey(counted)) ? counted
        : letter + (day - GameServer.Earliest).Days * 10;

    static Letter? Find(Call call) => LettersFor(call).FirstOrDefault(letter => letter.Id == call.Int("email_id"));

    static object AsMail(Call call, Letter letter) => new
    {
        id = letter.Id, title = letter.Title, content = letter.Text, sent_by = letter.Sender, time_send = letter.SentAt.ToString("yyyy/MM/dd", CultureInfo.InvariantCulture),
        expire_time = letter.DaysToTake > 0 ? letter.SentAt.AddDays(letter.DaysToTake).ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture) : "",
        email_type = letter.Kind, is_read = Bag(call).Read.Contains(letter.Id) ? 1 : 0, gift = letter.Gift, is_for_all = 0, tracking_location = "", data_ext = letter.Extra,
    };

    // The gift for an e-mail address

    /// <summary>No mail leaves this machine: an address counts as confirmed a little later.</summary>
    static readonly TimeSpan confirmedAfter = TimeSpan.FromSeconds(20);

    /// <summary>The gift for an address, once for each player. The address itself is not kept.</summary>
    public sealed class Subscription
    {
        public DateTime? AskedAt { get; set; }
        public DateTime? TakenAt { get; set; }
    }

    static void MapGiftCode(Router router)
    {
        router.Post("email-user/email_gift_code_send_email_v2", call =>
        {
            if (!call.Text("email").Contains('@')) return Reply.Ok(new { show_msg = "your_email_is_invalid" });
            call.Account.State<Subscription>().AskedAt ??= call.Now;
            return Reply.Ok(new { show_msg = "" });
        });
        router.Post("email-user/email_gift_code_claim_success_v2", call =>
        {
            var subscription = call.Account.State<Subscription>();
            if (subscription.AskedAt is not { } asked || call.Server.IsWaiting(asked + confirmedAfter, confirmedAfter)) return Reply.Refuse(404);
            if (subscription.TakenAt != null) return Reply.Refuse(409);
            subscription.TakenAt = call.Now;
            return Reply.Ok();
        });
        router.Post("email-user/email_gift_code_claim_check", _ => Reply.Refuse(404)); // no code was ever mailed
        router.Post("email-user/email_unicorn", _ => Reply.Ok());
    }
}
