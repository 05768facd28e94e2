using System.Globalization;

namespace SkilletStorm;

/// <summary>One quest of the day.</summary>
public sealed class DailyQuestItem : Component
{
    const float BarWaits = 0.4f, BarFills = 0.5f;

    [FromTemplate] Image imgIcon = null!, progressBar = null!, imgReward = null!;
    [FromTemplate] Label txtTitle = null!, txtProgress = null!, txtReward = null!, txtPrice = null!;
    [FromTemplate] Button btnClaim = null!, btnAction = null!, btnRefresh = null!, btnWatchAd = null!;
    [FromTemplate] Node groupReward = null!, done = null!;
    [FromTemplate] Sprite? bgNormal, bgReady;

    DailyQuestData data = null!;
    DailyQuestController parent = null!;
    Tween? fillTween;
    bool isClaiming;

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
        txtTitle.Text = DailyQuestManager.GetDailyQuestName(data);
        txtProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(model.score, data.score):N0}/{data.score:N0}");
        if (DailyQuestManager.RewardOf(data) is { } reward)
        {
            txtReward.Text = reward.GetQuantityText();
            ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite => imgReward.Sprite = sprite);
        }
        txtPrice.Text = GameConfigManager.Instance.tableDailyQuest.costNewQuest.ToString(CultureInfo.InvariantCulture);
        btnClaim.Node.Active = isReady;
        btnAction.Node.Active = !isReady && !isDone;
        UpdateWatchAdsButton();
        groupReward.Active = !isDone;
        done.Active = isDone;
        FillBar(model);
    }

    public void UpdateWatchAdsButton()
    {
        btnWatchAd.Node.Active = DailyQuestManager.CanExchange(data) && DailyQuestCategory.IsWatchAdsRefreshAvailableButton();
        btnRefresh.Node.Active = DailyQuestManager.CanExchange(data) && !btnWatchAd.Node.Active;
    }

    /// <summary>What came since the player looked last fills up before his eyes.</summary>
    void FillBar(DailyQuestModel model)
    {
        float now = Math.Min((float)model.score / data.score, 1), before = Math.Min((float)model.prev_score / data.score, now);
        fillTween.Kill();
        progressBar.FillAmount = before;
        if (before >= now) return;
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
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            if (!this.IsAlive()) return;
            isClaiming = false;
            Turn(next);
            parent.OnClaim();
        }, imgReward.Node.WorldPosition, EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)paid.type), new(0.2f, 0.3f), 0.6f, 0.6f);
    }

    /// <summary>Like a card that is turned over.</summary>
    void Turn(DailyQuestData next) => new Sequence()
        .Then(Node.ScaleTo(0.12f, new Vector3(1, 0.05f, 1)))
        .Call(() => Init(next, parent))
        .Then(Node.ScaleTo(0.25f, Vector3.One).Eased(Ease.OutBack))
        .For(this).InRealTime();

    void OnClickBtnRefresh()
    {
        if (isClaiming) return;
        AudioManager.Instance.PlaySoundBtn();
        var missing = GameConfigManager.Instance.tableDailyQuest.costNewQuest - DataManager.GetDataModel().currency.Gems;
        if (missing > 0) TipText.Create(btnRefresh.Node, TipDirection.Up, "DailyQuest/NO_GEMS");
        else if (DailyQuestManager.Exchange(data) is { } next) Turn(next);
    }

    void OnClickBtnWatchAd()
    {
        if (isClaiming) return;
        AudioManager.Instance.PlaySoundBtn();
        Cores.ServiceContainer.Instance.AdsService.ShowRewardedVideo2(AdplaceType.DailyQuest, isWatched =>
        {
            if (!isWatched) return;
            DailyQuestManager.TrackWatchAd();
            if (DailyQuestManager.ExchangeForAd(data) is not { } next) return;
            DailyQuestCategory.CountAdTimeV2();
            if (!this.IsAlive()) return;
            Turn(next);
            parent.UpdateWatchAdsButtons();
        });
    }

    /// <summary>Leads to where the quest is done.</summary>
    void OnClickBtnAction()
    {
        AudioManager.Instance.PlaySoundBtn();
        parent.OnClickBtnClose();
        DailyQuestManager.GoTo(data);
    }
}
