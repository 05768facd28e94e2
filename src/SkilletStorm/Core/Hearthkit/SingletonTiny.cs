namespace Hearthkit;

/// <summary>A plain manager that comes into being when it is first asked for.</summary>
public abstract class SingletonTiny<T> where T : class, new()
{
    static T? instance;
    public static T Instance => instance ??= new T();

    static SingletonTiny() => StageHost.Stopped += () => instance = null;
}
