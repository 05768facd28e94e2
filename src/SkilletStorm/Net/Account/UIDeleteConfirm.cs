namespace SkilletStorm;

/// <summary>Deletes the account once the player has typed a word.</summary>
public sealed class UIDeleteConfirm : UIPopWindows
{
    const string Done = "Prefabs/UI/DeleteAccount/UIDeleteSuccess", Word = "confirm";

    [FromTemplate] Button btnDelete = null!, btnDeleteDis = null!, btnCancel = null!;
    [FromTemplate] TextInput input = null!;

    public override void InitBtnEvents()
    {
        btnDelete.Clicked.Clear();
        btnDelete.Clicked.Add(OnClickBtnDelete);
        btnCancel.Clicked.Clear();
        btnCancel.Clicked.Add(OnClickBtnClose);
        input.Changed.Clear();
        input.Changed.Add(UpdateBtn);
        UpdateBtn("");
    }

    void UpdateBtn(string text)
    {
        btnDelete.Node.Active = text.Equals(Word, StringComparison.OrdinalIgnoreCase);
        btnDeleteDis.Node.Active = !btnDelete.Node.Active;
    }

    void OnClickBtnDelete()
    {
        AudioManager.Instance?.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        btnDelete.Interactable = false;
        APIHandler.SendPost(new APIUserDeleteAccount(), answer =>
        {
            if (!answer.IsSucessRequest())
            {
                TellFailure();
                return;
            }
            // Nothing of the account may be pushed any more.
            APIServerManager.Instance.ForgetPlayer();
            PopupManager.Instance.OpenPopupWindows(Done);
            GameAnalyticManager.TrackEvent("user_delete", new() { ["level"] = GameAnalyticManager.GetLastLevelPlayed() });
            if (this.IsAlive()) OnClickBtnClose();
        }, (_, _) => TellFailure());
    }

    void TellFailure()
    {
        if (this.IsAlive()) btnDelete.Interactable = true;
        UIUtils.UnexpectErrorNotice();
    }
}
