namespace RirarerEdedu;

/// <summary>A tournament beside the goal of a level: its places or, before the player takes part, an invitation.</summary>
public sealed class UIKRLeaderBoardLite : Component
{
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] Node joinObj = null!, bannerObj = null!;
    [FromTemplate] Button btnStart = null!;
    [FromTemplate] Label txtTime = null!, txtTitle = null!, txtContent = null!;
    [FromTemplate] Image imgTarget = null!;

    EventBase evtBase = new(new());

    protected override void OnCreated() => btnStart.Clicked.Add(OnClickBtnStart);

    public void Init(EventBase evtBase)
    {
        this.evtBase = evtBase;
        var kind = evtBase.GetEventType();
        txtTitle.SetTextI18n(EventManager.GetTitle(kind));
        txtContent.SetTextI18n(EventManager.GetGoal(kind));
        EventManager.LoadSprite(EventManager.GetBadge(kind), sprite => imgTarget.Sprite = sprite);
        EventManager.LoadIconEvent(kind, "", sprite => ranking.Icon = sprite);
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        ShowPlaces();
    }

    void ShowTime()
    {
        if (evtBase.currentEventData.GetTimeRemain() is > 0 and var left) txtTime.Text = GameUtils.GetTimeStringMapBtn(left);
        else txtTime.SetTextI18n("Finished");
    }

    void ShowPlaces()
    {
        (joinObj.Active, bannerObj.Active) = (evtBase.IsJoinEvent(), !evtBase.IsJoinEvent());
        if (!joinObj.Active) return;
        ranking.ShowLoading(true);
        EventManager.LoadBoard(evtBase, false, board =>
        {
            if (!this.IsAlive()) return;
            ranking.Show(board.Or([]).Select(row => row.ToItem()));
        });
    }

    void OnClickBtnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Join);
        else Join();
    }

    void Join() => EventManager.Join(evtBase.currentEventData, _ =>
    {
        if (this.IsAlive()) ShowPlaces();
    });
}
