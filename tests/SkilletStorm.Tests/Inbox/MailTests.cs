/*
 * Checks the inbox from both ends: letters are put into the server's Mailbag, and the game lists,
 * shows and claims them through EmailManager and its popup. Letters and Take turn the callbacks
 * into plain results by running the stage until an answer is there. Gifts must be paid once, even
 * when answers are lost, the line is down or the clock jumps; claims that failed are tried again
 * by Claims.TakeUp after a waiting time. Letters that set progress are tested for when they may
 * take effect, and for not taking effect a second time.
 */
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Inbox;

/// <summary>Letters with gifts, and letters that set the progress anew.</summary>
public sealed class MailTests : IDisposable
{
    const string Box = "Prefabs/UI/Map/UIEmailBox", Claim = "email-user/email_user_claim_gift_new";

    readonly ServerStage stage = new();
    readonly Mailbag bag;

    /// <summary>
    /// The bag is the server's own state for this account, so a letter added to it or changed in it
    /// shows up in the next list without any request.
    /// </summary>
    public MailTests()
    {
        bag = stage.LogIn().State<Mailbag>();
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Effects").Add<EffectManager>();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
    }

    public void Dispose() => stage.Dispose();

    static DataCurrency Purse => DataManager.GetDataModel().currency;

    List<EmailData> Letters()
    {
        // Null means that no answer has come yet, so an empty list also ends the wait.
        List<EmailData>? list = null;
        EmailManager.GetEmailList(mails => list = mails.Or([]));
        stage.Until(() => list != null, 60);
        return list!;
    }

    bool Take(EmailData mail)
    {
        // Null until the callback runs. A refusal has to call back as well, or the wait below
        // would not end.
        bool? isTaken = null;
        EmailManager.ClaimGift(mail, answer => isTaken = answer.IsAnswered);
        stage.Until(() => isTaken != null, 60);
        return isTaken!.Value;
    }

    /// <summary>The answer may get lost on the way: then the gift is asked for again, and still comes once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGiftIsGivenOnce(bool isAnswerLost)
    {
        var gems = Purse.Gems;
        var welcome = Letters().Find(mail => mail.id == 1)!;
        if (isAnswerLost) stage.Server.Mischief.Delay(Claim, -1);
        Assert.True(Take(welcome));
        Assert.False(Take(welcome));
        Assert.False(Take(Letters().Find(mail => mail.id == 1)!));
        // The two refused takes leave no trace at the server: it hears one claim, or two when the
        // first answer was lost and the game asked again.
        Assert.Equal((gems + 20, isAnswerLost ? 2 : 1), (Purse.Gems, stage.Server.Heard(Claim).Count));
    }

    /// <summary>More members help while the player looks at their first gift.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_came_into_an_open_letter_is_paid_with_the_rest(bool isAnswerLost)
    {
        bag.Own.Add(new(50, "A", "B", """[{"type":1,"quantity":2}]""", 1));
        var (gems, letter) = (Purse.Gems, Letters().Single(mail => mail.id == 50));
        // The letter in the game's hands still says 2 while the server's now says 6. The purse
        // must grow by 6, so the amount that counts is the server's at the time of the claim, not
        // the one shown.
        bag.Own[0] = bag.Own[0] with { Gift = """[{"type":1,"quantity":6}]""" };
        if (isAnswerLost) stage.Server.Mischief.Delay(Claim, -1);
        Assert.True(Take(letter));
        Assert.Equal(gems + 6, Purse.Gems);
    }

    /// <summary>Letters used to be counted, so two servers gave the same numbers.</summary>
    [Fact]
    public void A_letter_of_an_earlier_version_is_paid_also_when_another_server_had_one_with_its_number()
    {
        bag.Own.Add(new(100_000, "A", "B", """[{"type":1,"quantity":2}]""", 1));
        // Marks the number as taken before this letter was ever claimed, as a letter from
        // elsewhere would have. The letter is then found by its title, because the test expects no
        // particular id, only one that is the same in both lists.
        EmailMarks.Set(EmailMarks.Taken, 100_000);
        var (gems, letter) = (Purse.Gems, Letters().Single(mail => mail.title == "A"));
        Assert.True(Take(letter));
        Assert.Equal((gems + 2, letter.id), (Purse.Gems, Letters().Single(mail => mail.title == "A").id));
    }

