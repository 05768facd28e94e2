using Gameplay;
using SkilletStorm.Server;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>
/// A new player in the whole game with its server: wins level after level, does as the chef says, takes every gift and closes all else.
/// Notes what the map shows on the way.
/// </summary>
sealed class Journey : IDisposable
{
    const double Frame = 0.1, LevelSeconds = 150, Looks = 0.5, Lingers = 1.5, Patience = 200;

    /// <summary>Who hoards gems gets fewer offers.</summary>
    const int MostGems = 60;

    static readonly Vector2 beside = new(100, 500);

    readonly GameServer server = new();
    readonly string data = Directory.CreateTempSubdirectory("skillet-test-").FullName;
    readonly bool takesPacks;
    ServerStage stage = null!;

    public Journey(bool takesPacks)
    {
        this.takesPacks = takesPacks;
        server.Files.AddShipped();
    }

    public List<Visit> Visits { get; } = [];

    static int Won => APIItemMapSupport.ListIdMap.Sum(GameStage.Player.GetRestaurantLevels);

    /// <summary>Starts the game anew, and stays on the map when so many levels are won in all.</summary>
    public void Evening(DateTime local, int until)
    {
        stage?.Dispose();
        stage = new("StartGame", data, server: server, now: local.ToUniversalTime());
        Chance.Seed(until);
        Services.Ads = new HomeAds();
        Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay!.Node.ActiveInScene, "the title");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay!);
        Until(() => GameUtils.InSceneMap() || GameplayManager.LevelStarted, "the game");
        foreach (var restaurant in APIItemMapSupport.ListIdMap) Play.LevelStage.GiveLessons(restaurant, 1);
        if (GameUtils.InSceneMap()) Stay(new(Won, IsStart: true), true);
        while (Won < until)
        {
            Win();
            Stay(new(Won, IsStart: false), Won < until);
        }
    }

    void Win()
    {
        Until(() => GameplayManager.LevelStarted, "the kitchen");
        stage.Step(LevelSeconds);
        GameStage.Data.currency.SetGem(Math.Min(GameStage.Data.currency.Gems, MostGems));
        GameplayManager.Coin = 200;
        GameplayManager.Instance.EndForTester(true);
        Until(() => Scenes.First<UIGameWin>() != null, "the win");
        stage.Step(Frame);
        Scenes.First<UIGameWin>()!.OnCLickButtonGreat();
        Until(() => GameUtils.InSceneMap() && Scenes.First<UIGameWin>() == null, "the map");
    }

    /// <summary>Lingers on the free map and on the level's card: what comes then would have passed a quicker player by, or stood in his way.</summary>
    void Stay(Visit visit, bool playsOn)
    {
        Visits.Add(visit);
        HashSet<object> seen = [];
        var (last, purse) = (Front(), Purse());
        double waited = 0, ready = 0;
        for (var spent = 0.0; GameUtils.InSceneMap(); spent += Frame, waited += Frame)
        {
            if (spent > Patience) Assert.Fail($"The map holds the player {visit}; the pointer finds {(Drawing.Hit(new(Screen.Width / 2, Screen.Height / 2)) is { } hit ? ScreenFaults.PathOf(hit.Node) : "nothing")}");
            var front = Front();
            if (front != null && seen.Add(front))
                visit.Sights.Add(new(NameOf(front), front is TutorialModel)
                {
                    IsLate = ready > 2 * Frame && front is not LevelGoalController || last is LevelGoalController && front is not TutorialModel,
                    IsFollowUp = last is TutorialModel && front is UIPopWindows and not OfferPopup && waited < 2 * Frame
                        || Popups().Exists(popup => popup != front),
                });
            visit.Sights.LastOrDefault()?.Count(purse, purse = Purse());
            if (front != last) (last, waited) = (front, 0);
            ready = front == null && WorldMapUIController.Instance is { IsHideCanvas: false } && IsUnderPointer(Scenes.Find("btnNextLevel") ?? Scenes.Find("btnReplayNextLevel"))
                ? ready + Frame : 0;
            if (ready > Lingers && !playsOn) return;
            if (ready > Lingers) UISelectLevel.Instance.OnClickBtnNextLevel(null);
            else if (front != null && waited > (front is LevelGoalController ? Lingers : Looks))
            {
                Answer(front);
                waited = 0;
            }
            stage.Step(Frame);
        }
    }

    static List<UIPopWindows> Popups()
    {
        List<UIPopWindows> popups = [];
        if (!PopupManager.Instance.IsNoActivePopup()) Scenes.All(popups);
        return popups.FindAll(popup => popup is not LoadingTime);
    }

    static object? Front() => UIFocusHelper.IsActiveFocus() ? TutorialMapManager.Instance._currentTut
        : UIUtils.AnyGiftBoxActive() ? Scenes.First<GameRewardController>() : Popups().MaxBy(popup => popup.orderInLayer);

    static string NameOf(object front) => front switch
    {
        TutorialModel lesson => lesson.key_tut!,
        GameRewardController box => $"{Sight.Box}{box.Reason}",
        _ => ((Component)front).Node.Name.Replace("(Clone)", "", StringComparison.Ordinal),
    };

    void Answer(object front)
    {
        switch (front)
        {
            case TutorialModel { key_tut: "daily_bonus_iap" } when !takesPacks: stage.Tap(beside); break;
            case TutorialModel: stage.Tap(Scenes.First<FocusActionHandle>() is { } hole ? TestStage.Middle(hole.Node) : beside); break;
            case GameRewardController box: box.OnClaimDone(); break;
            case LevelGoalController card: card.OnClickBtnPlay(); break;
            case MiniGameController { Popped: 0 } party: stage.Tap(TestStage.ButtonIn(party, "ballonsObj").Node); break;
            case UIPopWindows popup:
                if (popup is ProfileController) popup.Node.GetBelow<TextInput>()!.Text = "Ada";
                if (ButtonOf(popup) is { } button) stage.Tap(button.Node);
                else if (Drawing.Hit(beside)?.Node.GetAbove<UIPopWindows>() == popup) stage.Tap(beside);
                break;
        }
    }

    Button? ButtonOf(UIPopWindows popup)
    {
        List<Button> buttons = [];
        popup.Node.AllBelow(buttons);
        string[] wanted = popup is HappinessController ? [] : takesPacks && popup is OfferPopup ? ["btnBuy"] : ["btnTut", "btnClaim", "btnOk"];
        return buttons.Where(button => wanted.Contains(button.Node.Name)).Concat(buttons.Where(button => button == popup.btnClose || button.Node.Name == "btnClose"))
            .FirstOrDefault(button => button.Interactable && IsUnderPointer(button.Node));
    }

    static bool IsUnderPointer(Node? button) =>
        button is { ActiveInScene: true } && Input.Enabled && Drawing.Hit(TestStage.Middle(button))?.Node.GetAbove<Button>()?.Node == button;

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
        for (var spent = 0.0; !isThere(); spent += Frame)
        {
            if (spent > Patience) Assert.Fail($"Still waiting for {what} {Visits.LastOrDefault()}");
            stage.Step(Frame);
        }
    }

    public void Dispose()
    {
        stage?.Dispose();
        server.Dispose();
        Directory.Delete(data, true);
    }
}

/// <summary>The map between a win, or the title, and the next level.</summary>
sealed record Visit(int Won, bool IsStart)
{
    public List<Sight> Sights { get; } = [];

    public override string ToString() => $"{(IsStart ? "at the start after" : "after")} {Won}: {string.Join(", ", Sights)}";
}

/// <summary>A popup, a lesson or a gift box.</summary>
sealed record Sight(string Name, bool IsLesson)
{
    public const string Box = "box ";

    /// <summary>It came when the map looked ready, or on top of the level's card.</summary>
    public bool IsLate { get; init; }

    /// <summary>A lesson or another popup led to it.</summary>
    public bool IsFollowUp { get; init; }

    /// <summary>What the player got until the next thing came.</summary>
    public Dictionary<REWARD_TYPE, int> Gain { get; } = [];

    public void Count(Dictionary<REWARD_TYPE, int> before, Dictionary<REWARD_TYPE, int> after)
    {
        foreach (var (type, amount) in after)
            if (amount > before[type]) Gain[type] = Gain.GetValueOrDefault(type) + amount - before[type];
    }

    public override string ToString() => (IsLate ? "late " : "") + (IsFollowUp ? $"({Name})" : Name);
}
