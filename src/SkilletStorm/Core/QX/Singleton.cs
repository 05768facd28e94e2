/*
 * Registers the first live component of each T in a static field that is emptied again when that
 * component is destroyed or the stage host stops.
 */
namespace QX.Tools;

/// <summary>A component of which the first one counts; later ones remove themselves.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    [FromTemplate] bool IsDontDestroyOnLoad;
    protected static T instance = null!;
    public static T Instance => instance;

    static Singleton() => StageHost.Stopped += () => instance = null!;

    protected override void OnCreated()
    {
        if (instance.IsAlive())
        {
            Node.Destroy();
            return;
        }
        instance = (T)this;
        if (IsDontDestroyOnLoad) Node.KeepOverScenes();
    }

    protected override void OnDestroyed()
    {
        // A rejected duplicate is destroyed too, and must not clear the registration of the first.
        if (instance == this) instance = null!;
    }
}
