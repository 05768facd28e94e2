namespace SkilletStorm;

/// <summary>The parts that every popup has, and the callbacks of its own and of whoever opened it.</summary>
public abstract class UIBase : Component
{
    /// <summary>May be missing, as may the full-screen button behind the content, whose picture dims what lies below.</summary>
    public Button? btnClose, btnOutSide;

    /// <summary>The content.</summary>
    public Node? root;

    public Motions? anim, animatorPopup;

    /// <summary>The group of the content.</summary>
    [NonSerialized] public Group? canvasGroup;

    /// <summary>What the opener hands over.</summary>
    public object? args;

    /// <summary>The popup's own hooks, at the beginning of each closing and showing.</summary>
    public Action? hideCallBack, showCallBack;

    /// <summary>The opener's: after the popup has left the pool, and when it has come to rest on the screen.</summary>
    public Action? onHideCallBack, onShowCallBack;

    public virtual Canvas? uiCanvas { get; set; }

    /// <summary>The template's path with the suffix, by which the popup manager knows it.</summary>
    public virtual string popupName { get; set; } = "";

    public string PopupName => popupName;

    public virtual void Show(object? args = null) => showCallBack?.Invoke();

    public virtual void Hide() => hideCallBack?.Invoke();

    /// <summary>Hands the opener's callback over to another flow, which then has to call it.</summary>
    public virtual Action? CacheAndSetNullOnHideCallBack()
    {
        var callBack = onHideCallBack;
        onHideCallBack = null;
        return callBack;
    }
}
