namespace SkilletStorm;

/// <summary>What a restaurant in the list offers.</summary>
public enum NaviItemState
{
    None = 0,
    DownloadingFromLoad = 1, // found so when the list opened
    DownloadingInState = 2, // began while the list was open
    QueuingFromLoad = 3,
    QueuingInState = 4,
    LockedDownloaded = 5,
    LockedNotDownloadYet = 6,
    UnlockedNotDownloadedYet = 7,
    NewUpdate = 8,
    UnlockDownloaded = 9,
}
