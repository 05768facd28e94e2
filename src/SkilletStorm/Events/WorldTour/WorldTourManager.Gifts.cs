namespace SkilletStorm;

// Gifts for stars, and what the tour tells the player.
public static partial class WorldTourManager
{
    const string ClaimedIndex = "claim_idx", TutorialShown = "world_tour", IntroShown = "intro";
    const string LateTour = "world_tour_late", LateStars = "world_tour_late_stars", LateIndex = "world_tour_late_idx";

    /// <summary>The first gift stands for the start: nobody has to take it.</summary>
    public static bool IsClaimIndex(int idx) => Progress.GetInt(ClaimedIndex) >= idx;

    public static void SetClaimIndex(int idx) => Progress.SetInt(ClaimedIndex, idx);

    /// <summary>The first gift that is reached and not taken yet.</summary>
    public static WorldTourRewardData? FindRewardData(out int prevIdx, out int currentIdx)
    {
        (prevIdx, currentIdx) = (0, 0);
        for (var index = 0; index < listWorldTourRewardData?.Count; index++)
        {
            var gift = listWorldTourRewardData[index];
            if (gift.star == 0 || gift.star > Progress.TotalStars || IsClaimIndex(index)) continue;
            (prevIdx, currentIdx) = (Math.Max(index - 1, 0), index);
            return gift;
        }
        return null;
    }

    /// <summary>The last gift that was taken: there the plane waits.</summary>
    public static int FindProgressIndex()
    {
        for (var index = (listWorldTourRewardData?.Count ?? 0) - 1; index > 0; index--)
            if (listWorldTourRewardData![index].star <= Progress.TotalStars && IsClaimIndex(index)) return index;
        return 0;
    }

    // The next tour begins without stars, and those of the last one may have reached a gift that nobody took.

    static DataManagerBase Remembered => DataManager.GetDataModel().common;

    /// <summary>The tour is about to change. What its gifts are is known later.</summary>
    /// <param name="tour">It may end twice, when the clock was ahead, and pays no gift a second time.</param>
    public static void RememberLateGifts(int tour)
    {
        if (Progress.TotalStars == 0) return; // what is remembered may still wait
        var paid = Remembered.GetInt(LateTour) == tour ? Remembered.GetInt(LateIndex) : 0;
        Remembered.SetInt(LateTour, tour);
        Remembered.SetInt(LateStars, Progress.TotalStars);
        Remembered.SetInt(LateIndex, Math.Max(paid, Progress.GetInt(ClaimedIndex)));
    }

    /// <summary>No screen shows them.</summary>
    static void PayLateGifts(List<WorldTourRewardData> gifts)
    {
        var stars = Remembered.GetInt(LateStars);
        if (stars == 0) return;
        Remembered.SetInt(LateStars, 0);
        for (var index = Remembered.GetInt(LateIndex) + 1; index < gifts.Count && gifts[index].star <= stars; index++)
        {
            Remembered.SetInt(LateIndex, index);
            GameUtils.SaveListGameRewardItem(gifts[index].reward, null, true, new() { ["change_type"] = nameof(EVENT_NAME.WORLD_TOUR_PROGRESS_CLAIM) },
                CURRENCY_CHANGE_TYPE.EARNED);
        }
    }

    /// <summary>The small picture of a stop.</summary>
    public static Sprite? IconOf(int restaurant) => Content.Get<Sprite>("iconEvent/res" + DataUtils.Key(restaurant));

    // The tour explains itself once.

    /// <summary>The lesson about the tour was gone through.</summary>
    public static bool IsShowTut(int event_id) => DataManager.GetDataModel().tutorial.GetInt(TutorialShown) == 1;

    public static void SetShowTut(int event_id) => Progress.SetInt(TutorialShown, 1);

    public static bool IsShowTutIntro() => Progress.GetInt(IntroShown) == 1;

    public static void SetShowTutIntro() => Progress.SetInt(IntroShown, 1);

    public static bool CanShowHelp() => event_data is { } running && GetTimeRemain() > 0 && !(IsShowTut(running.id) && IsShowTutIntro());

    /// <summary>Says from which level on the tour is open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack) => UIUtils.ShowMsgBox(new MessageBoxData
    {
        title = "event_wt_unlock_title", message = "event_wt_unlock_content", yesText = "event_wt_unlock_button",
        msgI18n_params = new()
        {
            ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(Table.unlockWorldTour.RestID, Table.unlockWorldTour.NumLevel)),
            ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(Table.unlockWorldTour.RestID),
        },
    }, onHide: chooseOkCallBack);

    public static void ShowFinishedPopup() => Tell("finished_notice");

    /// <summary>A message of the tour with its OK.</summary>
    internal static void Tell(string what, Dictionary<string, string>? values = null) => UIUtils.ShowMsgBox(new MessageBoxData
    {
        title = $"Event/world_tour_{what}_title", message = $"Event/world_tour_{what}_content", yesText = "OK", msgI18n_params = values,
    });
}
