namespace SkilletStorm;

/// <summary>The offer of a holiday. Its popup and its button come with a file of their own.</summary>
public static partial class HolidayOfferMgr
{
    const string Attempts = "hld_lattc", Taken = "hld_buy", Start = "hld_time";

    /// <summary>It opened by itself in this visit.</summary>
    static bool isAutoPopup;

    static HolidayOfferMgr() => StageHost.Stopped += () => isAutoPopup = false;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static HolidayOfferData? Data => GameConfigManager.Instance.tableHolidayEvent.data;

    static string KeyOf(string record) => record + DataUtils.Key(Data?.GetEventId() ?? 0);

    /// <summary>Once a visit, and for players who take packs again after some levels.</summary>
    public static Action CanAutoPopup(Action? nextStep) => () =>
    {
        if (!IsReadyToShow() || (isAutoPopup && !(GameUtils.IsPurchasePlayer() && Common.GetInt(KeyOf(Attempts)) >= Data!.level_att_auto_popup)))
        {
            nextStep?.Invoke();
            return;
        }
        isAutoPopup = true;
        Common.SetInt(KeyOf(Attempts), 0);
        Open(POPUP_SHOW_TYPE.AUTO_POP, nextStep);
    };

    /// <summary>A file that lost its popup holds nobody up.</summary>
    public static void Open(POPUP_SHOW_TYPE showType, Action? onHide = null)
    {
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindowsByFileId(Data?.file_id ?? "", Data?.popup_asset_name ?? "", popup =>
        {
            isOpened = true;
            (popup as UIHolidayOffer)?.Initialize(Data!, showType);
        }, onHideCallBack: onHide);
        if (!isOpened) onHide?.Invoke();
    }

    public static bool IsReadyToShow() => Data is { } data && data.IsActive() && !IsBuy()
        && GameUtils.IsFeatureUnlocked(data.unlock_at) && HasFile(data.file_id ?? "");

    /// <summary>The newest of the server, or the one that came with the game.</summary>
    static bool HasFile(string file) => Cores.ServiceContainer.Instance.FileService is var files && files.GetRemoteFileMetaHolidayEvent(file) != null
        ? files.IsHolidayEventFileLatestVersionDownloaded(file)
        : AssetBundleLoader.Instance.HasBundle(file);

    public static bool IsBuy() => Common.GetInt(KeyOf(Taken)) == 1;

    public static void SetBuy() => Common.SetInt(KeyOf(Taken), 1);

    /// <summary>Levels played while it shows.</summary>
    public static void CountLevelAttempt()
    {
        if (GameUtils.IsPurchasePlayer() && IsReadyToShow()) Common.SetInt(KeyOf(Attempts), Common.GetInt(KeyOf(Attempts)) + 1);
    }

    /// <summary>A countdown that begins anew when it is over, until the last one meets the end of the offer.</summary>
    public static int GetCountDownTimeLoop()
    {
        if (Data is not { } data || data.GetWindow() is not var (_, end) || Clock.Local >= end) return 0;
        var left = (end - Clock.Local).TotalSeconds;
        if (left <= data.count_down) return (int)left;
        if (Common.SecondsLeft(KeyOf(Start), data.count_down) <= 0) Common.SetTime(KeyOf(Start), Clock.Local);
        return (int)Common.SecondsLeft(KeyOf(Start), data.count_down);
    }
}
