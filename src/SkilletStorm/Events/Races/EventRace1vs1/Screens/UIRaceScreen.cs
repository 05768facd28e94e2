using EventCT;
using KD.Event.Common;

namespace EventRace1vs1;

/// <summary>What the screens of the race have in common: the two players, the prize and how it works.</summary>
public abstract class UIRaceScreen : UIPopWindows
{
    /// <summary>One of them is closing, and what waited for that may open the next.</summary>
    static bool isChanging;

    [FromTemplate] protected RaceSide me = null!, opponent = null!;
    [FromTemplate] MsgRewardInfor? prize;
    [FromTemplate] Button? btnHelp;
    [FromTemplate] UIHelpInfor? uiHelpInfor;

    static UIRaceScreen() => StageHost.Stopped += () => isChanging = false;

    /// <summary>They share one card, which stays where it is.</summary>
    protected override float StartScale => isChanging ? 1 : base.StartScale;

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        isChanging = true;
        base.OnHideAnimation(onHideDone);
        isChanging = false;
    }

    public override void InitBtnEvents() => btnHelp?.Clicked.Add(OnClickBtnHelp);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnHelp?.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        me.ShowMe();
        EventManager.CallFetchedConfigRewards(() =>
        {
            if (this.IsAlive()) prize?.SetInfor(new(EventManager.Prize));
        });
    }

    void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        EventManager.OnClickBtnInfor(uiHelpInfor!);
    }

    protected void ShowOpponent()
    {
        opponent.Show(EventManager.OpponentMemberData);
        EventManager.CheckAndGetOpponentMemberDataAndSprite(() =>
        {
            if (this.IsAlive()) opponent.Show(EventManager.OpponentMemberData);
        });
    }

    /// <param name="isLost">The opponent has all flags, also when it was the time that ended the match.</param>
    protected void ShowScores(bool isLost = false)
    {
        var toWin = EventManager.GetRaceEvent().eventData?.max_score ?? 0;
        me.ShowScore(EventManager.GetRankData(true)?.score ?? 0, toWin);
        opponent.ShowScore(isLost ? toWin : EventManager.GetRankData(false)?.score ?? 0, toWin);
    }

    protected void ShowWinner(bool isMe)
    {
        me.ShowWinner(isMe);
        opponent.ShowWinner(!isMe);
    }

    /// <summary>Closes, and another screen takes over whoever waits for the end of this one.</summary>
    protected void GoOnWith(Action<Action?> open)
    {
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () => open(next);
        base.OnClickBtnClose();
    }

    /// <summary>Back to the kitchen.</summary>
    protected void PlayNextLevel() => GoOnWith(next =>
    {
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
        else next?.Invoke();
    });
}
