using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>How a player came here.</summary>
public sealed class Invited
{
    /// <summary>Whose link this player followed; 0 for nobody's.</summary>
    public int By { get; set; }
    public DateTime? RewardedAt { get; set; }
    /// <summary>Codes that this player typed, and when.</summary>
    public Dictionary<int, DateTime> Codes { get; set; } = [];

    /// <summary>Who brought this player; 0 for nobody.</summary>
    public int Host() => By != 0 ? By : Codes.Keys.FirstOrDefault();
}

/// <summary>Players who bring others. Each has a code, which the login tells.</summary>
sealed class Invitations : IRoutes
{
    const int NotFound = 404, Conflict = 409, Gem = 1, CodeGift = 20;

    public void Map(Router router)
    {
        router.Post("invite-user/invite_save_my_link", _ => Reply.Ok());
        router.Post("invite-user/invite_set_invite_me", call =>
        {
            if (OfCode(call, "ref_code") is { } host && call.Account.State<Invited>().Host() == 0) call.Account.State<Invited>().By = host.Id;
            return Reply.Ok();
        });
        router.Post("invite-user/invite_get_invite_me", call =>
            Reply.Ok((OfCode(call, "ref_code") ?? call.Server.Accounts.Find(call.Account.State<Invited>().Host()))?.AsMember() ?? []));
        router.Post("invite-user/invite_get_my_invited", call => Reply.Ok(GuestsOf(call).Select(guest => guest.Id).ToList()));
        router.Post("invite-user/invite_claim_reward", call =>
        {
            var wanted = call.Read<List<int>>("list_invited");
            List<Account> guests = [.. GuestsOf(call).Where(guest => wanted.Contains(guest.Id))];
            foreach (var guest in guests) guest.State<Invited>().RewardedAt ??= call.Now;
            return Reply.Ok(guests.Select(guest => guest.Id).ToList());
        });
        router.Post("apix/user_ref_get", call => Reply.Ok(new { user_ref_id = call.Account.State<Invited>().Codes.Keys.FirstOrDefault() }));
        router.Post("apix/user_ref_claim", call =>
        {
            if (OfCode(call, "user_ref_id") is not { } host) return Reply.Refuse(NotFound);
            // Only the answer says what the gift is, so the same code gets it again. The game pays it once.
            var codes = call.Account.State<Invited>().Codes;
            if (codes.Count == 0) codes[host.Id] = call.Now;
            return codes.ContainsKey(host.Id) ? Reply.Ok(new[] { new { type = Gem, quantity = CodeGift } }) : Reply.Refuse(Conflict);
        });
    }

    static IEnumerable<Account> GuestsOf(Call call) =>
        call.Server.Accounts.All.Where(player => player.State<Invited>() is { RewardedAt: null } invited && invited.Host() == call.Account.Id);

    /// <summary>Another person. Nobody invites himself.</summary>
    static Account? OfCode(Call call, string field) =>
        int.TryParse(call.Text(field).Trim(), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var id) && id >= Accounts.FirstId && id != call.Account.Id
            ? call.Server.Accounts.Find(id) : null;
}
