using System.Collections;

namespace RoyalPass;

/// <summary>
/// The season pass: won levels give chef stars, and the stars lead from gift to gift until the season ends. The component belongs to the map;
/// what it knows of the season stays while the game runs.
/// </summary>
public sealed partial class EventRoyalPassController : Component
{
    public const string themeDefault = "Default", DEFAULT_FALLBACK_BUNDLE_FILE_ID = "royal_pass_default3";

    /// <summary>The stars that a developer wants for each level; 0 for those of the game.</summary>
    public static int isCheatNumStar { get; private set; }

    /// <summary>What the level about to be played gives.</summary>
    public static int numCollectItem { get; private set; }

    /// <summary>Before the last won level.</summary>
    public static int previousValue, previousChefStarBank;

    /// <summary>The map has not seen the last stars yet.</summary>
    public static bool canShowAnim;

    static bool isInitLog;

    /// <summary>The season is known, so that levels give stars.</summary>
    public static bool hasDownloadCurrentBundle { get; private set; }

    /// <summary>The season is over, and the player collects what is left.</summary>
    public static bool isEarnPreviousReward { get; private set; }

    static bool isDownloading;

    /// <summary>Nothing more fits into the bank.</summary>
    static bool isReachAll;

    /// <summary>A season that the player has not joined yet follows another one.</summary>
    public static bool isStartNewRP { get; private set; }

    /// <summary>The tutorial opens the screen.</summary>
    public static bool isTutorial;

    /// <summary>The map is to announce the season.</summary>
    public static bool isShowStart;

    public static string key_bundle { get; private set; } = "";
    public static RoyalPassGiftData? giftData { get; private set; }
    public static RoyalPassConfig? royalPassConfig { get; private set; }
    static Sprite? itemCollect;

    /// <summary>Nobody needs to be asked about the season again.</summary>
    public static bool hasConfig;

    static EventRoyalPassController() => StageHost.Stopped += () =>
    {
        Forget();
        (instance, itemCollect, isCheatNumStar, isInitLog, isShowStart) = (null, null, 0, false, false);
    };

    /// <summary>There is one while the map shows.</summary>
    public static EventRoyalPassController? instance { get; private set; }

    static DataRoyalPass Saved => DataManager.GetDataModel().dataRoyalPass;

    [FromTemplate] UIBtnRPController? uiBtnRPController;

    /// <summary>The stars before those that the button has yet to show.</summary>
    public int preValue { get; private set; }
    public bool showAnim { get; private set; }
    bool showBtnDone;

    /// <summary>The season only gets ready for a player who is not that far.</summary>
    bool isPreDownload;

    public UIBtnRPController? UIBtnRPController => uiBtnRPController;

    protected override void OnCreated()
    {
        instance ??= this;
        if (!isInitLog)
        {
            isInitLog = true;
            DataSyncUtils.GameDatasReplaced += () =>
            {
                if (instance != null) instance.HandleForConflictData();
                else Reset_Base();
            };
            RoyalPassLogSystem.InitializeLogSystem();
        }
    }

    // The button's place has to be there.
    protected override void OnFirstFrame() => Init();

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    public void Init()
    {
        if (Is_Unlock())
        {
            Start_CheckEvent();
            return;
        }
        Set_Show(false);
        Start_PreDownload();
    }

    public void ReInit() => Init();

    public static bool Is_Unlock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockEventRoyalPass);

    public void Set_Show(bool isShow)
    {
        if (!this.IsAlive() || isPreDownload || !GameUtils.InSceneMap()) return;
        if (isShow) Check_ReachAllGift();
        showBtnDone = uiBtnRPController?.Init(isShow, this) == true;
    }

    /// <summary>The seconds that the season has left; not above 0 when it is over.</summary>
    public static int Get_TimeCountdown() => royalPassConfig is { } season ? (int)TimeUtils.SecondsUntil(season.time_to) : 0;

    /// <summary>The season ended before the player's eyes.</summary>
    public void Set_FinishedEvent() => Run(WaitAndFinish());

    IEnumerator WaitAndFinish()
    {
        while (showAnim) yield return null;
        (isEarnPreviousReward, isStartNewRP) = (true, false);
        Set_Show(true);
    }

    // Forgetting

    /// <summary>The season is done with: is there another one?</summary>
    public void Recheck_Event()
    {
        hasConfig = hasDownloadCurrentBundle = canShowAnim = isReachAll = showAnim = showBtnDone = false;
        (preValue, previousValue, previousChefStarBank, numCollectItem) = (0, 0, 0, 0);
        (royalPassConfig, giftData) = (null, null);
        uiBtnRPController?.Clear_State();
        Start_CheckEvent();
    }

    /// <summary>Nothing is left of the season. The next one begins.</summary>
    public void Finish_Season()
    {
        Saved.PREVIOUS_ID = Saved.ROYAL_PASS_ID;
        Clear_Bank();
        Clear_DataPrevious();
        Recheck_Event();
    }

    /// <summary>Takes the season out of the save. Its number stays.</summary>
    public void Clear_DataPrevious()
    {
        (Saved.CHEF_STAR, Saved.CHEF_STAR_PREVIOUS, Saved.ROYAL_PASS_LEVEL, Saved.RP_IAP, Saved.IS_JOIN, Saved.IS_SHOW_START) = (0, 0, 1, 0, 0, 0);
        (Saved.GIFT_UNCLAIMED, Saved.GIFT_CLAIMED) = ("", "");
        giftData?.Clear_Gift();
        uiBtnRPController?.TurnOff();
        (hasDownloadCurrentBundle, isEarnPreviousReward) = (false, false);
    }

    public void Clear_Bank()
    {
        Saved.CHEF_STAR -= Saved.CHEF_STAR_BONUS_BANK;
        (Saved.BONUS_BANK, Saved.CHEF_STAR_BONUS_BANK, Saved.IS_BANK_CLAIMED) = (0, 0, 0);
        hasDownloadCurrentBundle = false;
    }

    static void Forget()
    {
        (numCollectItem, previousValue, previousChefStarBank) = (0, 0, 0);
        canShowAnim = hasDownloadCurrentBundle = isEarnPreviousReward = isDownloading = isReachAll = isStartNewRP = isTutorial = hasConfig = false;
        (key_bundle, royalPassConfig, giftData) = ("", null, null);
    }

    /// <summary>Begins anew after the save was replaced.</summary>
    public static void Reset_Base()
    {
        Forget();
        RoyalPassLogSystem.InitializeLogSystem();
    }

    public void HandleForConflictData()
    {
        Reset_Base();
        uiBtnRPController?.Clear_State();
        Init();
    }
}
