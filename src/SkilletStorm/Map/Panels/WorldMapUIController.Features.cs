/*
 * Connects the buttons of the events with their managers. SetUpEvents subscribes first, then asks
 * for data and draws each button from what is known; later answers come through the same update
 * methods, and LeaveEvents removes the subscriptions. Each update method asks whether its event is
 * on before it reads the event's data. The rest opens the recipe book, scrolls to a button through
 * the columns, or bumps one to draw the eye.
 */
namespace SkilletStorm;

// The events. Each shows its button while it runs.
public sealed partial class WorldMapUIController
{
    const float ColumnDelay = 0.2f;

    [FromTemplate] TeamTreasureButton _teamTreasureButton = null!;
    [FromTemplate] Social.Guild.GuildQuestButtonController guildQuestButtons = null!;
    [FromTemplate] AnHourEvent.UIButton event1HourBtn = null!;
    [FromTemplate] WorldTourButton worldTourButton = null!;
    [FromTemplate] EventControler weeklyEventButton = null!;
    public EventSP.SpecialEventController specialEventButton = null!;
    public TsmEvent.UIButton m_TSMEventBtn = null!;
    public Button btnBook = null!, btnLolliPop = null!, btnWatchAds = null!;

    // These decide for themselves, and may have several buttons.
    public RirarerEdedu.KRButtonController? krButtonController { get; private set; }
    public EventChampion.EventChampionController? eventChampionController { get; private set; }
    public EventRace1vs1.EventRace1vs1Controller? eventRaceController { get; private set; }

    /// <summary>
    /// One for each button that can bump, so that a new bump stops only the earlier one of the same
    /// button.
    /// </summary>
    Tween? tweenBtnTsm, twBook, twUpgrade;

    public EventControler? WeeklyEventButton => weeklyEventButton;
    public WorldTourButton? WorldTourButton => worldTourButton;
    public TeamTreasureButton? TeamTreasureButton => _teamTreasureButton;
    public TsmEvent.UIButton? tsmEventBtn => m_TSMEventBtn;
    public RirarerEdedu.KRButtonController? GetKRButtonController() => krButtonController;
    public EventChampion.EventChampionController? GetEventChampionController() => eventChampionController;
    public EventRace1vs1.EventRace1vs1Controller? GetEventRace1Vs1Controller() => eventRaceController;
    public AnHourEvent.UIButton? GetAnHourEventButton() => event1HourBtn;

    void TakeEventButtons()
    {
        // All three are looked up on this very node and stay null if it lacks them, so whoever
        // reads them must allow for null.
        krButtonController = Node.Get<RirarerEdedu.KRButtonController>();
        eventChampionController = Node.Get<EventChampion.EventChampionController>();
        eventRaceController = Node.Get<EventRace1vs1.EventRace1vs1Controller>();
    }

    void SetUpEvents()
    {
        btnBook.Clicked.Add(OnClickBtnBook);
        // The subscriptions stand before the requests below, so that an answer which comes at once
        // is not missed.
        AnHourEvent.EventManager.onUpdateBtnMap += UpdateBtn1HourEvent;
        AnHourEvent.MatchHandler.onGetUserJoinResult += UpdateBtn1HourEvent;
        TsmEvent.EventManager.onUpdateBtnMap += UpdateBtnTsmEvent;
        TeamTreasureManager.OnUpdateEvent += UpdateTeamTreasureButtons;
        TeamTreasureContainer.OnComplete += UpdateTeamTreasureButtons;
        TeamTreasureContainer.OnMileStoneComplete += UpdateTeamTreasureButtons;
        EventManager.onNewRestUnlocked += OnNewRestaurantUnlocked;
        APIEventManager.onEventLoaded += UpdateWeeklyEventButton;
        AnHourEvent.EventManager.GetEventIfNoneIsKnown();
        UpdateBtn1HourEvent();
        TsmEvent.EventManager.Renew();
        UpdateBtnTsmEvent();
        UpdateTeamTreasureButtons();
        EventCL.EventManager.CheckHasEvent(); // a game without a server has no login to do it
        CheckShowBtnEventCL();
        specialEventButton.UpdateButton();
        worldTourButton.UpdateButtonUi();
        // Drawn now from what is already known, and again when onEventLoaded fires.
        UpdateWeeklyEventButton();
        APIEventManager.GetEventData();
    }

