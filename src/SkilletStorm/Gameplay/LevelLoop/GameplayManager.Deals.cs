namespace Gameplay;

// What the player answers to a warning: another chance for a booster or gems, or the loss.
public sealed partial class GameplayManager
{
    /// <summary>How often gems paid for another chance of a kind in this level. Each costs more.</summary>
    public int WarningPopupUseGemsIndex_NMC { get; set; }
    public int WarningPopupUseGemsIndex_NMT { get; set; }
    public int WarningPopupUseGemsIndex_NSC { get; set; }

    /// <summary>How often another chance of a kind was taken in this level.</summary>
    public int WarningPopupShowTimesIndex_NMC { get; set; }
    public int WarningPopupShowTimesIndex_NMT { get; set; }
    public int WarningPopupShowTimesIndex_NSC { get; set; }
    public int WarningPopupShowTimesIndex_GiveUp { get; set; }

    static BOOST_TYPE BoosterFor(MODE_GAMEPLAY warning) => warning switch
    {
        MODE_GAMEPLAY.TIME => BOOST_TYPE.NMT,
        MODE_GAMEPLAY.RUSH_HOUR or MODE_GAMEPLAY.SERVED_CUSTOMERS => BOOST_TYPE.NMC,
        _ => BOOST_TYPE.NSC,
    };

    int DealsTaken(MODE_GAMEPLAY warning) => BoosterFor(warning) switch
    {
        BOOST_TYPE.NMT => WarningPopupShowTimesIndex_NMT,
        BOOST_TYPE.NMC => WarningPopupShowTimesIndex_NMC,
        _ => WarningPopupShowTimesIndex_NSC,
    };

    /// <summary>What the next chance of a kind costs in gems.</summary>
    public int PriceOf(BOOST_TYPE booster) => booster switch
    {
        BOOST_TYPE.NMT => ConfigsManager.Instance.GemsToContinueWhenNMT(WarningPopupUseGemsIndex_NMT),
        BOOST_TYPE.NMC => ConfigsManager.Instance.GemsToContinueWhenNMC(WarningPopupUseGemsIndex_NMC),
        _ => ConfigsManager.Instance.GemsToContinue(WarningPopupUseGemsIndex_NSC),
    };

    /// <summary>Takes a booster or gems for another chance. False when the player has neither; then nothing is spent.</summary>
    /// <param name="gemNeed">The price; the largest number for a booster that the player had.</param>
    /// <param name="onFinishAnim">Lets the level go on. The popup calls it after its own effect.</param>
    public bool OnWarningPopupButtonPressed_Deal(out int gemNeed, out bool useBoostAvailable, out Action? onFinishAnim, bool useByTutorial)
    {
        FadeMusicBack(0.5f);
        (gemNeed, useBoostAvailable) = (0, true);
        if (useByTutorial)
        {
            onFinishAnim = () => ActionDealWarningPopup(true, BOOST_TYPE.BOOST_TYPE_COUNT);
            return true;
        }
        var booster = BoosterFor(CurrentWarningPopupType);
        if (APIManager.Instance.GetBoost(booster) >= 1)
        {
            gemNeed = int.MaxValue;
            APIManager.Instance.MinusBoost(booster);
            onFinishAnim = () => ActionDealWarningPopup(false, booster);
            return true;
        }
        (gemNeed, useBoostAvailable) = (PriceOf(booster), false);
        onFinishAnim = null;
        if (APIManager.Instance.Gems < gemNeed) return false;

        // Bought and used up at once, so that both are counted.
        APIManager.Instance.CostGems(gemNeed, BuyData(booster));
        var currency = DataManager.GetDataModel().currency;
        currency.AddBooster(booster, 1, BuyData(booster));
        GameAnalyticManager.SetUseBoostInLocation();
        currency.MinusBooster(booster, 1, new() { ["change_type"] = "USE_BOOST" });
        onFinishAnim = () => ActionDealWarningPopup(false, BOOST_TYPE.BOOST_TYPE_COUNT);
        return true;
    }

    static Dictionary<string, object?> BuyData(BOOST_TYPE booster) => new()
    {
        ["change_type"] = "BUY_BOOST", ["change_location"] = "GAMEPLAY", ["boost_type"] = booster.ToString(), ["detail"] = booster.ToString(),
    };

