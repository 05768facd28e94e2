/*
 * Runs the game against a test server and checks that the local save and the server's save end up
 * as they should after pushes, lost connections, logins, logouts and play on another device. The
 * constructor logs in and waits until all is pushed, so a test starts with both sides equal. Tests
 * then change Data, let stage time pass and read the server's copy through Save. PlayElsewhere
 * changes that copy as another device would, which leads either to a question, answered through
 * Choose, or to a decision by the login itself.
 */
using SkilletStorm.Tests.Data;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

/// <summary>Nobody loses progress, whatever happens on the way.</summary>
public sealed class SaveOnServerTests : IDisposable
{
    /// <summary>
    /// The first two are request paths, the others prefab paths. Box is only a prefix: the name of
    /// the message is appended, as in Box + "two_devices".
    /// </summary>
    const string Push = "user/user_sync_data", Letter = "email-user/email_user_claim_gift_new", Choice = "Prefabs/UI/Map/UIChooseData", Box = "Prefabs/UI/Map/UIMsgBox";

    readonly ServerStage stage = new();

    public SaveOnServerTests()
    {
        GameStage.AddMapManagers();
        AssetBundleGamePlay.SetKeyUnlockRes1();
        // Set before the login, so that the first push has something to carry.
        Data.currency.Coins = 30;
        LogIn();
    }

    public void Dispose() => stage.Dispose();

    static DataModel Data => DataManager.GetDataModel();
    /// <summary>
    /// Looked up by the current user id at each use, so after a logout it no longer leads to the
    /// former account. Tests that need that one keep its id or its save beforehand.
    /// </summary>
    Account Account => stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!;
    SavedGame Save => Account.State<SavedGame>();
    int Pushes => stage.Server.Heard(Push).Count;

    void LogIn()
    {
        APIServerManager.Instance.DoLogin();
        // Gives the login time to begin; otherwise Settle could be content with the state from
        // before it.
        stage.Advance(0.5);
        Settle();
    }

    void Settle() => stage.Until(() => ServerStage.IsAllPushed, 200, "pushed");

    /// <summary>
    /// Takes the focus from the game for 70 seconds and gives it back, without changing any data.
    /// </summary>
    void LookAway()
    {
        stage.Host.SetFocus(false);
        stage.Advance(70);
        stage.Host.SetFocus(true);
    }

    /// <summary>
    /// Reads a text of the save as a flat map of whole numbers, so it suits the texts ending in
    /// "_i". A missing key throws.
    /// </summary>
    static int Number(string json, string key) => Json.Read<Dictionary<string, int>>(json)![key];
    int CoinsThere => Number(Save.Texts["cr_i"], "pc");

    [Fact]
    public void The_first_login_takes_the_whole_save_along_and_later_pushes_what_changed()
    {
        stage.AssertSaved();
        LookAway(); // the first time there are numbers that were never set
        // The count also serves as an index below: with 3 pushes so far, Heard(Push)[3] is the
        // first of the new ones.
        var before = Pushes;
        LookAway(); // a game that only stands open has no news
        Assert.Equal(before, Pushes);
        Data.currency.Coins = 77;
        Data.currency.SetInt("total_stars", 12);
        Data.currency.SetString("mood", "good");
        // Long enough for a push. The three changes above share one and the deletion takes a
        // second, hence before + 2.
        stage.Advance(4);
        Data.currency.Delete("mood");
        stage.Advance(4);
        Assert.Equal(before + 2, Pushes);
        Assert.DoesNotContain("common", stage.Server.Heard(Push)[before].Text("data_sync"));
        Assert.Equal((77, 12), (CoinsThere, Account.Stars));
        stage.AssertSaved();
    }

