namespace SkilletStorm;

public enum ColorType
{
    None = 0,
    Red = 1,
    Yellow = 2,
    Green = 3,
    Blue = 4,
}

/// <summary>What a message box shows and whom it calls. Texts are terms; an empty one leaves its part out.</summary>
public sealed class MessageBoxData
{
    public Action? chooseYes, chooseNo, chooseOutside, chooseClose;

    /// <summary>When the box itself goes, however that comes.</summary>
    public Action? onDestroy;

    public string? title, message, default_message;
    public Dictionary<string, string>? msgI18n_params, titleI18n_params;
    public string? yesText, noText;
    public ColorType colorBtnLeft, colorBtnRight;

    /// <summary>For the box with a picture.</summary>
    public Sprite? spriteIcon;

    /// <summary>The yes button stands last.</summary>
    public bool revertBtn;

    /// <summary>How far the backdrop dims; -1 leaves it as it is.</summary>
    public float alphaBG = -1;

    public bool hideCloseBtn;

    /// <summary>A tap beside the box does nothing.</summary>
    public bool hideOutSideBtn;

    /// <summary>The yes button takes one tap.</summary>
    public bool lockButtonAfterClick;

    /// <summary>Above all popups.</summary>
    public bool uiTopLayer;

    /// <summary>Stays when all popups are cleared.</summary>
    public bool isPersistent;

    /// <summary>Yes and no leave the box open.</summary>
    public bool dontClosePopup;
}

/// <summary>An alert of the system, above everything.</summary>
public sealed class NativePopupData
{
    public string? title, message, positiveBtn, negativeBtn;
    public Action? onPositiveBtn, onNegativeBtn;
    public bool cancelable;
}
