namespace SkilletStorm;

/// <summary>
/// A long-lived manager. The first one stays registered, and survives scene changes when its node has no parent;
/// later ones remove themselves.
/// </summary>
public abstract class SingletonPersistent<T> : Component where T : SingletonPersistent<T>
{
    /// <summary>Null before the first one was created. A destroyed one stays here: ask <see cref="IsInstanced"/>.</summary>
    public static T Instance { get; private set; } = null!;
    public static bool IsInstanced => Instance.IsAlive();

    static SingletonPersistent() => StageHost.Stopped += () => Instance = null!;

    protected override void OnCreated()
    {
        if (!IsInstanced) Instance = (T)this;
        else if (Instance != this)
        {
            StageLog.Error($"Duplicate SingletonPersistent {typeof(T).FullName} at go: {Node.Name}. Origin go: {Instance.Node.Name}");
            Node.Destroy();
        }
        if (Node.Parent == null) Node.KeepOverScenes();
    }
}
