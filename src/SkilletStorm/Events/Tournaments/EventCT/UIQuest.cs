using KD.Event.Common;

namespace EventCT;

/// <summary>What it takes to enter the board of a tournament. When it is done, the gift for it comes, and then the board.</summary>
public sealed class UIQuest : UIPopWindows
{
    public const string Template = "Prefabs/UI/Event/UIQuestEventCT";
    const float Fills = 1, GiftAfter = 1.5f;

    [FromTemplate] Image progressBar = null!, iconTarget = null!;
    [FromTemplate] Button btnPlay = null!, btnGift = null!, btnHelp = null!;
    [FromTemplate] Label txtScore = null!, txtTimeRemain = null!, txtGoal = null!;
    [FromTemplate] MsgRewardInfor rewardInfor = null!;
    [FromTemplate] UIHelpInfor helpInfor = null!;

    ModelEvent modelEvent = new();
    ModelSetGetUserRest player = new();

    /// <summary>The goal is reached: nothing can be done until the gift is there.</summary>
    bool isShowAnimUnlock;

    public static void Open(ModelEvent running, ModelSetGetUserRest player, Action? onHide) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIQuest)?.Setup(running, player));

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnGift.Clicked.Add(() => rewardInfor.ShowAt(btnGift.Node, new(GameRewards.Read(modelEvent.join_reward)), modelEvent.has_all_boost));
        btnHelp.Clicked.Add(() => APIManager.ShowHelp(helpInfor, modelEvent.count_by, player.rest_id));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnGift.Clicked.Clear();
        btnHelp.Clicked.Clear();
    }

    void Setup(ModelEvent running, ModelSetGetUserRest player)
    {
        (modelEvent, this.player) = (running, player);
        iconTarget.Sprite = APIManager.GetIcon(running.count_by);
        txtGoal.SetTextI18n("Event/ev_ct_quest_" + running.count_by, new Dictionary<string, string>
        {
            ["GOAL"] = DataUtils.Key(running.join_require), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(player.rest_id),
        });
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        ShowScore();
        isShowAnimUnlock = player.score >= running.join_require;
        btnPlay.Node.Active &= !isShowAnimUnlock;
        if (isShowAnimUnlock) Tween.Delay(GiftAfter, ClaimUnlock).For(this).InRealTime();
    }

    void ShowTime() => btnPlay.Node.Active = txtTimeRemain.ShowTime(modelEvent.GetTimeRemain()) && !isShowAnimUnlock;

    /// <summary>It grows from what the player saw last.</summary>
    void ShowScore()
    {
        var goal = Math.Max(1, modelEvent.join_require);
        var from = Math.Min(APIManager.GetOldScoreEventId(modelEvent.id), player.score);
        APIManager.SetOldScoreEvent(modelEvent.id, player.score);
        Show(from);
        if (from < player.score) Tween.Value(Fills, from, player.score, Show).For(this).InRealTime();

        void Show(float score)
        {
            progressBar.FillAmount = Math.Min(1, score / goal);
            txtScore.Text = $"{DataUtils.Key((int)score)}/{DataUtils.Key(goal)}";
        }
    }

    void ClaimUnlock()
    {
        isShowAnimUnlock = false;
        var claim = APIManager.SetClaimUnlock(modelEvent);
        (claim.From, claim.OnTaken) = (btnGift.Node, ShowBoard);
        claim.Send(answer =>
        {
            if (!answer.IsAnswered && this.IsAlive()) UIUtils.UnexpectErrorNotice();
        });
    }

    /// <summary>Whoever waits for this screen waits for the board.</summary>
    void ShowBoard()
    {
        if (!this.IsAlive()) return;
        var next = CacheAndSetNullOnHideCallBack();
        OnHide();
        UILeaderBoard.Open(player, next);
    }

    void OnClickBtnPlay()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Play);
        else Play();
    }

    void Play()
    {
        OnClickBtnClose();
        EventLevels.Play(player.rest_id);
    }

    public override void OnClickBtnClose()
    {
        if (!isShowAnimUnlock) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
