/*
 * Holds what one row of the list is made of: its template parts, its restaurant, its place and its
 * looks. InitData must run first; it fixes idRest and indexRest, writes the figures through InitUI
 * and resolves the state. After that each ChangeState calls UpdateLayoutItem, and so does the list
 * when the mark moves. PlayAnimUnLock hides the usual parts while the lock opens and lets
 * ResolveState bring them back. Pictures may arrive late from the server, so LoadIcon checks that
 * the row still wants them.
 */
using System.Globalization;
using Cores;

namespace SkilletStorm;

/// <summary>One restaurant in the list. It offers one thing at a time: to open it, to fetch it, or to go there.</summary>
public sealed partial class NaviItem : Component
{
    const float scaleChoose = 1.04f;

    [FromTemplate] Label txtName = null!, txtStars = null!, txtKeys = null!, txtUpgrade = null!, txtUnlock = null!, txtPercentDown = null!,
        txtQueueAdded = null!, txtNumber = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node restInfor = null!, imgLight = null!, groupDownloading = null!, groupQueue = null!, updateBadge = null!;
    [FromTemplate] Image processDownload = null!;
    [FromTemplate] Button btnDownload = null!, btnUnlock = null!, btnMain = null!;
    [FromTemplate] Sprite buttonNormal = null!, buttonChoose = null!;
    [FromTemplate] Skeleton lockAnim = null!;

    /// <summary>Where a lesson points.</summary>
    public Node focusTut = null!;

    /// <summary>
    /// An empty configuration until InitData brings the real one.
    /// </summary>
    ItemMapConfigure itemData = new();

    /// <summary>The map makes its place anew.</summary>
    bool justDownloaded;

    public NaviItemState State { get; private set; }
    public int idRest { get; private set; }

    /// <summary>The place in the journey, from 1.</summary>
    public int indexRest { get; private set; }

    static RemoteFileSystem.FileService Files => ServiceContainer.Instance.FileService;
    static RemoteFileSystem.NavigationDownloadService Downloads => ServiceContainer.Instance.NavigationDownloadService;

    bool IsReady => Files.IsRestaurantReadyToPlay(idRest);
    /// <summary>
    /// With no list open the left side is null, which equals no id, so nothing is marked.
    /// </summary>
    bool IsChosen => UINavigation.Instance?.mapIdHightLight == idRest;

    protected override void OnCreated()
    {
        btnDownload.Clicked.Add(OnButtonDownloadClicked);
        btnUnlock.Clicked.Add(OnButtonUnlockClicked);
        btnMain.Clicked.Add(OnButtonMainClicked);
    }

    /// <summary>
    /// Downloads can live longer than the row and would otherwise keep calling its handlers.
    /// </summary>
    protected override void OnDestroyed() => Downloads.UnsubscribeRestaurantDownloadProgress(idRest);

    /// <param name="index">The place in the journey, from 0.</param>
    public void InitData(int index, ItemMapConfigure itemData)
    {
        // The same place twice is ignored, even with other data. A new row has indexRest 0, which
        // no index from 0 upwards can match.
        if (indexRest == index + 1) return;
        this.itemData = itemData;
        (indexRest, idRest, justDownloaded) = (index + 1, itemData.id_map, false);
        InitUI();
        // True lets a restaurant that is already queued become QueuingFromLoad, the queuing state
        // that subscribes to reports.
        ResolveState(true);
    }

    void InitUI()
    {
        var data = GameUtils.GetDataRest(idRest);
        // With 10 levels of 3 stages the most is 30: 12 stars read 12/30, but 31 read just 31.
        var most = itemData.num_level * itemData.num_stage;
        txtNumber.Text = indexRest.ToString(CultureInfo.InvariantCulture);
        txtName.SetTextI18n(APIItemMapSupport.GetTermOfName(idRest));
        txtStars.Text = data.Stars > most ? $"{data.Stars}" : $"{data.Stars}/{most}";
        txtKeys.Text = $"{data.TotalKeys}/{itemData.require_key}";
        txtUpgrade.Text = $"{UpgradeUtils.CalculateUpgradePercentRest(idRest)}%";
        // Empties the bar left by an earlier download; InitUI's callers resolve the state next,
        // which may fill it again from the cached share.
        OnDownloadRestaurantProgress(0);
    }

    // Looks.

    /// <summary>The mark may have gone to another one.</summary>
    public void UpdateLayoutItem()
    {
        var isOpen = State == NaviItemState.UnlockDownloaded;
        Node.LocalScale = new(IsChosen ? scaleChoose : 1);
        imgLight.Active = IsChosen;
        if (btnMain.Node.Get<Image>() is { } button) button.Sprite = IsChosen ? buttonChoose : buttonNormal;
        UIUtils.SetTextShadows(btnMain.Node.GetBelow<Label>(true), IsChosen ? "236629" : "174B78");
        restInfor.Active = isOpen;
        LoadIcon(isOpen ? "map/rest_icon_" : "map/rest_icon_lock_", isOpen ? itemData.link_down_icon : itemData.link_down_icon_lock);
    }

    /// <summary>The build has a picture of every place that it knows; others come from the server.</summary>
    void LoadIcon(string family, string? link)
    {
        // Without a built-in picture the present one stays until the server's arrives.
        icon.Sprite = Content.Get<Sprite>(family + DataUtils.Key(idRest)) ?? icon.Sprite;
        if (string.IsNullOrEmpty(link)) return;
        // Restaurant and state are noted now because the picture comes later. A locked picture
        // that arrives after the unlocking no longer matches the state and is dropped.
        var wanted = idRest;
        var state = State;
        new DownloadUtils(DataManager.Instance).LoadRestaurantResouces(link, picture =>
        {
            if (picture != null && icon.IsAlive() && idRest == wanted && State == state) icon.Sprite = picture;
        });
    }

    /// <summary>The lock springs open and is gone.</summary>
    public void PlayAnimUnLock(Action? onComplete)
    {
        // Hidden by hand for the length of the animation; ResolveState at its end decides again
        // what is shown.
        btnMain.Node.Active = false;
        restInfor.Active = false;
        lockAnim.Node.Active = true;
        LoadIcon("map/rest_icon_lock_", itemData.link_down_icon_lock);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Unbox);
        lockAnim.Play("unlock", false).Completed += _ =>
        {
            lockAnim.Node.Active = false;
            // State first, then the mark, since the layout drawn by ForceHightLightItem depends on
            // both.
            ResolveState(false);
            UINavigation.Instance?.ForceHightLightItem(idRest);
            // The icon jumps to 0.6 of its size and springs to full size in 0.4 seconds, in real
            // time rather than game time.
            icon.Node.LocalScale = new(0.6f);
            icon.Node.ScaleTo(0.4f, 1).Eased(Ease.OutBack).InRealTime();
            onComplete?.Invoke();
        };
    }
}
