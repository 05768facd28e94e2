using Cores;

namespace SkilletStorm;

// Restaurants and their pictures come to the device before the player needs them.
public static partial class APIItemMapSupport
{
    /// <summary>Restaurants whose place on the map was seen since the start.</summary>
    public static readonly List<int> MapLoaded = [];

    public static void AddMapLoaded(int idRest)
    {
        if (!MapLoaded.Contains(idRest)) MapLoaded.Add(idRest);
    }

    public static bool CheckMapLoaded(int idRest) => MapLoaded.Contains(idRest);

    public static bool CheckHasKeyDownloadRest(int rest_id) =>
        DataManager.GetDataModel().downloadKey.GetInt(AssetBundleDefine.NAME_BUNDLE_RESTAURANT + DataUtils.Key(rest_id)) != 0;

    /// <summary>Fetches the next restaurant while the player is in the second half of the newest.</summary>
    public static void CheckRestNeedDownload()
    {
        StageLog.Info("CheckRestNeedDownload");
        if (!InternetManager.Instance.HasInternet() || DownloadDefine.GetCurrentIndex() != -1) return;
        int current = DataManager.GetInstance().GetNewestResId(), next = GetRestUnlockByIdRest(current);
        if (next == -1 || ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(next)) return;
        if (DataManager.GetInstance().GetRestaurantLevels(current) >= GetNumLevelConfig(current) / 2)
            ServiceContainer.Instance.NavigationDownloadService.AddRestaurantToQueue(next, null, null, null);
    }

    public static void DoDownloadInBG(int restId)
    {
        if (InternetManager.Instance.HasInternet() && !ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(restId))
            ServiceContainer.Instance.NavigationDownloadService.AddRestaurantToQueue(restId, null, null, null);
    }

    // Pictures.

    public static string GetUrlAvatarMap(int idRest) => FindItemMapConfigure(idRest)?.link_down_icon ?? "";

    public static string GetUrlAvatarLockMap(int idRest) => FindItemMapConfigure(idRest)?.link_down_icon_lock ?? "";

    public static void DownAvatarRest(int rest_id) => Fetch(GetUrlAvatarMap(rest_id));

    public static void DownBgMapRest(int rest_id) => Fetch(FindItemMapConfigure(rest_id)?.link_bg_map);

    public static void DownloadUnlockIconRest(int rest_id) => Fetch(FindItemMapConfigure(rest_id)?.link_down_icon_unlock);

    public static void DownBgGameplay(int rest_id) => Fetch(FindItemMapConfigure(rest_id)?.link_bg_rest);

    /// <summary>Shows the place of the restaurant after this one.</summary>
    public static void LoadBgMap(int rest_id, Image imgBg) => Fetch(FindItemMapConfigure(GetRestUnlockByIdRest(rest_id))?.link_bg_map, imgBg);

    /// <summary>Shows the kitchen of the restaurant after this one.</summary>
    public static void LoadBgGameplay(int rest_id, Image imgBg) => Fetch(FindItemMapConfigure(GetRestUnlockByIdRest(rest_id))?.link_bg_rest, imgBg);

    static void Fetch(string? url, Image? into = null)
    {
        if (string.IsNullOrEmpty(url)) return;
        new DownloadUtils(DataManager.Instance).LoadRestaurantResouces(url, into == null ? null : picture =>
        {
            if (picture != null && into.IsAlive()) into.Sprite = picture;
        });
    }
}
