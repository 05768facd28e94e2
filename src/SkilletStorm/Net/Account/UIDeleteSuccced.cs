namespace SkilletStorm;

/// <summary>The account is gone. The player begins anew, or leaves.</summary>
public sealed class UIDeleteSuccced : UIPopWindows
{
    [FromTemplate] Button btnNewGame = null!, btnExit = null!;

    public override void InitBtnEvents()
    {
        btnNewGame.Clicked.Clear();
        btnNewGame.Clicked.Add(APIServerManager.Instance.LeaveAccount);
        btnExit.Clicked.Clear();
        btnExit.Clicked.Add(App.Quit);
    }

    /// <summary>Only the buttons answer.</summary>
    public override void OnClickBtnOutSide() { }
}
