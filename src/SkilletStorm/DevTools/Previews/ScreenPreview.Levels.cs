/*
 * Starts single levels straight from a name such as "level/1/3". NumbersOf turns the name into
 * numbers, MakeKitchen creates the managers and the gameplay node, and then either ShowLevel loads
 * the restaurant or ShowDebugLevel hands the numbers to a DebugGo component.
 */
using System.Globalization;

namespace SkilletStorm;

// Levels open alone too: "level/1/3" is the third level of the first restaurant, "level/1/3/2" its second tier, "level/1" the endless mode.
public static partial class ScreenPreview
{
    const string Level = "level/", Debug = "debug/";

    /// <summary>
    /// Drops the first segment, so "level/1/3" gives [1, 3]. A segment that is no whole number
    /// throws.
    /// </summary>
    static int[] NumbersOf(string name) => [.. name.Split('/').Skip(1).Select(number => int.Parse(number, CultureInfo.InvariantCulture))];

    static void MakeKitchen()
    {
        // GameManager is added before its Instance is used below.
        var managers = Filling("Managers");
        managers.Add<GameManager>();
        managers.Add<Hearthkit.MonoManager>();
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        if (App.IsDeveloper) GameManager.Instance.NeedCheckTesterDevice();
    }

    /// <summary>Stands alone, from files that can be changed: see <see cref="Gameplay.DebugGo"/>.</summary>
    static void ShowDebugLevel(string name)
    {
        if (!App.IsDeveloper)
        {
            StageLog.Error($"{name} needs the developers' tools: --developer");
            return;
        }
        var numbers = NumbersOf(name);
        MakeKitchen();
        var debug = new Node("DebugGo").Add<Gameplay.DebugGo>();
        // Names count restaurants from 1 and the enum value from 0, so "debug/1" casts 0. A lone
        // restaurant number means endless mode, with level and class left at 0.
        debug.restCheat = (Gameplay.DebugGo.RestCode)(numbers[0] - 1);
        debug.endlessMode = numbers.Length == 1;
        (debug.levelCheat, debug.classCheat) = (numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
    }

    static void ShowLevel(string name, Action? onReady = null)
    {
        // Stays null until the load callback sets it, so a time left from an earlier level can't
        // be taken for this one.
        OpenedAt = null;
        var numbers = NumbersOf(name);
        MakeKitchen();
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(numbers[0], null, null);
        // A missing level becomes 0. The tier is the third number if given, else 1 for "level/1/3"
        // and 0 for the endless "level/1".
        LoadRestaurantManager.Instance.LoadGameplay(numbers[0], numbers.ElementAtOrDefault(1),
            numbers.Length > 2 ? numbers[2] : Math.Min(numbers.Length - 1, 1), null,
            () =>
            {
                StageLog.Info($"{name} is there after {Clock.Real:0.00} s");
                OpenedAt = Clock.Real;
                onReady?.Invoke();
            });
    }
}
