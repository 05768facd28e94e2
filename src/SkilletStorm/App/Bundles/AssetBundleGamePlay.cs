namespace SkilletStorm;

/// <summary>Where the content of each restaurant lies.</summary>
public static partial class AssetBundleGamePlay
{
    public static Dictionary<string, FileConfigure> ListBundleGamePlay = [];

    public static void GetDataFromFile(Dictionary<string, FileConfigure>? data)
    {
        ListBundleGamePlay = data ?? throw new InvalidDataException("The table of the restaurants' bundles is missing");
        SetKeyUnlockRes1();
    }

    /// <summary>The first restaurant is always open.</summary>
    public static void SetKeyUnlockRes1()
    {
        DataRestaurant first = DataManager.GetInstance().GetDataRes(1);
        if (first.UnlockState == 0) first.UnlockState = 1;
    }

    /// <summary>The folder of a restaurant's downloaded files.</summary>
    public static string GetPathSaveRestaurant(int idRestaurant)
    {
        FileConfigure entry = ListBundleGamePlay["BundleRes" + idRestaurant];
        string folder = Path.Combine(entry.save_path ?? "", Path.GetFileNameWithoutExtension(entry.name_file ?? ""));
        return Files.Inside(Files.Data, folder) ?? throw new InvalidDataException($"The folder of restaurant {idRestaurant} leaves the data folder: {folder}");
    }
}
