/*
 * Finds static state that one game leaves behind for the next in the same process. The test runs a
 * first game, notes every static field of the game's assembly as text, plays the map and a level,
 * and lists the fields whose text has changed. Each game is disposed before the fields are read,
 * so only what outlives it counts.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace SkilletStorm.Tests.Data;

/// <summary>The next game in the same process must not find what the last one knew.</summary>
public sealed class StaticStateTests
{
    [Fact]
    public void A_game_leaves_nothing_in_static_fields()
    {
        using (var first = GameStage.WithScreens()) first.Stage.Advance(1); // makes what every game uses: the tables, and the helpers that read them
        // The values are kept as text because a reference would change along with its object and
        // always seem equal.
        var before = Fields().ToDictionary(field => field, Seen);
        VisitMap();
        Cook();
        var left = before.Where(was => Seen(was.Key) != was.Value).Select(was => $"{was.Key.DeclaringType}.{was.Key.Name} was {was.Value} and is {Seen(was.Key)}");
        Assert.True(!left.Any(), string.Join("\n", left));
    }

    static void VisitMap()
    {
        using var game = GameStage.WithScreens(offers: true, lessons: true);
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(8);
    }

    static void Cook()
    {
        using var kitchen = new Play.LevelStage();
        kitchen.Enter(1, 12);
        new Play.LevelPlayer(kitchen.Stage).Play(30);
    }

    /// <summary>
    /// Constants cannot change, fields of open generic types cannot be read, and types marked as
    /// compiler generated hold caches of lambdas.
    /// </summary>
    static IEnumerable<FieldInfo> Fields() =>
        from type in typeof(DataManager).Assembly.GetTypes()
        where !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute))
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where !field.IsLiteral
        select field;

    /// <summary>
    /// Collections are compared by their count and other objects by their type, so a replaced entry
    /// or a new object of the same type does not show.
    /// </summary>
    static string Seen(FieldInfo field) => field.GetValue(null) switch
    {
        null => "null",
        Delegate call => $"{call.GetInvocationList().Length} calls",
        ICollection all => $"{all.Count} entries",
        ValueType or string => field.GetValue(null)!.ToString()!,
        var other => other.GetType().Name,
    };
}
