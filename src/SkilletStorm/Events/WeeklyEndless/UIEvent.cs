/*
 * Lets the player choose one of the week's restaurants and leads on to its leaderboard or to a
 * run. Open asks for fresh data once the popup is there, and onEventLoaded then refreshes entries
 * and time. ShowNights rebuilds the entries only when the restaurants differ, and otherwise just
 * updates their scores. OnClickButtonRes keeps the chosen slot and restaurant id in step, and both
 * the leaderboard and play buttons work from them. What follows on closing hangs on
 * onHideCallBack, which the leaderboard takes over and a run discards.
 */
using KD.Event.Common;

namespace SkilletStorm;

/// <summary>The week's endless event: in which restaurants the night is long, who leads there, and how far the player came.</summary>
public sealed class UIEvent : UIPopWindows
{
    const string Template = "Prefabs/UI/Event/UIEvent";

    /// <summary>The slot in which the player was last, in this run.</summary>
    static int lastPlayRestIndex;

    [FromTemplate] ItemRestaurant item = null!;
    [FromTemplate] Label txtTimeRemaining = null!;
    [FromTemplate] Button btnLeader = null!, btnPlay = null!, btnHelp = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;

    readonly List<ItemRestaurant> _listRestaurant = [];
    readonly Errand loading = new();
    /// <summary>
    /// Slot and id of the same entry, set together in OnClickButtonRes.
    /// </summary>
    int indexResChoose, idResChoose;

    static UIEvent() => StageHost.Stopped += () => lastPlayRestIndex = 0;

    /// <param name="customHideCallBack">When the player has closed it, or the board that took its place.</param>
    public static void Open(Action? customHideCallBack = null, Action<UIEvent>? onLoaded = null) => MapController.OpenOrGoOn(Template, customHideCallBack, popup =>
    {
        if (popup is not UIEvent opened) return;
        opened.FetchDataRuntime();
        onLoaded?.Invoke(opened);
    });

