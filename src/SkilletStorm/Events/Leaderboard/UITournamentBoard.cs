using KD.Event.Common;
using RirarerEdedu;

namespace SkilletStorm;

/// <summary>The places in a tournament, and the reward after its end: "Prefabs/UI/Event/Parts/TournamentBoard" in a popup.</summary>
public abstract class UITournamentBoard : UIPopWindows
{
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtTime = null!, txtRank = null!;
    [FromTemplate] Image imgTarget = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!, btnMyGift = null!;
    [FromTemplate] Node btnPlayDis = null!, txtServerError = null!;

    /// <summary>Catches all taps while the player looks at his place.</summary>
    [FromTemplate] Node blockTouch = null!;

    EventRankData? myRankData;

    /// <summary>Seconds for which the player sees his place before its gift comes.</summary>
    protected abstract float LooksFor { get; }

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
        btnMyGift.Clicked.Add(() => ranking.ShowReward(btnMyGift.Node, ranking.Mine!));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnInfor.Clicked.Clear();
        btnMyGift.Clicked.Clear();
    }

    /// <param name="badge">A picture that event screens share.</param>
    /// <param name="onLoaded">When all places are there.</param>
    protected void Show(EventData data, string title, string content, string badge, Action? onLoaded)
    {
        txtTitle.SetTextI18n(title);
        txtContent.SetTextI18n(content);
        RirarerEdedu.EventManager.LoadSprite(badge, sprite => imgTarget.Sprite = sprite);
        RirarerEdedu.EventManager.LoadIconEvent(data.count_by_enum, "", sprite => ranking.Icon = sprite);
        ranking.ShowLoading(true);
        txtTime.CountDown(data.GetTimeRemain, () => (btnPlay.Node.Active, btnPlayDis.Active) = (false, true));
        LoadPlaces(answer =>
        {
            if (!this.IsAlive()) return;
            if (!answer.Has(out var board))
            {
                ranking.ShowLoading(false);
                txtServerError.Active = true;
                return;
            }
            myRankData = board.Find(row => row.user_id == DataLoginUtils.SyncUserId);
            txtRank.Text = myRankData is { rank: > 0 } ? "#" + myRankData.rank.ToShown() : "?";
            ranking.Show(board.Select(ToItem));
            btnMyGift.Node.Active = ranking.Mine?.HasReward == true;
            btnMyGift.Node.Get<Image>()!.Sprite = ranking.Mine?.gift;
            onLoaded?.Invoke();
        });
    }

    protected virtual EventCT.ItemRanking ToItem(EventRankData place) => place.ToItem();

    void OnClickBtnPlay()
    {
        if (blockTouch.Active) return;
        onHideCallBack = Play; // and nothing else that the map had to show
        OnClickBtnClose();
    }

    public override void OnClickBtnClose()
    {
        if (!blockTouch.Active) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    /// <summary>The tournament is over: the player sees his place, and then gets what it pays.</summary>
    public void ClaimReward()
    {
        var claim = Claim(myRankData);
        (claim.From, claim.BoxAfter) = (ranking.MyPlace, LooksFor);
        claim.Send(answer =>
        {
            if (!answer.IsAnswered || !this.IsAlive()) return;
            blockTouch.Active = true;
            Tween.Delay(LooksFor).For(this).InRealTime().Finally(() => blockTouch.Active = false);
            OnClaimed(claim);
        });
    }

    protected virtual void OnClaimed(GiftClaim claim) { }
}
