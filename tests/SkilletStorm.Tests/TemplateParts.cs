namespace SkilletStorm.Tests;

/// <summary>One component with its widgets, without the screen around it.</summary>
static class TemplateParts
{
    public static T Copy<T>(Node template) where T : Component => template.GetBelow<T>(true)!.Node.Copy(null).Get<T>()!;

    public static void LevelTopBar() =>
        Copy<SupportUIGameplay>(Bundle.Open(Path.Combine(Content.FindFolder(), Content.BundleFolder, "gameplaygeneral"))!.Get<Node>("UI Canvas")!);
}
