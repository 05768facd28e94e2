/*
 * Shows how far the player is from the score that opens the tournament's board. Open hands the
 * event and his record to Setup, which paints the popup, starts the countdown and, if join_require
 * is reached, claims the entry gift. When the gift is taken, ShowBoard hides this popup and opens
 * UILeaderBoard, passing on the callback that was waiting. From the claim's answer on,
 * isShowAnimUnlock blocks play, help and closing.
 */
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
    [FromTemplate] Node btnPlayFinish = null!;
    [FromTemplate] Color colorProgressDefault, colorProgressFocus;

    ModelEvent modelEvent = new();
    ModelSetGetUserRest player = new();

    /// <summary>The goal is reached: nothing can be done until the gift is there.</summary>
    bool isShowAnimUnlock;

    public static void Open(ModelEvent running, ModelSetGetUserRest player, Action? onHide) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIQuest)?.Setup(running, player));

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        // The event is read at the click, so the lambda uses the one Setup stored, not the empty
        // one from the field.
        btnGift.Clicked.Add(() => rewardInfor.ShowAt(btnGift.Node, new(modelEvent.TryParseJoinReward()), modelEvent.has_all_boost));
        btnHelp.Clicked.Add(OnClickBtnHelp);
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
            ["GOAL"] = running.join_require.ToShown(), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(player.rest_id),
        });
        txtTimeRemain.CountDown(running.GetTimeRemain, () => (btnPlay.Node.Active, btnPlayFinish.Active) = (false, true));
        ShowScore();
        // Reaching the goal exactly is enough: 20 of 20 claims, 19 does not.
        if (player.score >= running.join_require) OnShowClaimUnlock();
    }

    /// <summary>It grows from what the player saw last.</summary>
    void ShowScore()
    {
        // At least 1, because Show divides by it.
        var goal = Math.Max(1, modelEvent.join_require);
        // Read before the next line overwrites it. With 3 seen and 8 now, the bar runs from 3 to
        // 8; with 12 seen and 8 now, it starts at 8 and does not move.
        var from = Math.Min(APIManager.GetOldScoreEventId(modelEvent.id), player.score);
        APIManager.SetOldScoreEvent(modelEvent.id, player.score);
        // The colour changes at half the goal, and doubling the score avoids rounding: of 15, a 7
        // gives 14 and keeps the default, an 8 gives 16 and gets the focus colour.
        txtScore.Node.Get<Outline>()!.Color = player.score * 2 >= goal ? colorProgressFocus : colorProgressDefault;
        Show(from);
        if (from < player.score) Tween.Value(Fills, from, player.score, Show).For(this).InRealTime();

        void Show(float score)
        {
            // Only the bar stops at full; with 25 points of 20 the text still counts up to 25.
            progressBar.FillAmount = Math.Min(1, score / goal);
            txtScore.Text = $"{((int)score).ToShown()}/{goal.ToShown()}";
        }
    }

    void OnShowClaimUnlock()
    {
        var claim = APIManager.SetClaimUnlock(modelEvent);
        (claim.From, claim.BoxAfter, claim.OnTaken) = (btnGift.Node, GiftAfter, ShowBoard);
        claim.Send(answer =>
        {
            if (!this.IsAlive()) return;
            // Set only on success, so after an error the popup still reacts.
            if (answer.IsAnswered) isShowAnimUnlock = APIItemMapSupport.isShowingGiftBox = true;
            else UIUtils.UnexpectErrorNotice();
        });
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The flag is shared, so only a popup that set it clears it. ShowBoard does not do so
        // itself.
        if (isShowAnimUnlock) APIItemMapSupport.isShowingGiftBox = false;
    }

    /// <summary>Whoever waits for this screen waits for the board.</summary>
    void ShowBoard()
    {
        if (!this.IsAlive()) return;
        // Taken away before OnHide, so that hiding does not run it; the board gets it instead.
        var next = CacheAndSetNullOnHideCallBack();
        // Not OnClickBtnClose, which would refuse: isShowAnimUnlock is still true here.
        OnHide();
        UILeaderBoard.Open(player, next);
    }

    void OnClickBtnHelp()
    {
        if (isShowAnimUnlock) return;
        AudioManager.Instance.PlaySoundBtn();
        APIManager.ShowHelp(helpInfor, modelEvent.count_by, player.rest_id);
    }

    void OnClickBtnPlay()
    {
        if (isShowAnimUnlock) return;
        AudioManager.Instance.PlaySoundBtn();
        // Whoever still needs a profile gets that popup first, with Play as its callback.
        if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Play);
        else Play();
    }

    /// <summary>Nothing else that the map had to show comes now.</summary>
    void Play()
    {
        onHideCallBack = () => EventLevels.Play(player.rest_id);
        // Calls the base directly, as the override below would check for the profile a second
        // time.
        base.OnClickBtnClose();
    }

    /// <summary>The board will want a name: whoever has none is asked on the way out.</summary>
    public override void OnClickBtnClose()
    {
        if (isShowAnimUnlock) return;
        // The waiting callback moves to the profile popup, so the close below no longer finds it
        // and it does not run too early.
        if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(CacheAndSetNullOnHideCallBack());
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
