namespace SkilletStorm;

/// <summary>Help for an upgrade that the player cannot pay. It waits a moment, so that the upgrade screen under it is seen first.</summary>
public abstract class UpgradeHelpPopup : UIPopWindows
{
    const float ShowAfter = 1;

    public static void Open<T>(Action<T> setAmounts) where T : UpgradeHelpPopup =>
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/GamePlay/" + typeof(T).Name, popup =>
        {
            if (popup is not T help) return;
            setAmounts(help);
            help.SetUI();
        });

    public abstract void SetUI();

    public override void OnShowAnimation()
    {
        root!.Active = btnOutSide!.Node.Active = false;
        Tween.Delay(ShowAfter, () =>
        {
            root.Active = btnOutSide.Node.Active = true;
            base.OnShowAnimation();
        }).For(this).InRealTime();
    }

    /// <summary>A tap beside it refuses nothing.</summary>
    public override void OnClickBtnOutSide() { }
}
