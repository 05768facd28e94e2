namespace SkilletStorm;

/// <summary>The controller of one scene. The latest one counts, unless it persists: then the first one does.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    public bool IsPersistence;
    protected static T m_Instance = null!;
    /// <summary>Null outside its scene.</summary>
    public static T Instance => m_Instance;

    static Singleton() => StageHost.Stopped += () => m_Instance = null!;

    protected override void OnCreated()
    {
        if (!IsPersistence) m_Instance = (T)this;
        else if (m_Instance == null)
        {
            m_Instance = (T)this;
            Node.KeepOverScenes();
        }
        else if (m_Instance != this) Node.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (m_Instance == this) m_Instance = null!;
    }
}
