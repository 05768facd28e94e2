/*
 * Plays the game as a new player, from the title through map and kitchen and back, and records
 * what the map puts in his way. Evening starts a stage and then alternates Win, or sometimes Lose,
 * with Stay until enough levels are won. Stay keeps one Visit per arrival, notes each new popup,
 * lesson or box as a Sight and lets Answer deal with it. Progress outlives a stage in the server
 * and the data folder, which the journey owns until Dispose. Evening has to be called first,
 * because there is no stage before it.
 */
using Gameplay;
using KD.Event.Common;
using SkilletStorm.Server;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>
/// Decides how Answer and ButtonOf treat offers, contests and teams, and whether Evening loses
/// levels.
/// </summary>
public enum Player
{
    /// <summary>
    /// Closes offers, and taps beside the lesson that leads to the daily bonus for money.
    /// </summary>
    Thrifty,
    /// <summary>
    /// Presses the buy button on offers, and follows that lesson too.
    /// </summary>
    TakesPacks,

    /// <summary>Loses a level now and then, and joins a team and every contest that invites him.</summary>
    Sociable,
}

/// <summary>
/// A new player in the whole game with its server: wins level after level, does as the chef says, takes every gift, skips flights and closes all else.
/// Notes what the map shows on the way.
/// </summary>
sealed class Journey : IDisposable
{
    /// <summary>
    /// All in seconds of game time. A popup is answered after Looks, the level's card after
    /// Lingers, and the free map must stay ready for Lingers before it counts. Patience limits each
    /// single wait, not the whole journey.
    /// </summary>
    const double Frame = 0.1, LevelSeconds = 150, Looks = 0.5, Lingers = 1.5, Patience = 200;

    /// <summary>Who hoards gems gets fewer offers.</summary>
    const int MostGems = 60;
    /// <summary>
    /// Losses come when the wins leave a remainder of 5, so at 5, 11, 17 and so on. Each win brings
    /// 300 coins times the restaurant's number, 600 in the second.
    /// </summary>
    const int LosesEvery = 6, CoinsPerRestaurant = 300;

    static readonly Vector2 beside = new(100, 500);

    /// <summary>
    /// Left out of a visit's offers, so that only the buttons that come and go are noted.
    /// </summary>
    static readonly string[] lasting = ["btnLolliPop", "gemPackBtn", "btnWatchAds", "btnGemSlider", "btnSpin"];

    /// <summary>
    /// Handed to each new stage, so the save on the device survives a restart.
    /// </summary>
    readonly string data = Directory.CreateTempSubdirectory("skillet-test-").FullName;
    readonly Player player;
    GameServer server = NewServer();
    ServerStage stage = null!;

    public Journey(Player player) => this.player = player;

    static GameServer NewServer()
    {
        GameServer made = new();
        made.Files.AddShipped();
        return made;
    }

    public List<Visit> Visits { get; } = [];

    public Newcomers Newcomers => server.Files.Newcomers;

    /// <summary>
    /// Summed over all restaurants, so the count goes on rising on the next island. It reads the
    /// running game's save and needs a stage.
    /// </summary>
    static int Won => APIItemMapSupport.ListIdMap.Sum(GameStage.Player.GetRestaurantLevels);