    [Fact]
    public void Nothing_is_lost_to_an_old_token_an_absent_server_or_one_that_forgot_the_player()
    {
        // An expired token costs one refresh, after which the same change must still get through.
        stage.Server.Tokens.Expire();
        Data.currency.Coins = 40;
        stage.Advance(4);
        Assert.Equal(40, CoinsThere);
        Assert.Single(stage.Server.Heard("user/user_refresh_token"));

        stage.IsConnected = false;
        Data.currency.Coins = 50;
        // The coins change on both sides of this long wait without a server. Only the last value,
        // 51, and the decoration have to be there after the connection returns.
        stage.Advance(70);
        Data.currency.Coins = 51;
        GameUtils.GetDataRest(1).dataDecorate.SaveData(new(7));
        stage.IsConnected = true;
        Settle();
        Assert.Equal(51, CoinsThere);
        Assert.Contains("\"7\"", Save.Texts["decor_res1"]);

        stage.Server.Tokens.Revoke(Account);
        Data.currency.Coins = 60;
        stage.Advance(4);
        Settle();
        Assert.Equal(60, CoinsThere);

        stage.Server.Tokens.Expire();
        // With the token expired and the refresh grants gone, the game holds nothing the server
        // accepts. Single also makes sure that the revoking above did not leave a second account
        // behind.
        stage.Server.Accounts.All.Single().State<Tokens.Grants>().Refresh.Clear();
        Data.currency.Coins = 61;
        stage.Advance(4);
        Settle();
        Assert.Equal(61, CoinsThere);
        stage.AssertSaved();
    }

    [Fact]
    public void A_slow_push_is_never_overtaken_by_a_newer_one()
    {
        stage.Server.Mischief.Delay(Push, 10);
        Data.currency.Coins = 40;
        stage.Advance(4);
        Data.currency.Coins = 41;
        var before = Pushes;
        // At most 9 seconds have passed since the first push, whose answer takes 10. The change to
        // 41 must wait for it, since an older push arriving later would put 40 back.
        stage.Advance(5);
        Assert.Equal(before, Pushes);
        stage.Until(() => CoinsThere == 41, 600, "pushed");
    }

    /// <summary>Answers the question about two devices. Only a button does: a click beside the saves is no answer.</summary>
    internal static void Choose(TestStage stage, string side, Action? meanwhile = null)
    {
        // The pauses let each popup open before it is tapped. The tap at (5, 5) must leave the
        // choice open, or Keep would find no popup. What is passed as meanwhile runs while both
        // saves are shown and nothing is chosen yet.
        stage.Advance(1);
        stage.Tap(PopupManager.Instance.GetActivePopup<MsgBoxController>(Box + "two_devices")!.btnYes.Node);
        stage.Advance(1);
        stage.Tap(new Vector2(5, 5));
        stage.Advance(1);
        meanwhile?.Invoke();
        Keep(stage, side);
    }

    /// <summary>
    /// Taps the button of one save. The side is the name of its node, "localDataItemUI" or
    /// "serverDataItemUI".
    /// </summary>
    internal static void Keep(TestStage stage, string side)
    {
        List<ChooseStorageDataItem> sides = [];
        PopupManager.Instance.GetActiveUIPopup(Choice)!.Node.AllBelow(sides);
        stage.Tap(sides.Find(item => item.Node.Name == side)!.btnChoose.Node);
    }

    /// <summary>
    /// Changes in the form PlayElsewhere takes: the outer key names a text of the save, and its
    /// value is JSON in a string with the changes under "ch". Here that is 500 coins and level 9 in
    /// restaurant 1.
    /// </summary>
    const string Ahead = """{"cr_i":"{\"ch\":{\"pc\":500}}","res1_i":"{\"ch\":{\"lvl\":9}}"}""";

    [Theory]
    [InlineData("localDataItemUI", 45)]
    [InlineData("serverDataItemUI", 500)]
    public void The_player_chooses_when_another_device_has_played_on(string side, int coins)
    {
        PlayElsewhere(Ahead);
        // A local change causes a push, and that push meets the save of the other device.
        Data.currency.Coins = 45;
        stage.Until(() => PopupManager.Instance.IsActivePopup(Box + "two_devices"), 10, "asked");
        Assert.True(APIServerManager.Instance.IsChooseData);
        // Choose looks for the same message box again, so the question has to come back by itself
        // after being cleared away.
        PopupManager.Instance.ClearAllPopWindows(); // as on the way into a level
        // Cut off before the choice, so that it must be remembered here until the login further
        // down.
        stage.IsConnected = false;
        Choose(stage, side);
        stage.Advance(1);
        stage.IsConnected = true;
        var isTold = false;
        EventManager.onAfterChooseDataEvent += () => isTold = true; // or teams and events would stay offline
        LogIn(); // the choice holds, although the server has not heard of it
        Assert.True(isTold);
        Assert.False(APIServerManager.Instance.IsChooseData);
        Assert.Equal((coins, coins), (Data.currency.Coins, CoinsThere));
        stage.AssertSaved();
    }

