/*
 * Puts popups on the server's list, lets EventPopupManager fetch them and checks which one it
 * offers next, what its buttons do and what is paid. Send prepares the server's answer and fetches
 * it; Fetch alone brings the server's own list, with the festival and the survey. Next asks the
 * manager and writes the ids it offers as text, while Open builds a popup directly and passes by
 * the manager's conditions. The fetched list is static and the clock belongs to the stage, so the
 * order of fetching, counting levels and moving the time decides the results.
 */
namespace SkilletStorm.Tests.Inbox;

/// <summary>Popups that the server sends: who sees them, how often, and what they give.</summary>
public sealed class EventPopupTests : IDisposable
{
    const string Get = "event-popup/event_popup_get", Claim = "event-popup/event_popup_claim", OneButton = "Prefabs/UI/Map/event_popup/ui_eventpopup_1_btn";

    readonly ServerStage stage = new();

    public EventPopupTests()
    {
        stage.LogIn();
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Effects").Add<EffectManager>();
        // The unlock cases of WhoSeesItAndHowOften rest on this 12: a popup from level 13 on is
        // shown, one from 14 on is not.
        DataManager.GetInstance().SetRestaurantLevels(1, 12);
    }

    public void Dispose() => stage.Dispose();

    static EventPopupManager Manager => EventPopupManager.Instance;

    void Send(params EventPopupData[] popups)
    {
        stage.Server.Mischief.Answer(Get, SkilletStorm.Server.Reply.Ok(popups.ToList()));
        Fetch();
    }

    void Fetch()
    {
        bool? isDone = null;
        Manager.StartDownloadEventPopupData(done => isDone = done);
        stage.Until(() => isDone != null, 30);
        Assert.True(isDone);
    }

    static EventPopupData Popup(int id, string condition = "", int check = 0, int levels = 0) =>
        new() { id = id, template_type = 1, show_condition = condition, check_type = check, show_map_count = levels };

    /// <summary>
    /// Asking is not a mere look: the offer uses up a turn, so a second ask can give "-", which
    /// stands for none. The number of asks matters for that reason.
    /// </summary>
    static string Next(int times = 1) => string.Join(' ', Enumerable.Range(0, times).Select(_ => Manager.HasEventDatas()?.id.ToString() ?? "-"));

    [Theory]
    [InlineData("", "1 -")] // once in a run
    [InlineData("""{"show_limit_per_day":2}""", "1 1 -")]
    [InlineData("""{"show_after_seconds":60}""", "1 -")]
    [InlineData("""{"show_by_win_count":1}""", "1 -")]
    [InlineData("""{"unlockAtResId":1,"unlockAtLvl":13}""", "1 -")]
    [InlineData("""{"unlockAtResId":1,"unlockAtLvl":14}""", "-")]
    [InlineData("""{"count_down_to":"2030/05/17 11:00:00"}""", "-")]
    [InlineData("""{"target_contries_code":["VN"]}""", "-")]
    [InlineData("""{"purchase_spent_min":1,"purchase_spent_max":5}""", "-")]
    [InlineData("""{"purchase_spent_min":1}""", "1 -")] // half a range is none
    [InlineData("""{"total_iap_count":0,"for_new_user":1}""", "1 -")]
    [InlineData("""{"for_new_user":2}""", "-")]
    [InlineData("""{"ab_test_variant":"B"}""", "-")]
    [InlineData("""{"user_segment_filter":["whale"]}""", "1 -")]
    [InlineData("""{"user_segment_filter":["Whale"]}""", "-")]
    [InlineData("""{"need_set_view_id":1,"show_limit_per_day":9}""", "1 -")]
    public void WhoSeesItAndHowOften(string condition, string shown)
    {
        DataLoginUtils.UserSegment = "whale";
        Send(Popup(1, condition));
        // Asks as often as the expected text has entries. "1 1 -" makes three asks, of which a
        // limit of two a day answers two.
        Assert.Equal(shown, Next(shown.Split(' ').Length));
    }

    [Fact]
    public void TheyComeInTurnAndWaitForLevels()
    {
        Send(Popup(1, levels: 2), Popup(2), Popup(3, """{"view_if_id":4}"""), Popup(4, """{"need_set_view_id":4}"""));
        // Popup 1 waits for two levels and 3 for the mark that 4 sets, so 2 and 4 come first and 3
        // follows.
        Assert.Equal("2 4 3 -", Next(4));
        for (var level = 0; level < 2; level++)
        {
            Assert.Equal("-", Next());
            // The pair counts as one level: after the first round popup 1, which wants two, is
            // still held back.
            Manager.IncreaseMapCount(SceneName.SCENE_BLANK);
            Manager.IncreaseMapCount(SceneName.SCENE_MAP);
        }
        Assert.Equal("1 -", Next(2));
    }

