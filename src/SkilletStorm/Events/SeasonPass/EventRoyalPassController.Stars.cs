using static RoyalPass.RoyalPassLogSystem;

namespace RoyalPass;

// Chef stars: from the level to the season, and where they lead.
public sealed partial class EventRoyalPassController
{
    /// <summary>The pass was taken: its gifts of all steps so far wait now.</summary>
    public static void TakePass()
    {
        if (Saved.RP_IAP == 1) return;
        if (giftData is not { } season)
        {
            Saved.RP_IAP = 1;
            return;
        }
        season.Set_BuyIAP(true);
        season.Set_GiftUnclaimed(season.Get_RPLevel(), true);
        instance?.MapButton?.Update_NumGift();
    }

    /// <summary>Sets the chef stars that the level about to begin will give.</summary>
    /// <param name="hardLevel">0, or more for hard levels.</param>
    public static void Set_Collect(int hardLevel)
    {
        if (!Is_Unlock() || !hasDownloadCurrentBundle || isReachAll) return;
        numCollectItem = isCheatNumStar != 0 ? isCheatNumStar : Saved.CHEF_STAR >= giftData!.Get_MaxChefStarMilestone() ? 1 : hardLevel + 1;
    }

    /// <summary>The stars that fill the last step go no further; later ones go to the bank.</summary>
    static int StarsAfterWin() =>
        Math.Min(Saved.CHEF_STAR + numCollectItem, Saved.BONUS_BANK == 0 ? giftData!.Get_MaxChefStarMilestone() : giftData!.Get_MaxChefStar());

    public static void OnWin()
    {
        if (!Is_Unlock() || !hasDownloadCurrentBundle || Saved.CHEF_STAR >= giftData!.Get_MaxChefStar()) return;
        var (stars, added) = (StarsAfterWin(), numCollectItem);
        (numCollectItem, previousValue, previousChefStarBank) = (0, Saved.CHEF_STAR, Saved.CHEF_STAR_BONUS_BANK);
        Saved.CHEF_STAR = stars;
        if (previousValue == 0 && Saved.IS_JOIN == 0) Join("First Collect");
        giftData!.Set_RPLevel(stars);
        canShowAnim = true;
        Log(ROYAL_PASS_ACTION.ADD_SCORE, DataUtils.Key(added));
    }

    public static void CheatStar(int value)
    {
        isCheatNumStar = value;
        StageLog.Info($"royal: cheat star done: {value}");
    }

    /// <summary>The player takes part from now on.</summary>
    /// <param name="how">For the history.</param>
    internal static void Join(string how)
    {
        isStartNewRP = false;
        var isNew = Saved.IS_JOIN == 0;
        Saved.IS_JOIN = 1;
        Log_Join(how);
        if (isNew) GameAnalyticManager.TrackJoinedEvent(JoinedEventType.RoyalPass, Saved.ROYAL_PASS_ID);
    }

    // Steps

    /// <summary>The step that a number of stars falls into, and the stars in it. Past the last one steps are those of the bank.</summary>
    public static (int Stars, int Level) Calculator_ChefStar(int value)
    {
        if (giftData is not { gifts.Count: > 0 } season) return (0, 0);
        foreach (var step in season.gifts)
        {
            if (value < step.score) return (value, step.id);
            value -= step.score;
        }
        var size = season.bonusBank.score;
        return size > 0 ? (value % size, season.Get_RPLevel() + value / size) : (value, season.Get_RPLevel());
    }

    public static (int Stars, int Level) Get_CurValue() => Calculator_ChefStar(Saved.CHEF_STAR);

    public (int Stars, int Level) Get_PreValue() => Calculator_ChefStar(preValue);

    /// <summary>How much of its step is done, from 0 to 1.</summary>
    public static float Get_ProgressValue((int Stars, int Level) place) =>
        giftData?.Get_TotalStar_InLevel(place.Level) is > 0 and var size ? (float)place.Stars / size : 1;

    /// <summary>How many gifts of the first steps wait.</summary>
    public static int Get_NumRewardUnclaim_ByStep(int level) => giftData is not { } season ? 0
        : season.gifts.Take(level).Sum(step => (IsWaiting(step.freeGift) ? 1 : 0) + (IsWaiting(step.passGift) ? 1 : 0));

    static bool IsWaiting(GiftSmallData gift) => gift.Get_State() == RPGiftState.Unclaimed;

    static void Check_ReachAllGift() => isReachAll = giftData != null && Saved.CHEF_STAR >= giftData!.Get_MaxChefStar();

    // The history

    internal static void Log(ROYAL_PASS_ACTION action, string text, bool? isFree = null, int? season = null) =>
        AddLogQueue(season ?? royalPassConfig?.id ?? Saved.ROYAL_PASS_ID, isFree ?? Saved.RP_IAP != 1 ? ROYAL_PASS_TYPE.FREE : ROYAL_PASS_TYPE.PREMIUM, action,
            text, Saved.ROYAL_PASS_LEVEL, Saved.CHEF_STAR);

    public static void Log_Join(string content) => Log(ROYAL_PASS_ACTION.JOIN, $"{content}|{DataUtils.Key(Saved.IS_JOIN)}");
    public static void Log_Completed(int id) => Log(ROYAL_PASS_ACTION.COMPLETED, "finished", season: id);
    public static void Log_CompletedRewardBank() => Log(ROYAL_PASS_ACTION.COMPLETED_BANK, "Earn Reward Bank");
    public static void Log_CompletedRewardUnclaimed() => Log(ROYAL_PASS_ACTION.COMPLETED_UNCLAIMED_REWARD, "Earn Reward Unclaimed");
    public static void Log_CompletedReward() => Log(ROYAL_PASS_ACTION.COMPLETED_ALL_REWARD, "Earn All Reward");
    public static void Log_ClaimRewardBank() => Log(ROYAL_PASS_ACTION.CLAIM_BONUS_BANK, "Claim Bonus Bank in RoyalPass");
}
