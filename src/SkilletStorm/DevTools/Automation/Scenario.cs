using System.Collections;
using System.Globalization;
using Gameplay;

namespace TestAutomation;

/// <summary>One of the scripted players. It registers itself by the name of what it plays.</summary>
public abstract class Scenario : Component
{
    /// <summary>How often it looks, and how long it waits for anything, in seconds of the game.</summary>
    protected const float Interval = 1, Patience = 30, Pause = 2;
    const float LongestLesson = 240;

    protected static AutomationMaster Master => AutomationMaster.Instance!;

    protected static Wait Rest => Wait.Seconds(Pause);

    protected void Log(string text, params object?[] values) => Logger.Instance.Test(GetType(), text, values);

    /// <summary>Looks for it anew each time.</summary>
    protected static IEnumerator UntilUsable(Func<Node?> find) =>
        Master.WaitFor(() => Master.IsActiveVisibleAndInteractable(find()), Interval, Patience);

    protected static IEnumerator UntilUsable(string name) => UntilUsable(() => Master.FindByName(name));

    protected static void Press(string name) => Master.ClickButton(Master.FindByName(name));

    // What a lesson shows

    /// <summary>The chef's words: their button, where they have one.</summary>
    protected static Node? Bubble() => Master.FindByName("btnOke") ?? Master.FindByName("bubbleGo");

    /// <summary>The place at which the hand points.</summary>
    protected static Node? Circle() => Master.FindByName("handImg") != null ? Scenes.First<FocusActionHandle>()?.Node : null;

    static bool IsTeaching => GameUtils.InSceneMap() ? TutorialMapManager.Instance.CheckHasCurrentTutorial() : TutorialManager.HasTutorial();

    protected static void PressCircle(Node circle)
    {
        Master.ClickButton(circle);
        if (circle.Get<FocusActionHandle>() is { } hole && UIFocusHelper.Instance.WaitsForDoubleTap(hole.focusIndex)) Master.ClickButton(circle);
    }

    /// <summary>Does as the chef says, until there is nothing left to learn.</summary>
    protected IEnumerator FollowLesson()
    {
        Log("Wait bubble show");
        yield return UntilUsable(() => Bubble() ?? Circle());
        Log("Finish Wait bubble show");
        yield return Rest;
        var (bubbles, circles) = (0, 0);
        for (var waited = 0f; IsTeaching && waited < LongestLesson; waited += Pause)
        {
            if (Circle() is { } circle)
            {
                PressCircle(circle);
                Log($"{Nth(++circles)} click circle_select_1");
            }
            else if (Bubble() is { } bubble)
            {
                Master.ClickButton(bubble);
                Log($"{Nth(++bubbles)} click bubble");
            }
            yield return Rest;
        }
        Log("Finish");
    }

    static string Nth(int number) => number.ToString(CultureInfo.InvariantCulture)
        + (number % 100 is 11 or 12 or 13 ? "th" : (number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });

    static readonly string[] answers = ["btnClaim", "btnTake", "btnCollect", "btnOk", "btnClose"];

    /// <summary>Back on the map: takes what is given there and closes what is only told, until the map is free or the chef points at something.</summary>
    protected IEnumerator ArriveOnMap()
    {
        Log("Wait SceneMap");
        yield return Master.WaitFor(GameUtils.InSceneMap, Interval, Patience);
        yield return Rest;
        List<UIPopWindows> popups = [];
        for (var free = 0; free < 2 && Circle() == null; free++)
        {
            popups.Clear();
            Scenes.All(popups);
            if (popups.Count > 0)
            {
                free = -1;
                Log("Closes {0}", popups[^1].Node.Name);
                List<Button> buttons = [];
                popups[^1].Node.AllBelow(buttons);
                var answer = answers.Select(name => buttons.Find(button => button.Node.Name == name && Master.IsActiveVisibleAndInteractable(button.Node)))
                    .FirstOrDefault(button => button != null);
                if (answer != null) Master.ClickButton(answer.Node);
                else popups[^1].OnClickBtnClose();
            }
            yield return Rest;
        }
    }

    /// <summary>From the goal of a level into it.</summary>
    protected IEnumerator PlayFromGoal()
    {
        yield return UntilUsable("UILevelGoal(Clone)");
        yield return Rest;
        Press("btnPlay");
        Log("Finish");
    }
}

/// <summary>The title is no scenario, but every one begins behind it.</summary>
static class TitleScreen
{
    public static IEnumerator Leave()
    {
        var master = AutomationMaster.Instance!;
        while (Scenes.Active == SceneName.SCENE_START_GAME || Scenes.Active == "")
        {
            if (master.IsActiveVisibleAndInteractable(master.FindByName("txtPlay")))
            {
                yield return Wait.Seconds(1.2f);
                master.ClickButton(master.FindByName("objButtonPlay"));
            }
            yield return Wait.Seconds(0.5f);
        }
    }
}