    [Theory]
    [InlineData(EVENT_POPUP_SETTING.DONT_SHOW, "-", "-")]
    [InlineData(EVENT_POPUP_SETTING.DONT_SHOW_TODAY, "-", "1")]
    public void ThePlayerHasEnoughOfIt(EVENT_POPUP_SETTING choice, string today, string tomorrow)
    {
        // The limit of five keeps the daily count from being the reason for a "-".
        Send(Popup(1, """{"show_limit_per_day":5}""", (int)choice));
        Assert.Equal("1", Next());
        EventPopupManager.SaveEventPoupSettings(choice, EventPopupManager.eventPopupDatas![0]);
        Assert.Equal(today, Next());
        stage.Now = stage.Now.AddDays(1);
        stage.Step();
        Assert.Equal(tomorrow, Next());
    }

    /// <summary>The answer may get lost, and the button may be pressed again.</summary>
    [Fact]
    public void TheFestivalGivesEachPlayerOneGift()
    {
        Fetch(); // a Friday
        for (var level = 0; level < 4; level++) Manager.IncreaseMapCount(SceneName.SCENE_BLANK);
        var festival = Manager.HasEventDatas()!;
        var gems = DataManager.GetDataModel().currency.Gems;
        // The first claim is granted and its answer lost, the second is refused because the gift
        // is gone. Forty seconds leave room for the claim to be asked again, and both rounds
        // together may pay 10 gems only.
        for (var time = 0; time < 2; time++)
        {
            EventPopupController? popup = null;
            PopupManager.Instance.OpenPopupWindows(OneButton, found => (popup = (EventPopupController)found!).Init(festival, POPUP_SHOW_TYPE.CLICK_OPEN), suffix: $"_{time}");
            stage.Advance(4); // its film
            List<EventPopupBtnController> buttons = [];
            popup!.Node.AllBelow(buttons);
            stage.Server.Mischief.Delay(Claim, -1); // first the yes is lost, then the no
            stage.Tap(buttons.Find(button => button.Node.Name == "btnController0")!.Node);
            stage.Advance(40);
            UIUtils.ClearAllGiftBox();
            PopupManager.Instance.ClearAllPopWindows();
            stage.Step();
        }
        Assert.Equal(gems + 10, DataManager.GetDataModel().currency.Gems);
        // The server's new list has to leave the festival out for this player, and offer it again
        // to the next one below.
        Fetch();
        Assert.NotEqual(festival.id, Manager.HasEventDatas()?.id);

        // The next player on this device.
        APIServerManager.Instance.ForgetPlayer();
        DataLoginUtils.CreateNewDeviceID();
        stage.LogIn();
        DataManager.GetInstance().SetRestaurantLevels(1, 12);
        Fetch();
        for (var level = 0; level < 2; level++) Manager.IncreaseMapCount(SceneName.SCENE_BLANK);
        Assert.Equal(festival.id, Manager.HasEventDatas()?.id);
    }

    /// <summary>The server noted it, but the player left before the answer came.</summary>
    [Fact]
    public void A_gift_that_was_granted_is_paid_when_the_festival_is_over_too()
    {
        Fetch();
        var gems = DataManager.GetDataModel().currency.Gems;
        // The server grants the claim, but three answers are lost, so nothing is paid at first.
        stage.Server.Mischief.Delay(Claim, -1, 3);
        new EventPopupClaim
        {
            popup = EventPopupManager.eventPopupDatas!.Find(popup => popup.data!.Contains("lantern", StringComparison.Ordinal))!, code = "lantern",
            rewards = [new() { type = (int)REWARD_TYPE.GEM, quantity = 10 }],
        }.Send();
        stage.Advance(61);
        // Now the festival is over. The wait lets the time for a retry pass, and TakeUp then takes
        // up the claim left behind, which must still bring its 10 gems.
        stage.Now = stage.Now.AddDays(4);
        stage.Advance(APIConstants.GetTimeRetry(0));
        Claims.TakeUp();
        stage.Advance(1);
        Assert.Equal(gems + 10, DataManager.GetDataModel().currency.Gems);
    }

