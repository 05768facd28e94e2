/*
 * Makes the close button and a tap outside do the same as the claim button: collect the prize. A
 * match against a bot is paid locally; otherwise the waiting reward groups are fetched and the
 * first is claimed from the server. While that errand runs, closing really closes, so late
 * callbacks check whether the screen is still alive. On success the hide callback moves to
 * afterBox, for the reward box to run.
 */
namespace EventRace1vs1;

/// <summary>Hands over what a match has won. Only a server that does not answer lets the player past it.</summary>
public sealed class UIEventRace1vs1ClaimReward : UIRaceScreen
{
    [FromTemplate] Button btnClaim = null!;

    readonly Errand claiming = new();

    /// <summary>Whoever waited for this screen waits for the box.</summary>
    Action? afterBox;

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
        EventManager.CheckAndLoadCachedOpponentMemberData();
        ShowOpponent();
        ShowScores();
        // The prize may be that of an earlier match, whose scores are gone.
        var isBehind = EventManager.GetRankData(false)?.score >= EventManager.GetRankData(true)?.score;
        // A missing score makes the comparison false, so the player is shown as the winner; a tie
        // such as 3 to 3 counts as behind.
        ShowWinner(!isBehind);
    }

    public override void OnClickBtnClose()
    {
        if (claiming.IsOnItsWay) Close();
        else OnPressed_Claim();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    void OnPressed_Claim()
    {
        if (EventManager.IsBotMode) EventManager.CallFetchedConfigRewards(PayBotMatch);
        else if (!GameUtils.HasInternet()) CloseFor(again => UIUtils.NoInternetNotice(again));
        else if (!SocketService.CheckIsSocketActive()) CloseFor(UIUtils.ShowMsgBoxSocketDisconnected);
        else if (claiming.Begin()) EventManager.GetListRewardToClaim(waiting => EventManager.CallFetchedConfigRewards(() => Claim(waiting)));
    }

    /// <summary>The notice leads back here.</summary>
    void CloseFor(Action<Action> notice)
    {
        Close();
        notice(() => PopupManager.Instance.OpenPopupWindows(EventManager.ClaimReward));
    }

    /// <summary>
    /// Goes straight to the base, as this class's OnClickBtnClose would start a claim instead.
    /// </summary>
    void Close() => base.OnClickBtnClose();

    void Claim(Answer<List<string>> waiting)
    {
        if (waiting.Or([]) is [var group, ..] && EventManager.Prize is { Count: > 0 } prize)
        {
            var claim = APIService.SetClaimRewardEvent(group, prize);
            (claim.From, claim.OnTaken) = (this.IsAlive() ? btnClaim.Node : null, () => afterBox?.Invoke());
            claim.Send(answer =>
            {
                End(answer.IsAnswered);
                if (answer.IsAnswered) GiveWayToBox();
            });
            return;
        }
        // An answered but empty list means that nothing is left to claim, so the match is reset.
        // No answer, or a group without a prize, counts as a failure.
        var wasPaid = waiting.Has(out var groups) && groups.Count == 0;
        End(wasPaid);
        if (!wasPaid) return;
        EventManager.ResetMatch();
        if (this.IsAlive()) Close();
    }

    /// <summary>After a failure the match stays, and its prize can be taken later.</summary>
    void End(bool isDone)
    {
        claiming.End();
        if (isDone || !this.IsAlive()) return;
        Close();
        UIUtils.UnexpectErrorNotice();
    }

    void PayBotMatch()
    {
        // The config may arrive after the screen has closed or the mode has changed; nothing is
        // paid then.
        if (!this.IsAlive() || !EventManager.IsBotMode) return;
        if (EventManager.Prize is not { Count: > 0 } prize)
        {
            End(false);
            return;
        }
        EventManager.OnClaimed(null);
        EventGift.Give(btnClaim.Node, prize, BoxTypeEvent.Box_3, DuelClaim.Won, null, () => afterBox?.Invoke());
        GiveWayToBox();
    }

    void GiveWayToBox()
    {
        if (!this.IsAlive()) return;
        // Taken before closing, or the hide would already run it. The box's callback reads the
        // field only when it runs, so it may be set this late.
        afterBox = CacheAndSetNullOnHideCallBack();
        Close();
    }
}
