using System.Text.Json;

namespace SkilletStorm;

/// <summary>A connection that comes back by itself. All of its events reach the main thread; none do after Dispose.</summary>
interface IGameSocket : IDisposable
{
    event Action? Connected, Disconnected, Failed;
    event Action<string, JsonElement>? Heard;

    void Open();

    /// <summary>One after the other, in the order of the calls.</summary>
    void Emit(string name, string data, Action? onLost = null);
}
