using KD.Event.Common;

namespace SkilletStorm;

/// <summary>The week's endless event: in which restaurants the night is long, who leads there, and how far the player came.</summary>
public sealed class UIEvent : UIPopWindows
{
    const string Template = "Prefabs/UI/Event/UIEvent", Navigation = "Prefabs/UI/Map/UINavigation";

    /// <summary>Where the player was last, in this run.</summary>
    static int lastPlayRest;

    [FromTemplate] ItemRestaurant item = null!;
    [FromTemplate] Label txtTimeRemaining = null!;
    [FromTemplate] Button btnLeader = null!, btnPlay = null!, btnHelp = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;

    readonly List<ItemRestaurant> _listRestaurant = [];
    int idResChoose;

    static UIEvent() => StageHost.Stopped += () => lastPlayRest = 0;

    public static void Open(Action? onHide = null) => MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIEvent)?.FetchDataRuntime());

    protected override void OnEnabled()
    {
        base.OnEnabled();
        APIEventManager.onEventLoaded += ShowNights;
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, ShowNights);
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        if (APIEventManager.HasTut()) return;
        APIEventManager.SetKeyTutorial();
        ShowHelp();
    }

    protected override void OnDisabled()
    {
        APIEventManager.onEventLoaded -= ShowNights;
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        base.OnDisabled();
    }

    public override void InitBtnEvents()
    {
        btnLeader.Clicked.Add(OnClickButtonLeader);
        btnPlay.Clicked.Add(OnClickButtonPlay);
        btnHelp.Clicked.Add(ShowHelp);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnLeader.Clicked.Clear();
        btnPlay.Clicked.Clear();
        btnHelp.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        var nights = APIEventManager.eventModel?.Nights ?? [];
        foreach (var (restaurant, _) in nights)
        {
            var added = item.Node.Copy(item.Node.Parent).Get<ItemRestaurant>()!;
            added.Node.Active = true;
            added.Init(restaurant, () =>
            {
                AudioManager.Instance.PlaySoundBtn();
                Choose(restaurant);
            });
            _listRestaurant.Add(added);
        }
        SocialManager.Instance.GetMemberDataList([.. nights.Where(night => night.Leader != null).Select(night => night.Leader!.user_id)]);
        ShowNights();
        FocusLastRestPlayed();
    }

    /// <summary>The others have played on meanwhile.</summary>
    public void FetchDataRuntime() => APIEventManager.GetEventData();

    /// <summary>Before the first night, the newest restaurant that is open.</summary>
    public void FocusLastRestPlayed()
    {
        var first = _listRestaurant.FindLast(night => GameUtils.IsRestaurantUnLocked(night.resID)) ?? _listRestaurant.FirstOrDefault();
        Choose(_listRestaurant.Exists(night => night.resID == lastPlayRest) ? lastPlayRest : first?.resID ?? 0);
    }

    void Choose(int restaurant)
    {
        idResChoose = restaurant;
        foreach (var night in _listRestaurant) night.OnSetButtonChoose(night.resID == restaurant);
    }

    void ShowNights()
    {
        foreach (var night in _listRestaurant) night.UpdateScore();
    }

    void ShowTime() => txtTimeRemaining.ShowTime(APIEventManager.GetTimeRemainingEvent(out _));

    void ShowHelp()
    {
        uiHelpInfor.SetUpText1("Event/night_help1");
        uiHelpInfor.SetUpText2("Event/night_help2");
        uiHelpInfor.SetUpText3("Event/night_help3");
        uiHelpInfor.SetUpSprite(Content.Get<Sprite>("minigames/night"), Content.Get<Sprite>("commonAtlas/coin_group"));
        uiHelpInfor.SetupSprite3(Content.Get<Sprite>("iconEvent/cup_gold"));
        uiHelpInfor.Show();
    }

    void OnClickButtonLeader()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else UIEventLeaderBoard.Open(WeeklyBoard.Best, idResChoose);
    }

    void OnClickButtonPlay()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Play);
        else Play();
    }

    void Play()
    {
        if (!GameUtils.IsRestaurantUnLocked(idResChoose)) Tell("Event/event_require_unlock", null);
        else if (!APIItemMapSupport.RestCanPlayNow(idResChoose)) Tell("Event/event_require_download", () => PopupManager.Instance.OpenPopupWindows(Navigation));
        else
        {
            lastPlayRest = idResChoose;
            APIEventManager.CheckLastTimeEvent();
            onHideCallBack = null; // the map's news can wait
            OnClickBtnClose();
            LevelGoalEventController.Open(idResChoose);
        }
    }

    void Tell(string message, Action? then) => UIUtils.ShowMsgBox(new MessageBoxData
    {
        title = "Event/night_closed_title", message = message, yesText = "OK", chooseYes = then,
        msgI18n_params = new() { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(idResChoose) },
    });
}
