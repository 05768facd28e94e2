using System.Globalization;

namespace SkilletStorm;

// Levels open alone too: "level/1/3" is the third level of the first restaurant, "level/1/3/2" its second tier, "level/1" the endless mode.
public static partial class ScreenPreview
{
    const string Level = "level/";

    static void ShowLevel(string name, Action? onReady = null)
    {
        var numbers = name[Level.Length..].Split('/').Select(number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        var managers = new Node("Managers");
        managers.Add<GameManager>();
        managers.Add<Hearthkit.MonoManager>();
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        LoadRestaurantManager.Instance.LoadGameplay(numbers[0], numbers.ElementAtOrDefault(1),
            numbers.Length > 2 ? numbers[2] : Math.Min(numbers.Length - 1, 1), null,
            () =>
            {
                StageLog.Info($"{name} is there after {Clock.Real:0.00} s");
                onReady?.Invoke();
            });
    }
}
