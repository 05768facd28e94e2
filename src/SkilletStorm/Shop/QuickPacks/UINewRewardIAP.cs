namespace SkilletStorm;

/// <summary>Tells once that the packs hold more than before.</summary>
public sealed class UINewRewardIAP : UIPopWindows
{
    [FromTemplate] Button btnShop = null!;

    public override void InitBtnEvents() => btnShop.Clicked.Add(OnClickBtnShop);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnShop.Clicked.Clear();
    }

    /// <summary>Whoever waits for this popup waits for the store now.</summary>
    void OnClickBtnShop()
    {
        AudioManager.Instance.PlaySoundBtn();
        var next = onHideCallBack;
        onHideCallBack = null;
        OnClickBtnClose();
        UIUtils.OpenStoreTab(onCloseCb: next);
    }
}
