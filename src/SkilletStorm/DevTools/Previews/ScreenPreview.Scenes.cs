/*
 * Previews whole scenes, the loading covers between them and some loose parts of the interface.
 * AddScenes fills Openers, Samples and levelPopups; "starts" holds the ways into the real game,
 * and Scenery lists the places to visit. Scenery gives each restaurant a kitchen by its id and an
 * island by its place in the list, counted from 1, so ids 1 and 2 at the front yield islands 1 and
 * 2. Parts that no popup opens are copied onto the popup canvas, either from Content or, through
 * CopyFrom, from a bundle.
 */
namespace SkilletStorm;

// Whole scenes, and what stands between two of them.
public static partial class ScreenPreview
{
    /// <summary>
    /// Time between opening a loading cover and allowing its scene. Both covers use it, so they
    /// stay equally long.
    /// </summary>
    const float CoverStays = 8;

    /// <summary>The game as it really starts, with its own managers: what happens once the title is asked for.</summary>
    static readonly Dictionary<string, Action> starts = new()
    {
        ["start/title"] = () => { },
        ["start/loading"] = () => Tween.Delay(1, () => Scenes.Load(SceneName.SCENE_DOWNLOAD_DATA)).InRealTime(),
        ["start/scenario"] = () => DeveloperTools.Open("all"),
    };

    /// <summary>Each kitchen and each island once.</summary>
    static IEnumerable<string> Scenery => APIItemMapSupport.ListIdMap
        .SelectMany((restaurant, index) => new[] { $"{Level}{restaurant}/1", $"{Map}{index + 1}" }).Append(Level + "1");

    static void AddScenes()
    {
        Openers["UILoadingScene"] = () =>
        {
            // The cover is told not to activate its scene by itself, so it stays until the delayed
            // call below allows it.
            PopupManager.Instance.CreatLoadingScene(SceneName.SCENE_BLANK, isAllowActiveScene: false, showTips: true);
            Tween.Delay(CoverStays, () => LoadingController.Instance.AllowActiveScene()).InRealTime();
        };
        Openers["UILoadingScene2"] = () =>
        {
            PopupManager.Instance.CreateLoadingScene2(SceneName.SCENE_BLANK, isAllowActiveScene: false);
            // This cover is looked up in the scenes when the delay ends, and it must still exist
            // then.
            Tween.Delay(CoverStays, () => Scenes.First<LoadingController2>()!.AllowActiveScene()).InRealTime();
        };
        Openers["UILoadingTime"] = () => PopupManager.Instance.CreateLoadingTime(6);
        levelPopups["UITimeUp"] = (6, () => PopupManager.Instance.OpenPopupWindows(LevelPopups + "UITimeUp", popup => ((UITimeUp)popup!).PlayAnimText()));
        Openers["UIGoal"] = () => ShowLevel(Level + "1/13", () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIGoal"));
        // These need nothing.
        foreach (var name in (ReadOnlySpan<string>)
            ["UIUpdateVersion", "UIUpdateReward", "UIReconnect", "UIDeleteProgress", "UIDeleteConfirm", "UIDeleteSuccess", "UIFocusHelper"])
            Samples[name] = default;
        // One entry for each restaurant: id 2 gives "MenuEmpty+2" and its level 28. The loop
        // variable is new on each round, so every action keeps its own id.
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
            Openers[$"MenuEmpty+{restaurant}"] = () => ShowLevel($"{Level}{restaurant}/28", () =>
            {
                Gameplay.UIManager.Instance.ChangeMenuState(true);
                Gameplay.UIManager.Instance.KeepMenuUntilClick();
            });
        // The copies are switched on explicitly, so a template that is stored inactive shows up
        // too.
        foreach (var (bundle, part) in (ReadOnlySpan<(string, string)>)
            [("eventpopup", "FestivalButton"), ("holiday_1", "HolidayButton1"), ("royal_pass_default3", "btnRPInside"), ("gameplaygeneral", "HeatTimer")])
            Openers[part] = () => CopyFrom(bundle, part).Active = true;
        // WithTeams runs inside the level's callback, so the scores are copied only when both the
        // level and the team data are there. The copy gets a canvas of its own to be put on the
        // popup layer.
        Openers["TeamScores"] = () => ShowLevel(Level + "1/13", () => WithTeams(true, () =>
            Content.Get<Node>(MapPopups + "Parts/TeamScores")!.Copy(PopupManager.Instance.uiCanvas!.Node).Add<Canvas>().Layer = PopupManager.UI_LAYER));
        Openers["UICheat"] = () => ShowLevel(Level + "1/13", () => Content.Get<Node>("Prefabs/UI/Common/UICheat")!.Copy(null));
    }

    /// <summary>
    /// Opens a bundle of the build folder by name and copies one template onto the popup canvas.
    /// Bundle and template must both exist, as neither result is tested for null.
    /// </summary>
    static Node CopyFrom(string bundle, string template) =>
        Bundle.Open(Path.Combine(Files.Build, "bundles", bundle))!.Get<Node>(template)!.Copy(PopupManager.Instance.uiCanvas!.Node);
}
