using GlobalHearthkits;

namespace Hearthkit;

/// <summary>Runs actions when keys are let go, while the interface takes input.</summary>
public sealed class InputController : Component
{
    readonly Dictionary<Key, Action?> onKeyUpActions = [];

    public void RegisterOnKeyUpAction(Key key, Action act, bool is_register)
    {
        if (act == null) throw ExceptionMan.GetException($"cant register act null for key: {key}");
        if (is_register) onKeyUpActions[key] = onKeyUpActions.GetValueOrDefault(key) + act;
        else if (onKeyUpActions.TryGetValue(key, out var actions)) onKeyUpActions[key] = actions - act;
    }

    protected override void OnFrame()
    {
        if (!Utilities.ActiveEventSystem) return;
        Action? released = null;    // called after the walk, since they may register others
        foreach (var (key, actions) in onKeyUpActions)
            if (Input.KeyReleased(key)) released += actions;
        released?.Invoke();
    }
}
