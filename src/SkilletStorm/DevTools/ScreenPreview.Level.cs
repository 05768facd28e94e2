/*
 * Starts a level straight from its name: TryPlayLevel adds the managers, copies in the gameplay
 * node unless one is alive, and hands the parsed numbers to the restaurant loader.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// "Level/1/3/1" plays level 3 of restaurant 1 in its first tier.
public static partial class ScreenPreview
{
    static bool TryPlayLevel(string name)
    {
        // Needs exactly four parts; the last three must be whole numbers, or int.Parse throws.
        if (name.Split('/') is not ["Level", var rest, var level, var tier]) return false;
        Node managers = new("Managers of levels");
        managers.Add<MonoManager>();
        managers.Add<EffectManager>();
        managers.Add<GameManager>();
        if (!GameplayManager.Instance.IsAlive()) Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        LoadRestaurantManager.Instance.LoadGameplay(int.Parse(rest), int.Parse(level), int.Parse(tier), null, null);
        return true;
    }
}
