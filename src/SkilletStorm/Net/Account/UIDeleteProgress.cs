/*
 * Shows the level and coins of one restaurant and the player's gems, and keeps the confirm button
 * away while a countdown runs. OnShow starts it at ten, and each CountDown passes the next number
 * to Show, which keeps the number, the two buttons and the text in step.
 */
namespace SkilletStorm;

/// <summary>Shows what would be lost, and gives the player time to think.</summary>
public sealed class UIDeleteProgress : UIPopWindows
{
    const string Confirm = "Prefabs/UI/DeleteAccount/UIDeleteConfirm";
    const int Seconds = 10;

    [FromTemplate] Label txtRestName = null!, txtLevel = null!, txtCoin = null!, txtGem = null!, txtConfirmDis = null!;
    [FromTemplate] Button btnConfirm = null!, btnConfirmDis = null!, btnCancel = null!;

    int left;

    public override void InitBtnEvents()
    {
        btnConfirm.Clicked.Clear();
        btnConfirm.Clicked.Add(() =>
        {
            AudioManager.Instance?.PlaySoundBtn();
            PopupManager.Instance.OpenPopupWindows(Confirm);
            OnClickBtnClose();
        });
        btnCancel.Clicked.Clear();
        btnCancel.Clicked.Add(OnClickBtnClose);
    }

    public override void OnShow()
    {
        base.OnShow();
        var newest = DataManager.GetInstance().GetNewestResData();
        txtRestName.SetTextI18n(APIItemMapSupport.GetTermOfName(newest.Id));
        // Fewer than one level counts as one here, so 0 goes into the calculation as 1.
        txtLevel.SetTextI18n("UIPopup/delete_account_progress_level",
            new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(newest.Id, Math.Max(1, newest.Levels))) });
        txtCoin.Text = newest.Coins.ToShown();
        txtGem.Text = DataManager.GetDataModel().currency.Gems.ToShown();
        Show(Seconds);
        Schedule(CountDown, 2, 1);
    }

    void CountDown()
    {
        Show(left - 1);
        // Show has lowered left already, so this stops at the tenth call. One more would make it
        // -1, which hides both confirm buttons.
        if (left == 0) Unschedule(CountDown);
    }

    void Show(int seconds)
    {
        left = seconds;
        (btnConfirm.Node.Active, btnConfirmDis.Node.Active) = (left == 0, left > 0);
        txtConfirmDis.SetTextI18n("UIPopup/delete_account_progress_confirm_dis", new Dictionary<string, string> { ["TIME"] = DataUtils.Key(left) });
    }
}
