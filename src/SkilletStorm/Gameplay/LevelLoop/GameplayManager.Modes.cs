using GlobalHearthkits;

namespace Gameplay;

// The rules and the goal of the level, and what its coins are worth.
public sealed partial class GameplayManager
{
    /// <summary>Seconds from a coin that flies up to its arrival at the goal.</summary>
    public const float DelayTimeToUpdateProcessBarText = 0.95f;

    readonly Dictionary<MODE_GAMEPLAY, bool> modeGameplays = [];

    static GameplayDataRow Row => GameplayDataManager.Instance.CurrentGameplayDataRow!;

    public bool IsMode(MODE_GAMEPLAY mode) => modeGameplays.TryGetValue(mode, out var on) ? on
        : throw ExceptionMan.GetException($"IsMode not found (Maybe not calculated yet): {mode}");

    /// <summary>What the level is played for.</summary>
    public GoalKind? Goal
    {
        get
        {
            foreach (var goal in GoalKind.All)
                if (IsMode(goal.Mode)) return goal;
            return null;
        }
    }

    public bool IsMode_Coin_or_Like_or_ServedFood => IsMode(MODE_GAMEPLAY.COIN) || IsMode(MODE_GAMEPLAY.SERVED_FOOD) || IsMode(MODE_GAMEPLAY.LIKE);

    /// <summary>The goal is reached. An endless run has none: it can only be lost.</summary>
    public bool CurrentIsWin => !IsEndless && Reached >= Row.winScore;

    /// <summary>What counts for the goal.</summary>
    int Reached => Goal?.Counter() ?? ServedCusNumber;

    public void UpdateProcessBarText()
    {
        if (Goal is { } goal) UI.SetProcessBarText(goal.Counter());
    }

    public int CurrentCoinValueByMode_Like => ValueOf(LikeNumber);
    public int CurrentCoinValueByMode_Dish => ValueOf(ServedFoodNumber);
    public int CurrentCoinValueByMode_ServedCus => ValueOf(ServedCusNumber);

    static int ValueOf(int counter) => counter * Row.convertCoinRatio + CoinByCombo + CoinByTips;

    /// <summary>What the level pays if it ends now.</summary>
    public int GetCoinByMode() => Goal is { Mode: not (MODE_GAMEPLAY.COIN or MODE_GAMEPLAY.RUSH_HOUR) } goal ? ValueOf(goal.Counter()) : Coin;

    /// <summary>Where coins are not the goal, what was the goal is paid instead of the dishes.</summary>
    public void AddCoinLevelCompleted()
    {
        if (IsMode(MODE_GAMEPLAY.RUSH_HOUR)) OnAddCoin(ServedCusNumber * ConfigsManager.Instance.CoinMultiWithServedCusInRushHour);
        else Coin = GetCoinByMode();
    }

    /// <summary>Whether quick serves pay in a level with these rules.</summary>
    public bool CalculateIsComboMode()
    {
        if (DebugGo.IsInstanced) return true;
        if (GameConfigManager.Instance.tableGlobal.comboAvailableGameplayModes is not { Length: > 0 } names) return true;
        foreach (var name in names)
            if (Enum.TryParse<MODE_GAMEPLAY>(name, out var mode) && modeGameplays.GetValueOrDefault(mode)) return true;
        return false;
    }

    void CalculateModes()
    {
        if (IsEndless)
        {
            for (var mode = MODE_GAMEPLAY.COIN; mode <= MODE_GAMEPLAY.LIKE; mode++)
                modeGameplays[mode] = mode is MODE_GAMEPLAY.NO_BURNT or MODE_GAMEPLAY.NO_TRASH or MODE_GAMEPLAY.CUSTOMER_NO_LEAVES;
            foreach (var goal in GoalKind.All) modeGameplays[goal.Mode] = goal.Mode == MODE_GAMEPLAY.COIN;
        }
        else
        {
            for (var mode = MODE_GAMEPLAY.NONE; mode <= MODE_GAMEPLAY.MODE_GAMEPLAY_COUNT; mode++)
                modeGameplays[mode] = ConfigsManager.Instance.IsGamePlayMode(mode, Row.isFinish);
        }
        IsComboMode = CalculateIsComboMode();
        if (DebugGo.IsInstanced && DebugGo.Instance.logGameModes) StageLog.Info(string.Join("\n", modeGameplays.Select(mode => $"{mode.Key}: {mode.Value}")));
    }

    /// <summary>Before a level, or after it. After it the counters stay for the end screens; before it the boosters do, which the player has chosen.</summary>
    public void ResetStatusVariables(bool onStartGame)
    {
        if (onStartGame)
        {
            ResetCounters();
            WarningPopupShowTimesIndex_NMC = WarningPopupShowTimesIndex_NMT = WarningPopupShowTimesIndex_NSC = WarningPopupShowTimesIndex_GiveUp = 0;
            WarningPopupUseGemsIndex_NMC = WarningPopupUseGemsIndex_NMT = WarningPopupUseGemsIndex_NSC = 0;
            continuousServedCount = -1;
            verdict = Verdict.None;
            IsReplayedLevel = APIManager.Instance.IsReplay(CurrentRestaurant, CurrentLevel, CurrentClass);
            CalculateModes();
            PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE._COUNT;
            StopCombo5Delay();
            lastCoinUpEffectLean.Kill();
            lastCoinUpEffectLean = null;
            LastTrashPart = LastBurntPart = null;
            BeingTutorialBoost = BOOST_TYPE.BOOST_TYPE_COUNT;
        }
        else
        {
            IsUsingBoost_MoneyMaker = IsUsingBoost_Teflon = IsUsingBoost_FlashFry = IsUsingBoost_Combo = IsUsingBoost_HelpingHand_AutoServe = false;
            IsLimitTimeBoost_MoneyMaker = IsLimitTimeBoost_Teflon = IsLimitTimeBoost_FlashFry = IsLimitTimeBoost_Combo = IsLimitTimeBoost_HelpingHand = false;
        }
        LevelStarted = false;
        ForgetPlans();
        TutorialManager.ResetLastTutorialEvent();
    }

    /// <summary>What the level is worth in an event of a kind.</summary>
    public int GetCurrentEventKRScore(RirarerEdedu.EVENT_TYPE eventType) => eventType switch
    {
        RirarerEdedu.EVENT_TYPE.COMBO_MANIA => Combo5Count,
        RirarerEdedu.EVENT_TYPE.JOYOUS_JAMBOREE => OrderCompleted50PercentBarCount,
        RirarerEdedu.EVENT_TYPE.GOLDEN_STAR_GALA => GameUtils.BringsGoldenStar() ? 1 : 0,
        RirarerEdedu.EVENT_TYPE.GOLDEN_KNIFE => Row.hardLvl + 1,
        _ => 0,
    };
}
