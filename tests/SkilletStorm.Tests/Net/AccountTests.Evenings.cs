using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

// Today on one device, tomorrow on the other: whose save goes on.
public sealed partial class AccountTests
{
    const string CloudLogin = APIPath.USER_USER_LOGIN_BY_CLOUD_USERNAME;

    readonly string one = Directory.CreateTempSubdirectory("skillet-test-").FullName, other = Directory.CreateTempSubdirectory("skillet-test-").FullName;
    DateTime evening = new(2030, 5, 17, 18, 0, 0, DateTimeKind.Utc);

    static int Levels { get => GameUtils.GetDataRest(1).Levels; set => GameUtils.GetDataRest(1).Levels = value; }

    SavedGame Save => server.Accounts.All.Single(account => account.State<Identity>().Elsewhere.Count > 0).State<SavedGame>();

    /// <summary>An evening that ends when the server has everything.</summary>
    void Play(string device, Action play)
    {
        using var stage = Start(device, now: evening);
        Gameplay.APIManager.Instance.SetFinishedTutorial(Gameplay.TutorialEvent.None, 1, 1, 1);
        LogIn(stage);
        if (DataLoginUtils.SyncLoginType != (int)LOGIN_TYPE.FACEBOOK) APIServerManager.Instance.LoginByFacebook();
        Settle(stage);
        UIUtils.ClearAllGiftBox(); // else the one for signing in pays when the game ends, and nobody hears of it
        play();
        Settle(stage);
        stage.Advance(0.1); // the answer to the last push
        evening = evening.AddDays(1);
    }

    /// <summary>From the title to the map.</summary>
    ServerStage ComeBack(string device)
    {
        var stage = new ServerStage("StartGame", device, server: server, now: evening);
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        stage.Until(GameUtils.InSceneMap, 60, "on the map");
        stage.Advance(12);
        return stage;
    }

    /// <summary>Neither save is further ahead, and the new day has changed this one before the server answers.</summary>
    [Fact]
    public void A_device_that_left_nothing_unsent_follows_the_other_one_without_a_question()
    {
        var gems = 90;
        Play(one, () => (Levels, Data.currency.Gems) = (18, gems));
        Play(other, () => Data.currency.Gems = --gems);
        foreach (var device in (string[])[one, other, one])
        {
            using var stage = ComeBack(device);
            Assert.Equal((false, 18, gems), (APIServerManager.Instance.IsChooseData, Levels, Data.currency.Gems));
            stage.AssertSaved();
            Data.currency.Gems = --gems;
            stage.Advance(4);
            GameManager.Instance.TryQuitApp();
            evening = evening.AddDays(1);
        }
    }

    /// <summary>Older records were put back: those of the server, or the folder of the device that pushed last.</summary>
    [Theory]
    [InlineData(true, 19)]
    [InlineData(false, 24)]
    public void A_device_does_not_follow_a_save_that_has_lost_what_was_won_on_it(bool isServer, int levels)
    {
        Play(other, () => Levels = 17);
        Play(one, () => Levels = 18);
        var (save, old, files) = (Save, Json.Read<SavedGame>(Json.Write(Save))!, Directory.GetFiles(one).ToDictionary(file => file, File.ReadAllBytes));
        Play(other, () =>
        {
            Levels = levels;
            GameUtils.GetDataRest(1).SetInt("stars", 20);
        });
        if (isServer) server.Do(() => (save.Texts, save.Device, save.Last, save.Pushes) = (old.Texts, old.Device, old.Last, old.Pushes));
        else
        {
            Play(one, () => Data.currency.Gems = 10);
            foreach (var (file, content) in files) File.WriteAllBytes(file, content);
        }
        Play(one, () => Levels = 19);
        using var stage = ComeBack(other);
        Assert.Equal((levels, 20), (Levels, GameUtils.GetDataRest(1).GetInt("stars")));
        stage.AssertSaved();
    }

