using Gameplay;
using SkilletStorm.Tests.Data;
using static SkilletStorm.Tests.ScreenFaults;

namespace SkilletStorm.Tests.Walks;

// What must hold whatever he does.
sealed partial class Walk
{
    /// <summary>Without anything new. The wheel alone can hold him for a minute.</summary>
    const double Patience = 80;

    /// <summary>After a bad line the game pauses ever longer between two pushes.</summary>
    const double LongestRetry = 160;

    static readonly string[] onward = ["btnNextLevel", "btnReplayNextLevel", "btnPlay", "btnGreat", "btnRetry"];

    /// <summary>What a gift box can hold and a purse can count.</summary>
    static readonly Dictionary<REWARD_TYPE, string> kinds = new(
    [
        new(REWARD_TYPE.GEM, "gems"), new(REWARD_TYPE.COIN, "coins"),
        .. from booster in Enum.GetValues<BOOST_TYPE>()
           where booster < BOOST_TYPE.BOOST_TYPE_COUNT
           select KeyValuePair.Create(GameUtils.ConvertBoostTypeToRewardType(booster), $"{booster}"),
    ]);

    readonly HashSet<GameRewardController> boxes = [];
    Dictionary<string, int> has = [];
    bool isReplaced, isDailyDue, hasSignedIn;

    /// <summary>Nobody owes anything, and a gift is his as soon as its box opens, once.</summary>
    void Check()
    {
        if (!DataManager.IsInstanced) return;
        var had = has;
        has = Purse();
        var wasDailyDue = isDailyDue;
        isDailyDue = DailyBonusManager.GetDayRewards() != -1;
        Assert.All(has, amount => Assert.True(amount.Value >= 0, $"{amount.Key} is {amount.Value}"));
        List<GameRewardController> open = [];
        Scenes.All(open);
        Dictionary<string, int> gifts = [];
        foreach (var box in open.Where(boxes.Add))
            // Else his since the letter came, the wheel began to turn, or the cup let him in.
            if ((string?)box.Reason is not ("REMOTE_UPDATE" or "SPIN_WHEEL" or "REWARD_JOIN_EVENT_CT")) Add(box.Rewards, gifts);
        foreach (var (kind, amount) in isReplaced ? [] : gifts)
        {
            var more = has[kind] - had.GetValueOrDefault(kind) - amount;
            // A level pays coins too, and the day's gift has no box, nor has that for signing in where a level is near.
            Assert.True(more == 0 || more > 0 && (kind == "coins" || wasDailyDue && !isDailyDue || hasSignedIn),
                $"{amount} {kind} as a gift, and {had.GetValueOrDefault(kind)} became {has[kind]}");
        }
        isReplaced = hasSignedIn = false;
    }

    static void Add(List<GameRewardItem> rewards, Dictionary<string, int> to)
    {
        foreach (var item in rewards)
            if (kinds.TryGetValue((REWARD_TYPE)item.type, out var kind)) to[kind] = to.GetValueOrDefault(kind) + item.quantity;
    }

    /// <summary>What a kitchen needs that has just opened, however long the evening was.</summary>
    void AssertLight()
    {
        var load = (Nodes: Scenes.RootList.Sum(Count), StageHost.Frames.Count, Tweens: StageHost.Tweens.Count - stage.OnTheWay, Routines: StageHost.Routines.Count, Calls: StageHost.Schedule.Count);
        Assert.True(load is { Nodes: < 1500, Count: < 1000, Tweens: < 40, Routines: < 40, Calls: < 40 }, $"too much is left: {load}");
        Assert.True(PopupManager.Instance.IsNoActivePopup() || APIServerManager.Instance.IsChooseData, "a popup stands over the kitchen");

        static int Count(Node node) => 1 + node.Nodes.Sum(Count);
    }

