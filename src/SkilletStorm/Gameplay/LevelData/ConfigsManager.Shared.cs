using Hearthkit;

namespace Gameplay;

// Answers from the settings that all restaurants share. Some have an entry for a restaurant or a customer before the usual value.
public sealed partial class ConfigsManager
{
    public float BoostRushHourFillFullBarTime => Main._BoostRushHourFillFullBarTime;
    public float BubbleEffect_TimeDelayBeforeClose => Main._BubbleEffect_TimeDelayBeforeClose;
    public int ServeItemPreCloneNumber => Main._ServeItemPreCloneNumber;
    public float ServeItemMovingTime => Main._ServeItemMovingTime;
    public int OfferSecondsWhenOutOfTime => Main._OfferSecondsWhenOutOfTime;
    public int OfferCusWhenRushHour => Main._OfferCusWhenRushHour;
    public int RushHourBoostTime => Main._RushHourBoostTime;
    public int[] TipBonuses => Main._TipBonuses;
    public float ComboTime => Main._ComboTime;
    public int HeartsWhenQuitGameplay => Main._HeartsWhenQuitGameplay;
    public int CoinMultiWithServedCusInRushHour => Main._CoinMultiWithServedCusInRushHour;

    /// <summary>How the restaurant fits this screen; null: as it is.</summary>
    public SpecificScreenScaleData? SpecificScreenScaleDataFromWholeConfig
    {
        get
        {
            var table = Main._DefaultSpecificScreenScaleData;
            foreach (var other in Main._OverrideSpecificScreenScaleDatas ?? [])
            {
                if (other.restaurant != GameplayManager.CurrentRestaurant) continue;
                table = other.data;
                break;
            }
            var ratio = Utilities.ScreenRatio(true);
            foreach (var data in table ?? [])
                if (data.smallerThanRadio > ratio) return data;
            return null;
        }
    }

    // Customers

    /// <summary>Seconds from the door to the seat.</summary>
    public float CustomerMoveTime => OfRestaurant(Main._CustomerMoveTime, Main._DefaultCustomerMoveTime);

    public float GetOrderFoodPanelWorldPositionY => OfRestaurant(Main._OrderFoodPanelWorldPositionY, Main._DefaultBubbleWorldPositionY);

    static float OfRestaurant(IntFloat[]? values, float usual)
    {
        foreach (var value in values ?? [])
            if (value.value_1 == GameplayManager.CurrentRestaurant) return value.value_2;
        return usual;
    }

    public CustomerAnimationState GetCustomerAnimationState(string cusName_s)
    {
        foreach (var own in Main._OverrideCustomerAnimationState ?? [])
        {
            if (own.cusName != cusName_s) continue;
            if (own.state != null) return own.state;
            break;
        }
        return Main._DefaultCustomerAnimationState ?? throw new InvalidDataException($"{WholeFile}: _DefaultCustomerAnimationState is missing");
    }

    /// <summary>Whether the seats of the restaurant are of the new kind.</summary>
    public bool IsNewCustomerOrder => CustomersManager.IsInstanced == false
        || CustomersManager.Instance.GetCurrentCustomerReferences()?.customerItemDataInRest is not { useNewPos: not 1 };

    /// <summary>How far to the side of a customer the order stands.</summary>
    public float GetOrderFoodPanelOffset_X(string nameCus, out bool newCusPosition)
    {
        newCusPosition = !CustomersManager.IsInstanced
            || CustomersManager.Instance.GetCurrentCustomerReferences()?.customerItemDataInRest is not { useNewPos: 0 };
        foreach (var own in (newCusPosition ? Main._OverrideOrderFoodPanelOffset_X : Main._OverrideOrderFoodPanelOffset_X_OLD) ?? [])
            if (own.s == nameCus) return own.f;
        return Main._OrderFoodPanelOffset_X;
    }

    // Colours

    public Color OrderPanelTimeBar_IdleColor => Main._OrderPanelTimeBar_IdleColor!.Value();
    public Color OrderPanelTimeBar_RushHourBoostColor => Main._OrderPanelTimeBar_RushHourBoostColor!.Value();

    /// <summary>From which filling of the waiting bar on a customer is sad or angry, and the colour of the bar then.</summary>
    public FloatColor32AsString OrderPanelTimeBar(bool sad) => (sad ? Main._OrderPanelTimeBar_Sad : Main._OrderPanelTimeBar_Angry)
        ?? throw new InvalidDataException($"{WholeFile}: {(sad ? nameof(Configs._OrderPanelTimeBar_Sad) : nameof(Configs._OrderPanelTimeBar_Angry))} is missing");

    public Color GetFoodTimerBGColor(FOOD_TIMER_TYPE type, Color defaultColor)
    {
        if (Main._FoodTimerType.Get((int)type) is not { } look) return defaultColor;
        var color = look.background.Value();
        return type == FOOD_TIMER_TYPE.BOOST_TIME ? color with { A = 0 } : color;
    }

    // Prices and rewards

    /// <summary>What another try costs, after so many before. The last price holds for ever.</summary>
    public int GemsToContinueWhenNMT(int index) => AtOrLast(GameConfigManager.Instance.tableGlobal.gemsToContinueWhenNMT, index);
    public int GemsToContinueWhenNMC(int index) => AtOrLast(GameConfigManager.Instance.tableGlobal.gemsToContinueWhenNMC, index);
    public int GemsToContinue(int index) => AtOrLast(GameConfigManager.Instance.tableGlobal.gemsToContinueWhenNSC, index);

    /// <summary>The coins that so many serves in a row are worth together.</summary>
    public int GetRewardCombo(int continuousServedCount)
    {
        var index = continuousServedCount - Main._ServeTimesToCombo + 1;
        return index < 0 ? 0 : AtOrLast(GameConfigManager.Instance.tableCombo.reward_combo, index);
    }

    /// <summary>What the last of them added.</summary>
    public int GetComboAddingCoin(int continuousServedCount) => GetRewardCombo(continuousServedCount) - GetRewardCombo(continuousServedCount - 1);

    static int AtOrLast(IReadOnlyList<int> values, int index) => values[Math.Min(index, values.Count - 1)];

    // Levels

    /// <summary>Whether a goal belongs to those that a level's row names.</summary>
    public bool IsGamePlayMode(MODE_GAMEPLAY mode, int code) => Main._ModeGameplayArrays.Get(code - 1) is { } set && set.modes.Contains(mode);

    /// <summary>Players who replay a restaurant do not see the tutorials that its settings name.</summary>
    public void SetPreventTut()
    {
        if (DebugGo.IsInstanced) return;
        var rest = GameplayManager.CurrentRestaurant;
        foreach (var tutorial in Main.preventTuts ?? [])
        {
            if (tutorial.rest != rest || APIManager.Instance.IsFinishedTutorial(TutorialEvent.None, rest, tutorial.levelToPrevent, 1)) continue;
            if (tutorial.levelToPrevent == GameplayManager.CurrentLevel && GameplayManager.CurrentClass == 1) continue;
            if (APIManager.Instance.IsReplay(rest, GameplayManager.CurrentLevel, GameplayManager.CurrentClass))
                APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, rest, tutorial.levelToPrevent, 1, false);
        }
    }
}
