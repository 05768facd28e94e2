/*
 * Opens the world map with made-up progress, alone or with a popup on top. ShowMap reads the name,
 * writes which restaurants are open, creates the managers, loads the map scene and leaves the
 * follow-up action to OpenIn. ShowOverMap finds a popup in mapPopups, uses WinFirst, TakeGifts and
 * HoldOffersBack to settle what would otherwise come up first, and then goes through ShowMap.
 * Progress has to be written before the scene loads, because the map starts from that data.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// "map/2" is the map of a player who has opened two restaurants and sees the second; with "map/2/new" it opens just now, with "map/2/all" every
// button shows, as if all offers and events ran at once.
public static partial class ScreenPreview
{
    const string Map = "map/", MapPopups = "Prefabs/UI/Map/";
    const float MapIsThere = 1.5f;

    static void ShowMap(string name, Action? onThere = null)
    {
        var parts = name.Split('/');
        var open = int.Parse(parts[1], CultureInfo.InvariantCulture);
        // With "map/2" the first restaurant is unlocked, finished and has its gift claimed, while
        // the second is only unlocked. Numbers beyond the list stop at its end.
        for (var index = 0; index < open && index < APIItemMapSupport.ListIdMap.Count; index++)
        {
            var restaurant = APIItemMapSupport.ListIdMap[index];
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            // Only the last opened restaurant in a "new" map gets 0, which leaves its opening
            // still to be shown.
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = index == open - 1 && parts.Contains("new") ? 0 : 1;
            if (index == open - 1) continue;
            DataManager.GetInstance().SetRestaurantLevels(restaurant, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
            APIItemMapSupport.SetKeyClaimGiftUnlockRest(restaurant);
        }
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, 1, 1);
        // The index counts from 0, so open - 1 is the restaurant opened last.
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, APIItemMapSupport.GetIdRestaurantByIndex(open - 1));
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        var application = Filling("Application");
        application.Add<GameManager>();
        application.Add<Hearthkit.MonoManager>();
        if (App.IsDeveloper) GameManager.Instance.NeedCheckTesterDevice();
        if (!parts.Contains("daily")) DailyBonusManager.Claim();
        TsmEvent.EventManager.onUpdateBtnMap += TsmEvent.EventManager.SetIntroShown; // the event is known only later
        EventSP.SpecialEventManager.Renew();
        EventSP.SpecialEventManager.SetShownToday();
        EventCL.EventManager.CheckHasEvent();
        if (EventCL.EventManager.GetCurrentEventData() is { } recipe) EventCL.EventManager.SetKeyShowPopupOneTime(recipe.event_id);
        Scenes.Load(SceneName.SCENE_MAP);
        if (parts.Contains("all"))
        {
            // The tutorial list is emptied first, and "all" replaces whatever action the caller
            // passed.
            TutorialMapManager.ListTutorial.Clear();
            onThere = () => ShowAllButtons();
        }
        OpenIn(MapIsThere, onThere);
    }

    /// <summary>All that can be there together. The map no longer asks whether they should.</summary>
    public static List<Node> ShowAllButtons()
    {
        // These two are filtered out by name below, so they are neither switched on nor returned.
        string[] inTurns = ["krLike", "krStar"];
        var map = WorldMapUIController.Instance;
        // Stops the map's scheduled work, which could otherwise change the buttons again after
        // they are switched on.
        map.UnscheduleAll();
        Node[] panels = [map.scrollGroupBtnLeft.Content, map.scrollGroupBtnRight.Content, map.uibottom.Node.Find("days")!, map.Node.GetBelow<WinningStreakController>()!.Node];
        // Takes all direct children of the panels, but only those with a Button from the bottom
        // bar itself, as it also holds other nodes. Of several nodes with the same name only the
        // first is kept.
        List<Node> buttons = [.. panels.SelectMany(In).Concat(In(map.uibottom.Node).Where(node => node.Get<Button>() != null))
            .DistinctBy(button => button.Name).ExceptBy(inTurns, button => button.Name)];
        buttons.ForEach(button => button.Active = true);
        return buttons;

        static IEnumerable<Node> In(Node panel) => Enumerable.Range(0, panel.ChildCount).Select(panel.Child);
    }

    /// <returns>False for what opens without the map.</returns>
    static bool ShowOverMap(string name)
    {
        // The key has no folder prefix but keeps its "+" suffix, which the checks below rely on.
        var key = name.Replace(MapPopups, "", StringComparison.Ordinal);
        if (!mapPopups.TryGetValue(key, out var popup)) return false;
        WinFirst(popup.Won, key == "UICanvasMap+gift");
        // Winning enough levels makes the next restaurant due. It is settled here for every key
        // except the one that is meant to show the unlocking.
        if (APIItemMapSupport.CheckCanToUnlockNextRest(1) && key != "UICanvasMap+unlock")
        {
            APIItemMapSupport.SetKeyClaimGiftUnlockRest(1); // or the party for the next island would open as well
            APIItemMapSupport.UpdateKeyUnlockForRest(2);
        }
        HoldLessonsBack();
        if (AchievementManager.IsUnlocked()) DataManager.GetDataModel().tutorial.SetInt("unlock_achi", 1);
        // A suffix leaves in place one thing that is otherwise held back: "+lesson" keeps
        // next_level untouched, "+season" keeps FIRST_TIME, and "+offers" further down keeps the
        // offer tables.
        if (!name.EndsWith("+lesson", StringComparison.Ordinal)) DataManager.GetDataModel().tutorial.SetInt("next_level", 1);
        if (!name.EndsWith("+season", StringComparison.Ordinal)) DataManager.GetDataModel().dataRoyalPass.FIRST_TIME = 1;
        TakeGifts(name);
        if (!name.EndsWith("+offers", StringComparison.Ordinal)) HoldOffersBack();
        DataManager.GetDataModel().currency.Coins = 1250;
        DataManager.GetDataModel().currency.SetGem(85);
        // Keys that begin with "daily_bonus" open "map/1/daily", which keeps ShowMap from claiming
        // the bonus.
        ShowMap(Map + (key.StartsWith("daily_bonus", StringComparison.Ordinal) ? "1/daily" : "1"), popup.Open);
        return true;
    }

    /// <summary>
    /// Records the first levels of a restaurant as won, with one star each: 7 gives levels 1 to 7
    /// stage 1 and a total of 7 stars. Chests at gates up to that level are marked as claimed,
    /// unless areChestsDue leaves them waiting.
    /// </summary>
    static void WinFirst(int won, bool areChestsDue = false, int restaurant = 1)
    {
        DataManager.GetInstance().SetRestaurantLevels(restaurant, won);
        for (var level = 1; level <= won; level++) DataManager.GetInstance().SetLevelStage(restaurant, level, 1);
        GameUtils.GetDataRest(restaurant).Stars = won;
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(restaurant)!.unlock_data)
            if (gate.level <= won && !areChestsDue) APILevelSupport.SetKeyClaimGiftState(restaurant, gate.level);
    }

    /// <summary>The map would hand them over before anything else is seen.</summary>
    static void TakeGifts(string name)
    {
        // Claims boxes until none is due in any restaurant. The loop ends only because a claimed
        // box is no longer returned as due.
        if (!name.EndsWith("+stars", StringComparison.Ordinal))
            foreach (var restaurant in APIItemMapSupport.ListIdMap)
                while (StarGiftBoxManager.GetDueBox(restaurant) is { } box) StarGiftBoxManager.Claim(restaurant, box);
        // "+late" sets the bonus index and claims nothing. Other names with "daily" in them are
        // left alone as well, so that there is still a bonus to collect.
        if (name.EndsWith("+late", StringComparison.Ordinal)) DataManager.GetDataModel().dailyBonus.SetInt("last_idx", 3);
        else if (!name.Contains("daily", StringComparison.Ordinal)) DailyBonusManager.Claim();
        if (name.EndsWith("+streak", StringComparison.Ordinal))
            for (var win = 0; win < 3; win++) WinningStreakManager.CountWinning();
        if (name.EndsWith("+back", StringComparison.Ordinal))
            DataManager.GetDataModel().common.SetString("wcb_t", DateTimeUtils.ToShortDateStringExact(Clock.Local.AddDays(-20)));
        AchievementManager.SortListAchievement();
        // Names with "Alert" skip this call, since they need the achievement state that it would
        // change.
        if (!name.Contains("Alert", StringComparison.Ordinal)) AchievementManager.SetRecomentForList();
    }
}
