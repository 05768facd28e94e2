using Gameplay;
using SkilletStorm.Tests.Data;
using static SkilletStorm.Tests.ScreenFaults;

namespace SkilletStorm.Tests.Walks;

// What must hold whatever he does.
sealed partial class Walk
{
    /// <summary>Without anything new.</summary>
    const double Patience = 60;

    /// <summary>After a bad line the game pauses ever longer between two pushes.</summary>
    const double LongestRetry = 160;

    static readonly string[] onward = ["btnNextLevel", "btnReplayNextLevel", "btnPlay", "btnGreat", "btnRetry"];

    void Check()
    {
        if (DataManager.IsInstanced) Assert.All(Purse(), amount => Assert.True(amount.Value >= 0, $"{amount.Key} is {amount.Value}"));
    }

    /// <summary>As one who wants to get on: to the map, and from there into a level.</summary>
    void FindWayOn()
    {
        Note("wants to play a level");
        if (Scenes.Active == "quit") Restart(true, 0);
        stage.IsConnected = true;
        GameStage.Data.currency.Heart = 5;
        var isBack = false;
        Dictionary<string, int> tries = [];
        for (var end = stage.Now.AddSeconds(Patience); !isBack || !GameplayManager.LevelStarted; isBack |= GameUtils.InSceneMap())
        {
            Assert.True(stage.Now < end, isBack ? "no way into a level" : "no way back to the map");
            if (IsCooking) EndLevel(true);
            var things = Things();
            if (things.Count == 0)
            {
                Wait(0.5);
                continue;
            }
            var (node, at) = things.MinBy(thing => tries.GetValueOrDefault(PathOf(thing.Key)) - 3 * Lure(thing.Key));
            var path = PathOf(node);
            if (tries.TryAdd(path, 0)) end = stage.Now.AddSeconds(Patience);
            // Where no level is left he looks for one on another island.
            if (onward[0] == node.Name && tries[path] % 2 == 1) TurnMap(Math.Sign(GameplayManager.CurrentRestaurant - APIItemMapSupport.GetMapToScroll()));
            else Tap(path, at);
            Wait(0.5);
            tries[path]++;
        }
    }

    /// <summary>How much a thing promises to lead on.</summary>
    static int Lure(Node node) => node.Get<FocusActionHandle>() != null ? 3 : onward.Contains(node.Name) ? 2
        : node.GetAbove<UIPopWindows>() is { } popup && (popup.btnClose?.Node == node || popup.btnOutSide?.Node == node) ? 1 : 0;

    /// <summary>The save on the disk and the one on the server agree.</summary>
    void ComeToRest()
    {
        for (var end = stage.Now.AddSeconds(LongestRetry); !ServerStage.IsAllPushed; Wait(0.5))
            Assert.True(stage.Now < end, $"the save does not get to the server: {DataLoginUtils.IsLoginedServer()} {DataLoginUtils.IsSaveAwaited} {DataSyncUtils.IsNeedSync()} {DataLoginUtils.SyncAllDatas} {DataLoginUtils.SyncForceLastDeviceId}");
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
        return has;
    }

    static string Place()
    {
        List<UIPopWindows> popups = [];
        Scenes.All(popups);
        return $"{Scenes.Active} {string.Join(" ", popups.Select(popup => popup.Node.Name))} {GameplayManager.CurrentRestaurant}";
    }
}
