/*
 * Shows one held quest and lets the player claim it, go to it, or swap it for gems or a video.
 * Init draws the row from the quest and its saved model, and score events, claims and swaps all
 * come back to it. While a claimed reward is flying, isClaiming holds off score events, further
 * claims and swaps. When it lands, the row turns to the next quest and tells the controller, which
 * moves the bar of gifts.
 */
namespace SkilletStorm;

/// <summary>One quest of the day.</summary>
public sealed class DailyQuestItem : Component
{
    const float BarWaits = 0.5f, BarFills = 0.3f;

    [FromTemplate] Image imgIcon = null!, progressBar = null!, imgReward = null!;
    [FromTemplate] Label txtTitle = null!, txtProgress = null!, txtReward = null!, txtPrice = null!, txtTimer = null!;
    [FromTemplate] Button btnClaim = null!, btnAction = null!, btnRefresh = null!, btnWatchAd = null!;
    [FromTemplate] Node groupReward = null!, done = null!, txtDone = null!, timerRoot = null!, swap = null!;
    [FromTemplate] Sprite bgNormal = null!, bgReady = null!;

    DailyQuestData data = null!;
    DailyQuestController parent = null!;
    /// <summary>
    /// Kept so that a new Init can stop a fill that is still running, or two tweens would move the
    /// same bar.
    /// </summary>
    Tween? fillTween;
    /// <summary>
    /// The end of the quest as the last Init read it, or null when the model has none. UpdateTimer
    /// counts down to it without reading the model again.
    /// </summary>
    DateTime? parsedDateTime;
    /// <summary>
    /// True from a paid claim until its reward has landed.
    /// </summary>
    bool isClaiming;

    static readonly TimeFormat clock = new(left => GameUtils.GetTimeString("%hh:%mm:%ss", left), _ => 1);

    static DataDailyQuest Records => DataManager.GetDataModel().dataDailyQuest;

    protected override void OnCreated()
    {
        btnClaim.Clicked.Add(OnClickBtnClaim);
        btnAction.Clicked.Add(OnClickBtnAction);
        btnRefresh.Clicked.Add(OnClickBtnRefresh);
        btnWatchAd.Clicked.Add(OnClickBtnWatchAd);
    }

