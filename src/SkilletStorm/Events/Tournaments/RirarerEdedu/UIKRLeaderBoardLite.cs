/*
 * Shows a tournament in small beside a level's goal. Init sets the texts, pictures and countdown,
 * then ShowPlaces chooses between the joined view and the invitation by asking the event whether
 * the player has joined. The start button goes through the connection and profile checks to Join,
 * whose answer runs ShowPlaces again.
 */
namespace RirarerEdedu;

/// <summary>A tournament beside the goal of a level: its places or, before the player takes part, an invitation.</summary>
public sealed class UIKRLeaderBoardLite : Component
{
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] Node joinObj = null!, bannerObj = null!, txtNoData = null!;
    [FromTemplate] UIKRRankIcon uiKRRankIcon = null!;
    [FromTemplate] Button btnStart = null!;
    [FromTemplate] Label txtTime = null!, txtTitle = null!, txtContent = null!;
    [FromTemplate] Image imgTarget = null!, imgTextHeader = null!;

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
        EventManager.ShowHeader(imgTextHeader, kind, "_lite");
        // When the time is up the start button goes, so nobody can join from here any more.
        txtTime.CountDown(evtBase.currentEventData.GetTimeRemain, () => btnStart.Node.Active = false);
        ShowPlaces();
    }

    void ShowPlaces()
    {
        (joinObj.Active, bannerObj.Active) = (evtBase.IsJoinEvent(), !evtBase.IsJoinEvent());
        // The rosette stands in until the board arrives, and stays if the player has not joined.
        uiKRRankIcon.DontJoinEvent(evtBase.GetEventType());
        txtNoData.Active = false;
        if (!joinObj.Active) return;
        ranking.ShowLoading(true);
        EventManager.LoadBoard(evtBase, false, board =>
        {
            // The board comes later, and this component may be gone by then.
            if (!this.IsAlive()) return;
            // Without a record of the player's own, the list stays empty even if the board was
            // loaded; a failed load gives an empty list as well.
            var places = evtBase.myEventRankData == null ? [] : board.Or([]);
            txtNoData.Active = places.Count == 0;
            ranking.Show(places.Select(row => row.ToItem()));
            // If the player is not among the rows, Find gives null and the icon falls back to the
            // rosette.
            uiKRRankIcon.ChangeState(evtBase.GetEventType(), places.Find(row => row.user_id == DataLoginUtils.SyncUserId));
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
        // Runs whatever the outcome: after a failed join the event still counts as not joined, and
        // the invitation stays.
        if (this.IsAlive()) ShowPlaces();
    });
}
