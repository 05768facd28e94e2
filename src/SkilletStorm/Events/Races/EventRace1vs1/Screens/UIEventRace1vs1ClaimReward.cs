namespace EventRace1vs1;

/// <summary>Hands over what a match has won. There is no way past it.</summary>
public sealed class UIEventRace1vs1ClaimReward : UIRaceScreen
{
    [FromTemplate] Button btnClaim = null!;

    public override void InitBtnEvents()
    {
        base.InitBtnEvents();
        btnClaim.Clicked.Add(OnPressed_Claim);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnClaim.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        me.ShowWinner(true);
    }

    public override void OnClickBtnClose() => OnPressed_Claim();
    public override void OnClickBtnOutSide() => OnPressed_Claim();

    void OnPressed_Claim()
    {
        if (!btnClaim.Interactable) return;
        btnClaim.Interactable = false;
        if (!EventManager.IsBotMode && !GameUtils.HasInternet()) CloseFor(again => UIUtils.NoInternetNotice(again));
        else if (!EventManager.IsBotMode && !SocketService.IsSocketActive()) CloseFor(UIUtils.ShowMsgBoxSocketDisconnected);
        else if (EventManager.IsBotMode) EventManager.CallFetchedConfigRewards(() => Claim(null));
        else EventManager.GetListRewardToClaim(() =>
        {
            // Nothing waits: the match was paid before.
            if (EventManager.ListRewardEventNotClaimedIDs is not [var group, ..]) EndMatch();
            else EventManager.CallFetchedConfigRewards(() => Claim(group));
        });
    }

    /// <summary>The notice leads back here.</summary>
    void CloseFor(Action<Action> notice)
    {
        Close();
        notice(() => PopupManager.Instance.OpenPopupWindows(EventManager.ClaimReward));
    }

    void Close() => base.OnClickBtnClose();

    void EndMatch()
    {
        if (!this.IsAlive()) return;
        EventManager.ResetMatch();
        Close();
    }

    void Claim(string? group)
    {
        if (!this.IsAlive()) return;
        if (EventManager.Prize is not { Count: > 0 } prize)
        {
            // The reward stays at the server and can be taken later.
            Close();
            UIUtils.UnexpectErrorNotice();
            return;
        }
        EventManager.RemoveFirstRewardEventNotClaimed();
        WorldMapUIController.Instance?.eventRaceController?.CheckHideWhenExceededWonTimes();
        var next = CacheAndSetNullOnHideCallBack();
        UIUtils.CreateGiftBox(new(prize, "CLAIM_WON_RACE_1VS1")
        {
            From = RewardBox.At(btnClaim.Node), OnTaken = () =>
            {
                EventManager.ResetMatch();
                next?.Invoke();
                SocketService.Instance.EmitGetUserJoin(EventManager.race.eventID, EventManager.GroupID);
            },
        });
        // The box has paid already, so the server has to know now and not when the player has looked at everything.
        if (group != null) EventManager.TellClaim(group);
        Close();
    }
}