    /// <summary>Starts the game anew, and stays on the map when so many levels are won in all.</summary>
    public void Evening(DateTime local, int until, bool isOnline = true)
    {
        // The old stage has to go before a new one opens the same folder. It is null on the first
        // evening.
        stage?.Dispose();
        stage = new("StartGame", data, server: server, now: local.ToUniversalTime()) { IsConnected = isOnline };
        // Keeps the account the same even when the folder was emptied, so that the server can find
        // the save again.
        Settings.Set("SyncDeviceId", "the same account");
        // A fixed seed makes chance the same in each run to the same target.
        Chance.Seed(until);
        Services.Ads = new HomeAds();
        Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, "the title");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        // A new player lands straight in the first level, others on the map. That is why the first
        // Stay depends on the scene.
        Until(() => GameUtils.InSceneMap() || GameplayManager.LevelStarted, "the game");
        foreach (var restaurant in APIItemMapSupport.ListIdMap) Play.LevelStage.GiveLessons(restaurant, 1);
        if (GameUtils.InSceneMap()) Stay(new(Won, Arrival.Start), true);
        while (Won < until)
        {
            // A loss leaves Won as it was, but Win follows in the same turn, so the loop moves on.
            if (player == Player.Sociable && Won % LosesEvery == LosesEvery - 1)
            {
                Lose();
                Stay(new(Won, Arrival.Loss), true);
            }
            Win();
            // After the last win Stay gets false and returns on the ready map; otherwise it
            // returns once the next level has been opened.
            Stay(new(Won, Arrival.Win), Won < until);
        }
    }

    /// <summary>Leaves the game, and starts it again at once.</summary>
    public void Restart(int until, bool isOnline = true) => Evening(stage.Now.ToLocalTime(), until, isOnline);

    /// <summary>The save is only on one side then, and has to get to the other.</summary>
    public void RestartWithout(Side side)
    {
        // Read before the stage is disposed, as the new evening goes on from this time.
        var now = stage.Now;
        stage.Dispose();
        stage = null!;
        if (side == Side.Server)
        {
            server.Dispose();
            server = NewServer();
        }
        else
        {
            Directory.Delete(data, true);
            Directory.CreateDirectory(data);
        }
        // With a target of 0 no level is played to its end. Without the device's save the game
        // begins as for a new player, in the first level, until the server's save arrives.
        Evening(now.ToLocalTime(), 0);
        if (side == Side.Server) return;
        Until(GameUtils.InSceneMap, "the save"); // it takes him out of the first level
        Stay(new(Won, Arrival.Start), false);
    }

    /// <summary>Stays on the map, and counts the requests that go out meanwhile.</summary>
    public int Idle(double seconds, IEnumerable<string> paths)
    {
        // What the server has heard adds up over time, so only the difference belongs to this
        // wait. The paths are gone through twice, before and after.
        var before = Asked();
        for (var spent = 0.0; spent < seconds; spent += Frame) stage.Step(Frame);
        return Asked() - before;

        int Asked() => paths.Sum(path => server.Heard(path).Count);
    }

    void Lose()
    {
        Until(() => GameplayManager.LevelStarted, "the kitchen");
        stage.Step(LevelSeconds);
        GameplayManager.Instance.EndForTester(false);
        Until(() => UIGameLose.Instance.IsAlive(), "the loss");
        // Cancels again in each frame while the loss screen lives, since one click need not be
        // enough to reach the map.
        Until(() =>
        {
            if (UIGameLose.Instance is { } loss && loss.IsAlive()) loss.OnClickCancel();
            return GameUtils.InSceneMap();
        }, "the map");
    }

    void Win()
    {
        Until(() => GameplayManager.LevelStarted, "the kitchen");
        stage.Step(LevelSeconds);
        // Caps the gems at MostGems but never adds any, so a purse of 20 stays at 20.
        GameStage.Data.currency.SetGem(Math.Min(GameStage.Data.currency.Gems, MostGems));
        GameplayManager.Coin = CoinsPerRestaurant * GameplayManager.CurrentRestaurant;
        Chance.Seed(Won); // else a word less on some screen would change what the wins after it bring
        GameplayManager.Instance.EndForTester(true);
        Until(() => Scenes.First<UIGameWin>() != null, "the win");
        stage.Step(Frame);
        Scenes.First<UIGameWin>()!.OnCLickButtonGreat();
        Until(() => GameUtils.InSceneMap(), "the map");
    }

    /// <summary>Lingers on the free map and on the level's card: what comes then would have passed a quicker player by, or stood in his way.</summary>
    void Stay(Visit visit, bool playsOn)
    {
        // Added before anything has been seen, so that the message of a failed wait already shows
        // this visit.
        Visits.Add(visit);
        HashSet<object> seen = [];
        var (last, purse) = (Front(), Purse());
        // Waited counts from the last change of what is in front, or from the last answer. Ready
        // counts how long the map has been free without a break.
        double waited = 0, ready = 0;
        var wasBack = false;
        for (var spent = 0.0; GameUtils.InSceneMap(); spent += Frame, waited += Frame)
        {
            if (spent > Patience) Assert.Fail($"The map holds the player {visit}; "
                + $"the pointer finds {(Drawing.Hit(new(Screen.Width / 2, Screen.Height / 2)) is { } hit ? ScreenFaults.PathOf(hit.Node) : "nothing")}");
            var front = Front();
            // A popup that is covered and comes back is noted once. It is late if the map had been
            // ready for more than two frames, 0.2 seconds, or if it follows the level's card; that
            // card and the lesson on choosing a level are expected then. It is a follow-up if it
            // comes within two frames of a lesson or with another popup open.
            if (front != null && seen.Add(front))
                visit.Sights.Add(new(NameOf(front), front is TutorialModel)
                {
                    IsLate = ready > 2 * Frame && front is not (LevelGoalController or TutorialModel { location: LocationTutorial.SelectLevel })
                        || last is LevelGoalController && front is not TutorialModel,
                    IsFollowUp = last is TutorialModel && front is UIPopWindows and not OfferPopup && waited < 2 * Frame
                        || Popups().Exists(popup => popup != front),
                });
            // Arguments are evaluated from left to right, so Count gets the old purse first and
            // then the new one. While there is no sight, the ?. skips the arguments as well and
            // the purse stays old, so what came before goes to the first sight.
            visit.Sights.LastOrDefault()?.Count(purse, purse = Purse());
            // Counts only the change from hidden to visible, and stops once the level's card has
            // been seen.
            if (ArePanelsInSight && !wasBack && !visit.Sights.Exists(sight => sight.Name == "UILevelGoal")) visit.Returns++;
            wasBack = ArePanelsInSight;
            if (visit.Sights.Count == 0 && ready == 0 && Scenes.First<UIGameWin>() == null) visit.Seconds += Frame;
            if (front != last) (last, waited) = (front, 0);
            // A single frame with something in front, a hidden canvas or a covered button sets
            // this back to 0.
            ready = front == null && WorldMapUIController.Instance is { IsHideCanvas: false } && IsUnderPointer(Scenes.Find("btnNextLevel") ?? Scenes.Find("btnReplayNextLevel"))
                ? ready + Frame : 0;
            // Rewritten in each frame from here on, so the last look at the free map counts.
            if (ready > Lingers) (visit.Offers, visit.Events) = ([.. ButtonsIn("offers").Except(lasting)], [.. ButtonsIn("events")]);
            if (ready > Lingers && !playsOn) return;
            // Opens the card, which is then in front and sets ready back to 0. The loop ends when
            // play on the card has taken the player off the map.
            if (ready > Lingers) UISelectLevel.Instance.OnClickBtnNextLevel(null);
            else if (front != null && waited > (front is LevelGoalController ? Lingers : Looks))
            {
                Answer(front);
                waited = 0;
            }
            if (front == null && Scenes.First<ClickToSkip>()?.Node.GetBelow<Group>() is { Alpha: 1 }) stage.Tap(beside);
            if (Clock.Haste > 1) stage.Advance(Frame); // each turn of a flight takes a frame at least
            else stage.Step(Frame);
        }
    }

    static IEnumerable<string> ButtonsIn(string side)
    {
        foreach (var button in Scenes.Find(side)!.Children)
            if (button.Active) yield return button.Name;
    }

    static bool ArePanelsInSight => WorldMapUIController.Instance is { IsHideCanvas: false } && Scenes.Find("panelBot")!.Get<Group>()!.Alpha > 0;

    /// <summary>Without what only flies by.</summary>
    static List<UIPopWindows> Popups()
    {
        List<UIPopWindows> popups = [];
        if (!PopupManager.Instance.IsNoActivePopup()) Scenes.All(popups);
        return popups.FindAll(popup => popup is not (LoadingTime or UIGameWin or UIGameLose or FlightPopup or UIStarterPackV2Collect)
            && (popup is not UIStarGiftBoxClaim || UIStarGiftBoxClaim.IsFirstStar));
    }

    /// <summary>
    /// A lesson goes before a gift box, and a box before the highest popup, since that is the order
    /// in which the player has to deal with them. Null means that the map is free.
    /// </summary>
    static object? Front() => UIFocusHelper.IsActiveFocus() ? TutorialMapManager.Instance._currentTut
        : UIUtils.AnyGiftBoxActive() ? Scenes.First<GameRewardController>() : Popups().MaxBy(popup => popup.orderInLayer);

    /// <summary>
    /// Cuts the suffix of copied nodes: "UILevelGoal(Clone)" becomes "UILevelGoal", the name Stay
    /// looks for.
    /// </summary>
    static string NameOf(object front) => front switch
    {
        TutorialModel lesson => lesson.key_tut!,
        GameRewardController box => $"{Sight.Box}{box.Reason}",
        _ => ((Component)front).Node.Name.Replace("(Clone)", "", StringComparison.Ordinal),
    };

    void Answer(object front)
    {
        // The first fitting case wins, so the special popups have to stand before the general
        // UIPopWindows at the end.
        switch (front)
        {
            case TutorialModel { key_tut: "daily_bonus_iap" } when player != Player.TakesPacks: stage.Tap(beside); break;
            case TutorialModel: stage.Tap(Scenes.First<FocusActionHandle>() is { } hole ? TestStage.Middle(hole.Node) : beside); break;
            case GameRewardController box: box.OnClaimDone(); break;
            case LevelGoalController card: card.OnClickBtnPlay(); break;
            // Applies only until the first balloon has popped; after that the cases further down
            // decide.
            case MiniGameController { Popped: 0 } party: stage.Tap(TestStage.ButtonIn(party, "ballonsObj").Node); break;
            case SocialController when player == Player.Sociable && !SocialManager.Instance.IsJoinTeam(): JoinTeam(); break;
            case EventRace1vs1.UIEventRace1vs1Searching: stage.UntilHeard(() => Hurried(EventRace1vs1.EventManager.State != EventRace1vs1.Race1vs1State.Searching)); break;
            case AnHourEvent.UILeaderBoard when AnHourEvent.EventManager.GetEventContainer()!.GetMatchData() is { is_join: 1, is_ready: 0 }:
                stage.UntilHeard(() => Hurried(AnHourEvent.EventManager.GetEventContainer()!.GetMatchData()!.is_ready == 1));
                break;
            case AnHourEvent.UILeaderBoard when Scenes.First<AnHourEvent.UIRewardForJoining>() is { } hearts: hearts.Node.GetBelow<Button>()!.Click(); break;
            case UIPopWindows popup:
                // Taps beside the popup only if that point belongs to it, so the tap cannot hit
                // the map below. If nothing fits, nothing happens, and Stay asks again after
                // Looks.
                if (popup is ProfileController) popup.Node.GetBelow<TextInput>()!.Text = "Ada";
                if (ButtonOf(popup) is { } button) stage.Tap(button.Node);
                else if (Drawing.Hit(beside)?.Node.GetAbove<UIPopWindows>() == popup) stage.Tap(beside);
                break;
        }
    }

    void JoinTeam()
    {
        var open = stage.Post<APITeamOfferJoinResult>(new APITeamOfferJoin()).teamDatas[0];
        // Loads the team's data only once the server has answered the request to join.
        global::Social.API.SendRequestJoin(open.id, _ => SocialManager.Instance.LoadTeamDatas(null, true));
    }

    /// <summary>The server looks for rivals for some seconds of its time.</summary>
    bool Hurried(bool isDone)
    {
        // The argument was worked out before this step, so the result is one frame behind and the
        // wait ends a turn later.
        stage.Step(Frame);
        return isDone;
    }

    Button? ButtonOf(UIPopWindows popup)
    {
        List<Button> buttons = [];
        popup.Node.AllBelow(buttons);
        string[] wanted = popup is HappinessController ? [] : player == Player.TakesPacks && popup is OfferPopup ? ["btnBuy"]
            : player == Player.Sociable && IsContest(popup) ? ["btnStart", "startBtn", "btnContinue", "btnDownload"] : ["btnTut", "btnClaim", "btnOk"];
        // The wanted buttons come before the close button, whatever their place in the scene.
        // Covered or disabled ones are passed over, and null means that none can be pressed now.
        return buttons.Where(button => wanted.Contains(button.Node.Name)).Concat(buttons.Where(button => button == popup.btnClose || button.Node.Name == "btnClose"))
            .FirstOrDefault(button => button.Interactable && IsUnderPointer(button.Node));
    }

    static bool IsContest(UIPopWindows popup) => popup is RirarerEdedu.UIKRQuest or AnHourEvent.UIIntro or TsmEvent.UITsmBook
        or EventRace1vs1.UIIntroRace1vs1 or EventRace1vs1.UIEventRace1vs1;

    /// <summary>
    /// Tests the middle of the button as a tap would. A popup above it, switched-off input or a
    /// missing button all give false.
    /// </summary>
    static bool IsUnderPointer(Node? button) =>
        button is { ActiveInScene: true } && Input.Enabled && Drawing.Hit(TestStage.Middle(button))?.Node.GetAbove<Button>()?.Node == button;

    /// <summary>
    /// A snapshot that has the same keys each time, which Sight.Count relies on. Coins are those of
    /// the current restaurant, and HEART holds the endless time left, not a number of hearts.
    /// </summary>
    static Dictionary<REWARD_TYPE, int> Purse()
    {
        var currency = GameStage.Data.currency;
        Dictionary<REWARD_TYPE, int> has = [];
        foreach (var booster in Enum.GetValues<BOOST_TYPE>()) has[GameUtils.ConvertBoostTypeToRewardType(booster)] = currency.GetBooster(booster);
        has[REWARD_TYPE.COIN] = GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).Coins;
        (has[REWARD_TYPE.GEM], has[REWARD_TYPE.HEART]) = (currency.Gems, HeartController.GetTotalTimeRemainInfinity());
        return has;
    }

    void Until(Func<bool> isThere, string what)
    {
        // Checks before it steps, so a condition that already holds costs no time.
        for (var spent = 0.0; !isThere(); spent += Frame)
        {
            if (spent > Patience) Assert.Fail($"Still waiting for {what} {Visits.LastOrDefault()}");
            stage.Step(Frame);
        }
    }

    public void Dispose()
    {
        // The stage is null if no evening was played. Stage and server go first, since they may
        // still use the folder.
        stage?.Dispose();
        server.Dispose();
        Directory.Delete(data, true);
    }
}

