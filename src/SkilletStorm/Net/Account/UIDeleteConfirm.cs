namespace SkilletStorm;

/// <summary>Deletes the account once the player has typed a word.</summary>
public sealed class UIDeleteConfirm : UIPopWindows
{
    const string Done = "Prefabs/UI/DeleteAccount/UIDeleteSuccess", Word = "confirm";
    const int Nobody = 401;
    const float LongestWait = 60;

    [FromTemplate] Button btnDelete = null!, btnDeleteDis = null!, btnCancel = null!;
    [FromTemplate] TextInput input = null!;

    /// <summary>It cannot be called back, so nothing here can be pressed meanwhile.</summary>
    readonly Errand deletion = new(LongestWait);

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
        if (!deletion.Press()) return;
        // A push that no longer finds the account would begin another one with this save.
        APIServerManager.Instance.StopSyncAfterSeconds();
        var request = new APIUserDeleteAccount();
        APIHandler.SendPost(request, answer => End(answer.IsSucessRequest()), (code, _) => End(code == Nobody && request.Failures > 0)); // only the answer was lost
    }

    void End(bool isDeleted)
    {
        deletion.End();
        if (!isDeleted)
        {
            TellFailure();
            return;
        }
        APIServerManager.Instance.ForgetPlayer();
        PopupManager.Instance.OpenPopupWindows(Done);
        GameAnalyticManager.TrackEvent("user_delete", new() { ["level"] = GameAnalyticManager.GetLastLevelPlayed() });
        if (this.IsAlive()) OnClickBtnClose();
    }

    void TellFailure()
    {
        APIServerManager.Instance.DoSyncAfterSeconds();
        UIUtils.UnexpectErrorNotice();
    }
}
