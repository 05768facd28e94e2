/*
 * Drives the questions around the start on a GameStage, with consent, ads and remote settings all
 * played by the nested class Outside. A test sets Status or Config there, lets the game ask, and
 * reads the outcome from AdsConsent, the log, the save or the popups. Answers and dialogs take
 * time, so the stage is advanced between a step and its check.
 */
using SkilletStorm.Tests.Data;
using SkilletStorm.Tests.Features;

namespace SkilletStorm.Tests.Shell;

/// <summary>What the player is asked around the start: consent, terms and updates.</summary>
public sealed class PromptTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();
    readonly Outside outside = new();

    public PromptTests() => (Services.Consent, Services.Ads, Services.RemoteConfig) = (outside, outside, outside);

    public void Dispose() => game.Dispose();

    sealed class Outside : IConsent, IAds, IRemoteConfig
    {
        public ConsentStatus Status;
        public bool? AdsConsent;
        public string Config = "";
        /// <summary>
        /// The answer goes through a tween of no length, and Status is read when that fires, not
        /// when Check is called.
        /// </summary>
        public void Check(Action<ConsentStatus> answer) => Tween.Delay(0, () => answer(Status));
        public void SetConsent(bool isGiven) => AdsConsent = isGiven;
        public bool IsReady(AdKind kind) => false;
        public void Load(AdKind kind, Action<bool> answer) { }
        public void Show(AdKind kind, string place, Action<AdEnd> answer) { }
        public void Fetch(Action<bool> answer) { }
        public string Get(string key) => Config;
    }

    static Node? Alert => Scenes.Roots.LastOrDefault(root => root.IsAlive() && root.Name == "Alert");

    /// <summary>
    /// Taps the label of the latest alert that shows the translation of caption. Single fails if it
    /// is missing or appears twice; the waits let the alert open and the answer take effect.
    /// </summary>
    void Answer(string caption)
    {
        game.Stage.Advance(0.5);
        List<Label> labels = [];
        Alert!.AllBelow(labels);
        game.Stage.Tap(labels.Single(label => label.Text == I18nExtension.GetTextI18n(caption)).Node);
        game.Stage.Advance(0.5);
    }

    /// <summary>
    /// IsGDPRApplicable must hold just when consent was passed on. An unknown status answers false
    /// like a refusal, yet leaves ads untold and analytics running; only the Required case silences
    /// the event "Later".
    /// </summary>
    [Theory]
    [InlineData(ConsentStatus.NotRequired, true, null, true)]
    [InlineData(ConsentStatus.Obtained, true, true, true)]
    [InlineData(ConsentStatus.Required, false, false, false)]
    [InlineData(ConsentStatus.Unknown, false, null, true)]
    public void The_answer_at_the_start_goes_to_ads_and_analytics(ConsentStatus status, bool answer, bool? given, bool isStillHeard)
    {
        AnalyticsTests.StartServices(game.Stage);
        var node = new Node("Consent");
        var settings = node.Add<ConsentManager>();
        outside.Status = status;
        List<bool> answers = [];
        node.Add<GoogleConsentManager>().Checking(answers.Add);
        game.Stage.Advance(0.1);
        GameAnalyticManager.TrackEvent("Later");

        Assert.Equal([answer], answers);
        Assert.Equal((given, given != null), (outside.AdsConsent, settings.IsGDPRApplicable));
        Assert.Equal(isStillHeard, game.Stage.Log.Any(line => line.Text.StartsWith("Event Later", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_choice_about_ads_is_asked_for_once_and_kept(bool isGiven)
    {
        var manager = new Node("Consent").Add<ConsentManager>();
        outside.Status = ConsentStatus.Required;
        manager.Checking();
        game.Stage.Advance(1);
        var dialog = Scenes.First<UIConsent>()!;
        // The toggle starts switched on, so only a refusal has to touch it.
        if (!isGiven) game.Stage.Tap(dialog.Node.GetBelow<Toggle>()!.Node);
        game.Stage.Tap(TestStage.ButtonIn(dialog, "btnOk").Node);
        game.Stage.Advance(1);
        Assert.Equal(isGiven, outside.AdsConsent);

        // Cleared so that the second check proves something: the kept choice must be handed to ads
        // again without a popup.
        outside.AdsConsent = null;
        manager.Checking();
        game.Stage.Advance(1);
        Assert.Equal((isGiven, true), (outside.AdsConsent, PopupManager.Instance.IsNoActivePopup()));
    }

    [Fact]
    public void Reading_the_terms_does_not_accept_them()
    {
        // True means that the terms are still open. Reading them must leave KeyTerm unsaved and an
        // alert in place, since the second Answer needs one.
        Assert.True(TermOfUsController.CheckShowTermOfUs());
        Answer("read_term");
        Assert.False(Settings.Has("KeyTerm"));
        Answer("accept_term");
        Assert.False(TermOfUsController.CheckShowTermOfUs());
        Assert.Null(Alert);
    }

    /// <summary>
    /// Each x is a start at which the update is offered. Without a rule that is starts 1, 4 and 7;
    /// numSession 1 makes it every start, and resetSession 1 with a day between starts only the
    /// first. YES forces it in capitals only, and unreadable JSON offers nothing.
    /// </summary>
    [Theory]
    [InlineData("", false, "x--x--x")]
    [InlineData(""","numSession":1""", false, "xxxxxxx")]
    [InlineData(""","resetSession":1""", true, "x------")]
    [InlineData(""","force_update":"YES" """, false, "xxxxxxx")]
    [InlineData(""","force_update":"yes" """, false, "x--x--x")]
    [InlineData(""","lstUserid":[5]""", false, "-------")]
    [InlineData("damaged", false, "-------")]
    public void A_new_version_is_offered_at_some_starts(string rule, bool isDaily, string offers)
    {
        outside.Config = $$"""{"version":"9.0","lstVersionShow":[{"version":"{{App.Version}}"{{rule}}}]}""";
        Assert.Equal(offers, string.Concat(offers.Select(_ =>
        {
            if (isDaily) game.Stage.Now += TimeSpan.FromDays(1);
            return UpdateVersionController.NeedUpdateVersion() ? 'x' : '-';
        })));
    }

    [Fact]
    public void A_forced_update_comes_back_after_the_way_to_the_store()
    {
        UpdateVersionController.ShowNativeForceUpdate("9.0");
        Answer("UpdateVersionContent/txtUpdate");
        Assert.NotNull(Alert);
    }

    [Theory]
    [InlineData("btnAccept")]
    [InlineData("btnClose")]
    public void The_gift_for_a_new_version_is_kept_and_the_top_bar_comes_back(string button)
    {
        // The bar is put up first so that its node and scale can be compared at the end; both
        // buttons must bring the five gems.
        UITopbarManager.Instance.ShowTopbarMap(1);
        game.Stage.Advance(1);
        var (gems, bar) = (GameStage.Data.currency.Gems, UITopbarManager.Instance.TopBarMap!.Node);
        var size = bar.LocalScale;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIUpdateReward");
        game.Stage.Advance(1);
        game.Stage.Tap(TestStage.ButtonIn(Scenes.First<UIUpdateReward>()!, button).Node);
        game.Stage.Advance(3);
        if (UIUtils.AnyGiftBoxActive()) GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(5);
        Assert.Equal((gems + 5, true, true, size), (GameStage.Data.currency.Gems, PopupManager.Instance.IsNoActivePopup(), bar.ActiveInScene, bar.LocalScale));
    }

    [Fact]
    public void New_content_pays_once_for_each_key()
    {
        APIItemMapSupport.UpdateKeyUnlockForRest(2); // newcomers are told nothing
        // (2, a) pays, its repeat does not, (3, a) has a new version but a used key, and (4, b)
        // pays again. That makes 2 × 5 = 10 gems, while the continuation runs all four times, with
        // or without a popup.
        var (gems, goneOn) = (GameStage.Data.currency.Gems, 0);
        foreach (var (version, key) in new[] { (2, "a"), (2, "a"), (3, "a"), (4, "b") })
        {
            PopupUpdateFileRemoteController.SetRootRemoteFileMeta_FromFirebase(new() { Version = version, KeyReward = key, ShowUpdateContent = "Yes", HasReward = "yes" });
            PopupUpdateFileRemoteController.CanOpenPopupUpdateRemote(() => goneOn++)();
            game.Stage.Advance(1);
            if (Scenes.First<UICommonReward>() is not { } popup) continue;
            popup.AcceptClick();
            Assert.Equal(RewardBox.At(TestStage.ButtonIn(popup, "btnAccept").Node), QX.Tools.RouteController.Instance.RouteGameRewardSetup!.Origin);
            game.Stage.Advance(3);
            Assert.False(popup.root!.Active); // it would look out below the gifts that fly off
            GameRewardController.Instance!.OnClaimDone();
            game.Stage.Until(PopupManager.Instance.IsNoActivePopup, 10);
            game.Stage.Advance(1);
        }
        Assert.Equal((gems + 10, 4), (GameStage.Data.currency.Gems, goneOn));
    }
}
