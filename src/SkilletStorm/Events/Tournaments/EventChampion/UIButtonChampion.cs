/*
 * Draws the champions' tournament on the map and decides what a tap on it does. Init has to bring
 * the tournament; until then an empty one fills the field. While enabled, the button redraws the
 * rank when EventChampionListener reports the player's place in this tournament, except between
 * SetFakeRankData and UpdateRankData, when the old rank is held. One Errand guards both requests a
 * tap can start, so they cannot overlap.
 */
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

    readonly Errand looking = new();
    ChampionEvent champion = new(new());
    bool isGrey;

    /// <summary>The new place shows when the score has arrived.</summary>
    bool isHolding;

    public Button Button => Node.Get<Button>()!;

    protected override void OnCreated() => Button.Clicked.Add(OnClickButton);

    protected override void OnEnabled() => EventChampionListener.onRankMeLoaded += OnRankMeLoaded;

    protected override void OnDisabled() => EventChampionListener.onRankMeLoaded -= OnRankMeLoaded;

    public void Init(ChampionEvent champion, bool greyout)
    {
        (this.champion, isGrey) = (champion, greyout);
        EventGate.ShowLock(icon, imgLock, greyout);
        redDot.Active = !greyout && EventManager.IsShowRedDotBtn(champion.eventID);
        ShowRank(champion.myRankData);
        if (txtTime.ShowTime(champion.eventData.GetTimeRemain(), TimeFormat.EventOnMap)) txtTime.CountDownOnMap(champion.eventData.GetTimeRemain, OnOver);
    }

    /// <summary>
    /// Waits for RewardAfter once the countdown ends, then asks for the next tournament if this one
    /// is no longer valid; a pending reward is looked for only if the feature is unlocked.
    /// </summary>
    void OnOver() => Tween.Delay(RewardAfter, EventManager.FetchEventAndRewardEventIfNeed).For(this).InRealTime();

    void OnRankMeLoaded(int eventID)
    {
        // Reports about another tournament are ignored. One that comes while the old rank is held
        // is not drawn here; UpdateRankData reads myRankData afresh.
        if (eventID == champion.eventID && !isHolding) ShowRank(champion.myRankData);
    }

    /// <summary>The champions have no rosette of their own for the start, and take the first.</summary>
    void ShowRank(EventRankData? place)
    {
        if (isGrey || place == null) rank.HideRankImg();
        else rank.ChangeState(EVENT_TYPE.COMBO_MANIA, place);
    }

    // A score on its way

    public void SetFakeRankData()
    {
        isHolding = true;
        ShowRank(champion.lastRankData ?? champion.myRankData);
    }

    public void UpdateRankData()
    {
        isHolding = false;
        champion.ResetLastRankData();
        ShowRank(champion.myRankData);
    }

    // A tap

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        EventManager.SetShowRedDot(champion.eventID);
        redDot.Active = false;
        // The order matters: a player who lacks the last restaurant hears what is missing even if
        // the tournament has ended, and an ended tournament leads to the reward before is_join is
        // considered.
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!champion.IsCompletedMaxRestID()) TellWhatIsMissing();
        else if (!champion.IsValidate()) LookForReward();
        else if (champion.eventData.is_join) UILeaderChampion.Open(champion);
        else Join();
    }

    void Join()
    {
        // Begin returns false while a request is under way, so a second tap does nothing until
        // End.
        if (!looking.Begin()) return;
        EventManager.Join(champion.eventData, isJoined =>
        {
            looking.End();
            // The answer can come after the button is gone or a level has begun; the player has
            // joined all the same, but no window opens.
            if (!this.IsAlive() || !GameUtils.IsAwayFromKitchens) return;
            if (isJoined) UILeaderChampion.Open(champion);
            else UIUtils.UnexpectErrorNotice();
        });
    }

    void TellWhatIsMissing() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIMsgBoxTexture", args: new MessageBoxData
    {
        title = "UIPopup/title_unlock_event", message = "Event/ev_champion_tournament_unlock", yesText = "Event/ev_champion_tournament_unlock_button",
        msgI18n_params = new() { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(champion.GetMaxRestID()) }, spriteIcon = icon.Sprite,
    });

    void LookForReward()
    {
        if (!looking.Begin()) return;
        EventManager.CheckReward(() =>
        {
            looking.End();
            // CanAutoPopupRewardEvent returns a step, which the last () runs at once; BringReward
            // hands such a step to the map instead.
            if (GameUtils.IsAwayFromKitchens) EventManager.CanAutoPopupRewardEvent(null, () => UIUtils.ShowMsgBox(new MessageBoxData
            {
                title = "Event/champion_rank_notice", message = "Event/champion_rank_content", yesText = "OK",
            }))();
        });
    }
}