    public void Init(DailyQuestData data, DailyQuestController controller)
    {
        (this.data, parent) = (data, controller);
        var model = DailyQuestManager.GetModel(data);
        bool isReady = DailyQuestManager.CanClaim(data), isDone = DailyQuestManager.IsDone(data);
        Node.Get<Image>()!.Sprite = isReady ? bgReady : bgNormal;
        imgIcon.Sprite = data.icon == null ? null : Content.Get<Sprite>(data.icon);
        txtTitle.Text = DailyQuestUtils.GetDailyQuestName(data);
        // Goes by the score alone, so a quest shows as complete both before and after its claim. A
        // score of 3 with a goal of 5 shows 3/5.
        if (model.score >= data.score) txtProgress.SetTextI18n("DailyQuest/btn_complete");
        else txtProgress.Text = $"{model.score.ToShown()}/{data.score.ToShown()}";
        if (DailyQuestManager.RewardOf(data) is { } reward)
        {
            txtReward.Text = reward.GetQuantityText();
            ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite => imgReward.Sprite = sprite);
        }
        txtPrice.Text = GameConfigManager.Instance.tableDailyQuest.costNewQuest.ToShown();
        btnClaim.Node.Active = isReady;
        // The way to the quest is offered only while there is something left to do: not when a
        // reward waits, and not after it was taken.
        btnAction.Node.Active = !isReady && !isDone;
        UpdateWatchAdsButton();
        groupReward.Active = !isDone;
        done.Active = txtDone.Active = isDone;
        parsedDateTime = model.GetEnd();
        // Reads the state of the claim button and parsedDateTime, so both must be set before it.
        UpdateTimer();
        FillBar(model);
    }

    public void OnUpdateScoreEvent(int id)
    {
        // During the flight data still holds the claimed quest, and drawing it again would disturb
        // the row. Turn draws the next one when the reward has landed.
        if (id == data.id && !isClaiming) Init(data, parent);
    }

    /// <summary>A reward that waits has no end.</summary>
    public void UpdateTimer()
    {
        timerRoot.Active = parsedDateTime != null && !btnClaim.Node.Active && !isClaiming;
        // Stops at zero, so an end that has just passed does not show a negative time before the
        // quest is replaced.
        if (parsedDateTime is { } end) txtTimer.ShowTime((int)Math.Max((end - Clock.Local).TotalSeconds, 0), clock);
    }

    public void UpdateWatchAdsButton()
    {
        swap.Active = !isClaiming && DailyQuestManager.CanExchange(data);
        // The video goes before the gems: as long as one is left today and ready, the button with
        // the price stays hidden, so one of the two is shown at a time.
        btnWatchAd.Node.Active = DailyQuestCategory.IsWatchAdsRefreshAvailableButton();
        btnRefresh.Node.Active = !btnWatchAd.Node.Active;
    }

    /// <summary>What came since the player looked last fills up before his eyes.</summary>
    void FillBar(DailyQuestModel model)
    {
        // With a goal of 10, a score of 6 and 4 seen before, the bar runs from 0.4 to 0.6. The cap
        // on the old share matters when a score has fallen, as after a lost row of wins: both
        // shares are then equal and the bar jumps without a tween.
        float now = Math.Min((float)model.score / data.score, 1), before = Math.Min((float)model.prev_score / data.score, now);
        fillTween.Kill();
        progressBar.FillAmount = before;
        if (before >= now) return;
        // Saved before the tween starts, so drawing the row again does not play the same gain
        // twice.
        model.prev_score = model.score;
        Records.SaveModelState(model);
        fillTween = Tween.Value(BarFills, before, now, fill => progressBar.FillAmount = fill).After(BarWaits).For(this).InRealTime();
    }

    /// <summary>The reward flies, then the next quest takes the place.</summary>
    void OnClickBtnClaim()
    {
        if (isClaiming) return;
        AudioManager.Instance.PlaySoundBtn();
        var (paid, next) = DailyQuestManager.Claim(data);
        // Without a paid reward nothing flies and the controller is not told. The row is just
        // drawn anew with the quest that Claim returned.
        if (paid == null)
        {
            Init(next, parent);
            return;
        }
        isClaiming = true;
        btnClaim.Node.Active = false;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        RewardEffectController.Create(paid, () =>
        {
            // Raised even when the list was closed during the flight. Only the steps after the
            // check need a living row.
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            if (!this.IsAlive()) return;
            // Cleared before Turn, because Init keeps the timer and the swap buttons hidden as
            // long as it is set.
            isClaiming = false;
            Turn(next);
            parent.OnClaim();
        }, imgReward.Node.WorldPosition, EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)paid.type), new(0.2f, 0.3f), 0.6f, 0.6f);
    }

    /// <summary>Like a card that is turned over.</summary>
    void Turn(DailyQuestData next) => new Sequence()
        .Then(Node.ScaleTo(0.12f, new Vector3(0.05f, 1, 1)))
        .Call(() => Init(next, parent))
        .Then(Node.ScaleTo(0.25f, Vector3.One).Eased(Ease.OutBack))
        .For(this).InRealTime();

    void OnClickBtnRefresh()
    {
        if (isClaiming || SecondClick.IsLikely) return;
        AudioManager.Instance.PlaySoundBtn();
        // A cost of 10 with 7 gems leaves 3 missing, and the shop opens for those 3. At zero or
        // below the swap goes ahead.
        var missing = GameConfigManager.Instance.tableDailyQuest.costNewQuest - DataManager.GetDataModel().currency.Gems;
        if (missing > 0) UIUtils.OpenSmallIAP(missing);
        else if (DailyQuestManager.ExchangeForGems(data) is { } next)
        {
            SecondClick.Expect();
            Turn(next);
        }
    }

    void OnClickBtnWatchAd()
    {
        if (isClaiming) return;
        AudioManager.Instance.PlaySoundBtn();
        DailyQuestManager.ShowVideo(AdplaceType.DailyQuest, btnWatchAd.Node, () =>
        {
            // The swap is made before the check for life, so a watched video counts even if the
            // list has closed meanwhile. Null means that no other quest was found, and the row
            // stays.
            var next = DailyQuestManager.ExchangeForAd(data);
            if (!this.IsAlive()) return;
            if (next != null) Turn(next);
            // The videos of the day are shared, so after this one the other rows may have to
            // change to gems.
            parent.UpdateWatchAdsButtons();
        });
    }

    /// <summary>Leads to where the quest is done. A video plays right here.</summary>
    void OnClickBtnAction()
    {
        AudioManager.Instance.PlaySoundBtn();
        // A video plays over the open list and needs this button for its hint. Other quests close
        // the list first, so that it does not stand in front of the place they open.
        if (data.action != DailyQuestAction.WATCH_ADS) parent.Leave();
        DailyQuestManager.OnTaskAction(data, btnAction.Node);
    }
}
