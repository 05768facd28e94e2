/*
 * Keeps the map's tournament buttons in step with the list held by APIManager. The first frame
 * subscribes to login and restaurant events and asks for the list; its arrival runs CreatListBtn,
 * which deals the tournaments out to the buttons by position. Other code opens a tournament by id
 * through CheckAutoShowPopupEvent, which finds only buttons that are showing.
 */
namespace EventCT;

/// <summary>The tournaments' buttons on the map: the first tournament has the first button.</summary>
public sealed class EventCTController : Singleton<EventCTController>
{
    const float RetryAfter = 3;

    [FromTemplate] List<BtnEventCT> listBtnEvent = [];

    protected override void OnFirstFrame()
    {
        EventManager.onNewRestUnlocked += OnNewRestUnlocked;
        EventManager.onAfterLoginEvent += OnAfterLogin;
        Load();
        // Whether a waiting score is due is judged by eventModel, which Load has only just asked
        // for.
        Tween.Delay(RetryAfter, APIManager.RetrySendScore).For(this).InRealTime();
    }

    protected override void OnDestroyed()
    {
        EventManager.onNewRestUnlocked -= OnNewRestUnlocked;
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        base.OnDestroyed();
    }

    void Load()
    {
        APIManager.GetCurrentEvent(CreatListBtn);
        APIManager.GetRewardEndEvent();
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        // A list that is already there is kept; only a load that brought none is repeated.
        if (APIManager.eventModel == null) Load();
    }

    /// <summary>From now on the levels of the new restaurant count.</summary>
    static void OnNewRestUnlocked() => APIManager.GetListUserInfor(false, true);

    public void HideAllButton() => listBtnEvent.ForEach(button => button.Node.Active = false);

    public void CreatListBtn()
    {
        // The answer can come after the map is gone.
        if (!this.IsAlive()) return;
        // With three buttons and two tournaments, the third finds null, and null > 0 is false, so
        // it is hidden.
        for (var i = 0; i < listBtnEvent.Count; i++)
        {
            var running = APIManager.eventModel?.ElementAtOrDefault(i);
            listBtnEvent[i].Node.Active = running?.GetTimeRemain() > 0;
            if (listBtnEvent[i].Node.Active) listBtnEvent[i].Setup(running!.id);
        }
    }

    public bool Has(int event_id) => Find(event_id) != null;

    /// <summary>
    /// A hidden button keeps its old id, hence the check for Active.
    /// </summary>
    BtnEventCT? Find(int event_id) => listBtnEvent.Find(button => button.Node.Active && button.event_id == event_id);

    /// <summary>Opens a tournament as its button does.</summary>
    /// <param name="onShow">Whether there is one.</param>
    public void CheckAutoShowPopupEvent(int event_id, Action<bool>? onShow, Action? onHideCallBack)
    {
        var button = Find(event_id);
        onShow?.Invoke(button != null);
        if (button != null) button.Open(onHideCallBack);
        else onHideCallBack?.Invoke();
    }
}