    void LeaveEvents()
    {
        // These events are static, so they would hold this controller and call it after the map is
        // left. Whatever is added in SetUpEvents needs its counterpart here, with the same method.
        AnHourEvent.EventManager.onUpdateBtnMap -= UpdateBtn1HourEvent;
        AnHourEvent.MatchHandler.onGetUserJoinResult -= UpdateBtn1HourEvent;
        TsmEvent.EventManager.onUpdateBtnMap -= UpdateBtnTsmEvent;
        TeamTreasureManager.OnUpdateEvent -= UpdateTeamTreasureButtons;
        TeamTreasureContainer.OnComplete -= UpdateTeamTreasureButtons;
        TeamTreasureContainer.OnMileStoneComplete -= UpdateTeamTreasureButtons;
        EventManager.onNewRestUnlocked -= OnNewRestaurantUnlocked;
        APIEventManager.onEventLoaded -= UpdateWeeklyEventButton;
    }

    void UpdateWeeklyEventButton() => weeklyEventButton.SetUIEvent();

    void OnNewRestaurantUnlocked()
    {
        // A new restaurant can unlock something, so what depends on it is asked again at once
        // instead of at the next visit.
        UpdateBtnTsmEvent();
        UpdateOffers();
    }

    public void UpdateBtn1HourEvent()
    {
        var race = AnHourEvent.EventManager.GetEventContainer();
        // A missing race gives null, which is not true: the button hides, and the line that uses
        // race! is reached only with a race.
        var isOn = race?.HasEvent() == true;
        event1HourBtn.Node.Active = isOn;
        // A level that is too low does not hide the button. It is only passed on, so that the
        // button can show itself as locked.
        if (isOn) event1HourBtn.Init(race!, GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.an_hour_event_unlock));
    }

    public void UpdateBtnTsmEvent()
    {
        var isOn = TsmEvent.EventManager.CanShowBtn();
        m_TSMEventBtn.Node.Active = isOn;
        if (!isOn) return;
        // The config is read only after CanShowBtn has said yes; the "!" rests on that answer, so
        // this must not move above the return.
        m_TSMEventBtn.Init(TsmEvent.EventManager.GetEventConfig()!);
        // Whether the event is unlocked changes the look alone, not whether the button is there.
        m_TSMEventBtn.UpdateUi(TsmEvent.EventManager.IsUnLock());
    }

    public void UpdateTeamTreasureButtons()
    {
        var treasure = TeamTreasureManager.ActiveEvent;
        // The event must agree and the social feature must be unlocked; the cached event is read
        // only when both hold.
        var isOn = treasure.CanShowMapBtn() && GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.socialCfg);
        _teamTreasureButton.Node.Active = isOn;
        if (isOn) _teamTreasureButton.Initialize(treasure.CachedCurrentActiveEvent!);
        // The guild quests are refreshed in either case, also when the treasure button has just
        // been hidden.
        guildQuestButtons.Init();
    }

    // The recipe book.

    public void CheckShowBtnEventCL() => btnBook.Node.Get<EventCL.BtnEventCollect>()?.CheckShowBtn();

    public void OnClickBtnBook()
    {
        AudioManager.Instance.PlaySoundBtn();
        OpenRecipes(null, isForced: false);
    }

    /// <summary>The first time the book tells what it is about; later it opens at the recipe.</summary>
    public static void OpenRecipes(Action? onHide, bool isForced)
    {
        // With no time left there is no recipe, even if data of the last event could still be had.
        var recipe = EventCL.EventManager.GetTimeRemainingCurrentEvent() > 0 ? EventCL.EventManager.GetCurrentEventData() : null;
        // Known means that this event was shown before. isForced overrules that, so the
        // introduction comes again.
        var isKnown = recipe != null && !isForced && EventCL.EventManager.IsShowPopupOneTime(recipe.event_id);
        // The popup may load later, so the recipe and the answer above are fixed before it opens
        // and used in the callback.
        MapController.OpenOrGoOn(Recipes, onHide, popup =>
        {
            // Without a recipe the book stays as it opened, and nothing is marked as seen.
            if (popup is not EventCL.UIRecipes book || recipe == null) return;
            if (isKnown) book.OnClickBtnStart();
            else
            {
                book.forceShow = true;
                // The mark belongs to the id of the event. If event 12 is opened twice unforced,
                // the first time lands here and the second goes straight to the start; event 13
                // begins anew.
                EventCL.EventManager.SetKeyShowPopupOneTime(recipe.event_id);
            }
        });
    }

    const string Recipes = "Prefabs/UI/Map/UIRecipes";

    // Into view.

    public void ScrollToBtnStarterPack() => ScrollTo(starterPackBtn);
    public void ScrollToBtnStarterPackFail() => ScrollTo(starterPackBtn);
    public void ScrollToBtnIAPSale() => ScrollTo(btnIapSale);
    public void ScrollToBtnSpeicalOffer() => ScrollTo(specialOfferButton);
    public void ScrollToButtonGemPack() => ScrollTo(gemPackBtn);
    public void ScrollToButtonRace1vs1Event() => ScrollToButton(eventRaceController?.button);
    public void ScrollToButtonTsmEvent() => ScrollToButton(m_TSMEventBtn.button);
    public void ScrollToAnHourEventButton() => ScrollToButton(event1HourBtn.m_Button);

    /// <summary>
    /// A feature that is gone, or has no button below it, becomes null, which ScrollToButton
    /// ignores.
    /// </summary>
    void ScrollTo(Component? feature) => ScrollToButton(feature.IsAlive() ? feature.Node.GetBelow<Button>() : null);

    /// <summary>What earns something now: an ad to watch, a lollipop to make.</summary>
    public void SetViewBtnScroll() => Tween.Delay(ColumnDelay, () =>
    {
        WatchAdManager.CanWatchAd(out _, out var canWatchAd);
        // Both conditions are checked in turn, so the lollipop can ask for the view right after
        // the ad has.
        if (canWatchAd) ScrollToButton(btnWatchAds);
        // The lollipop calls for attention only while the left column is visible in the scene and
        // HasTimeLollipop says no.
        if (scrollGroupBtnLeft is { Node.ActiveInScene: true } && !APILollipopSupport.HasTimeLollipop()) ScrollToButton(btnLolliPop);
    }).For(this);

    // A bump that draws the eye.

    public void ScaleBtnTsm(Action? finishCallBack) => Bump(ref tweenBtnTsm, m_TSMEventBtn.Node, finishCallBack);
    public void ScaleBtnBook() => Bump(ref twBook, btnBook.Node, null);
    public void ScaleBtnUpgrade() => Bump(ref twUpgrade, btnUpgrade.Node, null);

    /// <summary>Without the button whoever waits for it goes on.</summary>
    static void Bump(ref Tween? running, Node? button, Action? onDone)
    {
        // The earlier bump ends first, so that two never scale the same button at once.
        running.Kill();
        if (!button.IsAlive())
        {
            // A caller may be waiting for this to go on, so it is called at once, without sound or
            // bump.
            onDone?.Invoke();
            return;
        }
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Tap_Boost);
        // Here onDone is handed to the effect instead of being called directly, and the tween is
        // stored so that the next bump can stop it.
        running = ScaleBtnFx(button, onDone);
    }
}
