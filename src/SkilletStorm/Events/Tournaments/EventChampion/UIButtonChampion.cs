using RirarerEdedu;

namespace EventChampion;

/// <summary>The champions' tournament on the map: the time left, and the player's place. It is locked for whoever still has levels to win.</summary>
public sealed class UIButtonChampion : Component
{
    const float RewardAfter = 5;

    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Node redDot = null!, imgLock = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] UIKRRankIcon rank = null!;

    ChampionEvent champion = new(new());
    Routine? countTime;

    /// <summary>The new place shows when the score has arrived.</summary>
    bool isHolding;

    public Button Button => Node.Get<Button>()!;

    protected override void OnCreated() => Button.Clicked.Add(OnClickButton);

    protected override void OnEnabled() => EventChampionListener.onRankMeLoaded += OnRankMeLoaded;

    protected override void OnDisabled()
    {
        EventChampionListener.onRankMeLoaded -= OnRankMeLoaded;
        countTime.Stop();
    }

    public void Init(ChampionEvent champion)
    {
        this.champion = champion;
        countTime.Stop();
        if (txtTime.ShowTimeOnMap(champion.eventData.GetTimeRemain())) countTime = this.InvokeRepeatingSafe(OnCountTime, 1, 1);
        var isOpen = champion.IsCompletedMaxRestID();
        imgLock.Active = !isOpen;
        icon.Alpha = isOpen ? 1 : 0.6f;
        redDot.Active = isOpen && EventManager.IsShowRedDotBtn(champion.eventID);
        rank.Show(isOpen ? champion.myRankData : null);
    }

    void OnCountTime()
    {
        if (txtTime.ShowTimeOnMap(champion.eventData.GetTimeRemain())) return;
        countTime.Stop();
        Tween.Delay(RewardAfter, () => EventManager.CheckReward(() =>
        {
            if (GameUtils.InSceneMap() && PopupManager.Instance.IsNoActivePopup()) EventManager.CanAutoPopupRewardEvent(null)();
        })).For(this).InRealTime();
    }

    void OnRankMeLoaded(int eventID)
    {
        if (eventID == champion.eventID && !isHolding && champion.IsCompletedMaxRestID()) rank.Show(champion.myRankData);
    }

    // A score on its way

    public void HoldRank()
    {
        isHolding = true;
        if (champion.lastRankData != null) rank.Show(champion.lastRankData);
    }

    public void OnScoreArrived()
    {
        isHolding = false;
        champion.ResetLastRankData();
        rank.Show(champion.myRankData);
        new Sequence().Then(Node.ScaleTo(0.15f, 0.9f)).Then(Node.ScaleTo(0.15f, 1.1f)).Then(Node.ScaleTo(0.15f, 1)).For(Node);
    }

    // A tap

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        EventManager.SetShowRedDot(champion.eventID);
        redDot.Active = false;
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!champion.IsCompletedMaxRestID()) TellWhatIsMissing();
        else if (!champion.IsValidate()) LookForReward();
        else if (champion.eventData.is_join) UILeaderChampion.Open(champion);
        else UIIntroChampion.Open(champion);
    }

    void TellWhatIsMissing() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIMsgBoxTexture", args: new MessageBoxData
    {
        title = "UIPopup/title_unlock_event", message = "Event/ev_champion_tournament_unlock", yesText = "Event/ev_champion_tournament_unlock_button",
        msgI18n_params = new() { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(champion.GetMaxRestID()) }, spriteIcon = icon.Sprite,
    });

    readonly Errand looking = new();

    void LookForReward()
    {
        if (!looking.Begin()) return;
        EventManager.CheckReward(() =>
        {
            looking.End();
            EventManager.CanAutoPopupRewardEvent(null, () => UIUtils.ShowMsgBox(new MessageBoxData
            {
                title = "Event/champion_rank_notice", message = "Event/champion_rank_content", yesText = "OK",
            }))();
        });
    }
}
