using TestAutomation;

namespace SkilletStorm;

/// <summary>What a game has that was started with its developers' tools, from the first frame to the last.</summary>
public static class DeveloperTools
{
    /// <param name="scenario">Plays this one by itself, or "all".</param>
    public static void Open(string? scenario)
    {
        Content.Get<Node>("DevTools/Developer")?.Copy(null);
        Hearthkit.SpineController.IsSwitchedOn = name => Hearthkit.Cheat.Get(name);
        if (scenario == null || Content.Get<Node>("DevTools/Automation") is not { } template) return;
        template.Copy(null).Get<TestAutomationInitializer>()!.Scenario = scenario;
    }
}
