/*
 * Shows either the open book or, while the event is not joined or files are missing, the download
 * page in its place. Init chooses between them and must call StartUpdateTimeText first, because
 * that sets the event behind eventID. The download page calls OnStartDownLoad on a tap and
 * OnDownloadFileComplete at the end, which opens the book and builds its pages. Pages and the
 * debug panel reach the book through Instance.
 */
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>The book of secret meals: two pages for each event, the present one last.</summary>
public sealed partial class UITsmBook : MealScreen
{
    /// <summary>A download was started since the game is running.</summary>
    public static bool isDownloadStarted { get; private set; }

    public static UITsmBook? Instance { get; private set; }

    static UITsmBook() => StageHost.Stopped += () => (Instance, isDownloadStarted) = (null, false);

    [FromTemplate] Node bookObj = null!;
    [FromTemplate] UITsmDownloadAllPage downloadAllPage = null!;

    /// <summary>A bookmark that leads to the present event.</summary>
    [FromTemplate] Button btnStart = null!;

    static DataTsmEvent Saved => DataManager.GetDataModel().dataTsmEvent;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        btnStart.Clicked.Add(OnClickBtnStart);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // A newer book may have taken Instance already; the check keeps this one from clearing it.
        if (Instance == this) Instance = null;
    }

    public void Init()
    {
        StartUpdateTimeText();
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

    /// <summary>Begins the event.</summary>
    List<RemoteFileMeta> OnStartDownLoad()
    {
        EventManager.SetDownloading(eventID, true);
        var record = Saved.GetModelData(eventID);
        // Saved, so that the next Init goes straight to the book unless files are missing.
        record.join = 1;
        Saved.SaveModelData(record);
        EventManager.InitializeDataIfNeed();
        EventManager.RaiseOnUpdateButton();
        var missing = EventManager.GetRemoteFileMetasNeedDownload();
        isDownloadStarted = missing.Count > 0;
        // With nothing to fetch, no download will report its end, so the book is opened from here.
        // The caller then gets an empty list and starts nothing.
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

    /// <summary>Pages are turned by hand, and a hand slips.</summary>
    public override void OnClickBtnOutSide() { }
}
