using SkilletStorm.Server.Routes;

namespace SkilletStorm.Server;

/// <summary>
/// A game shows every event that it hears of, with a lock until its player may take part. So that a first map is not full of locks, the server
/// tells of an event only some levels before that.
/// </summary>
public sealed class Newcomers : Dictionary<string, Newcomers.Progress>
{
    public sealed record Progress(int Restaurant, int Won);

    internal bool IsTooEarly(Call call) =>
        TryGetValue(call.Path, out var from) && call.Account.State<SavedGame>().Number($"res{from.Restaurant}_i", "lvl") < from.Won;
}
