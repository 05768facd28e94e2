using KD.Event.Common;
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>The book of secret meals: two pages for each event, the present one last.</summary>
public sealed partial class UITsmBook : UIPopWindows
{
    /// <summary>A download was started since the game is running.</summary>
    public static bool isDownloadStarted { get; private set; }

    public static UITsmBook? Instance { get; private set; }

    static UITsmBook() => StageHost.Stopped += () => (Instance, isDownloadStarted) = (null, false);

    /// <summary>Catches all taps while something moves.</summary>
    [FromTemplate] Node blockTouch = null!;
    [FromTemplate] Node bookObj = null!;
    [FromTemplate] UIEventCookPanel uiEventCookPanel = null!;
    [FromTemplate] UITsmDownloadAllPage downloadAllPage = null!;
    [FromTemplate] Label txtTime = null!;

    /// <summary>A bookmark that leads to the present event.</summary>
    [FromTemplate] Button btnStart = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!;
    [FromTemplate] UIHelpInfor helpEventInfor = null!;

    /// <summary>A level, a gift and a meal.</summary>
    [FromTemplate] List<Sprite> helpPictures = [];

    Routine? countdown;

    static DataTsmEvent Saved => DataManager.GetDataModel().dataTsmEvent;

    /// <summary>The event for which it was opened. Another may have begun meanwhile.</summary>
    EventConfig? shownEvent;

    public int eventID => shownEvent?.id ?? 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        btnStart.Clicked.Add(OnClickBtnStart);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }

    public void Init()
    {
        shownEvent = EventManager.eventConfig;
        countdown = this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        var isClosed = Saved.GetModelData(eventID).join != 1 || EventManager.GetRemoteFileMetasNeedDownload().Count > 0;
        (bookObj.Active, downloadAllPage.Node.Active) = (!isClosed, isClosed);
        if (isClosed)
        {
            downloadAllPage.Init(OnStartDownLoad, OnDownloadFileComplete, eventID);
            return;
        }
        SetupPages();
        MoveToActivePageWithGiftBoxFirst();
        EventManager.SetCheckAutoPopupWhenDownloadFinished(false);
    }

    void ShowTime()
    {
        if (shownEvent?.GetTimeRemain() is > 0 and var left)
        {
            txtTime.Text = GameUtils.GetTimeStringMapBtn(left);
            return;
        }
        countdown.Stop();
        txtTime.SetTextI18n("Finished");
    }

    /// <summary>Begins the event.</summary>
    List<RemoteFileMeta> OnStartDownLoad()
    {
        EventManager.SetDownloading(eventID, true);
        var record = Saved.GetModelData(eventID);
        record.join = 1;
        Saved.SaveModelData(record);
        EventManager.InitializeDataIfNeed();
        var missing = EventManager.GetRemoteFileMetasNeedDownload();
        isDownloadStarted = missing.Count > 0;
        if (missing.Count == 0) OnDownloadFileComplete(true);
        return missing;
    }

    void OnDownloadFileComplete(bool isSuccess)
    {
        if (!isSuccess) return;
        EventManager.SetDownloading(eventID, false);
        (bookObj.Active, downloadAllPage.Node.Active) = (true, false);
        SetupPages();
        MoveToActivePageWithGiftBoxFirst();
    }

    public void OnClickBtnInfor() => helpEventInfor.Show(step => $"TSMEvent/help_{step}", helpPictures);

    /// <summary>Levels bring the ingredients.</summary>
    public void PlayNextLevel()
    {
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () =>
        {
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
            else next?.Invoke();
        };
        OnClickBtnClose();
    }

    /// <summary>What a gift holds; a second tap hides it.</summary>
    public void ShowRewardInfor(Node gift, GameRewards rewards) => msgReward.ShowAt(gift, rewards);

    public void HideRewardInfor() => msgReward.Hide();

    public void ShowTouchBlock() => blockTouch.Active = true;
    public void HideTouchBlock() => blockTouch.Active = false;

    /// <summary>Pages are turned by hand, and a hand slips.</summary>
    public override void OnClickBtnOutSide() { }
}