    /// <summary>Who has played on there without a line, or was already on the map when the server answered, may want it back.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_save_that_was_given_up_never_comes_back_by_itself(bool wasOffline, bool isLate)
    {
        Play(one, () => Levels = 18);
        Play(other, () => Levels = 19);
        using (var stage = Start(one, now: evening)) // it has stood open
        {
            APIServerManager.Instance.DoSyncAfterSeconds();
            Data.currency.Gems = 20;
            stage.Until(() => APIServerManager.Instance.IsChooseData, 30, "asked");
            SaveOnServerTests.Choose(stage, "localDataItemUI");
            Settle(stage);
        }
        if (wasOffline)
            using (var stage = Start(other, now: evening))
            {
                Levels = 20;
                stage.Step();
            }
        evening = evening.AddDays(1);
        if (isLate) server.Mischief.Delay(CloudLogin, 10);
        using var back = ComeBack(other);
        Assert.Equal(wasOffline || isLate, APIServerManager.Instance.IsChooseData);
        Assert.Equal(18, Save.Number("res1_i", "lvl"));
        if (!wasOffline && !isLate) back.AssertSaved();
    }

    /// <summary>
    /// Ada has logged out, and somebody else plays on as the guest of her device, the last one that has pushed her save. Then she signs in, and the
    /// game ends while she is asked.
    /// </summary>
    [Theory]
    [InlineData("localDataItemUI", 20)]
    [InlineData("serverDataItemUI", 12)]
    public void An_account_that_a_guest_has_overtaken_keeps_its_name_and_whichever_game_the_player_wants(string side, int levels)
    {
        LeaveWhenAsked();
        using var again = Start(one, now: evening.AddDays(1));
        APIServerManager.Instance.DoLogin();
        again.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked again");
        again.Advance(1);
        SaveOnServerTests.Keep(again, side);
        Settle(again);
        Assert.Equal((levels, "Ada"), (Levels, server.Accounts.Find(DataLoginUtils.SyncUserId)!.Name));
        Assert.Same(Save, server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<SavedGame>());
        Assert.NotNull(TsmEvent.EventManager.GetEventConfig());
        again.AssertSaved();
    }

    /// <summary>The account's game has come as far as the guest's, and only the purses tell them apart.</summary>
    [Theory]
    [InlineData(91, true)]
    [InlineData(90, false)]
    public void A_richer_guest_is_asked_before_his_game_takes_the_place_of_the_accounts(int gems, bool isAsked)
    {
        Play(other, () => (Levels, Data.currency.Gems) = (18, 90));
        using var stage = Start(one, now: evening);
        LogIn(stage);
        (Levels, Data.currency.Gems) = (18, gems);
        APIServerManager.Instance.LoginByFacebook();
        stage.Advance(5);
        Assert.Equal(isAsked, APIServerManager.Instance.IsChooseData);
    }

    /// <summary>A log-out sends all that the device has. The server is late, or has answered, and the question waits for the map.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_logs_out_before_he_is_asked_again_leaves_the_account_alone(bool isAnswered)
    {
        LeaveWhenAsked();
        if (!isAnswered) server.Mischief.Delay(CloudLogin, 30);
        using var again = Start(one, now: evening.AddMinutes(30));
        if (isAnswered) new Node("Loading").Add<LoadingController>();
        APIServerManager.Instance.DoLogin();
        again.Advance(2);
        APIServerManager.Instance.DoLogOut();
        again.Advance(20);
        Assert.Equal(12, Save.Number("res1_i", "lvl"));
    }

    /// <summary>The account has its tokens again as soon as the server answers, and the question waits for the map.</summary>
    [Fact]
    public void What_a_guest_asks_before_he_is_asked_again_does_not_reach_the_account()
    {
        LeaveWhenAsked();
        using var again = Start(one, now: evening.AddDays(1));
        new Node("Loading").Add<LoadingController>();
        server.Mischief.Delay(APIPath.USER_USER_CHANGE_PROFILE, 1);
        APIServerManager.Instance.DoLogin();
        APIHandler.SendPost(new APIUserChangeProfile("Guest", 1, null));
        again.Advance(5);
        Assert.DoesNotContain(server.Accounts.All, account => account.Name == "Guest");
    }

