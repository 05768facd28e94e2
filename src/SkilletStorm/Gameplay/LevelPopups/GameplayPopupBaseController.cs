using Gameplay;

namespace SkilletStorm;

/// <summary>A popup that interrupts a level. The level asks for them, one at a time.</summary>
public abstract partial class GameplayPopupBaseController : UIPopWindows
{
    static GameplayPopupBaseController() => StageHost.Stopped += () => Instance = null;

    /// <summary>The one in front.</summary>
    public static GameplayPopupBaseController? Instance { get; protected set; }

    /// <summary>The button that takes the offer.</summary>
    public virtual Vector3 ButtonWolrdPosition => Vector3.Zero;

    /// <summary>One of its buttons has decided. Whatever is tapped after that must not count a second time.</summary>
    protected bool IsDecided { get; private set; }

    public override void UpdateUI()
    {
        base.UpdateUI();
        Instance = this;
        IsDecided = false;
    }

    /// <summary>False for every tap after the first that decides.</summary>
    protected bool Decide()
    {
        if (IsDecided) return false;
        uiCanvas?.TakesHits = false;
        return IsDecided = true;
    }

    /// <summary>The decision could not be carried out: the player may choose again.</summary>
    protected void DecideAnew()
    {
        uiCanvas?.TakesHits = true;
        IsDecided = false;
    }

    /// <summary>Closes it and opens what waits.</summary>
    public void Close(Action? onHideDone)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        CloseWithOutUpdateTopBar(onHideDone);
    }

    public void CloseWithOutUpdateTopBar(Action? onHideDone) => OnHide(() =>
    {
        Leave();
        onHideDone?.Invoke();
        GameplayManager.Instance.OnInactivePopup(this);
    });

    /// <summary>Closes it for another popup that the caller opens.</summary>
    public virtual void OnCloseImmediately(Action? onHideDone)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        OnHide(() =>
        {
            Leave();
            onHideDone?.Invoke();
        });
    }

    void Leave()
    {
        if (Instance == this) Instance = null;
    }

    protected static void Click() => APIManager.Instance.PlaySound(TypeAudio.Sound_Click_Button, true);

    protected static Dictionary<string, string> Value(string name, object value) => new() { [name] = $"{value}" };
}
