using GlobalHearthkits;

namespace Hearthkit;

/// <summary>A persistent component that is used through static members.</summary>
public abstract class SingletonPersistentStatic<T> : SingletonPersistent<T> where T : SingletonPersistentStatic<T>
{
    protected static void CheckInit()
    {
        if (!IsInstanced) throw ExceptionMan.GetException($"Not instance found at type: {typeof(T).FullName}");
    }
}