    /// <summary>Its screen comes over the network, and it wants an answer first.</summary>
    [Fact]
    public void TheQuestionIsAskedOnce()
    {
        stage.Now = stage.Now.AddDays(4); // no festival
        DataManager.GetInstance().SetRestaurantLevels(2, 20);
        stage.Step();
        Fetch();
        for (var level = 0; level < 2; level++) Manager.IncreaseMapCount(SceneName.SCENE_BLANK);
        var survey = Manager.HasEventDatas()!;
        EventPopupController? popup = null;
        PopupManager.Instance.OpenPopupWindows(survey.bundle_name!, found => (popup = (EventPopupController)found!).Init(survey, POPUP_SHOW_TYPE.AUTO_POP), eventPopupData: survey);
        stage.Advance(1);
        var gems = DataManager.GetDataModel().currency.Gems;
        var button = popup!.Node.Find("root/btnController0")!;
        stage.Tap(button);
        // Without an answer the button pays nothing; further down the same button pays 5, once one
        // is chosen.
        Assert.Equal(gems, DataManager.GetDataModel().currency.Gems);
        // Picking 0 and then 2 leaves 2 alone selected: a new choice replaces the old.
        foreach (var answer in new[] { 0, 2 }) stage.Tap(popup.Survey!.items[answer].Node);
        Assert.Equal([popup.Survey!.items[2]], popup.Survey.items.Where(item => item.IsSelected));
        var (back, on) = (popup.Survey.Node.Find("btnPrev")!, popup.Survey.Node.Find("btnNext")!);
        Assert.Equal((false, true), (back.Active, on.Active));
        // Ten taps are more than the pages need, to show that the last page is where it ends and
        // the next button goes away.
        for (var step = 0; step < 10; step++)
        {
            stage.Tap(on);
            stage.Advance(0.3);
        }
        Assert.Equal((true, false), (back.Active, on.Active));
        stage.Tap(button);
        stage.Advance(1);
        UIUtils.ClearAllGiftBox();
        stage.Step();
        Assert.Equal(gems + 5, DataManager.GetDataModel().currency.Gems);
        stage.Now = stage.Now.AddDays(4); // an empty list would leave the old one in place
        stage.Step();
        Fetch();
        Manager.ResetListShowEventPopupIds();
        for (var level = 0; level < 2; level++) Manager.IncreaseMapCount(SceneName.SCENE_BLANK);
        Assert.DoesNotContain(survey.id, EventPopupManager.eventPopupDatas!.Select(data => data.id));
    }

    /// <summary>
    /// Builds a popup with one button that does the given action, a reward of 7 gems and a bundle
    /// name, and shows it without asking the manager whether it may be seen. The caller gets it
    /// after a second, when it has been found and initialised.
    /// </summary>
    EventPopupController Open(EVENT_BUTTON_ACTION action, string condition = "")
    {
        var data = Popup(1, condition);
        data.data = Json.Write(new EventPopupCfg
        {
            btnCfg = new() { btn0_text = "Go", btn0_action = action },
            keyValueCfg = [new() { key = "reward", value = """[{"type":1,"quantity":7}]""" }, new() { key = "bundle", value = "lanterns" }],
        });
        EventPopupController? popup = null;
        PopupManager.Instance.OpenPopupWindows(OneButton, found => (popup = (EventPopupController)found!).Init(data, POPUP_SHOW_TYPE.AUTO_POP));
        stage.Advance(1);
        return popup!;
    }

    void Press(EventPopupController popup, string button = "btnController0") => stage.Tap(TestStage.ButtonIn(popup, button).Node);

    /// <summary>Each time the popup is closed before the answer comes.</summary>
    [Fact]
    public void A_gift_is_paid_as_often_as_the_server_grants_it()
    {
        Send(Popup(1, """{"show_limit_per_day":5}"""));
        stage.Server.Mischief.Answer(Claim, SkilletStorm.Server.Reply.Ok(), 2);
        var gems = DataManager.GetDataModel().currency.Gems;
        for (var time = 1; time <= 2; time++)
        {
            Assert.Equal("1", Next());
            var popup = Open(EVENT_BUTTON_ACTION.CLAIM_REWARD);
            // Clicked and closed without a step between, so the answer finds the popup gone. The
            // gems must come all the same: 7 after the first round, 14 after the second, since the
            // server granted both.
            TestStage.ButtonIn(popup, "btnController0").Click();
            popup.OnClickBtnClose();
            stage.Advance(1);
            UIUtils.ClearAllGiftBox();
            Assert.Equal(gems + 7 * time, DataManager.GetDataModel().currency.Gems);
        }
    }

    [Theory]
    [InlineData(EVENT_BUTTON_ACTION.OPEN_IAP_GEM, true, "ignored", false)]
    [InlineData(EVENT_BUTTON_ACTION.OPEN_IAP_GEM, false, "", false)]
    [InlineData(EVENT_BUTTON_ACTION.OPEN_IAP_BOOST, true, "", false)]
    [InlineData(EVENT_BUTTON_ACTION.CLOSE_POPUP, true, "ignored", true)]
    [InlineData(EVENT_BUTTON_ACTION.CALL_API, true, "{}", true)]
    [InlineData(EVENT_BUTTON_ACTION.SURVEY, false, "", false)]
    [InlineData(EVENT_BUTTON_ACTION.BUY_IAP_SPECIAL_OFFER, false, "ignored", false)]
    public void What_the_server_hears_of_a_button(EVENT_BUTTON_ACTION action, bool reports, string heard, bool isTurnedDown)
    {
        var (popup, turnedDown) = (Open(action), false);
        popup.onCloseNotBuy = () => turnedDown = true;
        // Decides whether the click itself is to be reported as ignored. BUY_IAP_SPECIAL_OFFER is
        // heard as ignored even with false, and OPEN_IAP_BOOST is silent even with true.
        TestStage.ButtonIn(popup, "btnController0").Node.Get<EventPopupBtnController>()!.sendIgnoredUserWhenClick = reports;
        Press(popup);
        stage.Advance(1);
        var answers = stage.Server.Heard("event-popup/event_popup_callback").Select(call => call.Text("callback_data"));
        // The callbacks are joined into one text, so a report sent twice would read
        // "ignoredignored" and fail.
        Assert.Equal((heard, isTurnedDown), (string.Concat(answers).Replace("""{"action":"ignored_users"}""", "ignored"), turnedDown));
    }

