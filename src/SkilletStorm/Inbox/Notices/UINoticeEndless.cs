/*
 * Closes itself on OK and then triggers the next level in the level selection, provided that
 * screen is still alive.
 */
namespace SkilletStorm;

/// <summary>Explains the endless level, and begins it.</summary>
public sealed class UINoticeEndless : UIPopWindows
{
    [FromTemplate] Button btnOk = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnOk.Clicked.Add(() =>
        {
            OnClickBtnClose();
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
        });
    }
}