    /// <summary>
    /// Ada logs out and signs in again before this device has its own account back. Her friends were asked without a token, and the renewal for that is late.
    /// </summary>
    [Fact]
    public void Who_signs_in_again_at_once_speaks_for_himself()
    {
        Play(other, () => Levels = 18);
        using var stage = Start(one, now: evening);
        LogIn(stage);
        APIServerManager.Instance.LoginByFacebook();
        Settle(stage);
        server.Mischief.Delay(APIPath.USER_USER_LOGIN_BY_DEVICE_ID, 10);
        APIServerManager.Instance.DoLogOut();
        stage.Until(() => !DataLoginUtils.IsLoginedServer(), 10, "logged out");
        server.Mischief.Delay("home/friends", 2, 2);
        server.Mischief.Delay(CloudLogin, 4);
        server.Mischief.Delay(APIPath.USER_USER_REFRESH_TOKEN, 6, 5);
        APIServerManager.Instance.LoginByFacebook();
        stage.Advance(15);
        Assert.Same(Save, server.Tokens.Owner(DataLoginUtils.Token)!.State<SavedGame>());
    }

    /// <summary>He signs in right after a win, or at the end of an evening on which the server was away; that may have been his first.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(true, 60)]
    [InlineData(false, 60)]
    public void A_guest_finds_all_that_he_has_played_when_he_has_logged_out_again(bool isKnown, double offline)
    {
        Play(other, () => Levels = 30);
        using var stage = Start(one, now: evening);
        if (isKnown) LogIn(stage);
        stage.IsConnected = offline == 0;
        if (!isKnown) APIServerManager.Instance.DoLogin();
        Levels = 6;
        stage.Advance(offline);
        stage.IsConnected = true;
        APIServerManager.Instance.LoginByFacebook();
        stage.Until(() => Levels == 30, 10, "signed in");
        Settle(stage);
        APIServerManager.Instance.DoLogOut();
        stage.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE, 10, "logged out");
        Settle(stage);
        Assert.Equal(6, Levels);
    }

    /// <summary>His settings are damaged, and he signs in before the game has done so by itself: what the secrets still open is not for this save.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_signs_in_before_his_damaged_save_is_back_gets_it_back(bool isRefused)
    {
        Play(one, () => Levels = 18);
        File.WriteAllText(Path.Combine(one, "settings.db"), "damaged");
        using var stage = Start(one, now: evening.AddDays(-1).AddMinutes(10)); // the same evening
        stage.ExpectsErrors = true;
        stage.IsConnected = false;
        APIServerManager.Instance.DoLogin();
        Levels = 3;
        stage.Advance(5);
        stage.IsConnected = true;
        if (isRefused) server.Mischief.Answer("user/user_login_by_device_id", Reply.Refuse(500));
        APIServerManager.Instance.LoginByFacebook();
        Settle(stage);
        Assert.Equal((18, 18), (Levels, Save.Number("res1_i", "lvl")));
    }

    void LeaveWhenAsked()
    {
        using var stage = Start(one, now: evening);
        LogIn(stage);
        SignIn();
        Levels = 12;
        SignOut();
        SignIn();
        Assert.Equal(12, Levels); // nobody has played, and nobody is asked
        SignOut();
        Levels = 20;
        DataLoginUtils.SyncFullName = "Bea";
        ProfileManager.PushProfileData("Bea", 1, null, null, null);
        Settle(stage);
        APIServerManager.Instance.LoginByFacebook();
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        stage.Advance(10);
        Assert.Equal(12, Save.Number("res1_i", "lvl"));

        void SignIn()
        {
            APIServerManager.Instance.LoginByFacebook();
            Settle(stage);
        }

        void SignOut()
        {
            APIServerManager.Instance.DoLogOut();
            stage.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE, 10, "logged out");
            Settle(stage);
        }
    }
}
