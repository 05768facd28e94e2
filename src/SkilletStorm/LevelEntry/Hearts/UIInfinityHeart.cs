namespace SkilletStorm;

/// <summary>How long levels still cost nothing.</summary>
public sealed class UIInfinityHeart : UIPopWindows
{
    static readonly Wait atOnce = Wait.RealSeconds(0), everySecond = Wait.RealSeconds(1);

    [FromTemplate] Button? btnOk, btnQuit;
    [FromTemplate] Label? txtTime;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.InvokeRepeatingSafe(() => HeartController.OnCountTimeHeart(txtTime, HeartController.GetTotalTimeRemainInfinity()), atOnce, everySecond);
    }

    public override void InitBtnEvents() => UIUtils.OnInitButton(btnOk!, Leave);

    protected override void OnFirstFrame() => btnQuit?.Clicked.Add(Leave);

    /// <summary>Nobody needs to buy hearts now.</summary>
    void Leave()
    {
        PopupManager.Instance.DestroyUIPopup("Prefabs/UI/Map/UIBuyHeart");
        OnClickBtnClose();
    }
}
