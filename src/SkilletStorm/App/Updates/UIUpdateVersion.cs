/*
 * Shows the text of UpdateVersionController.UpdateConfigure with a button for the store and,
 * unless the update is forced, one for later. Later stops the music, lets the controller go on and
 * hides the popup.
 */
namespace SkilletStorm;

/// <summary>The same offer as a popup.</summary>
public sealed class UIUpdateVersion : UIPopWindows
{
    [FromTemplate] Button btnLater = null!, btnUpdate = null!;
    [FromTemplate] Label txtContent = null!;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        txtContent.Text = UpdateVersionController.UpdateConfigure?.content ?? "";
        // Only the exact "YES" in capitals takes the button away; without a configuration it
        // stays.
        btnLater.Node.Active = UpdateVersionController.UpdateConfigure?.force_update != "YES";
        btnUpdate.Node.Active = true;
    }

    public override void InitBtnEvents()
    {
        btnLater.Clicked.Add(OnClickButtonLater);
        btnUpdate.Clicked.Add(UpdateVersionController.OpenStore);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        // Clears all handlers, so that InitBtnEvents can add them again without doubling them.
        btnLater.Clicked.Clear();
        btnUpdate.Clicked.Clear();
    }

    public void OnClickButtonLater()
    {
        QX.Tools.AudioController.Instance?.StopMusic();
        UpdateVersionController.GoOn();
        OnHide();
    }
}
