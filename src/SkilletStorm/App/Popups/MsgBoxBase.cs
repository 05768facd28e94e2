/*
 * Fills a message box from a MessageBoxData and turns taps into that data's callbacks. OnShow
 * leads through OnShowMsgBox to SetData, which stores the data in msgBoxData and sets up texts,
 * buttons and edges. A tap reads msgBoxData again, calls the matching callback and then closes the
 * box, unless the data forbids it or the callback has filled the box anew. SetData can therefore
 * run several times on one box.
 */
namespace SkilletStorm;

/// <summary>A box with a text and up to two buttons.</summary>
public abstract class MsgBoxBase : UIPopWindows
{
    const string TopLayer = "UITop";
    const int TopOrder = 200;

    public Button btnYes = null!, btnNo = null!;
    public Label txtMessage = null!;
    public Node? header;
    public Label txtYes = null!, txtNo = null!, txtTitle = null!;
    public Sprite sprRed = null!, sprYellow = null!, sprGreen = null!, sprBlue = null!;

    [NonSerialized] public MessageBoxData? msgBoxData;

    /// <summary>Of the shadows of a text on a button of that colour.</summary>
    public string colorRed = "8A1832", colorYellow = "96390F", colorGreen = "236629", colorBlue = "0664D3";

    public override void OnShow()
    {
        base.OnShow();
        Input.EndTyping(); // into a field that lies below now
        OnShowMsgBox();
    }

    public virtual void OnShowMsgBox()
    {
        // Arguments of another type, or none, leave the box as it is, and msgBoxData may then
        // still be null.
        if (args is MessageBoxData data) SetData(data);
    }

    public virtual void SetData(MessageBoxData messageBoxData)
    {
        msgBoxData = messageBoxData;
        txtMessage.SetTextI18n(messageBoxData.message ?? "", messageBoxData.msgI18n_params, true);
        SetUpButton(btnYes, txtYes, messageBoxData.yesText, messageBoxData.colorBtnLeft, ChooseYes);
        SetUpButton(btnNo, txtNo, messageBoxData.noText, messageBoxData.colorBtnRight, ChooseNo);
        SetUpTitle(messageBoxData);
        SetUpEdges(messageBoxData);
        if (messageBoxData.revertBtn) btnYes.Node.Index = int.MaxValue;
        if (messageBoxData.uiTopLayer && uiCanvas != null) (uiCanvas.Layer, uiCanvas.Order) = (TopLayer, TopOrder);
    }

    /// <summary>A box that is filled anew while it is open forgets whom it would have called.</summary>
    void SetUpButton(Button button, Label caption, string? term, ColorType color, Action onClick)
    {
        button.Node.Active = !string.IsNullOrEmpty(term);
        if (button.Node.Active) caption.SetTextI18n(term!);
        // None yields nulls, so the button keeps the sprite and shadows that it has.
        var (sprite, shadows) = color switch
        {
            ColorType.Red => (sprRed, colorRed),
            ColorType.Yellow => (sprYellow, colorYellow),
            ColorType.Green => (sprGreen, colorGreen),
            ColorType.Blue => (sprBlue, colorBlue),
            _ => (null, null),
        };
        if (sprite != null && button.Node.Get<Image>() is { } image) image.Sprite = sprite;
        if (shadows != null) UIUtils.SetTextShadows(caption, shadows);
        // Without this, a second SetData would leave two handlers, and one tap would answer twice.
        button.Clicked.Clear();
        button.Clicked.Add(onClick);
    }

    void SetUpTitle(MessageBoxData data)
    {
        var hasTitle = !string.IsNullOrEmpty(data.title);
        txtTitle.Node.Active = hasTitle;
        if (hasTitle) txtTitle.SetTextI18n(data.title!, data.titleI18n_params, true);
        header?.Active = hasTitle;
    }

    void SetUpEdges(MessageBoxData data)
    {
        if (btnClose != null)
        {
            btnClose.Node.Active = !data.hideCloseBtn;
            btnClose.Clicked.Clear();
            btnClose.Clicked.Add(data.chooseClose == null ? OnCloseClick : ChooseClose);
        }
        if (btnOutSide == null) return;
        btnOutSide.Clicked.Clear();
        // When this is skipped the list stays empty, which is what makes a tap beside the box do
        // nothing.
        if (!data.hideOutSideBtn) btnOutSide.Clicked.Add(OnOutSideClick);
        if (data.alphaBG != -1 && btnOutSide.Node.Get<Image>() is { } backdrop)
        {
            // A fade that is still running would overwrite the alpha set next.
            fadeBlurTween?.Kill();
            UIUtils.SetAlphaImg(backdrop, data.alphaBG);
        }
    }

    void ChooseYes()
    {
        // Held in a local because the callback may call SetData and so replace msgBoxData.
        var data = msgBoxData!;
        data.chooseYes?.Invoke();
        // Matters when dontClosePopup keeps the box open. After a refill the handler already
        // belongs to the new question and must stay.
        if (data.lockButtonAfterClick && data == msgBoxData) btnYes.Clicked.Clear();
        CloseAfter(data);
    }

    void ChooseNo()
    {
        var data = msgBoxData!;
        data.chooseNo?.Invoke();
        CloseAfter(data);
    }

    /// <summary>The answer may have put the next question into this same box.</summary>
    void CloseAfter(MessageBoxData data)
    {
        // The comparison is by reference. A callback that asks again has to pass a new
        // MessageBoxData; if it changes and reuses the old one, the box closes.
        if (data.dontClosePopup || data != msgBoxData) return;
        AudioManager.Instance?.PlaySoundBtn();
        OnClickBtnClose();
    }

    void ChooseClose()
    {
        msgBoxData!.chooseClose?.Invoke();
        // Goes straight to the version in UIPopWindows, so an override in a derived box is not run
        // on this path.
        base.OnClickBtnClose();
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnYes.Clicked.Clear();
        btnNo.Clicked.Clear();
    }

    public override void OnClickBtnOutSide()
    {
        base.OnClickBtnOutSide();
        msgBoxData?.chooseOutside?.Invoke();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Only the data set last is told; data that a later SetData replaced gets no call from
        // here.
        msgBoxData?.onDestroy?.Invoke();
    }
}