    [Fact]
    public void The_player_chooses_again_when_the_other_device_has_played_on_before_the_server_heard_of_it()
    {
        PlayElsewhere(Ahead);
        Data.currency.Coins = 45;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        stage.IsConnected = false;
        Choose(stage, "localDataItemUI");
        stage.Advance(1);
        stage.IsConnected = true;
        // The contents are the same as before; only the stamp is newer. That alone makes the
        // earlier choice insufficient, and the 45 coins must survive until the player answers
        // again.
        PlayElsewhere(Ahead);
        APIServerManager.Instance.DoLogin();
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked again");
        Assert.Equal(45, Data.currency.Coins);
    }

    /// <summary>Who has played on alone must not take his save for the older one.</summary>
    [Fact]
    public void The_player_sees_when_each_save_was_sent_if_that_is_known()
    {
        stage.IsConnected = false;
        Data.currency.Coins = 45;
        // The last push was just before this, the other device sends 2 hours later, and the
        // question comes after one more hour. So the local save reads 3 hours and the other one an
        // hour.
        stage.Step(2 * 3600);
        PlayElsewhere(Ahead);
        stage.Step(3600);
        stage.IsConnected = true;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 200, "asked");
        Choose(stage, "localDataItemUI", () =>
        {
            Assert.Equal(["Last sent 3 hours ago", "Last sent an hour ago"], Times());
            // The times are read first; then the connection goes before the tap, so the server
            // does not learn of the choice.
            stage.IsConnected = false;
        });
        stage.Advance(1);
        PlayElsewhere(Further);
        stage.IsConnected = true;
        APIServerManager.Instance.DoLogin();
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked again");
        // After a choice that was not sent, no time is shown for the local save, which comes first
        // in the list.
        Choose(stage, "localDataItemUI", () => Assert.Equal("", Times()[0]));