    /// <summary>As one who wants to get on: to the map, and from there into a level.</summary>
    void FindWayOn()
    {
        Note("wants to play a level");
        var isBack = false;
        Dictionary<string, int> tries = [];
        for (var end = stage.Now.AddSeconds(Patience); !isBack || !GameplayManager.LevelStarted; isBack |= GameUtils.InSceneMap())
        {
            Assert.True(stage.Now < end, isBack ? "no way into a level" : "no way back to the map");
            if (Scenes.Active == "quit") Restart(true, 0); // he may have said so himself a moment ago
            (stage.IsConnected, stage.Lag) = (true, 0);
            GameStage.Data.currency.Heart = 5;
            if (IsCooking) EndLevel(true);
            var things = Things();
            if (things.Count == 0)
            {
                Wait(0.5);
                continue;
            }
            var (node, at) = things.MinBy(thing => tries.GetValueOrDefault(PathOf(thing.Key)) / (1.0 + Lure(thing.Key)) - Lure(thing.Key) + chance.NextDouble());
            var path = PathOf(node);
            if (tries.TryAdd(path, 0)) end = stage.Now.AddSeconds(Patience);
            if (node.Name == onward[0] && tries[path] == 0) LookAtPurse(node);
            // Where no level is left he looks for one on another island.
            if (onward[0] == node.Name && tries[path] % 2 == 1) TurnMap(Math.Sign(GameplayManager.CurrentRestaurant - APIItemMapSupport.GetMapToScroll()));
            else Tap(path, at);
            Wait(0.5);
            Check();
            tries[path]++;
        }
    }

    /// <summary>The map has come to rest: its counters show what he has.</summary>
    void LookAtPurse(Node play)
    {
        Wait(2);
        if (!Things().ContainsKey(play)) return; // something has opened
        Assert.Equal((GameStage.Data.currency.Gems, GameStage.Data.currency.Coins), (Shown("txtGem"), Shown("txtCoin")));
    }

    static int Shown(string counter) => Scenes.Find(counter)!.Get<Label>()!.ShownNumber();

    /// <summary>How much a thing promises to lead on.</summary>
    static int Lure(Node node) => node.Get<FocusActionHandle>() != null ? 3 : onward.Contains(node.Name) ? 2
        : node.GetAbove<UIPopWindows>() is { } popup && (popup.btnClose?.Node == node || popup.btnOutSide?.Node == node) ? 1 : 0;

    /// <summary>On a good line the save on the disk and the one on the server agree.</summary>
    void ComeToRest()
    {
        for (var end = stage.Now.AddSeconds(LongestRetry); !ServerStage.IsAllPushed; Wait(0.5))
        {
            Assert.True(stage.Now < end, "the save does not get to the server");
            if (!APIServerManager.Instance.IsChooseData) continue;
            FindWayOn(); // he has to say which one goes on, and may do much more on the way
            end = stage.Now.AddSeconds(LongestRetry);
        }
        stage.AssertSaved();
    }

    static Dictionary<string, int> Purse()
    {
        var currency = GameStage.Data.currency;
        Dictionary<string, int> has = new() { ["gems"] = currency.Gems, ["coins"] = currency.Coins, ["stars"] = currency.TotalStars };
        foreach (var booster in Enum.GetValues<BOOST_TYPE>()) has[$"{booster}"] = currency.GetBooster(booster);
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            var books = GameUtils.GetDataRest(restaurant);
            (has[$"levels {restaurant}"], has[$"stars {restaurant}"], has[$"keys {restaurant}"]) = (books.Levels, books.Stars, books.TotalKeys);
        }
        // What lies in open boxes is his already.
        if (GameStage.Data.common.GetString("rewards_waiting") is { Length: > 0 } owed)
            foreach (var box in Json.Read<List<List<GameRewardItem>>>(owed)!) Add(box, has);
        return has;
    }

    /// <summary>For whoever has to find out what went wrong.</summary>
    static string Place()
    {
        List<UIPopWindows> popups = [];
        Scenes.All(popups);
        var middle = Drawing.Hit(new(Screen.Width / 2, Screen.Height / 2))?.Node;
        return $"{Scenes.Active} of {GameplayManager.CurrentRestaurant} with {string.Join(", ", popups.Select(popup => PathOf(popup.Node)))}; input {Input.Enabled}, "
            + $"level {GameplayManager.LevelStarted}, lesson {UIFocusHelper.IsActiveFocus()}, the pointer finds {(middle == null ? "nothing" : PathOf(middle))}";
    }
}