    [Fact]
    public void Hearts_from_the_team_wait_for_whoever_has_all_of_his()
    {
        bag.Send(new(0, "A", "B", """[{"type":10,"quantity":2}]""", 1), stage.Now.AddDays(1));
        HeartController.SetNumHeart(HeartController.MaxHeart);
        PopupManager.Instance.OpenPopupWindows(Box);
        stage.Advance(1);
        var take = TestStage.ButtonIn(PopupManager.Instance.GetActiveUIPopup(Box)!, "btnClaim").Node;
        stage.Tap(take);
        stage.Advance(1);
        // With full hearts the tap must not reach the server's list of taken letters, or the gift
        // would be used up for nothing. With 1 heart the same button works, and 1 + 2 gives 3.
        Assert.Empty(bag.Taken);
        HeartController.SetNumHeart(1);
        stage.Tap(take);
        stage.Advance(1);
        Assert.Equal(3, HeartController.GetCurrentHeart());
    }

    /// <summary>The server noted it, but the player left before the answer came.</summary>
    [Fact]
    public void A_gift_that_was_granted_is_paid_when_the_letter_has_gone_too()
    {
        var (gems, shown) = (Purse.Gems, 0);
        // All three answers are lost, so the tries run out although the server has granted the
        // gift. After 30 days the letter is gone from the inbox, and the claim must be paid from
        // what the game kept of it.
        stage.Server.Mischief.Delay(Claim, -1, 3);
        EmailManager.ClaimGift(Letters().Find(mail => mail.id == 1)!, _ => { });
        stage.Advance(61);
        stage.Now = stage.Now.AddDays(30);
        stage.Advance(APIConstants.GetTimeRetry(0));
        // Reads the purse inside the event, which proves that the event is raised after the gems
        // were added and not before.
        DataManagerEvent.onCurrencyChange += (_, _) => shown = Purse.Gems; // or the map shows the old purse
        Claims.TakeUp();
        stage.Advance(1);
        Assert.Equal((gems + 20, gems + 20), (Purse.Gems, shown));
    }

    [Fact]
    public void Gifts_that_were_taken_on_a_bad_line_all_come_with_the_next_try()
    {
        for (var id = 50; id < 53; id++) bag.Own.Add(new(id, "A", "B", """[{"type":1,"quantity":10}]""", 1));
        // The letters are fetched while the line is still up, since Letters could bring none
        // without it.
        var (gems, letters, failures) = (Purse.Gems, Letters().FindAll(mail => mail.id >= 50), 0);
        stage.IsConnected = false;
        foreach (var letter in letters) EmailManager.ClaimGift(letter, _ => failures++);
        stage.Until(() => failures == 3, 60);
        stage.IsConnected = true;
        // Failed claims wait for this time before they may go again. One TakeUp then has to bring
        // all three, 3 times 10 gems.
        stage.Advance(APIConstants.GetTimeRetry(0));
        Claims.TakeUp();
        stage.Advance(1);
        Assert.Equal(gems + 30, Purse.Gems);
    }

    /// <summary>A letter that goes takes its gift along.</summary>
    [Fact]
    public void Every_gift_tells_until_when_it_can_be_taken()
    {
        // The same letter is listed on many days, so titles are gathered in a set. The count of 5
        // at the end makes sure that the loop really met letters with gifts.
        HashSet<string> seen = [];
        for (var day = 0; day < 28; day++, stage.Now = stage.Now.AddDays(1))
            foreach (var letter in Letters().Where(letter => letter.gift != ""))
            {
                seen.Add(letter.title);
                Assert.True(TimeUtils.SecondsUntil(letter.expire_time) > 0, letter.title);
            }
        Assert.Equal(5, seen.Count);
    }

    /// <summary>What the game does not know or cannot pay, or what would take something away, is left out.</summary>
    [Fact]
    public void OnlyKnownRewardsAreGiven()
    {
        // Pays 4: the -50 and the unknown type 777 are dropped, and the rest of the letter still
        // counts. The next letter holds a single object where a list is expected and gives
        // nothing.
        bag.Own.Add(new(50, "A", "B", """[{"type":1,"quantity":-50},{"type":777,"quantity":3},{"type":1,"quantity":4}]""", 1));
        bag.Own.Add(new(51, "A", "B", """{"type":1}""", 1));
        // Has one day to be taken and was sent a day ago less 5 seconds. It is therefore still in
        // the list fetched below, but has run out after the Advance(6), so the game refuses it
        // from its own copy.
        bag.Own.Add(new(52, "A", "B", """[{"type":1,"quantity":9}]""", 1, DaysToTake: 1) { SentAt = stage.Now.AddDays(-1).AddSeconds(5) });
        bag.Own.Add(new(53, "A", "B", """[{"type":27,"quantity":7200}]""", 1));
        stage.ExpectsErrors = true;
        var gems = Purse.Gems;
        var letters = Letters();
        stage.Advance(6);
        Assert.Equal([true, false, false, false], new[] { 50, 51, 52, 53 }.Select(id => Take(letters.Find(mail => mail.id == id)!)));
        Assert.Equal(gems + 4, Purse.Gems);
        // Sends the claim past the check in the game, to show that the server refuses the late
        // letter by itself.
        Assert.False(stage.Post<APIResultBase>(new APIUserClaimGift(letters.Find(mail => mail.id == 52)!)).IsSucessRequest()); // the game does not even ask
    }

