using KD.Event.Common;
using RirarerEdedu;

namespace SkilletStorm;

/// <summary>The places in a tournament, and the reward after its end: "Prefabs/UI/Event/Parts/TournamentBoard" in a popup.</summary>
public abstract class UITournamentBoard : UIPopWindows
{
    const float LooksFor = 1.5f;

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtTime = null!, txtRank = null!;
    [FromTemplate] Image imgTarget = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!;
    [FromTemplate] Node finishObj = null!;

    /// <summary>Catches all taps while the player looks at his place.</summary>
    [FromTemplate] Node blockTouch = null!;

    EventData eventData = new();
    EventRankData? myRankData;

    protected abstract void ShowHelp(UIHelpInfor help);

    /// <summary>Asks for all places, with what they pay.</summary>
    protected abstract void LoadPlaces(Action<Answer<List<EventRankData>>> onLoaded);

    protected abstract GiftClaim Claim(EventRankData? place);

    /// <summary>Opens a level that counts.</summary>
    protected abstract void Play();

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnInfor.Clicked.Add(() => ShowHelp(uiHelpInfor));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnInfor.Clicked.Clear();
    }

    /// <param name="badge">A picture that event screens share.</param>
    /// <param name="onLoaded">When all places are there.</param>
    protected void Show(EventData data, string title, string content, string badge, Action? onLoaded)
    {
        eventData = data;
        txtTitle.SetTextI18n(title);
        txtContent.SetTextI18n(content);
        RirarerEdedu.EventManager.LoadSprite(badge, sprite => imgTarget.Sprite = sprite);
        RirarerEdedu.EventManager.LoadIconEvent(data.count_by_enum, "", sprite => ranking.Icon = sprite);
        ranking.ShowLoading(true);
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        LoadPlaces(answer =>
        {
            if (!this.IsAlive()) return;
            if (!answer.Has(out var board))
            {
                ranking.ShowLoading(false);
                UIUtils.NoInternetNotice();
                return;
            }
            myRankData = board.Find(row => row.user_id == DataLoginUtils.SyncUserId);
            txtRank.Text = myRankData is { rank: > 0 } ? "#" + DataUtils.Key(myRankData.rank) : "?";
            ranking.Show(board.Select(row => row.ToItem()));
            onLoaded?.Invoke();
        });
    }

    void ShowTime()
    {
        var left = eventData.GetTimeRemain();
        (btnPlay.Node.Active, finishObj.Active) = (left > 0, left < 1);
        if (left > 0) txtTime.Text = GameUtils.GetTimeStringMapBtn(left);
        else txtTime.SetTextI18n("Finished");
    }

    void OnClickBtnPlay()
    {
        OnClickBtnClose();
        Play();
    }

    public override void OnClickBtnClose()
    {
        if (!blockTouch.Active) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    /// <summary>The tournament is over: the player sees his place, and then gets what it pays.</summary>
    public void ClaimReward()
    {
        blockTouch.Active = true;
        Tween.Delay(LooksFor, () =>
        {
            blockTouch.Active = false;
            var claim = Claim(myRankData);
            claim.From = ranking.MyPlace;
            claim.Send();
        }).For(this).InRealTime();
    }
}
