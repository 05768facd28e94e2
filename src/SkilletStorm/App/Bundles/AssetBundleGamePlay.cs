/*
 * Answers questions about downloaded restaurant content from two sources: the table that
 * GetDataFromFile takes over, and the versions kept by key in the saved data. The table must be
 * set before a folder is asked for, while the version checks do without it.
 */
using static SkilletStorm.AssetBundleDefine;

namespace SkilletStorm;

/// <summary>Where the content of each restaurant lies, and whether what all of them share is here.</summary>
public static class AssetBundleGamePlay
{
    public const int NumFileGameplay = 13;

    public static Dictionary<string, FileConfigure> ListBundleGamePlay = [];

    /// <summary>
    /// A null table throws before anything is replaced, so the earlier table stays in use.
    /// </summary>
    public static void GetDataFromFile(Dictionary<string, FileConfigure>? data)
    {
        ListBundleGamePlay = data ?? throw new InvalidDataException("The table of the restaurants' bundles is missing");
        SetKeyUnlockRes1();
    }

    /// <summary>The first restaurant is always open.</summary>
    public static void SetKeyUnlockRes1()
    {
        // Raises only state 0 to 1, so repeated calls do not set back a higher state.
        var first = DataManager.GetInstance().GetDataRes(1);
        if (first.UnlockState == 0) first.UnlockState = 1;
    }

    /// <summary>The folder of a restaurant's downloaded files.</summary>
    public static string GetPathSaveRestaurant(int idRestaurant)
    {
        // A restaurant that is not in the table throws here.
        var entry = ListBundleGamePlay[NAME_BUNDLE_RESTAURANT + idRestaurant];
        // The file's name without its extension becomes the folder: save_path "res" and name_file
        // "r3.zip" give res/r3.
        var folder = Path.Combine(entry.save_path ?? "", Path.GetFileNameWithoutExtension(entry.name_file ?? ""));
        return Files.Inside(Files.Data, folder) ?? throw new InvalidDataException($"The folder of restaurant {idRestaurant} leaves the data folder: {folder}");
    }

    public static bool CheckHasBundleGamePlay(int idRestaurant) => Cores.ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(idRestaurant);

    public static int GetAssetBundleGPVersion(int rest_id) => DownloadedVersion(NAME_BUNDLE_RESTAURANT + rest_id);

    public static bool CheckHasBundleGeneral() => DownloadedVersion(KEY_BUNDLE_GENERAL) >= AssetBundleSupport.DEFAULT_VERSION;

    public static bool CheckHasBundleCustomer() => DownloadedVersion(KEY_BUNDLE_CUSTOMER) >= AssetBundleSupport.DEFAULT_VERSION;

    static int DownloadedVersion(string key) => DataManager.GetDataModel().downloadKey.GetInt(key);
}