    /// <summary>Each week brings two prizes, and the player takes one of them.</summary>
    [Fact]
    public void Prizes_lie_in_the_inbox_for_two_weeks_and_none_is_lost_when_the_clock_runs_ahead()
    {
        List<EmailData> taken = [];
        for (var week = 0; week < 60; week++)
        {
            stage.Now = stage.Now.AddDays(7);
            SendPrize();
            SendPrize();
            taken.Add(Prizes()[0]);
            Assert.True(Take(taken[^1]));
        }
        stage.Now = stage.Now.AddDays(1);
        // The last two weeks' prizes are 1 and 8 days old and lie in the inbox; those before are
        // 15 days old and past their 14. That leaves 4 letters, and one of each pair was taken, so
        // 2 can be claimed.
        Assert.Equal((4, 2), (Prizes().Count, Prizes().Count(EmailManager.CanClaim)));
        // 120 prizes were sent in all, so the upper limit holds only if the server clears old ones
        // away. The first prize, long out of the inbox, must still be known as taken.
        Assert.InRange(bag.Own.Count, 4, 100);
        Assert.Equal(SkilletStorm.Claim.DoneAlready, stage.Post<APIResultBase>(new APIUserClaimGift(taken[0])).status);

        // One prize is sent with the clock a year ahead. Clearing by that clock must not cost the
        // 2 open prizes, which count again once it is back: with the new one that makes 3.
        stage.Now = stage.Now.AddYears(1);
        SendPrize();
        stage.Now = stage.Now.AddYears(-1);
        Assert.Equal(3, Prizes().Count(EmailManager.CanClaim));

        void SendPrize() => bag.Send(new(0, "Prize", "B", """[{"type":1,"quantity":1}]""", 1, DaysToTake: 14), stage.Now);
        List<EmailData> Prizes() => Letters().FindAll(mail => mail.title == "Prize");
    }

