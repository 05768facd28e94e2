/*
 * Gets a season's file and loads it into giftData. Check_DownloadBundle tries the season's own
 * file, then the fallback, taking each if it is ready or else downloading it. Get_RewardDataConfig
 * reads the file and has the saved stars and level fitted to it before onComplete runs.
 * isDownloading spans a download with its retries: it blocks further requests, and once it is
 * cleared elsewhere the running download's result is ignored.
 */
using Cores;
using RemoteFileSystem;

namespace RoyalPass;

// The file of a season: fetched, read, and the player's progress fitted to it.
public sealed partial class EventRoyalPassController
{
    const float AgainAfter = 20;

    static RoyalPassEventDownloadService _downloadService => ServiceContainer.Instance.RoyalPassEventDownloadService;
    static FileService _fileService => ServiceContainer.Instance.FileService;

    void Check_DownloadBundle(int id, string? fileId, Action? onComplete, bool isSetShow, bool isSetConfig)
    {
        // A request dropped here never gets its onComplete called.
        if (isDownloading) return;
        foreach (var file in (ReadOnlySpan<string>)[fileId ?? "", DEFAULT_FALLBACK_BUNDLE_FILE_ID])
        {
            if (_downloadService.IsReadyToPlay(file))
            {
                Get_RewardDataConfig(file, id, onComplete, isSetShow, isSetConfig);
                return;
            }
            if (!_fileService.IsRemoteFileMetaRoyalPassEventExist(file)) continue;
            isDownloading = true;
            Download(file, () => Get_RewardDataConfig(file, id, onComplete, isSetShow, isSetConfig));
            return;
        }
        Set_Show(false);
    }

    static void Download(string fileId, Action onReady) => _downloadService.StartDownload(fileId, null, null, isSuccess =>
    {
        if (!isDownloading) return; // the save was replaced meanwhile
        if (!isSuccess)
        {
            // isDownloading stays set during the wait, so no other download can start in between.
            Tween.Delay(AgainAfter, () =>
            {
                if (isDownloading) Download(fileId, onReady);
            }).InRealTime();
            return;
        }
        // Before it goes on, as the next season may be fetched at once.
        isDownloading = false;
        onReady();
    });

    void Get_RewardDataConfig(string fileId, int id, Action? onComplete, bool isSetShow, bool isSetConfig)
    {
        try
        {
            giftData = RoyalPassGiftData.Load_Data(fileId);
        }
        catch (Exception e) when (e is InvalidDataException or System.Text.Json.JsonException)
        {
            StageLog.Warning($"The season {fileId} cannot be read: {e.Message}");
            // An unreadable fallback ends the attempt, as trying it again would repeat the same
            // failure.
            if (fileId != DEFAULT_FALLBACK_BUNDLE_FILE_ID) Check_DownloadBundle(id, null, onComplete, isSetShow, isSetConfig);
            else Set_Show(false);
            return;
        }
        // The sync compares this key with the saved one, so it must be set before. Clearing
        // itemCollect makes Get_ItemCollect load the picture from the new file.
        key_bundle = fileId;
        itemCollect = null;
        Do_SyncGiftDataAndUserData(id);
        if (isSetConfig) hasConfig = true;
        onComplete?.Invoke();
        if (isSetShow) Set_Show(royalPassConfig != null); // not while the next season is still on its way
    }

    /// <summary>The season got another file on its way. The player keeps the stars, and the steps that they are enough for.</summary>
    static void Do_SyncGiftDataAndUserData(int id)
    {
        if (id != Saved.ROYAL_PASS_ID || Saved.IS_JOIN != 1 || key_bundle == "" || key_bundle == Saved.CURRENT_KEY_BUNDLE) return;
        var season = giftData!;
        // CHEF_STAR includes the stars in the bank: 130 with 30 in the bank leaves 100 here.
        int stars = Saved.CHEF_STAR - Saved.CHEF_STAR_BONUS_BANK, all = season.Get_MaxChefStarMilestone(), most = season.bonusBank.Get_MaxStar(),
            level = Saved.ROYAL_PASS_LEVEL, last = season.gifts[^1].id;
        if (Saved.BONUS_BANK == 1)
        {
            // With a most of 50, a claimed bank is always set to 50, while an unclaimed one drops
            // from 60 to 50 but stays at 40.
            if (season.Is_ClaimedBank() ? Saved.CHEF_STAR_BONUS_BANK != most : Saved.CHEF_STAR_BONUS_BANK > most)
            {
                Saved.CHEF_STAR_BONUS_BANK = most;
                if (season.Is_ClaimedBank() || Saved.CHEF_STAR_PREVIOUS > stars + most) Saved.CHEF_STAR_PREVIOUS = stars + most;
            }
            Saved.CHEF_STAR = all + Saved.CHEF_STAR_BONUS_BANK;
            if (all == stars) return;
            // Shifted by as much as the season's stars. If 100 become 120 with 30 in the bank,
            // CHEF_STAR goes from 130 to 150 and a previous 125 becomes 145.
            Saved.CHEF_STAR_PREVIOUS += all - stars;
            Saved.ROYAL_PASS_LEVEL = last + 1;
            season.Recheck_GiftWhenDataChange(all > stars);
        }
        else if (stars >= all)
        {
            // The new file needs no more than the player has, so the bank opens. Stars above the
            // last step are dropped: 130 with an all of 120 become 120.
            Saved.CHEF_STAR = Saved.CHEF_STAR_PREVIOUS = all;
            (Saved.BONUS_BANK, Saved.ROYAL_PASS_LEVEL) = (1, last + 1);
            season.Recheck_GiftWhenDataChange(false);
        }
        else if (stars < season.Get_TotalStar_ToLevel(level - 1) || stars >= season.Get_TotalStar_ToLevel(level))
        {
            // Level 3 holds from the total for level 2 up to just below the total for level 3.
            // With totals of 20 and 30, 25 stars keep it, while 19 or 30 lead here.
            Saved.ROYAL_PASS_LEVEL = season.Get_NewRpLevel(stars);
            season.Recheck_GiftWhenDataChangeByLevel();
        }
    }
}
