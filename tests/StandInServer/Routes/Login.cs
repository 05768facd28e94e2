/*
 * Answers two open routes that hand out a pair of tokens. Login finds the account by its device or
 * adds one, then issues tokens for it; refreshing trades a refresh token for a new pair. Both send
 * the pair through WithTokens.
 */
namespace StandInServer.Routes;

/// <summary>Who the player is.</summary>
sealed class Login : IRoutes
{
    public void Map(Router router)
    {
        router.PostOpen("user/user_login_by_device_id", call =>
        {
            var account = call.Server.Accounts.OfDevice(call.Text("device_id")) ?? call.Server.Accounts.Add(call.Now, call.Text("device_id"));
            return WithTokens(Reply.Ok(new
            {
                user_id = account.Id, fullname = account.Name, avatar_id = account.AvatarId, avatar_url = account.AvatarUrl,
                server_time = $"{call.Now:yyyy/MM/dd HH:mm:ss}",
            }), call.Server.Tokens.Issue(account, call.Now));
        });
        // Renew gives null for a token it does not accept, which becomes a bare 401 without
        // tokens.
        router.PostOpen("user/user_refresh_token", call =>
            call.Server.Tokens.Renew(call.Server, call.Text("refresh_token")) is { } tokens ? WithTokens(Reply.Ok(), tokens) : Reply.Http(401));
    }

    static Reply WithTokens(Reply reply, (string Access, string Refresh) tokens) =>
        reply.With("accessToken", tokens.Access).With("refreshToken", tokens.Refresh);
}