    [Fact]
    public void ThePlayerReadsAndTakes()
    {
        PopupManager.Instance.OpenPopupWindows(Box);
        stage.Advance(1);
        var box = (EmailController)PopupManager.Instance.GetActiveUIPopup(Box)!;
        List<EmailItem> items = [];
        box.Node.AllBelow(items);
        Assert.Equal(Letters().Count, items.Count);
        stage.Tap(items.Find(item => item.Mail.id == 1)!.Node);
        stage.Advance(0.5);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "Welcome to the islands!");
        var gems = Purse.Gems;
        List<Button> buttons = [];
        box.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(button => button.Node.Name == "btnClaim")!.Node);
        stage.Advance(1);
        Assert.Equal(gems + 20, Purse.Gems);
        Assert.Equal([1], bag.Read);
    }

    /// <summary>The server does not hear of the first reading.</summary>
    [Fact]
    public void Progress_can_be_confirmed_after_a_look_at_another_mail()
    {
        // The box shows 17 for this letter, the sum of levels 12 and 5; the -1 is not counted in.
        bag.Send(new(0, "A", "B", """{"res":[{"id":1,"level":12},{"id":2,"level":-1},{"id":3,"level":5}]}""", 3, """{"buy_in_app_count":4}"""), stage.Now.AddDays(1));
        stage.Server.Mischief.Answer("email-user/email_user_read_new", SkilletStorm.Server.Reply.Refuse(404));
        PopupManager.Instance.OpenPopupWindows(Box);
        stage.Advance(1);
        var box = PopupManager.Instance.GetActiveUIPopup(Box)!;
        List<EmailItem> items = [];
        box.Node.AllBelow(items);
        // The expected 5 is the letter's 4 and this one. Coming back to the letter must not bring
        // in its count a second time.
        Purse.BuyInAppCount++;
        foreach (var row in new[] { 1, 0 })
        {
            stage.Tap(items[row].Node);
            stage.Advance(0.5);
        }
        Assert.True(TestStage.ButtonIn(box, "btnConfirm").Interactable);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "17");
        // Two letters were opened. Label and server must both arrive at this number, although the
        // server refused the first report of a reading.
        var unread = items.Count - 2;
        Assert.Equal($"{unread}", box.Node.Find("root/objNumberEmail/txtNumberMail")!.Get<Label>()!.Text);
        Assert.Equal((5, unread), (Purse.BuyInAppCount, stage.Post<APIHasMailResult>(new APIHasMail()).mailCount));
    }

    /// <summary>A server may also send words, which are shown as they are.</summary>
    [Theory]
    [InlineData("English", "2024/12/06", "6 Dec")]
    [InlineData("German", "2024/12/06", "6.12.")]
    [InlineData("English", "yesterday", "yesterday")]
    public void The_date_is_written_as_in_the_players_language(string language, string sent, string shown)
    {
        // The language is set before the text is asked for, since the same date gives 6 Dec or
        // 6.12. by it. What cannot be read as a date comes back unchanged.
        Texts.Language = language;
        Assert.Equal(shown, new EmailData { time_send = sent }.GetSentText());
    }

    [Theory]
    [InlineData(MESSAGE_TYPE.HEART, 1)]
    [InlineData(MESSAGE_TYPE.COIN, 1)]
    [InlineData(MESSAGE_TYPE.CHAT, 0)]
    public void Only_help_from_the_team_makes_it_look_and_then_nothing_is_set(MESSAGE_TYPE kind, int looks)
    {
        const string List = "email-user/email_user_get_new";
        new Node("Mail").Add<EmailManager>();
        // Lets the new manager send its own first request, so that the count taken next holds it
        // and only the look caused by the message is measured.
        stage.Advance(1);
        var (asked, gems) = (stage.Server.Heard(List).Count, Purse.Gems);
        bag.Own.Add(new(60, "A", "B", """{"reward":[{"type":1,"quantity":333}]}""", 4));
        EventManager.RaiseNewMsgRecieveEvent(new() { request_type = (int)kind });
        stage.Advance(1);
        Assert.Equal((asked + looks, gems), (stage.Server.Heard(List).Count, Purse.Gems));
    }

    [Fact]
    public void The_box_of_a_pass_tells_how_long_it_lasts()
    {
        EmailManager.ShowGift(new() { gift = """[{"type":1,"quantity":4}]""", data_ext = """{"set_delivery_pack":2}""" }, default);
        stage.Advance(4);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "Express delivery for a week");
    }

    [Fact]
    public void Who_agrees_twice_to_new_progress_gets_it_once()
    {
        const string Agreed = APIPath.EMAIL_USER_EMAIL_USER_CLAIM_FORCE_SET;
        bag.Own.Add(new(60, "A", "B", """{"reward":[{"type":1,"quantity":333}]}""", 3));
        var mail = Letters().Single(letter => letter.id == 60);
        new Node("Application").Add<GameManager>();
        // The two agreements are answered after 1 and after 10. The first sets 333 gems; the purse
        // is then put to 400, so that the late second answer would show itself by bringing 333
        // back.
        stage.Server.Mischief.Delay(Agreed, 1);
        stage.Server.Mischief.Delay(Agreed, 10);
        EmailManager.ConfirmForceSet(mail, _ => { });
        EmailManager.ConfirmForceSet(mail, _ => { });
        stage.Until(() => Purse.Gems == 333, 5);
        Purse.SetGem(400);
        stage.Advance(12);
        Assert.Equal(400, Purse.Gems);
    }

    [Fact]
    public void New_progress_does_not_tear_the_player_out_of_a_level()
    {
        bag.Own.Add(new(60, "A", "B", """{"reward":[{"type":1,"quantity":333}]}""", 3));
        var mail = Letters().Single(letter => letter.id == 60);
        new Node("Application").Add<GameManager>();
        // In this scene the agreed progress has to wait, and the gems stay as they are. It takes
        // effect only when another scene is loaded.
        Scenes.Load(SceneName.SCENE_BLANK);
        stage.Step();
        EmailManager.ConfirmForceSet(mail, _ => { });
        stage.Advance(2);
        Assert.NotEqual(333, Purse.Gems);
        Scenes.Load("none");
        stage.Advance(1);
        Assert.Equal(333, Purse.Gems);
    }

    /// <summary>The map that opens then asks for its mails again, and the server may not have heard that it is done.</summary>
    [Fact]
    public void ProgressIsSetOnceAndOnlyWhereItIsMeant()
    {
        bag.Own.Add(new(60, "A", "B", """{"reward":[{"type":1,"quantity":333}],"res":[{"id":1,"unlock_state":1,"key":-1,"coin":-1,"level":12,"lvl_stage":1},{"id":999}]}""", 4));
        // The server cannot note that the progress was set, so it goes on offering the letter to
        // each map that asks. The game has to remember by itself: the 400 set below must survive,
        // and the map must stay open.
        stage.Server.Mischief.Answer("email-user/email_user_claim_force_set_success", SkilletStorm.Server.Reply.Http(500), 9);
        new Node("Application").Add<GameManager>();
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Until(() => Purse.Gems == 333, 30);
        Assert.Equal(12, DataManager.GetInstance().GetRestaurantLevels(1));
        Purse.SetGem(400);
        stage.Advance(10);
        Assert.Equal((SceneName.SCENE_MAP, 400), (Scenes.Active, Purse.Gems));
    }
}
