/*
 * Checks what each analytics, attribution and ad service is told, mostly by reading the log that
 * the home services write. StartServices has to run first in tests that expect game events,
 * because nothing is delivered before; it also empties the log, so Heard finds only what the test
 * itself caused. Listener takes the place of the main service where the types of the values
 * matter, which a line of text would not show.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Features;

public sealed class AnalyticsTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    /// <summary>Nothing is heard before the services run.</summary>
    internal static void StartServices(TestStage stage)
    {
        ByteBrewController.Start();
        FirebaseController.Instance.Initialize(null);
        stage.Until(FirebaseController.Instance.IsFirebaseReady, 1);
        // One more step lets the messages of the start itself come out before the log is emptied.
        stage.Step();
        stage.Log.Clear();
    }

    List<string> Heard(string start) => [.. game.Stage.Log.Select(line => line.Text).Where(text => text.StartsWith(start, StringComparison.Ordinal))];

    sealed class Listener : IAnalytics
    {
        public readonly List<IReadOnlyDictionary<string, object>?> Events = [];
        public void Start(Action<string?> answer) => Tween.Delay(0, () => answer("pseudo"));
        public void Event(string name, IReadOnlyDictionary<string, object>? values = null) => Events.Add(values);
        public void Property(string name, string value) { }
        public void User(string id) { }
        public void SetConsent(IReadOnlyList<(ConsentType Type, bool IsGranted)> consents) { }
    }

    [Fact]
    public void Each_service_gets_values_in_its_own_forms_and_none_before_it_runs()
    {
        var main = new Listener();
        Services.Analytics = main;
        // Sent too early on purpose. The listener's count of 2 further down shows that it is
        // dropped and not delivered later.
        GameAnalyticManager.TrackEventWithBB("Early", new() { ["n"] = 1 });
        Assert.Empty(Heard("Game event"));
        StartServices(game.Stage);
        DataLoginUtils.SyncUserId = 7;
        GameAnalyticManager.TrackEventWithBB("Bare");
        // One value of each type. The main service gets int and double as they are, float, long
        // and bool as text, and null as empty text. It also keeps the given user id 9, while the
        // game event replaces it with the 7 of the login.
        GameAnalyticManager.TrackEventWithBB("Full", new() { ["i"] = 1, ["d"] = 0.5, ["f"] = 0.5f, ["l"] = 2L, ["b"] = true, ["none"] = null, ["server_user_id"] = 9 });

        Assert.Equal(2, main.Events.Count);
        Assert.Null(main.Events[0]);
        Assert.Equal([1, 0.5, "0.5", "2", "True", "", 9, ""], main.Events[1]!.Values);
        Assert.Equal(["Game event Bare ", "Game event Full i=1, d=0.5, f=0.5, l=2, b=True, none=, server_user_id=7, db_version=, user_pseudo_id=pseudo, is_test=0"],
            Heard("Game event"));
    }

    [Fact]
    public void What_the_player_has_bought_describes_him()
    {
        StartServices(game.Stage);
        (GameStage.Data.currency.TotalMoneySpent, GameStage.Data.currency.BuyInAppCount) = (1.5f, 2);
        Assert.Equal(["Property TOTAL_MONEY_SPENT=1.5", "Property COUNT_IAP=2"], Heard("Property "));
    }

    [Fact]
    public void The_way_through_the_screens_is_told_with_its_latest_steps()
    {
        StartServices(game.Stage);
        GameAnalyticManager.TrackScene("S2");
        GameAnalyticManager.TrackPopup("UILevelGoal");
        GameAnalyticManager.TrackPopup("");
        // The empty popup name above has led back to the plain scene. Each of the 15 tabs now adds
        // a step: the third gives S2TATBTC, but the last line has lost S2, as the oldest step
        // falls out when a sixteenth comes.
        foreach (var tab in "ABCDEFGHIJKLMNO") GameAnalyticManager.TrackPosition($"T{tab}");
        var told = Heard("Property ");
        Assert.Equal(["Property POS=S2", "Property POS=S2_UILevelGoal", "Property POS=S2"], told[..3]);
        Assert.EndsWith("S2TATBTC", told[5]);
        Assert.Equal("Property STEP=TATBTCTDTETFTGTHTITJTKTLTMTNTO", told[^1]);
    }

    [Theory]
    [InlineData("1_1_010", false, "a b")]
    [InlineData("1_1_011", false, "")]
    [InlineData("1_1_010", true, "a")] // a row without parameters ends the walk
    public void Attribution_hears_of_the_wins_that_its_table_names(string level, bool hasEmptyRow, string tokens)
    {
        // Rows are tried in order. The first fits by its level; the second does not, because the
        // event carries the number 5 and not the text "5". The third has no parameters: under the
        // name LevelWin it ends the walk before "b", and under another name it is passed over.
        GameConfigManager.Instance.tableAdjustEvent!.adjustEvents =
        [
            Row("a", "level", "1_1_010"), Row("number", "point", "5"), new() { event_name = hasEmptyRow ? "LevelWin" : "Other" }, Row("b", "level", "1_1_010"),
        ];
        AdjustController.TrackWithFireBase("LevelWin", new() { ["level"] = level, ["point"] = 5 });
        Assert.Equal(tokens, string.Join(' ', Heard("Attribution").Select(line => line.Split(' ')[1])));

        static AdjustController.AdjustEventCustom Row(string token, string name, string value) =>
            new() { event_token = token, event_name = "LevelWin", parameters = new() { [name] = value } };
    }

    [Theory]
    [InlineData(false, 2, 1)]
    [InlineData(false, 4, 2)]
    [InlineData(false, 8, 1)]
    [InlineData(true, 4, 0)]
    public void A_new_player_is_told_of_at_once_and_on_coming_back_in_the_first_week(bool hasProgress, int daysAway, int events)
    {
        if (hasProgress) GameStage.Player.SetLevelStage(1, 1, 1);
        GameAnalyticManager.TrackInstallTime();
        game.Stage.Now += TimeSpan.FromDays(daysAway);
        GameAnalyticManager.TrackInstallTime();
        // Asked again at the same moment, it must add nothing. Coming back after 4 days makes 2
        // events, after 2 or 8 days it stays at the first one, and a player with progress never
        // counts as new.
        GameAnalyticManager.TrackInstallTime();
        Assert.Equal(events, Heard("Attribution").Count);
    }

    [Fact]
    public void A_video_is_reported_to_every_service()
    {
        StartServices(game.Stage);
        Services.Ads = new HomeAds();
        MaxSdkController.Instance.Initialize();
        MaxSdkController.Instance.ShowRewardedVideo(AdplaceType.Social, null);
        // Time for the home ad to run to its end. Each service must then have exactly one line, so
        // a double report fails as well.
        game.Stage.Advance(6);
        Assert.All(["Event ad_impression", "Attribution AdRevenue", "Game ad Rewarded", "Game event AdsRevenue"], start => Assert.Contains("Social", Assert.Single(Heard(start))));
        Assert.EndsWith("ad_type=rewarded_video", Assert.Single(Heard("App event AdImpression")));
    }

    [Theory]
    [InlineData(true, "granted", 1)]
    [InlineData(false, "denied", 0)]
    public void One_answer_is_the_consent_to_all_four_and_a_refusal_ends_the_events(bool isGiven, string word, int events)
    {
        StartServices(game.Stage);
        FirebaseController.Instance.SetConsent(isGiven);
        GameAnalyticManager.TrackEvent("Later");
        Assert.Equal($"Consent AdStorage={word}, AnalyticsStorage={word}, AdPersonalization={word}, AdUserData={word}", Assert.Single(Heard("Consent")));
        // The consent is told in both cases, but after a refusal the event sent later must not
        // appear.
        Assert.Equal(events, Heard("Event Later").Count);
    }

    [Theory]
    [InlineData("""{"status":"success","countryCode":"NO","timezone":"Europe/Oslo","offset":3600}""", "NO Europe/Oslo 3600", 0)]
    [InlineData("""{"status":"fail","countryCode":"NO"}""", "  ", 0)]
    [InlineData("<html>", "  ", 1)]
    public void The_country_comes_from_its_own_service_first(string answer, string stored, int complaints)
    {
        StartServices(game.Stage);
        var isAsked = false;
        game.Stage.Web = _ =>
        {
            isAsked = true;
            return new() { Content = new StringContent(answer) };
        };
        FirebaseController.Instance.apiServerCfg = new() { api_get_country = "http://127.0.0.1/where" };
        FirebaseController.Instance.GetPlayerCountry();
        // Being asked is not yet being answered, so a little more time follows for the reply to be
        // read.
        game.Stage.Until(() => isAsked, 5);
        game.Stage.Advance(1);
        // Two spaces alone mean that all three values are empty. A reply with the status "fail"
        // stores nothing although it names a country, and only one that is not JSON is reported as
        // an exception.
        Assert.Equal(stored, $"{DataLoginUtils.PlayerCountryCode} {DataLoginUtils.PlayerTimeZone} {DataLoginUtils.PlayerTimeOffset}");
        Assert.Equal(complaints, Heard("Event zException").Count);
    }
}
