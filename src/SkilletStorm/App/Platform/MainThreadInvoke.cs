/*
 * Collects actions under a lock and runs them in OnFrame, in the order they came, until none is
 * left.
 */
namespace SkilletStorm;

/// <summary>Runs on the main thread what outside services hand over from their own.</summary>
public sealed class MainThreadInvoke : Component
{
    static MainThreadInvoke? _instance;
    readonly Queue<Action?> _queues = new();

    public static MainThreadInvoke? Instance => _instance.IsAlive() ? _instance : _instance = Scenes.First<MainThreadInvoke>();

    protected override void OnCreated()
    {
        if (Node.Parent == null) Node.KeepOverScenes();
        _instance = this;
    }

    /// <summary>From any thread.</summary>
    public void Enqueue(Action? action)
    {
        lock (_queues) _queues.Enqueue(action);
    }

    protected override void OnFrame()
    {
        while (true)
        {
            Action? action;
            // The lock covers only the taking. Other threads can enqueue while an action runs, and
            // what they add is still run in the same frame.
            lock (_queues)
                if (!_queues.TryDequeue(out action)) return;
            action?.Invoke();
        }
    }
}
