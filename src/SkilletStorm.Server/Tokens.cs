using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm.Server;

/// <summary>Who may speak for which player. A token begins with the player's id, and only its hash is kept, with that player.</summary>
public sealed class Tokens(GameServer server)
{
    static readonly TimeSpan AccessTime = TimeSpan.FromHours(12), RefreshTime = TimeSpan.FromDays(365);
    // Several requests renew the token at the same time.
    static readonly TimeSpan UsedRefreshTime = TimeSpan.FromMinutes(1);

    /// <summary>Until when each hash is good.</summary>
    public sealed class Grants
    {
        public Dictionary<string, DateTime> Access { get; set; } = [];
        public Dictionary<string, DateTime> Refresh { get; set; } = [];
    }

    public (string Access, string Refresh) Issue(Account account, DateTime now)
    {
        var grants = account.State<Grants>();
        return (Add(grants.Access, account, now + AccessTime), Add(grants.Refresh, account, now + RefreshTime));
    }

    /// <summary>New tokens for a refresh token; null when it is not good.</summary>
    public (string Access, string Refresh)? Renew(string refresh)
    {
        if (Named(refresh) is not { } account) return null;
        var (grants, hash) = (account.State<Grants>().Refresh, Hash(refresh));
        if (grants.GetValueOrDefault(hash) < server.Now) return null;
        if (grants[hash] > server.Now + UsedRefreshTime) grants[hash] = server.Now + UsedRefreshTime;
        return Issue(account, server.Now);
    }

    /// <summary>The player behind an access token, also an expired one.</summary>
    public Account? Owner(string access) => Named(access) is { } account && account.State<Grants>().Access.ContainsKey(Hash(access)) ? account : null;

    /// <summary>The player behind an access token that is still good.</summary>
    public Account? Find(string access) => Owner(access) is { } account && account.State<Grants>().Access[Hash(access)] >= server.Now ? account : null;

    /// <summary>All access tokens are too old from now on.</summary>
    public void Expire()
    {
        foreach (var grants in server.Accounts.All.Select(account => account.State<Grants>().Access))
            foreach (var hash in grants.Keys) grants[hash] = DateTime.MinValue;
    }

    /// <summary>Nobody speaks for this player any more.</summary>
    public void Revoke(Account account) => (account.State<Grants>().Access, account.State<Grants>().Refresh) = ([], []);

    internal bool Check(Call call)
    {
        if (Find(call.Token ?? "") is not { } account) return false;
        call.Account = account;
        return true;
    }

    Account? Named(string token) => int.TryParse(token.Split('.')[0], out var id) && id >= Accounts.FirstId ? server.Accounts.Find(id) : null;

    static string Add(Dictionary<string, DateTime> grants, Account account, DateTime until)
    {
        // Every start of a game brings one; the oldest go, and their devices log in again.
        const int Kept = 100;
        if (grants.Count >= Kept) grants.Remove(grants.MinBy(grant => grant.Value).Key);
        var token = $"{account.Id}.{Convert.ToHexString(RandomNumberGenerator.GetBytes(32))}";
        grants[Hash(token)] = until;
        return token;
    }

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
