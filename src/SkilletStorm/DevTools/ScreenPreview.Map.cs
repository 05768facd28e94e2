/*
 * Builds the progress of a player with a given number of open restaurants and then loads the map
 * scene. ShowMap reads the number and the options from the name, writes the saved data, sets up
 * the managers and loads the scene last. ShowAllButtons follows on a timer, as it needs the map's
 * controller to exist.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// "map/2" is the map of a player who has opened two restaurants and sees the second; with "map/2/new" it opens just now, with "map/2/all" every
// button shows, as if all offers and events ran at once.
public static partial class ScreenPreview
{
    const string Map = "map/";
    /// <summary>
    /// Seconds of real time between the call that loads the scene and ShowAllButtons.
    /// </summary>
    const float MapIsThere = 1.5f;

    /// <summary>
    /// The second part must be a whole number, or parsing throws. Options are looked for anywhere
    /// among the parts, so they combine in any order, as in "map/2/new/daily".
    /// </summary>
    static void ShowMap(string name)
    {
        var parts = name.Split('/');
        var open = int.Parse(parts[1], CultureInfo.InvariantCulture);
        // The second bound keeps a number larger than the list from reading past its end.
        for (var index = 0; index < open && index < APIItemMapSupport.ListIdMap.Count; index++)
        {
            var restaurant = APIItemMapSupport.ListIdMap[index];
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            // With "map/2/new" index 0 gets 1 and index 1 gets 0; without "new" both get 1.
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = index == open - 1 && parts.Contains("new") ? 0 : 1;
            // The last restaurant keeps its levels as they are; those before it are completed and
            // their gifts marked as claimed.
            if (index == open - 1) continue;
            DataManager.GetInstance().SetRestaurantLevels(restaurant, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
            APIItemMapSupport.SetKeyClaimGiftUnlockRest(restaurant);
        }
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, 1, 1);
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, APIItemMapSupport.GetIdRestaurantByIndex(open - 1));
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        var application = new Node("Application");
        application.Add<GameManager>();
        application.Add<Hearthkit.MonoManager>();
        if (App.IsDeveloper) GameManager.Instance.NeedCheckTesterDevice();
        if (!EffectManager.IsInstanced) new Node("Effects").Add<EffectManager>();
        // With "daily" the bonus stays unclaimed.
        if (!parts.Contains("daily")) DailyBonusManager.Claim();
        TsmEvent.EventManager.SetIntroShown();
        EventSP.SpecialEventManager.SetShownToday();
        if (EventCL.EventManager.eventData is { } recipe) EventCL.EventManager.SetKeyShowPopupOneTime(recipe.event_id);
        Scenes.Load(SceneName.SCENE_MAP);
        if (parts.Contains("all")) Tween.Delay(MapIsThere, ShowAllButtons).InRealTime();
    }

    static void ShowAllButtons()
    {
        if (WorldMapUIController.Instance is not { } map) return;
        // A column that is missing has a null count, and comparing with null is false, so its loop
        // does not run.
        foreach (var column in (ReadOnlySpan<Node?>)[map.scrollGroupBtnLeft?.Content, map.scrollGroupBtnRight?.Content, map.uibottom?.Node])
            for (var index = 0; index < column?.ChildCount; index++) column.Child(index).Active = true;
    }
}
