/*
 * Plays the client of the game against an in-process server to check who owns an account's save
 * when players sign in, log out, change devices or servers, or delete the account. A stage is one
 * run of the game: Start opens it on a data folder, LogIn and Settle bring it level with the
 * server, and disposing it ends the run. The folder carries a device's state from one run to the
 * next, and the shared server field carries the accounts between devices, so stages follow one
 * another and never overlap here. Assertions read both the client's static state and the server's
 * records.
 */
using SkilletStorm.Tests.Data;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

/// <summary>A player with several devices, on the road from the title to the map.</summary>
public sealed partial class AccountTests : IDisposable
{
    const string Confirm = "Prefabs/UI/DeleteAccount/UIDeleteConfirm", Done = "Prefabs/UI/DeleteAccount/UIDeleteSuccess";

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so the accounts, the delays and
    /// the prepared answers of one case cannot reach the next.
    /// </summary>
    readonly GameServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(one, true);
        Directory.Delete(other, true);
    }

    static DataModel Data => DataManager.GetDataModel();

    /// <summary>
    /// The folder in data is what makes a device: the same one passed again continues its save and
    /// identity. Without other the run uses the shared server; here that name means a server and
    /// hides the field with the folder. Sign-in is set to Ada on each call, so a test that wants
    /// somebody else has to replace Services.SignIn after Start.
    /// </summary>
    ServerStage Start(string? data = null, GameServer? other = null, DateTime? now = null)
    {
        var stage = new ServerStage(server: other ?? server, data: data, now: now);
        GameStage.AddMapManagers();
        new Node("Support").Add<SupportListener>();
        AssetBundleGamePlay.SetKeyUnlockRes1();
        Services.SignIn = new HomeSignIn("Ada");
        return stage;
    }

    /// <summary>
    /// Signs in as the device's own account or as whoever the device was last, and returns only
    /// when nothing is left to send. A test that needs an open question or an unfinished exchange
    /// calls DoLogin itself instead.
    /// </summary>
    static void LogIn(ServerStage stage)
    {
        APIServerManager.Instance.DoLogin();
        Settle(stage);
    }

    /// <summary>
    /// Lets game time run until the client is logged in, awaits no save and has nothing unsent, and
    /// fails after 60 seconds.
    /// </summary>
    static void Settle(ServerStage stage)
    {
        // The flags may still describe the state before the last action, and the wait below would
        // then end at once. This second gives the game time to notice a change or start a request.
        stage.Advance(1);
        stage.Until(() => DataLoginUtils.IsLoginedServer() && !DataLoginUtils.IsSaveAwaited && !DataSyncUtils.IsNeedSync()
            && DataLoginUtils.SyncAllDatas == 0 && DataLoginUtils.SyncForceLastDeviceId == 0, 60, "in step with the server");
    }

    /// <summary>
    /// Covers an empty settings file and one with unreadable content. The player must see the
    /// notice, and the 18 levels must come back through an ordinary login.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("These are not the settings that were written here.")]
    public void A_damaged_save_is_told_of_and_comes_back_from_the_server(string damage)
    {
        // The folder has to outlive the first stage, so the test makes it and deletes it itself
        // after the last one.
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        using (var first = Start(folder))
        {
            GameUtils.GetDataRest(1).Levels = 18;
            LogIn(first);
        }
        // Written only after the first run has been disposed, so that its closing cannot replace
        // the damaged content.
        File.WriteAllText(Path.Combine(folder, "settings.db"), damage);
        using (var second = Start(folder))
        {
            second.ExpectsErrors = true;
            second.Step();
            Assert.Contains(second.Drawn.Texts, text => text.Text.Contains("set aside as settings.db.damaged"));
            LogIn(second);
            Assert.Equal(18, GameUtils.GetDataRest(1).Levels);
        }
        // A second account here would mean that the device was taken for a new one after the
        // damage, and had lost its claim to the old save.
        Assert.Single(server.Accounts.All);
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Follows one account through five steps: 7 levels linked on the first device, fetched by the
    /// second, raised to 9 there, left by logging out, and found as 9 on the first device again.
    /// </summary>
    [Fact]
    public void An_account_takes_the_progress_to_the_next_device_and_back()
    {
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        int account;
        using (var first = Start(folder))
        {
            GameUtils.GetDataRest(1).Levels = 7;
            LogIn(first);
            account = DataLoginUtils.SyncUserId;
            APIServerManager.Instance.LoginByFacebook();
            Settle(first);
            Assert.Equal((account, (int)LOGIN_TYPE.FACEBOOK, "Ada"), (DataLoginUtils.SyncUserId, DataLoginUtils.SyncLoginType, DataLoginUtils.SyncFullName));
            Assert.True(UIUtils.AnyGiftBoxActive());
        }
        using (var second = Start())
        {
            LogIn(second);
            Assert.NotEqual(account, DataLoginUtils.SyncUserId);
            APIServerManager.Instance.LoginByFacebook();
            Settle(second);
            Assert.Equal((account, 7), (DataLoginUtils.SyncUserId, GameUtils.GetDataRest(1).Levels));
            // The gift for linking was paid on the first device, so signing in to the same account
            // on another one must not bring it again.
            Assert.False(UIUtils.AnyGiftBoxActive());
            GameUtils.GetDataRest(1).Levels = 9;
            // Who leaves the account does not take it along.
            APIServerManager.Instance.DoLogOut();
            second.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE, 10, "logged out");
            Settle(second);
            Assert.NotEqual(account, DataLoginUtils.SyncUserId);
            // The guest had won nothing before he signed in, so he returns to 0, neither 7 nor 9.
            // The 9 was set just before the log-out with no Settle between, so the log-out itself
            // has to deliver it.
            Assert.Equal(0, GameUtils.GetDataRest(1).Levels);
        }
        using (var again = Start(folder))
        {
            LogIn(again);
            Assert.Equal((account, 9), (DataLoginUtils.SyncUserId, GameUtils.GetDataRest(1).Levels));
            Data.currency.Coins = 66; // and the game ends before the next push
            again.Step();
        }
        using (var last = Start(folder))
        {
            LogIn(last);
            // The coins were changed one step before the run ended, so only the device's folder
            // could keep them. This login must send them instead of taking the server's older
            // save.
            Assert.Contains("\"pc\":66", server.Accounts.Find(account)!.State<SavedGame>().Texts["cr_i"]);
        }
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The game ends while a level still holds up the choice between the two saves. This device was the last to push both, or the account's own
    /// device was closed right after it had linked it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_guest_who_signs_in_after_a_level_and_closes_the_game_does_not_overwrite_the_account(bool wasInBefore)
    {
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        using (var first = Start())
        {
            GameUtils.GetDataRest(1).Levels = 30;
            LogIn(first);
            APIServerManager.Instance.LoginByFacebook();
            Settle(first);
            // Sets the mark for an account that was linked and then closed at once. In the other
            // case it is cleared, and the second device signs in and out below to become the last
            // to push both saves.
            server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<Identity>().IsJustLinked = !wasInBefore;
        }
        using (var second = Start(folder))
        {
            GameUtils.GetDataRest(1).Levels = 5;
            LogIn(second);
            if (wasInBefore)
            {
                APIServerManager.Instance.LoginByFacebook();
                Settle(second);
                APIServerManager.Instance.DoLogOut();
                second.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE, 10, "logged out");
                Settle(second);
            }
            // From 5 to 6 levels: the guest now has progress of his own that the account with its
            // 30 has never seen.
            GameUtils.GetDataRest(1).Levels++;
            Settle(second);
            // A LoadingController in the scene stands for the level that holds up the choice. It
            // has to be there before the sign-in is answered.
            new Node("Loading").Add<LoadingController>();
            APIServerManager.Instance.LoginByFacebook();
            second.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK, 10, "signed in");
            // The login type has already changed while the levels are still the guest's 6. Ending
            // the run in exactly this state is the point of the test, so there is no Settle before
            // it.
            Assert.Equal(6, GameUtils.GetDataRest(1).Levels);
        }
        using (var again = Start(folder))
        {
            LogIn(again);
            // The account's 30 must win over the 6 that lay in the folder under the account's
            // name.
            Assert.Equal(30, GameUtils.GetDataRest(1).Levels);
            again.AssertSaved();
        }
        Directory.Delete(folder, true);
    }

    /// <param name="lostProofs">So often the sign-in for it is asked in vain.</param>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, 3)]
    public void A_server_that_has_lost_its_records_takes_everybody_in_and_pays_again(bool isSignedIn, int lostProofs)
    {
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        int account;
        DateTime later;
        using (var stage = Start(folder))
        {
            GameUtils.GetDataRest(1).Levels = 7;
            LogIn(stage);
            if (isSignedIn) APIServerManager.Instance.LoginByFacebook();
            Settle(stage);
            (account, later) = (DataLoginUtils.SyncUserId, stage.Now.AddMinutes(1));
        }
        // This server knows no accounts, and the device comes to it with a save and an identity
        // that only the first one could confirm. The start one minute later keeps the new id from
        // matching the old.
        using var anew = new GameServer();
        anew.Mischief.Answer("home/sign_in", Reply.Http(500), lostProofs);
        using (var stage = Start(folder, anew, later))
        {
            LogIn(stage);
            // The progress has to travel from the device to the empty server, not the other way
            // round.
            Assert.Equal(7, anew.Accounts.Find(DataLoginUtils.SyncUserId)!.State<SavedGame>().Number("res1_i", "lvl"));
            Assert.NotEqual(account, DataLoginUtils.SyncUserId); // or the game would take the new prizes for those that it has had
            Assert.False(UIUtils.AnyGiftBoxActive());
        }
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Ada has signed in on a shared server, plays on her own one, where nobody can prove who she is, and comes back. Meanwhile another device of hers
    /// may have played on the shared one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_signed_in_elsewhere_plays_on_here_and_is_himself_again_there(bool isAskedThere)
    {
        // One device alternates between two servers: first its own, then the shared one, its own
        // again and the shared one last. Each run starts a minute after the one before.
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        using var own = new GameServer();
        DateTime later; // a server counts its players from the time of the first
        using (var stage = Start(folder, own))
        {
            LogIn(stage);
            later = stage.Now.AddMinutes(1);
        }
        int account;
        using (var stage = Start(folder, now: later))
        {
            GameUtils.GetDataRest(1).Levels = 7;
            LogIn(stage);
            APIServerManager.Instance.LoginByFacebook();
            Settle(stage);
            (account, Data.currency.Gems) = (DataLoginUtils.SyncUserId, 90);
            Settle(stage);
            later = stage.Now.AddMinutes(1);
        }
        using (var stage = Start(folder, own, later))
        {
            // Must come after Start, which has just set Ada.
            Services.SignIn = new HomeSignIn("Bea"); // as good as none
            LogIn(stage);
            Assert.NotEqual(account, DataLoginUtils.SyncUserId);
            stage.AssertSaved();
            // Gems fall from 90 to 40 with 7 levels unchanged, so the save is not ahead by any
            // measure, and the device can only be followed because it was the last to play.
            Data.currency.Gems = 40; // poorer, and as far
            Data.dataRoyalPass.SetInt("chef_star", 3);
            Settle(stage);
            later = stage.Now.AddMinutes(1);
        }
        var there = server.Accounts.Find(account)!.State<SavedGame>();
        // Keeps the time of the last push and changes only the device, as if another one had made
        // it. That alone must turn a silent continuation into a question.
        if (isAskedThere) server.Do(() => there.Stamp("another device", there.Last));
        using (var stage = Start(folder, now: later))
        {
            APIServerManager.Instance.DoLogin();
            // A fixed time instead of Settle, because in one case the question must still be open
            // when the assertions run.
            stage.Advance(5);
            Assert.Equal(isAskedThere, APIServerManager.Instance.IsChooseData);
            Assert.Equal((account, "Ada"), (DataLoginUtils.SyncUserId, DataLoginUtils.SyncFullName));
            // Holds in both cases: either the device's save goes on, or nobody has chosen yet and
            // the local values must stay untouched.
            Assert.Equal((40, 3), (Data.currency.Gems, Data.dataRoyalPass.GetInt("chef_star")));
            if (!isAskedThere) stage.AssertSaved();
        }
        Directory.Delete(folder, true);
    }

    /// <summary>The first answer is late, and the player clicks once more; or it never comes, and the game asks again.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(-1)]
    public void The_first_sign_in_brings_its_gift_however_the_line_is(double wait)
    {
        using var stage = Start();
        LogIn(stage);
        var gifts = 0;
        // Counts answers that carry the mark of a first cloud login. The final 1 rules out both a
        // gift lost with the first answer and one paid twice for two clicks.
        EventManager.onAfterLoginEvent += (result, _) => gifts += result is APILoginResult { firstLoginCloud: 1 } ? 1 : 0;
        server.Mischief.Delay(APIPath.USER_USER_LOGIN_BY_CLOUD_USERNAME, wait);
        APIServerManager.Instance.LoginByFacebook();
        stage.Advance(1);
        // The second click comes after one second, well before an answer that is five seconds
        // late, so two sign-ins are under way together.
        APIServerManager.Instance.LoginByFacebook();
        stage.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK, 60, "signed in");
        Settle(stage);
        LogIn(stage);
        Assert.Equal(1, gifts);
    }

    /// <summary>The guest's request is still on its way when the player signs in to the account that he has elsewhere.</summary>
    [Theory]
    [InlineData(APIPath.USER_USER_SYNC_DATA)]
    [InlineData(APIPath.USER_USER_CHANGE_PROFILE)]
    [InlineData(APIPath.USER_USER_REFRESH_TOKEN)]
    public void What_a_guest_has_asked_ends_with_him(string path)
    {
        Account account;
        using (var first = Start())
        {
            GameUtils.GetDataRest(1).Levels = 7;
            LogIn(first);
            APIServerManager.Instance.LoginByFacebook();
            Settle(first);
            account = server.Accounts.Find(DataLoginUtils.SyncUserId)!;
        }
        using var stage = Start();
        LogIn(stage);
        // The count before the request lets the test wait until the server has really received it;
        // signing in earlier would not catch it on its way.
        var (heard, isRenewal) = (server.Heard(path).Count, path == APIPath.USER_USER_REFRESH_TOKEN);
        // A renewal is answered after 15 seconds, when the player is already Ada. The other two
        // requests get no answer.
        server.Mischief.Delay(path, isRenewal ? 15 : -1);
        // With the tokens expired, the profile change sent below is what makes the client ask for
        // a renewal.
        if (isRenewal) server.Tokens.Expire();
        if (path == APIPath.USER_USER_SYNC_DATA) GameUtils.GetDataRest(1).Levels = 1;
        else APIHandler.SendPost(new APIUserChangeProfile("Guest", 1, null));
        stage.Until(() => server.Heard(path).Count > heard, 5, "sent");
        APIServerManager.Instance.LoginByFacebook();
        Settle(stage);
        // Outlasts the 15 seconds, so the late renewal arrives while the account is in use and
        // could do its harm before the assertions.
        stage.Advance(25);

        // A new change proves that the client still speaks for the account: 900 coins must arrive
        // there, while the 7 levels show that the guest's 1 did not.
        Data.currency.Coins = 900;
        Settle(stage);
        var there = account.State<SavedGame>().Texts;
        Assert.Equal((account.Id, "Ada"), (DataLoginUtils.SyncUserId, account.Name));
        Assert.Contains("\"lvl\":7", there["res1_i"]);
        Assert.Contains("\"pc\":900", there["cr_i"]);
    }

    /// <summary>
    /// In each row the two switches are set opposite to each other, so a button that obeyed the
    /// wrong one would fail. With login on and logout off, for example, a guest must still see the
    /// login button.
    /// </summary>
    [Theory]
    [InlineData(LOGIN_TYPE.DEVICE, 0, 1, "btnLoginFacebook", true)]
    [InlineData(LOGIN_TYPE.DEVICE, 1, 0, "btnLoginFacebook", false)]
    [InlineData(LOGIN_TYPE.FACEBOOK, 1, 0, "btnLogOutFacebook", true)]
    [InlineData(LOGIN_TYPE.FACEBOOK, 0, 1, "btnLogOutFacebook", false)]
    public void Signing_in_and_out_can_each_be_taken_from_the_settings(LOGIN_TYPE login, int noLogin, int noLogout, string button, bool isThere)
    {
        using var stage = Start();
        var table = GameConfigManager.Instance.tableGlobal;
        (table.disable_login_fb, table.disable_logout_fb, DataLoginUtils.SyncLoginType) = (noLogin, noLogout, (int)login);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISetting");
        stage.Advance(1);
        Assert.Equal(isThere, Scenes.Find(button) is { ActiveInScene: true });
    }

    /// <summary>
    /// The login type is never set here: Invite has to sign in, ask for the friends and post to
    /// both ids, 4 and 9, in a single request. The comma between them appears escaped as %2C.
    /// </summary>
    [Fact]
    public void Who_invites_is_signed_in_first_and_asks_all_who_do_not_play()
    {
        using var stage = Start();
        var network = new Network();
        Services.SignIn = network;
        APIServerManager.socialManager.facebookManager.Invite();
        Assert.Contains("to=4%2C9&title=Invite%20Friends", Assert.Single(network.Posted));
    }

    /// <summary>
    /// Answers inside the call, so the whole chain is finished when Invite returns and the test
    /// need not advance the stage. Posted keeps only the paths of POST requests.
    /// </summary>
    sealed class Network : ISignIn
    {
        public List<string> Posted { get; } = [];

        public void SignIn(SignInKind kind, Action<SignInEnd> answer) => answer(new("1", "Ada", "proof"));

        public void SignOut(SignInKind kind) { }

        public void Query(SignInKind kind, string method, string path, Action<string?> answer)
        {
            if (method == "POST") Posted.Add(path);
            // Only the question for invitable friends gets data; other paths, the posted
            // invitation among them, are answered with null.
            answer(path == "/me/invitable_friends" ? """{"data":[{"id":"4"},{"id":"9"}]}""" : null);
        }
    }

    /// <summary>
    /// Runs once with a prompt answer and once with none to the delayed request; both must end with
    /// the account gone.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void A_deleted_account_stays_deleted(double answerAfter)
    {
        using var stage = Start();
        server.Mischief.Delay(APIPath.USER_USER_DELETE_ACCOUNT, answerAfter);
        Data.currency.Coins = 90;
        LogIn(stage);
        var account = DataLoginUtils.SyncUserId;
        PopupManager.Instance.OpenPopupWindows(Confirm);
        stage.Advance(1);
        var popup = PopupManager.Instance.GetActiveUIPopup(Confirm)!;
        List<TextInput> inputs = [];
        List<Button> buttons = [];
        popup.Node.AllBelow(inputs);
        popup.Node.AllBelow(buttons, true);
        inputs[0].Text = "Confirm";
        stage.Advance(0.1);
        stage.Tap(buttons.Find(button => button.Node.Name == "btnDelete")!.Node);
        // A change after the tap gives the client something to push while the deletion is under
        // way, which must not keep the account alive.
        Data.currency.Coins = 91;
        if (answerAfter < 0)
        {
            stage.Advance(1);
            stage.Tap(buttons.Find(button => button.Node.Name == "btnCancel")!.Node);
            stage.Advance(1);
            Assert.True(PopupManager.Instance.IsActivePopup(Confirm)); // it is too late for that
        }
        stage.Until(() => PopupManager.Instance.IsActivePopup(Done), 60, "deleted");
        Assert.Null(server.Accounts.Find(account));
        Assert.Equal((0, ""), (Data.currency.Coins, DataLoginUtils.Token));

        // Coins change again and ten seconds pass, yet no account may appear: neither a push nor a
        // login may create one until the player leaves the deleted one.
        Data.currency.Coins = 5;
        stage.Advance(10);
        Assert.Empty(server.Accounts.All);
        APIServerManager.Instance.LeaveAccount();
        Settle(stage);
        Assert.NotEqual(account, DataLoginUtils.SyncUserId);
        // The 5 coins set after the deletion must not move into the new account.
        Assert.Equal(0, Data.currency.Coins);
    }

    /// <summary>The lesson stands open, and somebody plays on elsewhere.</summary>
    [Theory]
    [InlineData("localDataItemUI", 0)]
    [InlineData("serverDataItemUI", 8)]
    public void A_choice_in_the_middle_of_a_level_leads_on(string side, int levels)
    {
        using var stage = new ServerStage("StartGame", server: server);
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        stage.Until(() => Gameplay.GameplayManager.LevelStarted, 60, "in the first level");
        Settle(stage);
        var save = server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<SavedGame>();
        server.Do(() =>
        {
            // Puts 8 levels into the server's save directly. The value of res1_i is itself JSON
            // inside a string, hence the escaped quotes.
            save.Apply(Json.Read<System.Text.Json.Nodes.JsonObject>("""{"res1_i":"{\"ch\":{\"lvl\":8}}"}""")!);
            save.Stamp("another device", stage.Now);
        });
        // Gives this device something of its own to send, so that its save and the one stamped by
        // another device collide.
        Data.currency.Coins = 3;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        SaveOnServerTests.Choose(stage, side);
        Settle(stage);
        stage.Advance(5);
        Assert.Equal(levels, GameUtils.GetDataRest(1).Levels);
        // Keeping the local game leaves the player in his level, while taking the server's 8
        // levels has to lead him out to the map.
        Assert.Equal(levels == 0 ? SceneName.SCENE_BLANK : SceneName.SCENE_MAP, Scenes.Active);
        // A save without wins may have no lvl entry, which counts as 0. After the local choice
        // this shows that the 8 is gone from the server too.
        Assert.Equal(levels, Json.Read<Dictionary<string, int>>(save.Texts["res1_i"])!.GetValueOrDefault("lvl"));
    }

    /// <summary>
    /// The way to it stands where he lacks a heart for another try, and the answer may find him on his way into that. Or he has come further than the
    /// account, and says that its game goes on while he leaves the level.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Who_logs_in_after_a_lost_level_comes_to_the_map_with_his_save(bool triesAgain, bool isAsked)
    {
        Play(one, () => Levels = 18);
        using var stage = new ServerStage("StartGame", server: server, now: evening);
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        stage.Until(() => Gameplay.GameplayManager.LevelStarted, 60, "in the first level");
        Settle(stage);
        Gameplay.GameplayManager.Instance.EndForTester(false);
        stage.Advance(3);
        // This stage was not opened through Start, so the sign-in has to be set by hand.
        Services.SignIn = new HomeSignIn("Ada");
        // 20 against the account's 18 puts the guest ahead, which is what brings up the question.
        if (isAsked) Levels = 20;
        APIServerManager.Instance.LoginByFacebook();
        // Called straight after the sign-in request, without advancing, so the answer meets the
        // game on its way into the next try.
        if (triesAgain) LevelGoalController.PlayAgain();
        if (isAsked)
        {
            stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
            stage.Advance(1);
            // Leaves the level while the question is open, so the choice is made during the change
            // of scene.
            Gameplay.GameplayManager.Instance.OnLevelCompletedButtonPressed_Cancel();
            SaveOnServerTests.Keep(stage, "serverDataItemUI");
        }
        stage.Until(GameUtils.InSceneMap, 20, "on the map");
        stage.Advance(5);
        // On each path the account's 18 must stand, with no level running and no loading screen
        // left over the map.
        Assert.Equal((18, false, false), (Levels, Gameplay.GameplayManager.LevelStarted, Scenes.First<LoadingController>().IsAlive()));
    }
}
