/*
 * Counts down the time in which levels cost nothing, starting anew each time the popup is enabled;
 * both buttons first remove the popup for buying hearts and then close this one.
 */
namespace SkilletStorm;

/// <summary>Tells how long levels still cost nothing.</summary>
public sealed class UIInfinityHeart : UIPopWindows
{
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Button btnOk = null!, btnQuit = null!;

    protected override void OnFirstFrame()
    {
        btnOk.Clicked.Add(Leave);
        btnQuit.Clicked.Add(Leave);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        txtTime.CountDown(HeartController.GetTotalTimeRemainInfinity, format: TimeFormat.Plain);
    }

    /// <summary>Nobody needs to buy hearts now.</summary>
    void Leave()
    {
        PopupManager.Instance.DestroyUIPopup("Prefabs/UI/Map/UIBuyHeart");
        OnClickBtnClose();
    }
}