/// <summary>
/// Names the side whose save RestartWithout throws away.
/// </summary>
enum Side { Server, Device }

enum Arrival { Start, Win, Loss }

/// <summary>The map between a level, or the title, and the next level.</summary>
sealed record Visit(int Won, Arrival By)
{
    /// <summary>
    /// In order of appearance; gains go to the last one.
    /// </summary>
    public List<Sight> Sights { get; } = [];

    /// <summary>How often the panels came into sight.</summary>
    public int Returns { get; set; }

    /// <summary>From the end of the win's coins until something opened, or the level's button was ready.</summary>
    public double Seconds { get; set; }

    /// <summary>The buttons on the free map.</summary>
    public string[] Offers { get; set; } = [];
    public string[] Events { get; set; } = [];

    public override string ToString() => $"({By}, {Won} won, {Seconds:0.0} s, {Returns} returns): {string.Join(", ", Sights)}";
}

/// <summary>A popup, a lesson or a gift box.</summary>
sealed record Sight(string Name, bool IsLesson)
{
    /// <summary>
    /// Put before the reason of a gift box, so that boxes can be told from popups by name.
    /// </summary>
    public const string Box = "box ";

    /// <summary>It came when the map looked ready, or on top of the level's card.</summary>
    public bool IsLate { get; init; }

    /// <summary>A lesson or another popup led to it.</summary>
    public bool IsFollowUp { get; init; }

    /// <summary>What the player got until the next thing came.</summary>
    public Dictionary<REWARD_TYPE, int> Gain { get; } = [];

    /// <summary>
    /// Adds up rises and ignores what is spent: 10, 15, 12, 14 gems in turn give 5 + 2 = 7.
    /// </summary>
    public void Count(Dictionary<REWARD_TYPE, int> before, Dictionary<REWARD_TYPE, int> after)
    {
        foreach (var (type, amount) in after)
            if (amount > before[type]) Gain[type] = Gain.GetValueOrDefault(type) + amount - before[type];
    }

    /// <summary>
    /// Brackets mark a follow-up, so a late one called X reads "late (X)".
    /// </summary>
    public override string ToString() => (IsLate ? "late " : "") + (IsFollowUp ? $"({Name})" : Name);
}
