namespace SkilletStorm;

/// <summary>What the player sees of a save when two are there to choose from.</summary>
public sealed class StorageData
{
    /// <summary>The text over the one that is not here.</summary>
    public string place = "choose_data_there";

    /// <summary>The device that pushed it last, and when the server took it.</summary>
    public string deviceName = "", lastTimeSync = "";

    public int playerGem, coins;

    /// <summary>The newest restaurant, and how far its levels were played.</summary>
    public int resId = 1, levelId = 1;

    public string resName = "";
}