    /// <summary>The level goes on.</summary>
    /// <param name="useBoost">None when gems paid.</param>
    public void ActionDealWarningPopup(bool isTut, BOOST_TYPE useBoost)
    {
        if (!LevelStarted) return; // it was left while the icon flew
        var gemsPaid = !isTut && useBoost == BOOST_TYPE.BOOST_TYPE_COUNT ? 1 : 0;
        var kitchen = RestaurantController.Instance;
        var customers = CustomersManager.Instance;
        if (CurrentWarningPopupType == MODE_GAMEPLAY.NO_BURNT) kitchen?.ResetAllItemsToCookedAnimation(true);
        PauseAllMotions(false, false);
        customers.FullFillAllOrderBar();
        FadeMusicBack(1);
        AudioManager.Instance.FadeOut(TypeAudio.Game_Lose, 1);
        switch (CurrentWarningPopupType)
        {
            case MODE_GAMEPLAY.TIME:
                WarningPopupShowTimesIndex_NMT++;
                WarningPopupUseGemsIndex_NMT += gemsPaid;
                SetupAndStartCountdownTimer(ConfigsManager.Instance.OfferSecondsWhenOutOfTime);
                kitchen?.ResetAllItemsToCookedAnimation(false);
                break;
            case MODE_GAMEPLAY.RUSH_HOUR or MODE_GAMEPLAY.SERVED_CUSTOMERS:
                WarningPopupShowTimesIndex_NMC++;
                WarningPopupUseGemsIndex_NMC += gemsPaid;
                customers.ClearListOrdersMiss();
                kitchen?.ResetAllItemsToCookedAnimation(false);
                customers.FireAll(true, false);
                UpdateCustomerText();
                break;
            case MODE_GAMEPLAY.CUSTOMER_NO_LEAVES:
                WarningPopupShowTimesIndex_NSC++;
                WarningPopupUseGemsIndex_NSC += gemsPaid;
                kitchen?.ResetAllItemsToCookedAnimation(false);
                break;
            case MODE_GAMEPLAY.NO_BURNT or MODE_GAMEPLAY.NO_TRASH:
                WarningPopupShowTimesIndex_NSC++;
                WarningPopupUseGemsIndex_NSC += gemsPaid;
                LastBurntPart = LastTrashPart = null;
                customers.AddOrderMissQueue();
                UpdateCustomerText();
                customers.FullFillAllOrderBar();
                customers.FireAllCustomerToEmptyPos();
                kitchen?.ResetAllItemsToCookedAnimation(true);
                break;
        }
    }

    /// <summary>The player gives up: the level is lost.</summary>
    /// <param name="enableDelayShowLose">The customers may be seen leaving.</param>
    public void OnWarningPopupButtonPressed_Close(bool enableDelayShowLose)
    {
        PreviousGameplayState = CurrentWarningPopupType switch
        {
            MODE_GAMEPLAY.CUSTOMER_NO_LEAVES => PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED,
            MODE_GAMEPLAY.NO_TRASH => PREVIOUS_GAMEPLAY_STATE.TRASHED,
            MODE_GAMEPLAY.NO_BURNT => PREVIOUS_GAMEPLAY_STATE.BURNT,
            _ => Goal?.Missed ?? PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS,
        };
        BeginLoss();
        PauseAllMotions(false, false);
        if (BoosterFor(CurrentWarningPopupType) != BOOST_TYPE.NMC) CustomersManager.Instance.GoOffAllForGameOver(false);
        GameUtils.CheckSetKeyGameLose(CurrentRestaurant, CurrentLevel);
        APIManager.Instance.ShowAds_Interstitial("GameLose");
        if (enableDelayShowLose) Later(GameConfigManager.Instance.tableGlobal.delayAfterPressCloseNSCPopupAndLoseGame, Lose);
        else Lose();
    }

    /// <summary>The player wants to leave from the pause popup.</summary>
    public void OnPausePopupButtonPressed_Back()
    {
        if (EventSP.SpecialEventManager.IsPlaySpecialEvent()) // it has cost no heart
        {
            OnBreak(false, false, false);
            return;
        }
        if (!IsEndless)
        {
            OnActivePopup(GAMEPLAY_POPUP_TYPE.LOST_HEART, false);
            return;
        }
        APIEventManager.SetUpUIBackMap();
        EndRun(PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY);
    }

    /// <summary>The player leaves the level and the heart that it cost.</summary>
    public void OnLostHeartPopupButtonPressed_OK()
    {
        APIManager.Instance.OnLostHeartPopupButtonPressed_OK();
        OnBreak(false, false, false);
        GameManager.Instance.SendAPIUserQuitGame(CurrentRestaurant, GameAnalyticManager.GetPlayedLevelFormat());
    }
}
