using Hearthkit;

namespace SkilletStorm;

/// <summary>The map's place after the player chose between two saves.</summary>
public sealed partial class SupportListener : SingletonTiny<SupportListener>
{
    /// <summary>The map has yet to follow the choice.</summary>
    public bool IsChooseData;

    /// <summary>The newest restaurant of the chosen save, and its place on the map.</summary>
    public int idRestSync, indexRestSync;

    /// <summary>The last restaurant that this device can play, and its place.</summary>
    public int idRestCanPlay, indexRestCanPlay;

    public bool CheckHasCacheChooseData() => IsChooseData && idRestSync > 0;

    /// <summary>The save reaches further than this device.</summary>
    public bool IsSyncUp() => indexRestCanPlay < indexRestSync;

    public void ResetCacheChooseData()
    {
        IsChooseData = false;
        idRestSync = indexRestSync = idRestCanPlay = indexRestCanPlay = 0;
        DataSyncUtils.sycnResId = -1;
    }
}
