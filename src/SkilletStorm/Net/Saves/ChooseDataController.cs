/*
 * Shows the device's save beside the server's and hands the player's choice to a callback. Init
 * fills both sides through SetData, and InitEvents gives each side's button its callback. The two
 * buttons share one decision: a tap on either disarms both, runs the chosen callback and then
 * closes the window.
 */
namespace SkilletStorm;

/// <summary>Two saves side by side. It stays until the player has chosen one.</summary>
public sealed class ChooseDataController : UIPopWindows
{
    [FromTemplate] ChooseStorageDataItem localDataItemUI = null!, serverDataItemUI = null!;
    [FromTemplate] Label txtThere = null!, txtUserId = null!;

    public void Init(StorageData localData, StorageData serverData, int userId)
    {
        localDataItemUI.SetData(localData);
        serverDataItemUI.SetData(serverData);
        txtThere.SetTextI18n(serverData.place);
        txtUserId.Text = $"UserId : {userId}";
    }

    public void InitEvents(Action? chooseLocal, Action? chooseServer)
    {
        Answer(localDataItemUI, chooseLocal);
        Answer(serverDataItemUI, chooseServer);
    }

    /// <summary>Only a choice ends it: until then nothing goes to the server.</summary>
    public override void OnClickBtnOutSide() { }

    void Answer(ChooseStorageDataItem side, Action? choose)
    {
        // Handlers from an earlier InitEvents go first; otherwise one tap would run the old choice
        // as well.
        side.btnChoose.Clicked.Clear();
        side.btnChoose.Clicked.Add(() =>
        {
            AudioManager.Instance?.PlaySoundBtn();
            // Both sides are disarmed before the callback runs, so a second tap, even on the other
            // save, cannot choose again.
            localDataItemUI.btnChoose.Clicked.Clear();
            serverDataItemUI.btnChoose.Clicked.Clear();
            // A null callback is allowed: the tap then only closes the window.
            choose?.Invoke();
            OnClickBtnClose();
        });
    }
}

/// <summary>One of the two.</summary>
public sealed class ChooseStorageDataItem : Component
{
    [FromTemplate] Label txtDeviceName = null!, txtLastTimeSync = null!, txtPlayerGem = null!, txtCoin = null!, txtRestaurant = null!, txtLevel = null!;
    public Button btnChoose = null!;

    public void SetData(StorageData data)
    {
        txtDeviceName.Text = data.deviceName;
        // When Read yields null, the label is emptied instead of showing an age.
        txtLastTimeSync.Text = DateTimeUtils.Read(data.lastTimeSync) is { } sent
            ? I18nExtension.GetTextI18n("choose_data_sent", new Dictionary<string, string> { ["TIME"] = GameUtils.TimeAgo2(sent) }) : "";
        (txtPlayerGem.Text, txtCoin.Text) = (data.playerGem.ToShown(), data.coins.ToShown());
        txtRestaurant.SetTextI18n(APIItemMapSupport.GetTermOfName(data.resId));
        txtLevel.Text = $"{I18nExtension.GetTextI18n("level")} {APILevelSupport.CalculateLevelNewLogic(data.resId, data.levelId)}";
    }
}
