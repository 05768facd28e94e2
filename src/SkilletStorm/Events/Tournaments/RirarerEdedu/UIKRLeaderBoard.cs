using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>The places in a tournament, and the reward after its end.</summary>
public sealed class UIKRLeaderBoard : UIPopWindows
{
    const string Template = "Prefabs/UI/RirarerEdedu/UIKRLeaderBoard";
    const float LooksFor = 1.5f;

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtTime = null!, txtRank = null!;
    [FromTemplate] Image imgTarget = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!;
    [FromTemplate] Node finishObj = null!;

    /// <summary>Catches all taps while the reward comes.</summary>
    [FromTemplate] Node blockTouch = null!;

    EventBase evtBase = new(new());
    EventRankData? myRankData;

    /// <param name="onLoaded">When all places are there.</param>
    public static void Open(EventBase evtBase, Action<UIKRLeaderBoard>? onLoaded = null, Action? onHide = null) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIKRLeaderBoard)?.Init(evtBase, onLoaded));

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnInfor.Clicked.Add(() => EventManager.ShowHelp(uiHelpInfor, evtBase.GetEventType()));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnInfor.Clicked.Clear();
    }

    void Init(EventBase evtBase, Action<UIKRLeaderBoard>? onLoaded)
    {
        this.evtBase = evtBase;
        var kind = evtBase.GetEventType();
        txtTitle.SetTextI18n(EventManager.GetTitle(kind));
        txtContent.SetTextI18n(EventManager.GetGoal(kind));
        EventManager.LoadSprite(EventManager.GetBadge(kind), sprite => imgTarget.Sprite = sprite);
        EventManager.LoadIconEvent(kind, "", sprite => ranking.Icon = sprite);
        ranking.ShowLoading(true);
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        EventManager.LoadBoard(evtBase, true, board =>
        {
            if (!this.IsAlive()) return;
            myRankData = board.Find(row => row.user_id == DataLoginUtils.SyncUserId);
            txtRank.Text = myRankData is { rank: > 0 } ? "#" + DataUtils.Key(myRankData.rank) : "-";
            ranking.Show(board.Select(row => row.ToItem()));
            onLoaded?.Invoke(this);
        });
    }

    void ShowTime()
    {
        var left = evtBase.currentEventData.GetTimeRemain();
        (btnPlay.Node.Active, finishObj.Active) = (left > 0, left < 1);
        if (left > 0) txtTime.Text = GameUtils.GetTimeStringMapBtn(left);
        else txtTime.SetTextI18n("Finished");
    }

    void OnClickBtnPlay()
    {
        OnClickBtnClose();
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }

    public override void OnClickBtnClose()
    {
        if (!blockTouch.Active) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    /// <summary>
    /// The tournament is over: the player sees his place, and then gets what it pays. It is paid as soon as the server has marked it as taken.
    /// </summary>
    public void ClaimReward()
    {
        blockTouch.Active = true;
        Tween.Delay(LooksFor, () => APIManager.SetClaimEvent(evtBase.eventId, isClaimed =>
        {
            if (isClaimed && myRankData is { score: > 0 } place && place.HasReward()) GiveReward(place);
            if (this.IsAlive()) blockTouch.Active = false;
        })).InRealTime();
    }

    void GiveReward(EventRankData place) => EventGift.Give(this.IsAlive() ? ranking.MyPlace : null, place.reward_config!.GetRewards(),
        (BoxTypeEvent)place.reward_config.gift_id, "REWARD_END_KR_EVENT", new() { ["des"] = evtBase.eventId, ["detail"] = place.rank });
}
