using System.Text.Json.Nodes;

namespace SkilletStorm.Server.Routes;

/// <summary>How else the player is known.</summary>
public sealed class Identity
{
    /// <summary>The player's id with an outside service, by the kind of login.</summary>
    public Dictionary<int, string> Elsewhere { get; set; } = [];
    public Dictionary<string, string> DeviceNames { get; set; } = [];
    public string StartVersion { get; set; } = "";
    /// <summary>The outside service was linked, and the game may not have heard of it: it has pushed nothing since.</summary>
    public bool IsJustLinked { get; set; }
}

/// <summary>Who the player is, and whose save goes on.</summary>
sealed class Login : IRoutes
{
    const int Refused = 403, Conflict = 409;

    public void Map(Router router)
    {
        router.PostOpen("user/user_login_by_device_id", ByDevice);
        router.PostOpen("user/user_login_by_cloud_username", ByOutsideAccount);
        router.PostOpen("user/user_refresh_token", call =>
            call.Server.Tokens.Renew(call.Text("refresh_token")) is { } tokens ? WithTokens(Reply.Ok(), tokens) : Reply.Http(401));
        router.Post("user/user_update_push_info", _ => Reply.Ok());
        router.Post("user/user_delete_account", call =>
        {
            call.Server.Sockets.Close(call.Account);
            call.Server.LeaveAll(call.Account);
            call.Server.Accounts.Remove(call.Account);
            return Reply.Ok();
        });
    }

    static Reply ByDevice(Call call)
    {
        var device = call.Text("device_id");
        if (device == "") return Reply.Refuse(400);
        if (call.Server.Accounts.OfDevice(device) is not { } account) return Enter(call, call.Server.Accounts.Add(call.Now, device));
        // Somebody who logged out of an account must not come back into it without signing in.
        if (call.Int("user_id") == 0 && account.State<Identity>().Elsewhere.Count > 0) return Reply.Refuse(Conflict, new { need_create_new_device = 1 });
        return Enter(call, account);
    }

    static Reply ByOutsideAccount(Call call)
    {
        var (kind, id) = (call.Int("login_type"), call.Text("username"));
        if (!call.Server.State<SignIns>().IsProven(id, call.Text("token"))) return Reply.Refuse(Refused);
        var before = call.Token == null ? null : call.Server.Tokens.Owner(call.Token);
        if (call.Server.Accounts.All.FirstOrDefault(account => account.State<Identity>().Elsewhere.GetValueOrDefault(kind) == id) is { } known)
        {
            // A game that ended before it chose between two saves comes back with the new token, and with the save of whoever played before.
            var isOther = known != before || call.Int("user_id") is var saved && saved != 0 && saved != known.Id;
            var isOwn = !isOther || known.State<SavedGame>().Texts.Count == 0;
            return Enter(call, known, isOther, isFirst: isOwn && known.State<Identity>().IsJustLinked);
        }

        if (call.Int("user_id") == 0 || before == null) before = call.Server.Accounts.Add(call.Now, name: call.Text("fullname"));
        else if (before.State<Identity>().Elsewhere.Count > 0) return Reply.Refuse(Conflict, new { relogin_cloud_as_new = 1 });
        (before.State<Identity>().Elsewhere[kind], before.State<Identity>().IsJustLinked) = (id, true);
        if (before.Name == "Chef" && call.Text("fullname") != "") before.Name = call.Text("fullname");
        return Enter(call, before, isFirst: true);
    }

    /// <param name="isOther">The device was played under another account until now.</param>
    /// <param name="isFirst">The outside account is new here; the save of the device becomes its own.</param>
    static Reply Enter(Call call, Account account, bool isOther = false, bool isFirst = false)
    {
        var save = account.State<SavedGame>();
        var identity = account.State<Identity>();
        if (identity.StartVersion == "") identity.StartVersion = call.Text("app_ver");
        if (call.Has("client_info")) identity.DeviceNames[call.Text("device_id")] = call.Record("client_info")["device_name"]?.ToString() ?? "";
        var isPushed = save.Texts.Count > 0 && !isFirst;
        var isUnknown = call.Int("user_id") == 0; // whose save the device has
        var isPulled = isPushed && !isOther && isUnknown && !HasWonLevels(call);
        var isChosen = isPushed && !isPulled && (isOther || isUnknown || save.Device != call.Text("device_id"));
        return WithTokens(Reply.Ok(new
        {
            user_id = account.Id, fullname = account.Name, avatar_id = account.AvatarId, avatar_url = account.AvatarUrl,
            server_time = SavedGame.Time(call.Now), ref_code = $"{account.Id:x}", start_version = identity.StartVersion, user_type = "", is_banned = 0,
            is_first_login_cloud = isFirst ? 1 : 0, need_force_push = isPushed ? 0 : 1, need_pull = isPulled ? 1 : 0, show_choice_popup = isChosen ? 1 : 0,
            all_data = isPulled || isChosen ? save.AsText() : "", sync_last_time = save.LastTime,
            device_last_time = save.Pushes.GetValueOrDefault(call.Text("device_id"), ""),
        }), call.Server.Tokens.Issue(account, call.Now));
    }

    static bool HasWonLevels(Call call) => call.Has("basic_info") && call.Record("basic_info")
        .Any(progress => progress.Key.StartsWith("level_", StringComparison.Ordinal) && $"{progress.Value}" != "0");

    static Reply WithTokens(Reply reply, (string Access, string Refresh) tokens) =>
        reply.With("accessToken", tokens.Access).With("refreshToken", tokens.Refresh);
}
