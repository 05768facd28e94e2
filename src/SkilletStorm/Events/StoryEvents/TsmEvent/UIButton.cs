namespace TsmEvent;

/// <summary>The book on the map, with the time that is left.</summary>
public sealed class UIButton : Component
{
    public Button button = null!;

    [FromTemplate] Image icon = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Node iconLock = null!;

    /// <summary>Until the player has opened the book: before that no level counts for it.</summary>
    [FromTemplate] Node redDot = null!;

    public EventConfig? eventConfig { get; private set; }

    /// <summary>Where things for the book fly.</summary>
    public Destination targetFlyPos => icon.Node;

    protected override void OnCreated() => button.Clicked.Add(OnClickButton);

    public void Init(EventConfig eventConfig)
    {
        this.eventConfig = eventConfig;
        StartUpdateTimeText();
    }

    public void UpdateUi(bool unlocked)
    {
        EventGate.ShowLock(icon, iconLock, !unlocked);
        redDot.Active = unlocked && !EventManager.HasBegun;
    }

    public void StartUpdateTimeText() => txtTime.CountDown(() => (int)EventManager.GetTimeRemain(), OnOver);

    public void StopUpdateTimeText() => txtTime.StopCountDown();

    void OnOver()
    {
        Node.Active = false;
        Tween.Delay(1, EventManager.Renew).InRealTime(); // the last second counts as over, but the next event has not begun in it
    }

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (EventManager.IsUnLock()) PopupManager.Instance.OpenPopupWindows(EventManager.Book, popup => (popup as UITsmBook)?.Init());
        else
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableTsmEvent.unlock_at!, "TSMEvent/event_title", box =>
                SkilletStorm.ResourceManager.LoadSpriteFromCommonAtlas("icon_tsm", book => box?.imgIcon.Sprite = book));
    }
}