    protected override void OnEnabled()
    {
        base.OnEnabled();
        APIEventManager.onEventLoaded += ShowNights;
        APIEventManager.onEventLoaded += ShowTime;
        // The leaders' names and avatars asked for in MakeNights arrive later, so the entries are
        // filled again then.
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, ShowNights);
        ShowTime();
        if (APIEventManager.HasTut()) return;
        // The help opens by itself only on the first visit. The same key also counts as having
        // been in the event, which keeps it open in EventControler.IsShowEventBtn.
        APIEventManager.SetKeyTutorial();
        ShowHelp();
    }

    protected override void OnDisabled()
    {
        // Mirrors OnEnabled, so that enabling the popup again does not subscribe it twice.
        APIEventManager.onEventLoaded -= ShowNights;
        APIEventManager.onEventLoaded -= ShowTime;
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
        ShowNights();
    }

    /// <summary>
    /// The comparison includes the order, because slots index the leaders too. The list starts
    /// empty, so the first week with restaurants builds it; without an event the present entries
    /// stay.
    /// </summary>
    void ShowNights()
    {
        // The next week may begin while the player looks at this one.
        if (APIEventManager.eventModel is { } week && !week.list_res.SequenceEqual(_listRestaurant.Select(night => night.resID))) MakeNights(week);
        foreach (var night in _listRestaurant) night.UpdateScore();
    }

    void MakeNights(ModelEvent week)
    {
        foreach (var old in _listRestaurant) old.Node.Destroy();
        _listRestaurant.Clear();
        foreach (var (slot, restaurant) in week.list_res.Index())
        {
            // The item from the template serves only as a pattern: its copies are switched on and
            // listed, and it is never listed itself.
            var added = item.Node.Copy(item.Node.Parent).Get<ItemRestaurant>()!;
            added.Node.Active = true;
            added.Init(restaurant, () =>
            {
                AudioManager.Instance.PlaySoundBtn();
                OnClickButtonRes(slot);
            });
            _listRestaurant.Add(added);
        }
        // Leaders without a readable id are skipped, and one who leads twice is asked for once: 7,
        // none, 7 becomes just 7.
        SocialManager.Instance.GetMemberDataList([.. week.best_player.Select(leader => leader?.ToMember()?.id).OfType<int>().Distinct()]);
        // The chosen slot survives a rebuild if it still exists: slot 2 stays with three entries
        // and falls back to 0 with two.
        OnClickButtonRes(indexResChoose < _listRestaurant.Count ? indexResChoose : 0);
    }

    /// <summary>The others have played on meanwhile.</summary>
    public void FetchDataRuntime() => APIEventManager.GetEventData();

    public void FocusLastRestPlayed() => OnClickButtonRes(lastPlayRestIndex);

    void OnClickButtonRes(int indexRes)
    {
        // A remembered slot may lie beyond a shorter week, and slot 0 beyond an empty one; the
        // choice then stays as it was.
        if (indexRes >= _listRestaurant.Count) return;
        (indexResChoose, idResChoose) = (indexRes, _listRestaurant[indexRes].resID);
        foreach (var night in _listRestaurant) night.OnSetButtonChoose(night.resID == idResChoose);
    }

    void ShowTime() => txtTimeRemaining.CountDown(() => APIEventManager.GetTimeRemainingEvent(out _));

    void ShowHelp() => uiHelpInfor.Show(step => $"Event/night_help{step}",
        [Content.Get<Sprite>("minigames/night"), Content.Get<Sprite>("commonAtlas/coin_group"), Content.Get<Sprite>("iconEvent/cup_gold")]);

    void OnClickButtonLeader()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The player can choose another restaurant while the first page loads, so the board keeps
        // the slot that was pressed.
        var slot = indexResChoose;
        UIEventLeaderBoard.Load(slot, loading, first =>
        {
            // The popup may be gone by the time the page arrives; no board opens then.
            if (!this.IsAlive()) return;
            // The caller's follow-up moves to the leaderboard, so it runs when that closes and not
            // now. The new callback must be in place before OnClickBtnClose, whose hiding sets it
            // off.
            var next = CacheAndSetNullOnHideCallBack();
            onHideCallBack = () => UIEventLeaderBoard.Open(board => board.ShowTab(slot), next, first);
            OnClickBtnClose();
        });
    }

    void OnClickButtonPlay()
    {
        AudioManager.Instance.PlaySoundBtn();
        // If the profile still has to be changed, Play waits as the callback of that popup.
        if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Play);
        else Play();
    }

    void Play()
    {
        // The lock is checked first, so that nobody is sent to download a restaurant he has not
        // unlocked. The download is offered only when the restaurant is not playable now and has
        // no local resources either.
        if (!GameUtils.IsRestaurantUnLocked(idResChoose)) Tell("Event/event_require_unlock", null);
        else if (!APIItemMapSupport.RestCanPlayNow(idResChoose) && !APIItemMapSupport.HasLocalResource(idResChoose))
            Tell("Event/event_require_download", () => MapController.ShowInNavigation(idResChoose, null, (list, place) => list.Download(place, true)));
        else
        {
            // Kept in a static field, so FocusLastRestPlayed can return to this slot in a later
            // popup.
            lastPlayRestIndex = indexResChoose;
            APIEventManager.CheckLastTimeEvent();
            onHideCallBack = null; // the map's news can wait
            OnClickBtnClose();
            LevelGoalEventController.Open(idResChoose);
        }
    }

    /// <summary>
    /// The follow-up runs once the message is hidden; null means that the player simply stays here.
    /// </summary>
    void Tell(string message, Action? then) => UIUtils.ShowMsgBox(new MessageBoxData
    {
        title = "Event/night_closed_title", message = message, yesText = "OK",
        msgI18n_params = new() { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(idResChoose) },
    }, onHide: then);
}
