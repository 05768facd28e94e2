/*
 * Shows the race on the map while its container has time left, and leads a tap to the right
 * screen. Init has to come before any tap, as OnClickButton reads the container; a newly opened
 * restaurant runs SetupBtn again to refresh the lock. A tap passes the checks for internet,
 * unlocking and socket in that order, and then opens the leaderboard for a member or the intro for
 * anybody else.
 */
namespace AnHourEvent;

/// <summary>The map's button of the race; it counts the player's hour down.</summary>
public sealed class UIButton : Component
{
    public Button m_Button = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node imgLock = null!;

    EventContainer? container;

    public Destination targetFlyPos => icon.Node;

    protected override void OnCreated()
    {
        Node.Get<Button>()!.Clicked.Add(OnClickButton);
        EventManager.onNewRestUnLocked += OnNewRestaurantUnlocked;
    }

    /// <summary>
    /// The event is static and outlives the button, so a handler left on it would touch a destroyed
    /// node.
    /// </summary>
    protected override void OnDestroyed() => EventManager.onNewRestUnLocked -= OnNewRestaurantUnlocked;

    public void Init(EventContainer container, bool unlocked)
    {
        this.container = container;
        SetupBtn();
    }

    void OnNewRestaurantUnlocked()
    {
        if (container != null) SetupBtn();
    }

    void SetupBtn()
    {
        EventGate.ShowLock(icon, imgLock, !EventManager.IsUnLock());
        Node.Active = container!.HasEvent();
        if (Node.Active) txtTime.CountDown(container.GetTimeRemainEventOrMatch, () => Node.Active = false);
    }

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!EventManager.IsUnLock())
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableGlobal.an_hour_event_unlock, "Event/1hour_event_intro_popup_title", box =>
                ResourceManager.LoadSpriteFromCommonAtlas("icon_1hour_event", sprite => box?.imgIcon.Sprite = sprite));
        else if (!SocketService.Instance.IsSocketActive()) UIUtils.ShowMsgBoxSocketDisconnected();
        else if (container!.IsJoin()) UILeaderBoard.Open(container);
        else UIIntro.Open(container);
    }
}
