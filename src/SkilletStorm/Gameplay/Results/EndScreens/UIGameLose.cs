using Gameplay;

namespace SkilletStorm;

/// <summary>The screen after a lost level: how far the player came, half of the coins all the same, and the way to another try.</summary>
public sealed partial class UIGameLose : UIPopWindows
{
    const int HelpFromLoss = 5;
    const float OfferWaits = 1.5f;

    /// <summary>The level lost last; 0 after another was started.</summary>
    public static int lvGameLose;

    int level, tier, idRes;

    /// <summary>Those that still have to fly into the purse.</summary>
    int coinEarned;

    /// <summary>Whatever else on it was tapped now would cover the next try.</summary>
    bool isLeaving
    {
        get;
        set
        {
            field = value;
            canvasGroup?.TakesHits = !value;
        }
    }

    Tween? offer;

    static UIGameLose() => StageHost.Stopped += () => (lvGameLose, Instance) = (0, null);

    public static UIGameLose? Instance { get; private set; }

    /// <summary>Boosters are about to be offered: until then the buttons do nothing.</summary>
    bool IsOfferDue => offer is { IsActive: true };

    static GameplayDataRow? Row => GameplayDataManager.Instance.CurrentGameplayDataRow;

    static int Kind => Row?.isFinish ?? 0;

    DataRestaurant dataRes => GameUtils.GetDataRest(idRes);

    string LevelKey => GameUtils.GetLevelFormatForGoldenStar(level, tier);

    /// <summary>Comes exactly once for each loss, whatever becomes of the window.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack)
    {
        base.Init(popupName, args, onShowCallBack, onHideCallBack);
        Instance = this;
        idRes = GameplayManager.CurrentRestaurant;
        var isReplay = APILevelSupport.IsLevelReplay();
        (level, tier) = isReplay ? (APILevelSupport.levelReplay, 99) : (GameplayManager.CurrentLevel, GameplayManager.CurrentClass);
        TrackLoss();
        ShowLevel();
        TutorialMapManager.Instance?.CheckInitTutorialCondition(false);
        AudioManager.Instance?.PlayMusicNormal2(TypeAudio.Game_Lose);
        AudioManager.Instance?.ResetMusicGamePlay();
        DynamicOffersRecommendedBoosters.OnGameLose();

        coinBar.Show(dataRes.Coins);
        if (!isReplay) PayConsolation();
        CountLoss();
    }

    /// <summary>What a lost level pays of its coins.</summary>
    public static int Consolation(int coins) => (int)Math.Ceiling(coins * 0.5);

    void PayConsolation()
    {
        coinEarned = Consolation(GameplayManager.Coin);
        DataManager.GetInstance().AddRestaurantCoins(idRes, coinEarned, new() { ["change_type"] = "GAME_LOSE", ["location"] = "GAMEPLAY" });
    }

    /// <summary>A level that was ever lost no longer gives a golden star.</summary>
    void CountLoss()
    {
        dataRes.SetNumLoseData(LevelKey, dataRes.GetNumLoseData(LevelKey) + 1);
        if (WinningStreakDropDown.Instance.IsAlive()) WinningStreakDropDown.Instance.ShowEffectLose();
        LevelQuit.ResetStreaks();

        var losses = $"KeyCountGameLoselv_{idRes}_{level}_{tier}";
        Settings.Set(losses, Settings.GetInt(losses) + 1);
        btnHelp.Node.Active = Settings.GetInt(losses) >= HelpFromLoss && AIHelpServiceManager.IsAvailable;
        lvGameLose = level;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Scenes.Unloaded += OnSceneUnloaded;
        EventManager.onUpgradeItem += UpdateRedDot;
        EventManager.onUpgradeRedDot += UpdateRedDot;
        UpdateRedDot();
        if (DynamicOffersRecommendedBoosters.IsMeetCondition() is not [not BOOST_TYPE.BOOST_TYPE_COUNT, ..]) return;
        offer = Tween.Delay(OfferWaits, () => DynamicOffersRecommendedBoosters.CheckAndShowPopup()).For(this).InRealTime();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.Unloaded -= OnSceneUnloaded;
        EventManager.onUpgradeItem -= UpdateRedDot;
        EventManager.onUpgradeRedDot -= UpdateRedDot;
        if (Instance == this) Instance = null;
    }

    /// <summary>While the map comes, only the cover stays.</summary>
    void OnSceneUnloaded(string scene)
    {
        foreach (var part in (Node?[])[titleRoot, heart.Node, mainChar, coinBar.Node, streak])
            part?.Active = false;
    }

    void TrackLoss()
    {
        GameAnalyticManager.SetLastLevelLose(idRes, tier, level);
        Dictionary<string, object?> values = LevelReport.Summary(idRes), details = LevelReport.Details();
        values["lose_by"] = GameplayManager.PreviousGameplayState.ToString();
        GameAnalyticManager.TrackEvent("LevelLose", values);
        GameAnalyticManager.TrackEvent("LevelLose_detail", details);
        ByteBrewController.TrackGamePlayEvent(GamePlayState.LevelLose, values.UnionBy(details, value => value.Key).ToDictionary());
        GameAnalyticManager.TrackWithLevelOrder("LevelLose", values);
        GameAnalyticManager.TrackWithLevelOrder("LevelLose_detail", details);
        GameAnalyticManager.TrackLevelProgress(Progression.Failed);
        GameAnalyticManager.ResetSessionGameplay();
    }
}
