/*
 * Adds a picture to the shared box: SetData lets the base fill everything first, then sets the
 * icon in its own proportions.
 */
namespace SkilletStorm;

/// <summary>The message box with a picture.</summary>
public sealed class MsgBoxTextureController : MsgBoxBase
{
    public Image imgIcon = null!;

    public override void SetData(MessageBoxData messageBoxData)
    {
        base.SetData(messageBoxData);
        imgIcon.Sprite = messageBoxData.spriteIcon;
        imgIcon.KeepAspect = true;
        txtTitle.SetTextI18n(messageBoxData.title ?? "");
    }
}
