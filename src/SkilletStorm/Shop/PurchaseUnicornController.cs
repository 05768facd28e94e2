/*
 * Opens a thank-you popup for players with enough purchases, at most once per interval.
 * CheckShowUnicornPopup wraps the check as a step in a chain, and the next step runs either when
 * the popup hides or at once.
 */
namespace SkilletStorm;

/// <summary>Thanks a player who took many packs, now and then.</summary>
public sealed partial class PurchaseUnicornController : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/UIPurchaseUnicorn", NotBefore = "unicorn_time";
    const int ManyPacks = 5;

    [FromTemplate] Button btnOk = null!, btnSupport = null!;

    /// <summary>The step that shows the thanks when they are due, then goes on.</summary>
    public static Action CheckShowUnicornPopup(Action? nextAction) => () =>
    {
        // The check runs when the step is invoked, not when it is built.
        if (NeedShowUnicornPopup()) PopupManager.Instance.OpenPopupWindows(Template, onHideCallBack: nextAction);
        else nextAction?.Invoke();
    };

    /// <summary>A yes holds for one showing.</summary>
    public static bool NeedShowUnicornPopup()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        // A table value of 0 turns the thanks off, and fewer than 5 packs are not enough.
        if (table.unicorn_popup_show == 0 || DataManager.GetDataModel().currency.BuyInAppCount < ManyPacks) return false;
        var common = DataManager.GetDataModel().common;
        if (common.IsWaiting(NotBefore, table.unicorn_popup_show_interval)) return false;
        // The wait starts with the answer, before the popup opens, so asking twice in a row gives
        // yes and then no. Call this only when ready to show it.
        common.SetTime(NotBefore, Clock.Local.AddSeconds(table.unicorn_popup_show_interval));
        return true;
    }

    public override void InitBtnEvents()
    {
        btnOk.Clicked.Add(OnClickBtnClose);
        btnSupport.Clicked.Add(() =>
        {
            AIHelpServiceManager.Instance.ShowConversationWithConfig();
            OnClickBtnClose();
        });
        btnSupport.Node.Active = AIHelpServiceManager.IsAvailable;
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnOk.Clicked.Clear();
        btnSupport.Clicked.Clear();
    }
}