        static string[] Times()
        {
            List<Label> labels = [];
            PopupManager.Instance.GetActiveUIPopup(Choice)!.Node.AllBelow(labels);
            return [.. labels.Where(label => label.Node.Name == "txtLastTimeSync").Select(label => label.Text)];
        }
    }

    [Fact]
    public void The_two_saves_have_their_title_also_over_another_popup()
    {
        PlayElsewhere(Ahead);
        Data.currency.Coins = 45;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISetting");
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        // Checks what is really drawn, with an alpha above 0, since a title that exists but is
        // hidden would not help the player.
        Choose(stage, "serverDataItemUI", () =>
            Assert.Contains(stage.Drawn.Texts, text => text.Text == I18nExtension.GetTextI18n("choose_data_title") && text.Color.A > 0));
    }

    [Fact]
    public void Who_may_lose_a_game_reads_the_same_level_as_on_the_map()
    {
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        DataManager.GetInstance().SetRestaurantLevels(2, 14);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/DeleteAccount/UIDeleteProgress");
        // Both popups are open together, so the level has to be drawn twice in the same words.
        PopupManager.Instance.OpenPopupWindows(Choice, popup => ((ChooseDataController)popup!).Init(DataSyncUtils.GetLocalStorageData(), new(), 1));
        stage.Advance(1);
        Assert.Equal(2, stage.Drawn.Texts.Count(text => text.Text == "Level 44"));
    }

    /// <summary>
    /// One level beyond Ahead, and silent about coins, which therefore keep the value they have on
    /// the server.
    /// </summary>
    const string Further = """{"res1_i":"{\"ch\":{\"lvl\":10}}"}""";

    [Fact]
    public void The_player_is_offered_what_the_other_device_has_reached_while_the_question_stood_open()
    {
        PlayElsewhere(Ahead);
        Data.currency.Coins = 45;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        // The question was asked about level 9. Choosing the server's side must bring level 10,
        // which arrived before the two saves were opened.
        PlayElsewhere(Further);
        Choose(stage, "serverDataItemUI");
        Settle();
        Assert.Equal(10, GameUtils.GetDataRest(1).Levels);
        stage.AssertSaved();
    }

    /// <summary>He looked at the two saves for long, or a login had found the other one while the map was on its way.</summary>
    [Theory]
    [InlineData("localDataItemUI")]
    [InlineData("serverDataItemUI")]
    [InlineData("")]
    public void The_player_chooses_again_when_the_other_device_has_played_on_meanwhile(string side)
    {
        PlayElsewhere(Ahead);
        if (side == "")
        {
            // While the loading node exists, the save found by the login is held back. The other
            // device plays on in that time, so what was found is out of date when the node goes.
            var loading = new Node("Loading");
            loading.Add<LoadingController>();
            APIServerManager.Instance.DoLogin();
            stage.Advance(1);
            PlayElsewhere(Further);
            loading.Destroy();
        }
        else
        {
            Data.currency.Coins = 45;
            stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
            Choose(stage, side, () => PlayElsewhere(Further));
            // The answer was accepted and closed the question, yet it concerned level 9. A new
            // question has to follow, whichever side was taken.
            Assert.False(APIServerManager.Instance.IsChooseData);
        }
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked anew");
        // Neither the choice nor the login may have overwritten level 10 on the server.
        Assert.Equal(10, Number(Save.Texts["res1_i"], "lvl"));
    }

    /// <summary>He logs out while a slow login is still on its way, or waits for its next try.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_login_chooses_for_the_player_while_he_is_asked(bool isRetried)
    {
        const string login = "user/user_login_by_device_id";
        PlayElsewhere(Ahead);
        // Level 12 is ahead of the 9 on the server, so a login left to itself would let the local
        // save go on and push it.
        GameUtils.GetDataRest(1).Levels = 12;
        if (isRetried) stage.Server.Mischief.Answer(login, Reply.Refuse(500));
        else stage.Server.Mischief.Delay(login, 5);
        APIServerManager.Instance.DoLogin();
        stage.Advance(0.1);
        // Only 0.1 seconds after the login, which is still unanswered or waiting for its next try.
        APIServerManager.Instance.DoLogOut();
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        // Leaves ample time for the late login to do harm: level 9 on the server shows that it
        // pushed nothing over the open question.
        stage.Advance(60);
        Assert.Equal(9, Number(Save.Texts["res1_i"], "lvl"));
    }

    /// <summary>
    /// The letter was taken on the device that stood open. The server may have got that save without a word, or its answer to the letter was lost, too.
    /// </summary>
    [Theory]
    [InlineData("serverDataItemUI", "")]
    [InlineData("serverDataItemUI", Push)]
    [InlineData("serverDataItemUI", Letter)]
    [InlineData("localDataItemUI", "")]
    [InlineData("", "")]
    public void A_gift_is_paid_once_in_whichever_save_goes_on(string side, string lost)
    {
        const int gems = 50;
        Data.currency.Gems = gems;
        Settle();
        // With -1 the server takes the push in but its answer does not arrive. In that case the
        // other device may play only after the gift has reached the server, as seen below when the
        // gems there read 70.
        if (lost == Push) stage.Server.Mischief.Delay(Push, -1);
        else PlayElsewhere(Ahead);
        if (lost == Letter) stage.Server.Mischief.Delay(Letter, -1, 3);
        new MailClaim { mail = new() { id = 1, gift = """[{"type":1,"quantity":20}]""" } }.Send();
        if (lost == Push)
        {
            stage.Until(() => Number(Save.Texts["cr_i"], "pg") == gems + 20, 10, "pushed");
            PlayElsewhere(Ahead);
        }
        else Data.currency.Coins++;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 60, "asked");
        // An empty side stands for leaving the account without an answer.
        if (side != "") Choose(stage, side);
        else APIServerManager.Instance.LeaveAccount(); // which brings the save of the other device, too
        stage.Until(() => Data.currency.Gems == gems + 20 && ServerStage.IsAllPushed, 200, "paid");
        // The sum was right a moment ago; this wait would bring a second payment to light. The
        // gems must still be 70, and the level is 0 only if the local save was kept, else 9.
        stage.Advance(200);
        Assert.Equal((gems + 20, side == "localDataItemUI" ? 0 : 9), (Data.currency.Gems, GameUtils.GetDataRest(1).Levels));
        stage.AssertSaved();
    }

    /// <summary>The letter was taken on the other device, or on a third one, whose save had given way to that. Here it still offers its gift.</summary>
    [Theory]
    [InlineData("claims_settled")]
    [InlineData("claims_given_up")]
    public void A_gift_that_was_paid_into_the_save_that_is_given_up_can_be_taken_again(string noted)
    {
        var (claim, answers) = (new MailClaim { mail = new() { id = 1, gift = """[{"type":1,"quantity":20}]""" } }, new List<bool>());
        // The server already counts letter 1 as taken, while the other save notes the claim under
        // one of the two keys. Keeping the local save gives that note up, and the gift with it.
        stage.Server.Do(() => stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<Mailbag>().Taken[1] = stage.Now);
        PlayElsewhere(Json.Write(new { common_s = Json.Write(new { ch = new Dictionary<string, string> { [noted] = claim.Name } }) }));
        Data.currency.Gems = 50;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        Choose(stage, "localDataItemUI");
        Settle();
        // The first sending pays and is answered; the second must not pay again, so 50 gems become
        // 70 and not 90.
        for (var i = 0; i < 2; i++)
        {
            claim.Send(answer => answers.Add(answer.IsAnswered));
            stage.Advance(1);
        }
        Assert.Equal([true, false], answers);
        Assert.Equal(70, Data.currency.Gems);
    }

    /// <summary>The server had it all, until older records were put back.</summary>
    [Fact]
    public void A_gift_can_be_taken_again_when_a_save_without_it_takes_the_place_of_this_one()
    {
        var (claim, older) = (new MailClaim { mail = new() { id = 1, gift = """[{"type":1,"quantity":20}]""" } }, Save.Texts);
        // The server goes on with a copy, so that the push of the claim leaves the older texts
        // untouched for putting back.
        stage.Server.Do(() => Save.Texts = new(older));
        claim.Send();
        stage.Advance(4);
        stage.Server.Do(() => Save.Texts = older);
        PlayElsewhere(Ahead);
        Data.currency.Coins++;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        Choose(stage, "serverDataItemUI");
        Settle();
        // Measured after the other save has been taken over, so the 20 gems can come only from the
        // second claim.
        var gems = Data.currency.Gems;
        claim.Send();
        stage.Advance(1);
        Assert.Equal(gems + 20, Data.currency.Gems);
    }

    /// <summary>A level more there; fewer coins do not matter then. Nor does it when the server does not hear of it at once.</summary>
    [Theory]
    [InlineData(9, 9)]
    [InlineData(2, 5)]
    public void At_a_login_the_save_that_is_further_ahead_goes_on(int levelThere, int levelAfter)
    {
        // Against level 5 here, 9 on the server wins although it has a single coin, and 2 loses.
        GameUtils.GetDataRest(1).Levels = 5;
        stage.Advance(4);
        PlayElsewhere($$$"""{"cr_i":"{\"ch\":{\"pc\":1}}","res1_i":"{\"ch\":{\"lvl\":{{{levelThere}}}}}"}""");
        // The next three pushes fail, so the outcome may not depend on the server hearing of it at
        // once.
        stage.Server.Mischief.Answer(Push, Reply.Http(500), 3);
        APIServerManager.Instance.DoLogin();
        stage.Advance(1);
        LogIn();
        Assert.Equal(levelAfter, GameUtils.GetDataRest(1).Levels);
        stage.AssertSaved();
    }

    /// <summary>Whoever has spent gems on the other device has played there last.</summary>
    [Fact]
    public void At_a_login_the_player_decides_between_two_saves_that_are_equally_far()
    {
        // The restaurant levels are equal on both sides and only the gems differ, 90 here and 20
        // there. The login must ask and not simply keep the larger sum.
        Data.currency.Gems = 90;
        stage.Advance(4);
        PlayElsewhere("""{"cr_i":"{\"ch\":{\"pg\":20}}"}""");
        APIServerManager.Instance.DoLogin();
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        Choose(stage, "serverDataItemUI");
        Settle();
        Assert.Equal(20, Data.currency.Gems);
        stage.AssertSaved();
    }

    /// <summary>The server still has a guest's save of this device.</summary>
    [Theory]
    [InlineData(12, 12)]
    [InlineData(1, 3)]
    [InlineData(0, 3)]
    public void What_was_won_before_the_first_login_stays_unless_the_server_has_more(int levels, int levelsAfter)
    {
        GameUtils.GetDataRest(1).Levels = 3;
        stage.Advance(4);
        stage.IsConnected = false;
        // Done without a connection, so the level set next is won before any login can be
        // answered. The server still holds level 3: 12 beats it, while 1 and 0 give way to it.
        APIServerManager.Instance.LeaveAccount();
        stage.Advance(1);
        GameUtils.GetDataRest(1).Levels = levels;
        stage.IsConnected = true;
        Settle();
        Assert.Equal(levelsAfter, GameUtils.GetDataRest(1).Levels);
        stage.AssertSaved();
    }

    [Fact]
    public void A_first_level_that_was_won_while_the_servers_save_waited_is_not_lost()
    {
        // Exported before the level is won. The loading node then keeps this save waiting, and it
        // must not wipe out level 1 when it is finally dealt with.
        var save = DataSyncUtils.ExportAllDataToJson();
        var loading = new Node("Loading");
        loading.Add<LoadingController>();
        APIServerManager.Instance.DoShowPopupSavedProgress(save);
        GameUtils.GetDataRest(1).Levels = 1;
        loading.Destroy();
        stage.Advance(1);
        Settle();
        Assert.Equal((1, false), (GameUtils.GetDataRest(1).Levels, DataLoginUtils.IsSaveAwaited));
        stage.AssertSaved();
    }

    [Fact]
    public void A_damaged_save_that_is_ahead_is_neither_replaced_nor_disturbs_the_game()
    {
        PlayElsewhere("""{"res1_i":"{\"ch\":{\"lvl\":9}}"}""");
        // A lone brace is no valid JSON, while the level text beside it can still be read and
        // shows 9.
        stage.Server.Do(() => Save.Texts["res1_s"] = "{");
        var choices = 0;
        EventManager.onBeforeChooseDataEvent += () => choices++;
        APIServerManager.Instance.DoLogin();
        // More than six logins show that the game keeps asking for the save, and in all that time
        // it neither pushes over it nor puts a question to the player.
        stage.Until(() => stage.Server.Heard("user/user_login_by_device_id").Count > 6, 300, "asked again");
        Assert.Equal((9, 0), (Number(Save.Texts["res1_i"], "lvl"), choices));
    }

    [Theory]
    [InlineData(true, 9)]
    [InlineData(false, 5)]
    public void A_save_that_cannot_be_read_is_replaced_only_when_it_stays_so(bool recovers, int levelAfter)
    {
        stage.ExpectsErrors = true;
        GameUtils.GetDataRest(1).Levels = 5;
        stage.Advance(4);
        PlayElsewhere("""{"res1_i":"{\"ch\":{\"lvl\":9}}"}""");
        var whole = Save.Texts["res1_i"];
        // Without its last three characters the text is broken JSON. It must still lie there
        // unchanged a second later, as the damage may pass.
        stage.Server.Do(() => Save.Texts["res1_i"] = whole[..^3]);
        APIServerManager.Instance.DoLogin();
        stage.Advance(1);
        Assert.Equal(whole[..^3], Save.Texts["res1_i"]);
        if (recovers) stage.Server.Do(() => Save.Texts["res1_i"] = whole);
        // The device name changes only when this game pushes. By then it has either taken over the
        // mended level 9 or given up waiting and sent its own 5.
        stage.Until(() => Save.Device != "another device", 200, "pushed");
        Assert.Equal(levelAfter, GameUtils.GetDataRest(1).Levels);
        stage.AssertSaved();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void What_lay_in_an_open_box_on_another_device_is_paid_here(int beginsAnew)
    {
        GameConfigManager.Instance.tableGlobal.enable_saved_progress_popup = beginsAnew;
        var gems = Data.currency.Gems;
        Data.common.SetString("rewards_waiting", """[[{"type":"GEM","quantity":30}]]""");
        var save = DataSyncUtils.ExportAllDataToJson();
        // Emptied here after the export, so the 30 gems can come only from the save that is shown.
        // The list must be empty again afterwards, or they could be paid twice.
        Data.common.SetString("rewards_waiting", "");
        APIServerManager.Instance.DoShowPopupSavedProgress(save);
        Assert.Equal((gems + 30, ""), (Data.currency.Gems, Data.common.GetString("rewards_waiting")));
    }

    [Fact]
    public void The_server_hears_of_a_store_that_was_left_without_a_pack()
    {
        UIUtils.OpenStoreTab();
        stage.Advance(1);
        StoreController.Instance!.OnClickBtnClose();
        stage.Advance(1);
        Assert.Equal("1", stage.Server.Heard(APIPath.USER_USER_POTENTIAL).Single().Text("is_potential"));
    }

    [Fact]
    public void Who_logs_out_finds_everything_again_even_after_a_crash_on_the_way()
    {
        var (device, account) = (DataLoginUtils.GetDeviceID(), DataLoginUtils.SyncUserId);
        stage.IsConnected = false;
        Data.currency.Coins = 90;
        APIServerManager.Instance.DoLogOut();
        stage.Advance(2);
        // Without a connection the logout may not empty the local save, since the 90 coins exist
        // nowhere else.
        Assert.Equal(90, Data.currency.Coins);

        stage.IsConnected = true;
        APIServerManager.Instance.DoLogOut();
        // Coins other than 90 are the sign that the local save was emptied. The server must have
        // them by then.
        stage.Until(() => Data.currency.Coins != 90, 5, "logged out");
        Assert.Equal(90, CoinsOf(account));
        // The answer to the login is here, the save not yet taken over: a start now must not push the emptied one.
        stage.Until(() => DataLoginUtils.IsSaveAwaited, 5, "answered");
        Assert.Equal(0, DataLoginUtils.UserIdOfSave);
        Settle();
        Assert.Equal((90, device, account), (Data.currency.Coins, DataLoginUtils.GetDeviceID(), DataLoginUtils.SyncUserId));
        Assert.False(DataLoginUtils.IsSaveAwaited);
    }

    /// <summary>Its overlay has gone, and he plays on.</summary>
    [Fact]
    public void A_logout_that_takes_long_waits_for_the_end_of_the_level_and_takes_that_along()
    {
        var account = DataLoginUtils.SyncUserId;
        stage.Server.Mischief.Delay(Push, 25);
        APIServerManager.Instance.DoLogOut();
        stage.Advance(1);
        Scenes.Load(SceneName.SCENE_BLANK);
        // Longer than the 25 seconds the push is held up, so its answer comes while the map is not
        // loaded. The logout must leave the coins alone until the map is back, and then send those
        // won in between.
        stage.Advance(30);
        Data.currency.Coins = 90;
        stage.Advance(5);
        Assert.Equal(90, Data.currency.Coins);
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Until(() => Data.currency.Coins != 90, 5, "logged out");
        Assert.Equal(90, CoinsOf(account));
    }

    [Fact]
    public void Who_logs_out_is_told_when_the_last_push_was_given_up()
    {
        stage.Server.Mischief.Delay(Push, -1);
        APIServerManager.Instance.DoLogOut();
        stage.Advance(1);
        // The push is never answered, so this gives it up. The player has to learn that he is
        // still logged in.
        APIServerManager.Instance.StopSyncAfterSeconds(); // as a login does
        stage.Advance(1);
        Assert.True(PopupManager.Instance.IsActivePopup(Box + "logout_waits"));
    }

    [Fact]
    public void A_logout_sends_what_the_whole_save_does_not_hold_and_leaves_language_and_volumes()
    {
        // Kept because Save follows the current user id, which changes with the logout.
        var save = Save;
        Texts.Language = "German";
        AudioConstant.SetVolumeMusic(0.25f);
        Data.evtTeamQuest.SetInt("claimed", 3);
        APIServerManager.Instance.DoLogOut();
        stage.Until(() => Data.currency.Coins == 0, 5, "logged out");
        // The number has reached the former account and is gone from the device; the login that
        // follows brings it back.
        Assert.Equal((3, 0), (Number(save.Texts["evt_team_quest_i"], "claimed"), Data.evtTeamQuest.GetInt("claimed")));
        Settle();
        Assert.Equal(3, Data.evtTeamQuest.GetInt("claimed"));
        Assert.Equal(("German", 0.25f), (Settings.GetText(Texts.Setting), AudioConstant.GetVolumeMusic()));
    }

    /// <summary>
    /// Reads a given account, where CoinsThere would follow whoever is logged in now.
    /// </summary>
    int CoinsOf(int account) => Number(stage.Server.Accounts.Find(account)!.State<SavedGame>().Texts["cr_i"], "pc");

    /// <summary>
    /// Applies changes to the server's save in the format of Ahead, then stamps it with another
    /// device and the current stage time. The stamp is needed even if no value changes, as it tells
    /// the game that someone else wrote last.
    /// </summary>
    void PlayElsewhere(string changes) => stage.Server.Do(() =>
    {
        Save.Apply(Json.Read<System.Text.Json.Nodes.JsonObject>(changes)!);
        Save.Stamp("another device", stage.Now);
    });
}
