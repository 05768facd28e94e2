/*
 * Lets the player switch one booster on or off for a level, and keeps its lock, count, free time
 * and buy button in step with the player's data. Enabling it runs Init, which leads to OnLock or
 * OnUnLock and runs again when free time changes; during free time Tick keeps the clock. Taps and
 * automatic choices both end in OnUseOrUnUse, which flips isUseBoost and then updates the
 * recommendations. BoosterShelf reads the two public flags when it hands the boosters to the
 * level.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>One booster that can be taken into a level: locked, to be bought, to be chosen, or free for a time.</summary>
public sealed partial class UsingPrePlayBoost : Component
{
    [FromTemplate] BOOST_TYPE _boostType;

    /// <summary>In the pause popup nothing is chosen by itself, and what runs already cannot be put back.</summary>
    [FromTemplate] bool IS_PAUSE_POPUP;

    [FromTemplate] Node iconBoost = null!, iconChecked = null!, imgLock = null!, unlimitRoot = null!, usedBoostObj = null!, hightLight = null!,
        ribbonObject = null!, handAnimation = null!;
    [FromTemplate] Label txtUnlimit = null!, txtNumBoost = null!, txtRibbon = null!;
    [FromTemplate] Image imgRecomend = null!;
    [FromTemplate] Button buttonUse = null!, btnBuy = null!, btnLock = null!;

    /// <summary>Chosen for the level, and whether it costs nothing then.</summary>
    public bool isUseBoost { get; private set; }
    public bool isUseBoostUnlimit { get; private set; }

    /// <summary>The shelf that recommends it, and with what rank.</summary>
    BoosterShelf? recommender;
    int indexRecomend;

    /// <summary>
    /// isUnLock is also true for a booster that is open only while its free time lasts. hasUnlimit
    /// holds the last reading of that time, and autoChoosed tells that ChooseByItself has run.
    /// </summary>
    bool isUnLock, isUnLockByLevel, autoChoosed, hasUnlimit;

    static DataCurrency Currency => DataManager.GetDataModel().currency;

    public BOOST_TYPE BoostType => _boostType;
    public bool HasUnlimit => Currency.GetBoosterUnlimit(_boostType) > 0;

    /// <summary>It runs in the level, or it was chosen before the player went shopping.</summary>
    bool IsUsingBoostBefore => GameplayManager.Instance.IsAlive() && GameplayManager.Instance is { } level && _boostType switch
    {
        BOOST_TYPE.MONEY_MAKER => level.IsUsingBoost_MoneyMaker || PauseController.savedBoostButton_MoneyMaker == BOOL_EXTRA.TRUE,
        BOOST_TYPE.TEFLON => level.IsUsingBoost_Teflon || PauseController.savedBoostButton_Teflon == BOOL_EXTRA.TRUE,
        BOOST_TYPE.FLASH_FRY => level.IsUsingBoost_FlashFry || PauseController.savedBoostButton_FlashFry == BOOL_EXTRA.TRUE,
        BOOST_TYPE.COMBO => level.IsUsingBoost_Combo || PauseController.savedBoostButton_Combo == BOOL_EXTRA.TRUE,
        BOOST_TYPE.HAPPY_HAND => level.IsUsingBoost_HelpingHand_AutoServe || PauseController.savedBoostButton_HappyHand == BOOL_EXTRA.TRUE,
        _ => false,
    };

    protected override void OnCreated()
    {
        buttonUse.Clicked.Add(() => OnClickBtnUse(false));
        btnBuy.Clicked.Add(OnClickButtonBuy);
        btnLock.Clicked.Add(OnClickBtnLock);
        ResourceManager.LoadSpriteFromCommonAtlas(GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(_boostType)?.img ?? "",
            sprite => iconBoost.Get<Image>()!.Sprite = sprite);
    }

    protected override void OnEnabled()
    {
        // Set before Init, which may choose the booster and change the check mark again.
        iconChecked.Active = isUseBoost;
        Init();
        EventManager.onBoosterUnlimitChange += Init;
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
    }

    /// <summary>
    /// Takes back what OnEnabled and OnUnLock registered, so a hidden booster no longer reacts to
    /// events or ticks.
    /// </summary>
    protected override void OnDisabled()
    {
        EventManager.onBoosterUnlimitChange -= Init;
        DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
        Unschedule(Tick);
    }

    void Init()
    {
        isUnLockByLevel = GameUtils.IsBoostUnlocked(_boostType);
        isUnLock = isUnLockByLevel || HasUnlimit;
        if (isUnLock) OnUnLock();
        else OnLock();
    }

    void OnCurrencyChange(DATA_CURRENCY type, int delta) => UpdateQuantity();

    void OnLock()
    {
        imgLock.Active = true;
        buttonUse.Node.Active = false;
        btnBuy.Node.Active = false;
        usedBoostObj.Active = false;
        unlimitRoot.Active = false;
    }

    void OnUnLock()
    {
        imgLock.Active = false;
        buttonUse.Node.Active = true;
        hasUnlimit = HasUnlimit;
        unlimitRoot.Active = hasUnlimit;
        usedBoostObj.Active = !hasUnlimit;
        UpdateQuantity();
        // Init can run many times while the booster is shown, so the old tick is removed before
        // another is scheduled.
        Unschedule(Tick);
        if (hasUnlimit)
        {
            txtUnlimit.ShowTime(Currency.GetBoosterUnlimit(_boostType));
            Schedule(Tick, 0, 0.5f);
        }
        if (IsUsingBoostBefore && !autoChoosed) ChooseByItself();
    }

    /// <summary>
    /// OnUseOrUnUse is a toggle, so calling it on a chosen booster would switch it off; hence the
    /// test.
    /// </summary>
    void ChooseByItself()
    {
        if (!isUseBoost) OnUseOrUnUse();
        autoChoosed = true;
    }

    /// <summary>While it costs nothing.</summary>
    void Tick()
    {
        var left = Currency.GetBoosterUnlimit(_boostType);
        hasUnlimit = left > 0;
        if (hasUnlimit)
        {
            txtUnlimit.ShowTime(left);
            // autoChoosed lets this happen once, so later ticks do not check the booster again
            // after a tap has unchecked it.
            if (!isUseBoost && !autoChoosed && !IS_PAUSE_POPUP) ChooseByItself();
            isUseBoostUnlimit = autoChoosed;
            return;
        }
        Unschedule(Tick);
        unlimitRoot.Active = false;
        usedBoostObj.Active = true;
        // A choice made for free ends with the free time. hasUnlimit is already false here, so the
        // toggle shows the buy button again if none is owned.
        if (isUseBoost)
        {
            OnUseOrUnUse();
            autoChoosed = isUseBoostUnlimit = false;
        }
        UpdateQuantity();
        // Free time was all that opened this one, so it goes back behind its lock.
        if (!isUnLockByLevel) OnLock();
    }

    void UpdateQuantity()
    {
        // A chosen booster keeps its number and stays without a buy button; both are refreshed
        // when it is put back.
        if (!isUnLock || isUseBoost) return;
        var owned = Currency.GetBooster(_boostType);
        txtNumBoost.Text = $"{owned}";
        btnBuy.Node.Active = owned < 1 && !hasUnlimit;
    }

    // Taps

    /// <param name="byTutorial">The tutorial takes the tap.</param>
    public void OnClickBtnUse(bool byTutorial)
    {
        if (IS_PAUSE_POPUP && autoChoosed) return;
        // With none owned, a tap on an unchosen booster leads to the shop. With one owned, in free
        // time or from the tutorial it toggles, and a chosen one can be put back even at zero.
        if (!isUseBoost && !hasUnlimit && !byTutorial && Currency.GetBooster(_boostType) < 1) OnClickButtonBuy();
        else OnUseOrUnUse();
    }

    /// <summary>
    /// Flips the choice without asking whether the player owns one; callers check that where it
    /// matters.
    /// </summary>
    void OnUseOrUnUse()
    {
        isUseBoost = !isUseBoost;
        handAnimation.Active = false;
        isUseBoostUnlimit = isUseBoost && hasUnlimit;
        iconChecked.Active = isUseBoost;
        if (isUseBoost)
        {
            btnBuy.Node.Active = false;
            // Ends a bounce that is still running, so that quick taps do not leave two tweens
            // changing the same scale.
            Tween.KillAll(iconBoost);
            iconBoost.LocalScale = new(0.8f);
            iconBoost.ScaleTo(0.4f, 1).Eased(Ease.OutBack).InRealTime();
        }
        else UpdateQuantity();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Tap_Boost);
        GameAnalyticManager.SetUseBoostInLocation();
        // Comes last because it reads the new isUseBoost to decide whether the shelf's count goes
        // down or up.
        UpdateRecommendations();
    }

    public void OnClickButtonBuy()
    {
        // Below a pause popup the purchase is left to that popup, and nothing here opens.
        if (Node.GetAbove<PauseController>() is { } pause)
        {
            pause.BuyBoost(_boostType);
            return;
        }
        GameplayManager.Instance.CurrentBuyBoosterPopupType = _boostType;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/GamePlay/UIBuyBooster", onHideCallBack: () =>
        {
            // The booster's screen may be gone by the time the shop closes.
            if (!this.IsAlive()) return;
            UpdateQuantity();
            // A booster just bought is chosen at once; if the player bought none and owns none,
            // nothing changes.
            if (!isUseBoost && Currency.GetBooster(_boostType) > 0) OnUseOrUnUse();
        });
    }

    public void ForceHideBuyButton() => btnBuy.Node.Active = false;
}
