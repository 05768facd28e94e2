/*
 * Talks to a GameServer over plain HTTP, without the game, and checks what it stores, what it
 * refuses and what it survives. LogIn turns a device name into a token, Post sends a form with
 * that token and fails the test on any error status, and Send returns the bare response where an
 * error is expected. Tests about storage open a second server on a Snapshot of the folder while
 * the first still runs, so they see only what had reached the disk. Others reach into the server's
 * state directly to set up what no request would bring about.
 */
using System.Net;
using System.Text.Json.Nodes;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

/// <summary>The server by itself: what it keeps, and whom it does not obey.</summary>
public sealed class ServerTests : IDisposable
{
    const string Login = "user/user_login_by_device_id", Push = "user/user_sync_data", Level19 = """{ "res1_i": { "ch": "{\"lvl\":19}" } }""";

    readonly string folder = Directory.CreateTempSubdirectory("skillet-server-").FullName;
    readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false });

    public void Dispose()
    {
        web.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Returns the response whatever its status is. The change callback runs last, so it can add
    /// headers or replace the whole content.
    /// </summary>
    HttpResponseMessage Send(GameServer server, string path, string token, (string, string)[] fields, Action<HttpRequestMessage>? change = null)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, $"{server.Url}/api/{path}")
        {
            Content = new FormUrlEncodedContent(fields.ToDictionary()), Headers = { Authorization = new("Bearer", token) },
        };
        change?.Invoke(request);
        return web.Send(request);
    }

    /// <summary>
    /// An error status throws here, so a bare call to Post is already a check that the route has
    /// answered with success.
    /// </summary>
    JsonNode Post(GameServer server, string path, string token, params (string, string)[] fields) =>
        JsonNode.Parse(Send(server, path, token, fields).EnsureSuccessStatusCode().Content.ReadAsStream())!;

    string LogIn(GameServer server, string device) => (string)Post(server, Login, "", ("device_id", device))["accessToken"]!;

    /// <summary>The files as a kill in this moment would leave them.</summary>
    string Snapshot()
    {
        // The copy lies in a subfolder of the folder that it copies. GetFiles lists only files at
        // the top, so earlier copies are not copied again.
        var copy = Directory.CreateDirectory(Path.Combine(folder, Guid.NewGuid().ToString())).FullName;
        foreach (var file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }

    [Fact]
    public void What_was_answered_is_on_disk()
    {
        using var server = new GameServer(folder);
        var (ada, bob) = (LogIn(server, "ada"), LogIn(server, "bob"));
        Post(server, "user/user_change_profile", ada, ("new_profile", """{ "fullname": "Ada", "avatar_id": 3 }"""));
        Post(server, "team/team_create", ada, ("team_name", "Spoons"));
        // The id has to be read while the token still leads to an account, since the next request
        // deletes it.
        var gone = server.Tokens.Find(bob)!.Id;
        Post(server, "user/user_delete_account", bob);
        Post(server, Push, ada, ("data_sync", Level19));

        // The first server is still open, so nothing that it would write only on closing can help
        // here.
        using var again = new GameServer(Snapshot());
        var account = Assert.Single(again.Accounts.All);
        Assert.Equal(("Ada", 19, "Spoons"), (account.Name, account.State<SavedGame>().Number("res1_i", "lvl"), TeamBook.In(again).Of(account.Id)?.Name));
        Assert.Equal(account, again.Tokens.Find(ada));
        // A new account must get a higher number than the deleted one, even after a restart, or it
        // would take over whatever still refers to the old number.
        Assert.InRange(again.Accounts.Add(again.Now).Id, gone + 1, int.MaxValue);
    }

    [Fact]
    public void A_write_does_not_grow_with_the_players()
    {
        using var server = new GameServer(folder);
        server.Do(() =>
        {
            // These 2000 accounts give the server much to store, so that writing everything again
            // for one push would show in the log.
            for (var i = 0; i < 2000; i++) server.Accounts.Add(server.Now, $"device {i}").State<SavedGame>().Texts["cr_i"] = "{}";
        });
        var token = LogIn(server, "ada");
        var log = new FileInfo(Path.Combine(folder, "server.db-wal"));
        // FileInfo keeps the length that it has read once, so without the Refresh below the
        // difference would be 0.
        var before = log.Length;
        Post(server, Push, token, ("data_sync", Level19));
        log.Refresh();
        // At least one byte shows that the push was written at all, and 32 << 10 allows 32768
        // bytes for one player's change.
        Assert.InRange(log.Length - before, 1, 32 << 10);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(50)]
    [InlineData(5000)]
    public void A_damaged_file_is_set_aside_and_the_game_is_asked_for_its_save(int bytesLeft)
    {
        using (var before = new GameServer(folder)) Post(before, Push, LogIn(before, "ada"), ("data_sync", Level19));
        var file = Path.Combine(folder, "server.db");
        // The file is cut to its first bytes: 0 leaves it empty, 50 and 5000 leave a beginning
        // without the rest. It must have been at least 5000 bytes long, or the range would throw.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..bytesLeft]);
        using var server = new GameServer(folder);
        // The damaged file is kept under another name with the same length, so nothing of it is
        // overwritten.
        Assert.Equal(bytesLeft, new FileInfo(server.SetAside!).Length);
        // The game comes with a user id from before, which the new records do not know, and is
        // told to push its save.
        Assert.Equal(1, (int)Post(server, Login, "", ("device_id", "ada"), ("user_id", "1001"))["data"]!["need_force_push"]!);
    }

    [Fact]
    public void What_the_disk_does_not_take_is_not_confirmed_and_not_lost()
    {
        // This run creates the database and its tables, since the trigger below needs the table
        // records to exist.
        using (var first = new GameServer(folder)) LogIn(first, "ada");
        void Change(string how)
        {
            // This is a connection of its own to the same file. The second call uses it while the
            // server is running.
            var file = new Database(Path.Combine(folder, "server.db"), how);
            file.Run("");
            file.Close();
        }
        // The trigger refuses only records whose name ends in SavedGame. Logging in still works,
        // and just the save that is pushed fails to be written.
        Change("CREATE TRIGGER full BEFORE INSERT ON records WHEN new.name LIKE '%SavedGame' BEGIN SELECT RAISE(FAIL, 'the disk is full'); END");
        using var server = new GameServer(folder);
        var token = LogIn(server, "ada");
        // Send is used because Post would throw on the 503 that is expected here.
        Assert.Equal(HttpStatusCode.ServiceUnavailable, Send(server, Push, token, [("data_sync", Level19)]).StatusCode);
        Change("DROP TRIGGER full");
        // This request has nothing to do with the save. It gives the server an occasion to write
        // again, and the level that was refused before must then reach the disk with it.
        Post(server, "team/team_me", token);
        using var again = new GameServer(Snapshot());
        Assert.Equal(19, again.Accounts.All.Single().State<SavedGame>().Number("res1_i", "lvl"));
    }

    [Fact]
    public void A_record_that_cannot_be_written_ends_no_server_and_holds_up_nobody_else()
    {
        using var server = new GameServer(folder);
        var (ada, bob) = (LogIn(server, "ada"), LogIn(server, "bob"));
        // The text is half of a surrogate pair, which has no valid form in UTF-8. It is put in
        // directly so that the trouble begins when the record is written and not when a request is
        // read.
        server.Do(() => server.Tokens.Find(ada)!.State<WorldTour.Journeys>().Tours[1] = new() { ["data"] = (JsonObject)JsonNode.Parse("""{ "a": "\ud800" }""")! });
        // The step has to return without an exception although one record cannot be stored.
        server.Step();
        // Only the owner of the bad record is refused. The push of the other player below is
        // answered and found on disk.
        Assert.Equal(HttpStatusCode.ServiceUnavailable, Send(server, "apix/world_tour_data_get_info", ada, []).StatusCode);
        Post(server, Push, bob, ("data_sync", Level19));
        using var again = new GameServer(Snapshot());
        Assert.Equal(19, again.Tokens.Find(bob)!.State<SavedGame>().Number("res1_i", "lvl"));
    }

    [Fact]
    public void Whoever_plays_with_a_server_on_this_machine_is_from_its_country()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "it has another place for that");
        // The variable belongs to the whole process, so its old value is kept and put back even
        // when the test fails.
        var before = Environment.GetEnvironmentVariable("LC_ALL");
        Environment.SetEnvironmentVariable("LC_ALL", "de_AT.UTF-8");
        try
        {
            using var server = GameServer.Start(null);
            // From de_AT.UTF-8 the part after the underscore is expected, AT, and not the language
            // de.
            Assert.Equal("AT", (string?)Post(server, "zazizod-odid/country", "")["countryCode"]);
        }
        finally { Environment.SetEnvironmentVariable("LC_ALL", before); }
    }

    [Fact]
    public void Two_forged_numbers_break_no_list()
    {
        // This is the largest int. Two of them add up to 4294967294, which an int cannot hold, so
        // each sum over both players is put to the test.
        const string most = "2147483647";
        using var server = new GameServer();
        var (ada, bob) = (LogIn(server, "ada"), LogIn(server, "bob"));
        Post(server, "team/team_create", ada, ("team_name", "Spoons"));
        var (first, second, quest) = (server.Tokens.Find(ada)!.Id, server.Tokens.Find(bob)!.Id, TeamQuest.At(server.Now).Id);
        var team = TeamBook.In(server).Of(first)!.Id;
        Post(server, "team/team_join", bob, ("team_id", $"{team}"));
        // The race group is made by hand so that both players sit in the same one and their scores
        // meet in one list.
        server.Do(() => server.State<ShellBook>().Groups.Add(new() { Id = "hour", Start = server.Now, Seats = [new() { Player = first }, new() { Player = second }] }));
        var night = Post(server, "event-vxk/event_get_event_this_week", ada)["data"]!["id"]!.ToString();
        var points = $$"""[{"event_id":{{quest}},"team_id":{{team}},"score":{{most}}}]""";
        // The hash covers the exact text that is sent as score, so the text must not be formatted
        // anew between here and the request.
        var hash = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.ASCII.GetBytes(points + "StormKettle")));
        // Both players send the largest score to each of the four places, first one and then the
        // other.
        foreach (var token in new[] { ada, bob })
        {
            Post(server, "event-team-quest/team_quest_add_multi", token, ("score", points), ("hash", hash));
            Post(server, "event-vxk/event_user_send_score", token, ("event_id", night), ("rest_id", "1"), ("score", most));
            Post(server, "event_race_1hour/event_add_score", token, ("group_id", "hour"), ("score", most));
            Post(server, "user-top-total-keys/user_update_total_keys", token, ("total_keys", most));
        }
        // The step and the requests after it make the server work with those scores. There is no
        // assert, as Post fails on an error status.
        server.Step();
        Post(server, "team/team_me", ada);
        Post(server, "event-team-quest/team_quest_me", ada, ("event_id", $"{quest}"));
        Post(server, "event-vxk/event_rank_get_me", ada, ("event_id", night));
        // The save carries the largest number of stars too, so the team is read once more after
        // it.
        Post(server, Push, ada, ("data_sync", $$"""{ "cr_i": { "ch": "{\"total_stars\":{{most}}}" } }"""));
        Post(server, "team/team_me", ada);
    }

    [Theory]
    [InlineData("Origin", "https://example.org", 3)]
    [InlineData("Origin", "null", 3)]
    [InlineData("Host", "rebound.example.org", 3)]
    [InlineData("Accept", "*/*", 5000)]
    public void A_web_page_makes_no_accounts(string header, string value, int deviceLength)
    {
        using var server = new GameServer();
        // The status is not looked at, as only the missing account counts. The first three rows
        // carry a foreign or null origin or a foreign host, and the last has an ordinary header
        // but a device id of 5000 characters.
        Send(server, Login, "", [("device_id", new('x', deviceLength))], request => request.Headers.Add(header, value));
        Assert.Empty(server.Accounts.All);
    }

    /// <summary>Whoever looks sees the same one ahead.</summary>
    [Fact]
    public void Who_has_signed_in_is_a_friend_of_all_others_who_have()
    {
        using var server = new GameServer();
        var (ada, bob, guest) = (LogIn(server, "ada"), LogIn(server, "bob"), LogIn(server, "guest"));
        // An entry in Elsewhere is what makes a player signed in here. The guest gets none.
        foreach (var token in new[] { ada, bob }) server.Tokens.Find(token)!.State<Identity>().Elsewhere[1] = $"home-{token}";
        // Equal scores leave the order open, so the lists below show whether each viewer gets the
        // same one.
        foreach (var token in new[] { ada, bob, guest }) Post(server, "apix/highscore_level_add", token, ("rest_id", "1"), ("level", "1"), ("score", "500"));
        int[] ids = [.. new[] { ada, bob, guest }.Select(token => server.Tokens.Find(token)!.Id)];
        // Both friends see Ada before Bob, and each finds himself in the list too. The guest sees
        // only himself.
        Assert.Equal(ids[..2], People(ada));
        Assert.Equal(ids[..2], People(bob));
        Assert.Equal(ids[2..], People(guest));

        // Rows of made-up players are left out by their ids, so only real accounts are compared.
        IEnumerable<int> People(string token) => Post(server, "apix/highscore_level_get_friend", token, ("rest_id", "1"), ("level", "1"))["data"]!.AsArray()
            .Select(row => (int)row!["id"]!).Where(id => Crowd.Find(id) == null);
    }

    [Fact]
    public void A_deleted_account_leaves_nothing_behind_for_the_others()
    {
        using var server = new GameServer();
        var (ada, bob) = (LogIn(server, "ada"), LogIn(server, "bob"));
        // Bob's name has a comma and a space in it. The request below must take it as one name and
        // not as a list of two.
        foreach (var (token, name) in new[] { (ada, "home-ada"), (bob, "home-smith, bob") }) server.Tokens.Find(token)!.State<Identity>().Elsewhere[1] = name;
        Post(server, "home/friends", ada, ("method", "POST"), ("path", """me/apprequests?to=home-smith, bob&data={"type":"ask_lives"}"""));
        Post(server, "team/team_create", ada, ("team_name", "Spoons"));
        var (first, second) = (server.Tokens.Find(ada)!.Id, server.Tokens.Find(bob)!.Id);
        var team = TeamBook.In(server).Of(first)!;
        Post(server, "team/team_join", bob, ("team_id", $"{team.Id}"));
        string Requests() => Post(server, "home/friends", bob, ("method", "GET"), ("path", "me/apprequests")).ToJsonString();
        // An id in the answer begins with the sender's number and a dash. The quote before it
        // keeps a longer number with the same ending from matching. This check also proves that
        // there was something to delete.
        Assert.Contains($"\"{first}-", Requests());
        server.Say(team, new() { Kind = SkilletStorm.Server.Routes.Line.Heart, From = first, Until = server.Now.AddHours(1) });

        Post(server, "user/user_delete_account", ada);
        Assert.DoesNotContain($"\"{first}-", Requests());
        Assert.DoesNotContain(team.Lines, line => line.From == first); // help would go to nobody, and lines have no name
        // The leader has gone with the account, so the one who remains must have become leader.
        Assert.Equal([(second, Member.Leader)], team.Members.Select(member => (member.Id, member.Role)));
    }

    [Theory]
    [InlineData("ask_lives", true)]
    [InlineData("send_lives", true)]
    [InlineData("lend_money", false)]
    public void A_friend_gets_only_requests_that_his_game_knows(string type, bool arrives)
    {
        using var server = new GameServer();
        var (ada, bob) = (LogIn(server, "ada"), LogIn(server, "bob"));
        foreach (var (token, name) in new[] { (ada, "home-ada"), (bob, "home-bob") }) server.Tokens.Find(token)!.State<Identity>().Elsewhere[1] = name;
        Post(server, "home/friends", ada, ("method", "POST"), ("path", $$"""me/apprequests?to=home-bob&data={"type":"{{type}}"}"""));
        // Even the unknown type was answered with success above, so only the receiver's list tells
        // whether it was passed on.
        var waiting = Post(server, "home/friends", bob, ("method", "GET"), ("path", "me/apprequests")).ToJsonString();
        Assert.Equal(arrives, waiting.Contains($"\"{server.Tokens.Find(ada)!.Id}-"));
    }

    /// <summary>All who see the player open his picture, and a huge one would stop their games.</summary>
    [Fact]
    public void Nobody_chooses_what_the_games_of_others_open()
    {
        const string pictures = "https://pictures.example/v2";
        // An address counts as below when it continues the base after a slash.
        Assert.True(Account.IsBelow(pictures, pictures + "/ada/picture?type=square&height=256"));
        // Comparing the beginnings of the texts would not do. The first address starts with the
        // base but climbs out of v2, the second goes on to v22, and the third belongs to a longer
        // host name.
        foreach (var other in new[] { pictures + "/../huge.png", pictures + "2/huge.png", "https://pictures.example.org/v2/huge.png", "http://127.0.0.1/huge.png", "" })
            Assert.False(Account.IsBelow(pictures, other), other);
        // With an empty base, or one that is no full address, no picture is allowed at all.
        foreach (var unset in new[] { "", "pictures.example" }) Assert.False(Account.IsBelow(unset, "http://127.0.0.1/huge.png"));

        using var server = new GameServer();
        var ada = LogIn(server, "ada");
        Post(server, "user/user_change_profile", ada, ("new_profile", """{ "fullname": "Ada", "avatar_id": -1, "avatar_url": "http://127.0.0.1/huge.png" }"""));
        // The same address in a stored account must be dropped on reading, and not only when a
        // profile is changed.
        var older = Json.Read<Account>("""{ "AvatarUrl": "http://127.0.0.1/huge.png" }""")!;
        Assert.Equal(("", ""), (server.Tokens.Find(ada)!.AvatarUrl, older.AvatarUrl));
    }

    [Fact]
    public void Who_typed_a_code_brings_one_gift_to_its_owner_and_to_nobody_else()
    {
        using var server = new GameServer();
        var (ada, bob, cleo) = (LogIn(server, "ada"), LogIn(server, "bob"), LogIn(server, "cleo"));
        int Id(string token) => server.Tokens.Find(token)!.Id;
        // The code is the owner's account number in hexadecimal, so 1001 would be 3e9.
        void Type(string token, string host) => Post(server, "apix/user_ref_claim", token, ("user_ref_id", $"{Id(host):x}"));
        // Typing one's own code must bring nothing, so the list for Ada below holds Bob alone.
        Type(ada, ada);
        Type(bob, ada);
        // Bob has already used Ada's code, so naming Cleo by the other route must not earn her a
        // gift.
        Post(server, "invite-user/invite_set_invite_me", bob, ("ref_code", $"{Id(cleo):x}"));
        Assert.Equal([Id(bob)], Rewarded(ada));
        // The gift was claimed just before. Typing the code again must not make it claimable a
        // second time.
        Type(bob, ada);
        Assert.Empty(Rewarded(ada));
        Assert.Empty(Rewarded(cleo));

        // The list of the invited is fetched and handed back as it is, and the answer names those
        // for whom a gift was given. Each call therefore claims.
        IEnumerable<int> Rewarded(string token) => Post(server, "invite-user/invite_claim_reward", token,
            ("list_invited", Post(server, "invite-user/invite_get_my_invited", token)["data"]!.ToJsonString()))["data"]!.AsArray().Select(id => (int)id!);
    }

    [Theory]
    [InlineData(2030)]
    [InlineData(2021)]
    public void No_route_breaks_on_odd_values(int year)
    {
        string[] fields =
        [
            "rest_id", "type", "page", "score", "scores", "list_score", "list_data", "new_profile", "data_sync", "data_text", "data_text_i", "data_text_f",
            "data_text_s", "user_ids", "team_ids",
            "friend_fb_ids", "list_invited", "client_info", "stage_id", "level", "device_id",
        ];
        // With the two objects around it the value is 63 levels deep, just within the 64 that
        // System.Text.Json reads by default. Wrapping it further can go beyond that.
        var deep = new string('[', 61) + new string(']', 61);
        string[] values =
        [
            "", "0", "-1", "100000", "2147483647", "[null]", "[{}]", """{ "fullname": "Ada", "avatar_id": [1], "ch": 1 }""", """{ "a": { "ch": 1 } }""", """{ "a": "[]" }""",
            """{ "a": 1, "a": 2 }""", """{ "cr_i": { "ch": "{\"total_stars\":1,\"total_stars\":2}" } }""", """{ "ch": [1] }""", """{ "ch": { "a": "\ud800" } }""",
            $$"""{ "ch": { "a": {{deep}} } }""", """{ "a": { "ch": "\ud800" }, "device_name": "\ud800" }""", """[{ "score": 2147483647 }, { "score": 2147483647 }]""",
        ];
        // The account starts in 2026. The clock then jumps to 2030 or back to 2021, so stored
        // times lie far in the past or in the future.
        using var server = new GameServer(folder) { Clock = () => new(2026, 1, 1) };
        server.Files.AddFolder(Path.Combine(AppContext.BaseDirectory, "Files"));
        var token = LogIn(server, "ada");
        // With a team the team routes have something to work on and do not all end at a missing
        // one.
        Post(server, "team/team_join", token, ("team_id", "1"));
        server.Clock = () => new(year, 6, 1);
        token = LogIn(server, "ada");
        // A real tour id lets the odd values get further than an unknown event would.
        var tour = (string)Post(server, "apix/world_tour_get_all", token)["data"]!["event_data"]!["id"]!.ToString();
        // Each value goes into all fields at once, with itself as event_id and then with the real
        // tour. The two routes left out would take away the account or the team that the others
        // need. Refusals are fine, and only a status of 500 or more is listed.
        Assert.Empty(from path in server.Router.Posts.Except(["user/user_delete_account", "team/team_leave"])
                     from value in values
                     from id in (string[])[value, tour]
                     where Send(server, path, token, [.. fields.Select(field => (field, value)), ("event_id", id)]).StatusCode >= HttpStatusCode.InternalServerError
                     select $"{path} {value}");
        // A multipart form without a boundary and a charset that .NET does not accept are faults
        // of the sender, so both must give 400.
        foreach (var form in new[] { "multipart/form-data", "application/x-www-form-urlencoded; charset=utf-7" })
            Assert.Equal(HttpStatusCode.BadRequest, Send(server, Login, "", [], request =>
                request.Content = new StringContent("broken", System.Net.Http.Headers.MediaTypeHeaderValue.Parse(form))).StatusCode);
    }
}
