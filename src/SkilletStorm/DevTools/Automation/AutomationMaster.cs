using System.Collections;

namespace TestAutomation;

/// <summary>Runs scenarios that play the living game, and gives them what they need: eyes, patience and a finger.</summary>
public sealed class AutomationMaster : Component
{
    static AutomationMaster? _instance;

    readonly Dictionary<string, Func<IEnumerator>> _tests = [];

    /// <summary>Found at its first use; null where there is none.</summary>
    public static AutomationMaster? Instance => _instance.IsAlive() ? _instance : _instance = Scenes.First<AutomationMaster>();

    static AutomationMaster() => StageHost.Stopped += () => _instance = null;

    protected override void OnCreated() => Node.KeepOverScenes();

    public IEnumerable<string> Keys => _tests.Keys;

    public void Register(string key, Func<IEnumerator> test) => _tests[key] = test;

    /// <summary>A new run from the first step on.</summary>
    public Routine LaunchTest(string key) =>
        Run(_tests.TryGetValue(key, out var test) ? test() : throw new ArgumentException($"There is no scenario \"{key}\", only {string.Join(", ", _tests.Keys)}"));

    /// <summary>Goes on when the condition holds, or when there was no more patience. Who waits does not learn which.</summary>
    public IEnumerator WaitFor(Func<bool>? condition, float intervalSecond, float timeout)
    {
        if (condition == null)
        {
            Log("WaitFor condition == null");
            yield break;
        }
        for (var waited = 0f; !condition(); )
        {
            yield return Wait.Seconds(intervalSecond);
            waited += intervalSecond;
            if (timeout > waited) continue;
            Log("WaitFor timeout");
            yield break;
        }
    }

    static void Log(string text) => Logger.Instance.Test(typeof(AutomationMaster), text);

    /// <summary>As a finger would, but whatever lies over it, and also a button that waits.</summary>
    public void ClickButton(Node? node)
    {
        if (!node.IsAlive()) return;
        if (node.Get<Button>() is { } button)
        {
            var may = button.Interactable;
            button.Interactable = true;
            button.Click();
            button.Interactable = may;
        }
        else Input.PressOn(node);
    }

    public bool IsActiveVisibleAndInteractable(Node? node) => node.IsAlive() && node.ActiveInScene
        && node.Get<Button>() is null or { Interactable: true } && node.Get<Toggle>() is null or { Interactable: true }
        && node.Get<TextInput>() is null or { Interactable: true };

    public Node? FindByName(string name) => Scenes.Find(name);

    /// <summary>Also a hidden one.</summary>
    public Node? FindByName(string name, Node parent) => parent.Find(name);
}
