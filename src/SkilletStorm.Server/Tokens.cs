using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm.Server;

/// <summary>Who may speak for which player. Only the hashes of the tokens are kept.</summary>
public sealed class Tokens
{
    static readonly TimeSpan AccessTime = TimeSpan.FromHours(12), RefreshTime = TimeSpan.FromDays(365);
    // Several requests renew the token at the same time.
    static readonly TimeSpan UsedRefreshTime = TimeSpan.FromMinutes(1);

    public sealed class Grant
    {
        public int Account { get; set; }
        public DateTime Until { get; set; }
    }

    public Dictionary<string, Grant> Access { get; set; } = [];
    public Dictionary<string, Grant> Refresh { get; set; } = [];

    public (string Access, string Refresh) Issue(Account account, DateTime now)
    {
        foreach (var grants in (Dictionary<string, Grant>[])[Access, Refresh])
            foreach (var (hash, grant) in grants)
                if (grant.Until < now - RefreshTime) grants.Remove(hash);
        return (Add(Access, account, now + AccessTime), Add(Refresh, account, now + RefreshTime));
    }

    /// <summary>New tokens for a refresh token; null when it is not good.</summary>
    public (string Access, string Refresh)? Renew(GameServer server, string refresh)
    {
        if (!Refresh.TryGetValue(Hash(refresh), out var grant) || grant.Until < server.Now || server.Accounts.Find(grant.Account) is not { } account) return null;
        if (grant.Until > server.Now + UsedRefreshTime) grant.Until = server.Now + UsedRefreshTime;
        return Issue(account, server.Now);
    }

    /// <summary>The player behind an access token, also an expired one.</summary>
    public Account? Owner(GameServer server, string access) => Access.TryGetValue(Hash(access), out var grant) ? server.Accounts.Find(grant.Account) : null;

    /// <summary>All access tokens are too old from now on.</summary>
    public void Expire()
    {
        foreach (var grant in Access.Values) grant.Until = DateTime.MinValue.AddYears(1);
    }

    /// <summary>Nobody speaks for this player any more.</summary>
    public void Revoke(Account account)
    {
        foreach (var grants in (Dictionary<string, Grant>[])[Access, Refresh])
            foreach (var (hash, grant) in grants)
                if (grant.Account == account.Id) grants.Remove(hash);
    }

    /// <summary>The player behind an access token that is still good.</summary>
    public Account? Find(GameServer server, string access) =>
        Access.TryGetValue(Hash(access), out var grant) && grant.Until >= server.Now ? server.Accounts.Find(grant.Account) : null;

    internal bool Check(Call call)
    {
        if (Find(call.Server, call.Token ?? "") is not { } account) return false;
        call.Account = account;
        return true;
    }

    static string Add(Dictionary<string, Grant> grants, Account account, DateTime until)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        grants[Hash(token)] = new() { Account = account.Id, Until = until };
        return token;
    }

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
