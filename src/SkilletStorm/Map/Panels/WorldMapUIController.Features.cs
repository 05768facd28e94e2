namespace SkilletStorm;

// The buttons of features that other screens point at. A feature that the columns do not show has none.
public sealed partial class WorldMapUIController
{
    const float ColumnDelay = 0.2f;

    [FromTemplate] TeamTreasureButton? _teamTreasureButton;
    [FromTemplate] AnHourEvent.UIButton? event1HourBtn;
    public TsmEvent.UIButton? m_TSMEventBtn;
    public Button? btnBook, btnLolliPop, btnWatchAds;
    public StarterPackBtn? starterPackBtn;
    public GemPackBtn? gemPackBtn;
    public SpecialOfferButton? specialOfferButton;

    public RirarerEdedu.KRButtonController? krButtonController { get; private set; }
    public EventChampion.EventChampionController? eventChampionController { get; private set; }
    public EventRace1vs1.EventRace1vs1Controller? eventRaceController { get; private set; }

    Tween? tweenBtnTsm, twBook, twUpgrade;

    public TeamTreasureButton? TeamTreasureButton => _teamTreasureButton;
    public TsmEvent.UIButton? tsmEventBtn => m_TSMEventBtn;
    public RirarerEdedu.KRButtonController? GetKRButtonController() => krButtonController;
    public EventChampion.EventChampionController? GetEventChampionController() => eventChampionController;
    public EventRace1vs1.EventRace1vs1Controller? GetEventRace1Vs1Controller() => eventRaceController;
    public AnHourEvent.UIButton? GetAnHourEventButton() => event1HourBtn;

    void TakeEventButtons()
    {
        krButtonController = Node.Get<RirarerEdedu.KRButtonController>();
        eventChampionController = Node.Get<EventChampion.EventChampionController>();
        eventRaceController = Node.Get<EventRace1vs1.EventRace1vs1Controller>();
    }

    // Into view.

    public void ScrollToBtnStarterPack() => ScrollTo(starterPackBtn);
    public void ScrollToBtnStarterPackFail() => ScrollTo(starterPackBtn);
    public void ScrollToBtnSpeicalOffer() => ScrollTo(specialOfferButton);
    public void ScrollToButtonGemPack() => ScrollTo(gemPackBtn);
    public void ScrollToButtonChampionEvent() => ScrollToButton(eventChampionController?.button);
    public void ScrollToButtonRace1vs1Event() => ScrollToButton(eventRaceController?.button);
    public void ScrollToButtonTsmEvent() => ScrollToButton(m_TSMEventBtn?.button);
    public void ScrollToAnHourEventButton() => ScrollToButton(event1HourBtn?.m_Button);

    void ScrollTo(Component? feature) => ScrollToButton(feature.IsAlive() ? feature.Node.GetBelow<Button>() : null);

    /// <summary>What earns something now: an ad to watch, a lollipop to make.</summary>
    public void SetViewBtnScroll() => Tween.Delay(ColumnDelay, () =>
    {
        WatchAdManager.CanWatchAd(out _, out var canWatchAd);
        if (canWatchAd) ScrollToButton(btnWatchAds);
        if (scrollGroupBtnLeft is { Node.ActiveInScene: true }) ScrollToButton(btnLolliPop);
    }).For(this);

    // A bump that draws the eye.

    public void ScaleBtnTsm(Action? finishCallBack) => Bump(ref tweenBtnTsm, m_TSMEventBtn?.Node, finishCallBack);
    public void ScaleBtnBook() => Bump(ref twBook, btnBook?.Node, null);
    public void ScaleBtnUpgrade() => Bump(ref twUpgrade, btnUpgrade?.Node, null);

    /// <summary>Without the button whoever waits for it goes on.</summary>
    static void Bump(ref Tween? running, Node? button, Action? onDone)
    {
        running.Kill();
        if (!button.IsAlive())
        {
            onDone?.Invoke();
            return;
        }
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Tap_Boost);
        running = ScaleBtnFx(button, onDone);
    }
}
