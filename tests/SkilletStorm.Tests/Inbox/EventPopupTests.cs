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

    static string Next(int times = 1) => string.Join(' ', Enumerable.Range(0, times).Select(_ => Manager.HasEventDatas()?.id.ToString() ?? "-"));

    [Theory]
    [InlineData("", "1 -")] // once in a run
    [InlineData("""{"show_limit_per_day":2}""", "1 1 -")]
    [InlineData("""{"show_after_seconds":60}""", "1 -")]
    [InlineData("""{"unlockAtResId":1,"unlockAtLvl":13}""", "1 -")]
    [InlineData("""{"unlockAtResId":1,"unlockAtLvl":14}""", "-")]
    [InlineData("""{"count_down_to":"2030/05/17 11:00:00"}""", "-")]
    [InlineData("""{"target_contries_code":["VN"]}""", "-")]
    [InlineData("""{"purchase_spent_min":1,"purchase_spent_max":5}""", "-")]
    [InlineData("""{"purchase_spent_min":1}""", "1 -")] // half a range is none
    [InlineData("""{"total_iap_count":0,"for_new_user":1}""", "1 -")]
    [InlineData("""{"for_new_user":2}""", "-")]
    [InlineData("""{"ab_test_variant":"B"}""", "-")]
    [InlineData("""{"need_set_view_id":1,"show_limit_per_day":9}""", "1 -")]
    public void WhoSeesItAndHowOften(string condition, string shown)
    {
        Send(Popup(1, condition));
        Assert.Equal(shown, Next(shown.Split(' ').Length));
    }

    [Fact]
    public void TheyComeInTurnAndWaitForLevels()
    {
        Send(Popup(1, levels: 2), Popup(2), Popup(3, """{"view_if_id":4}"""), Popup(4, """{"need_set_view_id":4}"""));
        Assert.Equal("2 4 3 -", Next(4));
        for (var level = 0; level < 2; level++)
        {
            Assert.Equal("-", Next());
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
        var festival = Manager.HasEventDatas()!;
        var gems = DataManager.GetDataModel().currency.Gems;
        stage.Server.Mischief.Delay(Claim, -1);
        for (var time = 0; time < 2; time++)
        {
            EventPopupController? popup = null;
            PopupManager.Instance.OpenPopupWindows(OneButton, found => (popup = (EventPopupController)found!).Init(festival, POPUP_SHOW_TYPE.CLICK_OPEN), suffix: $"_{time}");
            stage.Advance(1);
            List<EventPopupBtnController> buttons = [];
            popup!.Node.AllBelow(buttons);
            stage.Tap(buttons.Find(button => button.Node.Name == "btnController0")!.Node);
            stage.Advance(40);
            UIUtils.ClearAllGiftBox();
            PopupManager.Instance.ClearAllPopWindows();
            stage.Step();
        }
        Assert.Equal(gems + 10, DataManager.GetDataModel().currency.Gems);
        Fetch();
        Assert.NotEqual(festival.id, Manager.HasEventDatas()?.id);
    }

    /// <summary>Its screen comes over the network, and it wants an answer first.</summary>
    [Fact]
    public void TheQuestionIsAskedOnce()
    {
        stage.Now = stage.Now.AddDays(4); // no festival
        DataManager.GetInstance().SetRestaurantLevels(1, 20);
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
        Assert.Equal(gems, DataManager.GetDataModel().currency.Gems);
        foreach (var answer in new[] { 0, 2 }) stage.Tap(popup.Survey!.items[answer].Node);
        Assert.Equal([false, false, true, false], popup.Survey!.items.Select(item => item.IsSelected));
        stage.Tap(button);
        stage.Advance(1);
        Assert.Equal(gems + 5, DataManager.GetDataModel().currency.Gems);
        Manager.ResetListShowEventPopupIds();
        for (var level = 0; level < 2; level++) Manager.IncreaseMapCount(SceneName.SCENE_BLANK);
        Assert.Equal("-", Next());
    }

    [Fact]
    public void An_entry_that_is_null_does_not_hold_up_the_start()
    {
        stage.Server.Mischief.Answer(Get, SkilletStorm.Server.Reply.Ok(new object?[] { null, new { id = 1, template_type = 4 } }));
        bool? isDone = null;
        EventPopupManager.Instance.StartDownloadEventPopupData(result => isDone = result);
        stage.Until(() => isDone == true, 5, "answered");
        Assert.Equal(1, Assert.Single(EventPopupManager.eventPopupDatas!).id);
    }
}
