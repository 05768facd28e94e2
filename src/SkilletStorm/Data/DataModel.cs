namespace SkilletStorm;

/// <summary>All categories of the player's progress. None touches the settings before it is used.</summary>
public sealed class DataModel
{
    public readonly DataCurrency currency = new();
    public readonly DataManagerBase dailyBonus = new("daily_bonus");
    public readonly DataAchievement achievement = new();
    public readonly DataDailyTask dailyTask = new();

    /// <summary>Flags, counters and timers of many features.</summary>
    public readonly DataManagerBase common = new("common");
    public readonly DataSocial social = new();
    public readonly DataManagerBase happiness = new("happiness");
    public readonly DataManagerBase store = new("store");

    /// <summary>The versions of the downloaded files.</summary>
    public readonly DataManagerBase downloadKey = new("key_downloaded");
    public readonly DataManagerBase starterPack = new("starter_pack");
    public readonly DataManagerBase tutorial = new("tutorial");
    public readonly DataManagerBase evtPopupData = new("evtpopup_data");
    public readonly DataManagerBase evtTeamQuest = new("evt_team_quest");
    public readonly DataManagerBase pnGeneral = new("pn_general");
    public readonly DataEventCollection eventCollect = new();
    public readonly DataAppRequest dataAppRequest = new();

    /// <summary>What the map's rules have unlocked and paid, by restaurant id.</summary>
    public readonly DataManagerBase unlockState = new("unl_state");
    public readonly DataDailyQuest dataDailyQuest = new();
    public readonly DataWorldTour dataWorldTour = new();
    public readonly DataWorldTourProgress dataWorldTourProgress = new();
    public readonly DataEventFood dataEvtFood = new();
    public readonly DataTsmEvent dataTsmEvent = new();
    public readonly DataRoyalPass dataRoyalPass = new();

    /// <summary>The restaurants that were asked for so far.</summary>
    public Dictionary<int, DataRestaurant> restaurants = [];

    /// <summary>What the whole save on the server holds, besides the restaurants.</summary>
    public readonly IReadOnlyList<DataManagerBase> listDatas;

    public DataModel() => listDatas =
    [
        common, achievement, dailyBonus, currency, happiness, store, starterPack, tutorial, unlockState,
        eventCollect, dataDailyQuest, dataEvtFood, dataTsmEvent, dataRoyalPass,
    ];

    /// <summary>
    /// Reads everything again after the settings were replaced under it. What belongs to this device and what the
    /// world tour keeps apart stays as it is.
    /// </summary>
    public void LoadAllDatas()
    {
        foreach (var category in listDatas) category.LoadAllDatas();
        social.LoadAllDatas();
        downloadKey.LoadAllDatas();
        dailyTask.LoadAllDatas();
        evtTeamQuest.LoadAllDatas();
        pnGeneral.LoadAllDatas();
        restaurants = [];
    }

    /// <summary>Forgets the player's progress in memory. What is stored stays until a category writes again.</summary>
    public void ReloadDatas()
    {
        foreach (var category in (ReadOnlySpan<DataManagerBase>)[common, achievement, dailyBonus, currency, social, happiness, store, dailyTask, tutorial, dataRoyalPass])
            category.LoadAllDatas("{}", "{}", "{}");
        restaurants = [];
    }
}
