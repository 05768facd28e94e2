namespace SkilletStorm;

/// <summary>
/// The base of every popup. Buttons come alive with <see cref="OnEnabled"/>; <see cref="OnShow"/> puts it on top and lets it pop up;
/// any of the closing operations ends it, and only the first of them counts.
/// </summary>
public abstract partial class UIPopWindows : UIBase
{
    /// <summary>The one popup that keeps the place of its template and leaves the map's panels alone.</summary>
    protected const string ChooseData = "Prefabs/UI/Map/UIChooseData";

    /// <summary>The order that its canvas got at the last showing.</summary>
    [NonSerialized] public int orderInLayer;

    /// <summary>Stays when all popups are cleared.</summary>
    public bool IsPersistent;

    /// <summary>Closing only hides it.</summary>
    [FromTemplate] bool m_PoolUI;

    [FromTemplate] float m_FadeBlur = 0.7f;

    protected Tween? fadeBlurTween;
    Tween? showTween;
    bool isClosing, isClosed;

    public virtual bool poolUI { get => m_PoolUI; set => m_PoolUI = value; }

    /// <summary>How far the picture behind the content dims what lies below.</summary>
    public virtual float FadeBlur { get => m_FadeBlur; set => m_FadeBlur = value; }

    /// <summary>How many orders above its own it needs for canvases inside.</summary>
    public virtual int OrderInLayer() => 0;

    public virtual bool IsPoolUI() => poolUI;

    public virtual void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        this.popupName = popupName;
        this.args = args;
        this.onShowCallBack = onShowCallBack;
        this.onHideCallBack = onHideCallBack;
        isClosing = isClosed = false;
    }

    protected override void OnCreated()
    {
        uiCanvas = Node.Get<Canvas>();
        canvasGroup = root.IsAlive() ? root.Get<Group>() : null;
    }

    protected override void OnFirstFrame() { }

    protected override void OnEnabled()
    {
        btnClose?.Clicked.Add(OnCloseClick);
        if (btnOutSide != null)
        {
            btnOutSide.Clicked.Add(OnOutSideClick);
            btnOutSide.Interactable = false; // until it has come to rest
        }
        InitBtnEvents();
        UpdateUI();
    }

    protected override void OnDisabled() => RemoveBtnListeners();

    protected override void OnDestroyed() => fadeBlurTween?.Kill();

    /// <summary>For subclasses: their own buttons, their content, and what is to be done when a kept popup comes back.</summary>
    public virtual void InitBtnEvents() { }
    public virtual void UpdateUI() { }
    public virtual void ReloadFromPool() { }

    /// <summary>Also takes away what subclasses added to these two buttons.</summary>
    public virtual void RemoveBtnListeners()
    {
        btnOutSide?.Clicked.Clear();
        btnClose?.Clicked.Clear();
    }

    [FromTemplate] public virtual void OnCloseClick() => OnClickBtnClose();

    [FromTemplate] public virtual void OnOutSideClick() => OnClickBtnOutSide();

    /// <summary>Takes it off the screen for good.</summary>
    public virtual void Release()
    {
        if (!Node.IsAlive()) return;
        Node.Active = false;
        Node.Destroy();
    }
}
