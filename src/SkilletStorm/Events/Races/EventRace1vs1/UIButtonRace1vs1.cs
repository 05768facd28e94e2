/*
 * Polls the race every second while enabled, to refresh the countdown and the badge. When the
 * countdown has run out the polling stops, and after a pause the waiting rewards are fetched and
 * their popup is queued until the map is free. A click checks the connection and the unlocking
 * first, then opens the screen that fits the state of the match.
 */
namespace EventRace1vs1;

/// <summary>The race on the map: the time left, and who leads.</summary>
public sealed class UIButtonRace1vs1 : Component
{
    const float RewardsAfter = 5;

    [FromTemplate] Image icon = null!, firstBadge = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Node iconLock = null!;

    /// <summary>The place that the badge has the picture of.</summary>
    int medalOf;

    public Button button => Node.Get<Button>()!;
    public Node targetFlyPos => icon.Node;

    protected override void OnCreated() => button.Clicked.Add(OnClick);

    protected override void OnEnabled() => this.EverySecond(UpdateStatus);

    protected override void OnDisabled() => Unschedule(UpdateStatus);

    public void Init(bool greyout)
    {
        if (greyout) OnGreyOutUi();
        else OnNormalUi();
    }

    public void OnNormalUi() => EventGate.ShowLock(icon, iconLock, false);

    public void OnGreyOutUi()
    {
        EventGate.ShowLock(icon, iconLock, true);
        UpdateBadgeRank();
    }

    void UpdateStatus()
    {
        UpdateBadgeRank();
        var race = EventManager.GetRaceEvent();
        txtTime.Node.Parent!.Active = race.eventData != null;
        // The polling goes on while ShowTime returns true. Without event data the label's parent
        // is hidden, and the next tick looks again.
        if (race.eventData == null || txtTime.ShowTime((int)race.GetTimeRemain(), TimeFormat.EventOnMap)) return;
        Unschedule(UpdateStatus);
        Tween.Delay(RewardsAfter, () => EventManager.GetListRewardToClaim(_ => AutoPopupRewardIfNeed())).For(this).InRealTime();
    }

    void UpdateBadgeRank()
    {
        var place = EventManager.IsAvailabeRankAndMeIsFirstPosition();
        firstBadge.Node.Active = place > 0;
        // Place 0 only hides the badge and leaves medalOf alone, so the places 1, 0, 1 load the
        // picture once.
        if (place < 1 || place == medalOf) return;
        // Set before loading, so that the next tick does not request a picture that is still on
        // its way.
        medalOf = place;
        RirarerEdedu.EventManager.LoadSprite("medal_rank_text" + DataUtils.Key(place), medal => firstBadge.Sprite = medal);
    }

    static void AutoPopupRewardIfNeed() => MapController.Instance?.WhenFree(EventManager.CanAutoPopupRewardEvent(null));

    void OnClick()
    {
        AudioManager.Instance.PlaySoundBtn();
        // A bot match skips both connection checks, but not the one for the unlocked level.
        if (!EventManager.IsBotMode && !GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!EventManager.IsBotMode && !SocketService.CheckIsSocketActive()) UIUtils.ShowMsgBoxSocketDisconnected();
        else if (!EventManager.IsLevelUnlocked())
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableGlobal.unlockEventRace1vs1, "Event/race1vs1_name", box =>
                ResourceManager.LoadSpriteFromCommonAtlas("race_1vs1_Icon", sprite => box?.imgIcon.Sprite = sprite));
        else Open();
    }

    static void Open()
    {
        // Init with a reward still waiting falls to the last case below and opens ClaimReward, as
        // a won match does.
        if (EventManager.State == Race1vs1State.Init && EventManager.ListRewardEventNotClaimedIDs is not { Count: > 0 }) EventManager.OpenStart(null);
        else PopupManager.Instance.OpenPopupWindows(EventManager.State switch
        {
            Race1vs1State.Searching => EventManager.Searching,
            Race1vs1State.FoundOpponent or Race1vs1State.Battling => EventManager.Battling,
            Race1vs1State.Finished when !EventManager.IsFinishedAndMeWin => EventManager.MatchOver,
            _ => EventManager.ClaimReward,
        });
    }
}
