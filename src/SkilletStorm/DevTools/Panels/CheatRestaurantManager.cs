namespace SkilletStorm;

/// <summary>The testers' panel on the map: fresh tables for a restaurant, any of its levels, and its progress back to the start.</summary>
public sealed partial class CheatRestaurantManager : SingletonPersistent<CheatRestaurantManager>
{
    /// <summary>Stands for the special event, whose levels have neither endless nights nor expected upgrades.</summary>
    const int foodEventRestId = UpgradeUtils.MAP_EVENT_ID;

    /// <summary>The restaurant that a tester chose.</summary>
    public static int idResChoose = 1;
    public static string nameResChoose = "";

    /// <summary>It is to be downloaded when the list of restaurants opens.</summary>
    public static bool hasDownloadRes;

    /// <summary>A level was started from the panel.</summary>
    public static bool isPlayCheat;

    /// <summary>The restaurant whose progress was wiped, 0 for none.</summary>
    public static int idResReSet;

    static bool noAdInter;

    /// <summary>What the remote configuration said about the manifest last.</summary>
    public static string txtRemoteFirebase = "";

    [FromTemplate] TextInput inputLevel = null!, inputTier = null!;
    [FromTemplate] Label txtRestaurant = null!, txtConfig = null!, txtUpgrade = null!, txtEndless = null!, txtAds = null!, txtSheet = null!, txtLog1 = null!, txtLog2 = null!;
    [FromTemplate] Node restaurantGrid = null!, endlessInfo = null!;
    [FromTemplate] RestaurantChooseDow restaurantItem = null!;

    /// <summary>What stands behind the names of a level's figures, and the steps of the endless mode.</summary>
    [FromTemplate] List<Label> txtLevelInfo = [], txtStep = [];

    static CheatRestaurantManager() => StageHost.Stopped += () =>
    {
        (idResChoose, nameResChoose, hasDownloadRes, isPlayCheat, idResReSet, noAdInter, txtRemoteFirebase) = (1, "", false, false, 0, false, "");
        isSecondSheet = false;
    };

    /// <summary>Testers can switch interstitial ads off.</summary>
    public static bool HasShowAdInter() => !noAdInter;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var row in APIItemMapSupport.ListItemMap) AddRestaurant(row.id_map, $"REST_NAME_{DataUtils.Key(row.id_map)}");
        if (EventSP.SpecialEventManager.eventData != null) AddRestaurant(foodEventRestId, "Special event");
        if (nameResChoose == "") nameResChoose = I18nExtension.GetTextI18n($"REST_NAME_{DataUtils.Key(idResChoose)}");
        inputLevel.Text = inputTier.Text = "1";
        ShowNames();
    }

    void AddRestaurant(int id, string term)
    {
        var item = restaurantItem.Node.Copy(restaurantGrid);
        item.Active = true;
        item.Get<RestaurantChooseDow>()!.Init(id, term);
    }

    /// <summary>Only for the map.</summary>
    protected override void OnEnabled()
    {
        if (!GameUtils.InSceneMap())
        {
            Node.Active = false;
            return;
        }
        Log("Restuarant choose : " + nameResChoose);
        isReady = hasDownloadRes = false;
    }

    void Log(string first, string second = "") => (txtLog1.Text, txtLog2.Text) = (first, second);

    public void SetRestaurantChoose(int idRes, string nameRes)
    {
        (idResChoose, nameResChoose) = (idRes, nameRes);
        ShowNames();
        txtLog1.Text = "Restuarant choose : " + nameRes;
        endlessInfo.Active = isReady = false;
        numberAd = 0;
        if (idRes < foodEventRestId) GameUtils.GetDataRest(idRes).UnlockState = 1;
    }

    void ShowNames()
    {
        txtRestaurant.Text = nameResChoose;
        txtConfig.Text = "Download Config " + nameResChoose;
        txtUpgrade.Text = "Download Data Uppgrade " + nameResChoose;
        txtEndless.Text = "Download Data Endless " + nameResChoose;
    }

    // Switches

    [FromTemplate] void ClickCheatAdsIter()
    {
        noAdInter = !noAdInter;
        txtAds.Text = noAdInter ? "No ads Inter" : "Have ads Inter";
    }

    [FromTemplate] void ClickShowRemoteFirebase() => Log(" Text Remote firebase:", txtRemoteFirebase);

    // Missing files

    static bool HasFile(string name) => Cores.ServiceContainer.Instance.FileService.IsFileExistInDevice(FileId(name));

    static string FileId(string name) => Cores.ServiceContainer.Instance.FileService.GetPrefixRestaurantFile(idResChoose) + name;

    /// <summary>Sends the tester to where the restaurant can be downloaded.</summary>
    void ShowNavigation()
    {
        hasDownloadRes = true;
        isReady = false;
        var restaurant = idResChoose;
        if (!Cores.ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(restaurant))
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINavigation", popup => (popup as UINavigation)?.ScrollToRest(restaurant));
        Node.Active = false;
    }
}