    [Fact]
    public void A_pack_is_reported_from_its_showing_to_the_close()
    {
        Features.AnalyticsTests.StartServices(stage);
        var popup = Open(EVENT_BUTTON_ACTION.BUY_IAP_SPECIAL_OFFER);
        Press(popup);
        popup.OnClickBtnClose();
        stage.Step();
        string[] names = ["IAP_POPUP_SHOW", "IAP_CLICK_BUY", "evt_popup_btn_click_success", "IAP_BUY_RESULT_SUCCESS", "AUTO_CLOSE", "evt_popup_close"];
        // Each log line is turned into the names it contains, and Distinct keeps their first
        // appearance, so the comparison checks the order as well as the presence.
        Assert.Equal(names, stage.Log.SelectMany(line => names.Where(line.Text.Contains)).Distinct());
    }

    [Theory]
    [InlineData(1, false, "1")]
    [InlineData(1, true, "-")]
    [InlineData(0, true, "1")]
    public void Wins_bring_an_unwanted_popup_back_unless_its_event_is_played(int isAboutEndless, bool isPlayed, string shown)
    {
        APIEventManager.eventModel = new() { time_to = "2099/01/01 00:00:00" };
        APIEventManager.SetKeyTutorial();
        Send(Popup(1, $$"""{"show_by_win_count":1,"is_event_endless":{{isAboutEndless}}}""", check: 1));
        EventPopupManager.SaveEventPoupSettings(EVENT_POPUP_SETTING.DONT_SHOW, EventPopupManager.eventPopupDatas![0]);
        Assert.Equal("-", Next());
        // A win lifts the player's DONT_SHOW, though for one view: the second ask gives "-" again.
        // With is_event_endless set, a played endless level holds the popup back in spite of the
        // win.
        EventPopupUtils.CountWinLevel();
        EventPopupUtils.isPlayAnyEndlessLevel = isPlayed;
        Assert.Equal(shown + " -", Next(2));
    }

    [Fact]
    public void A_forced_view_leaves_no_mark_for_others()
    {
        var forced = Popup(1, """{"need_set_view_id":1}""");
        forced.force_view = 1;
        Send(forced, Popup(2, """{"view_if_not_id":1}"""));
        // Popup 2 wants that 1 was not marked. It still comes after 1, so the forced view set no
        // mark, although both ids are noted as shown.
        Assert.Equal(("1 2 -", "[1,2]"), (Next(3), Settings.GetText("event_show_ids")));
    }

    [Fact]
    public void It_waits_for_its_film_and_plays_it()
    {
        stage.Server.Files.Add("film", File.ReadAllBytes(Path.Combine(Content.FindFolder(), "bundles", "eventpopup")));
        var condition = $$"""{"video_url":"{{stage.Server.Url}}/files/film"}""";
        Send(Popup(1, condition));
        Assert.Equal("- -", Next(2));
        // The ask inside the wait takes the turn when it succeeds. The popup opened next is
        // therefore a new one with the same condition.
        stage.UntilHeard(() => Next() == "1");
        Open(EVENT_BUTTON_ACTION.CLOSE_POPUP, condition);
        Assert.NotNull(Scenes.First<EventPopupVideo>());
        stage.Advance(3);
        Assert.Null(Scenes.First<EventPopupVideo>());
    }

    [Fact]
    public void An_entry_that_is_null_does_not_hold_up_the_start()
    {
        // The null is dropped and the entry beside it kept, and the callback still has to say
        // true, as the start waits for it.
        stage.Server.Mischief.Answer(Get, SkilletStorm.Server.Reply.Ok(new object?[] { null, new { id = 1, template_type = 4 } }));
        bool? isDone = null;
        EventPopupManager.Instance.StartDownloadEventPopupData(result => isDone = result);
        stage.Until(() => isDone == true, 5, "answered");
        Assert.Equal(1, Assert.Single(EventPopupManager.eventPopupDatas!).id);
    }
}
