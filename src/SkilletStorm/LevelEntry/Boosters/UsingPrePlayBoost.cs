using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>A popup that lets the player choose boosters and recommends some.</summary>
public interface IBoostChooser
{
    /// <summary>The recommended ones, the best first.</summary>
    List<UsingPrePlayBoost> lstBoostControll { get; }

    /// <summary>The badges by rank.</summary>
    IReadOnlyList<Sprite> lstSprRecomend { get; }

    /// <summary>How many recommended ones are not chosen.</summary>
    int numberRecomendShow { get; set; }
}

/// <summary>One booster that can be taken into a level: locked, to be bought, to be chosen, or free for a time.</summary>
public sealed partial class UsingPrePlayBoost : Component
{
    [FromTemplate] BOOST_TYPE _boostType;

    /// <summary>In the pause popup nothing is chosen by itself, and what runs already cannot be put back.</summary>
    [FromTemplate] bool IS_PAUSE_POPUP;

    [FromTemplate] Node? iconBoost, iconChecked, imgLock, unlimitRoot, usedBoostObj, hightLight, ribbonObject, handAnimation;
    [FromTemplate] Label? txtUnlimit, txtNumBoost, txtRibbon;
    [FromTemplate] Image? imgRecomend;
    [FromTemplate] Button? buttonUse, btnBuy, btnLock;

    /// <summary>Chosen for the level, and whether it costs nothing then.</summary>
    public bool isUseBoost { get; private set; }
    public bool isUseBoostUnlimit { get; private set; }

    /// <summary>Recommended, and with what rank.</summary>
    [NonSerialized] public bool isRecommend;
    [NonSerialized] public int indexRecomend;
    [NonSerialized] public IBoostChooser? owner;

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
        buttonUse!.Clicked.Add(() => OnClickBtnUse(false));
        btnBuy!.Clicked.Add(OnClickButtonBuy);
        btnLock!.Clicked.Add(OnClickBtnLock);
        ResourceManager.LoadSpriteFromCommonAtlas(GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(_boostType)?.img ?? "",
            sprite => iconBoost!.Get<Image>()!.Sprite = sprite);
    }

    protected override void OnEnabled()
    {
        isUnLockByLevel = GameUtils.IsBoostUnlocked(_boostType);
        isUnLock = isUnLockByLevel || HasUnlimit;
        iconChecked?.Active = isUseBoost;
        if (isUnLock) OnUnLock();
        else OnLock();
        EventManager.onBoosterUnlimitChange += OnUnlimitedTimeChange;
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
    }

    protected override void OnDisabled()
    {
        EventManager.onBoosterUnlimitChange -= OnUnlimitedTimeChange;
        DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
        Unschedule(Tick);
    }

    void OnUnlimitedTimeChange() => OnUnLock();
    void OnCurrencyChange(DATA_CURRENCY type, int delta) => UpdateQuantity();

    void OnLock()
    {
        imgLock?.Active = true;
        buttonUse!.Node.Active = false;
        btnBuy!.Node.Active = false;
        usedBoostObj?.Active = false;
        unlimitRoot?.Active = false;
    }

    void OnUnLock()
    {
        isUnLock = true;
        imgLock?.Active = false;
        buttonUse!.Node.Active = true;
        hasUnlimit = HasUnlimit;
        unlimitRoot?.Active = hasUnlimit;
        usedBoostObj?.Active = !hasUnlimit;
        UpdateQuantity();
        Unschedule(Tick);
        if (hasUnlimit) Schedule(Tick, 0, 0.5f);
        if (IsUsingBoostBefore && !autoChoosed) ChooseByItself();
    }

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
            txtUnlimit!.Text = GameUtils.GetTimeStringMapBtn(left);
            if (!isUseBoost && !autoChoosed && !IS_PAUSE_POPUP) ChooseByItself();
            isUseBoostUnlimit = autoChoosed;
            return;
        }
        Unschedule(Tick);
        unlimitRoot?.Active = false;
        usedBoostObj?.Active = true;
        if (isUseBoost)
        {
            OnUseOrUnUse();
            autoChoosed = isUseBoostUnlimit = false;
        }
        UpdateQuantity();
        if (!isUnLockByLevel) OnLock();
    }

    void UpdateQuantity()
    {
        if (!isUnLock || isUseBoost) return;
        var owned = Currency.GetBooster(_boostType);
        txtNumBoost!.Text = $"{owned}";
        btnBuy!.Node.Active = owned < 1 && !hasUnlimit;
    }

    // Taps

    /// <param name="byTutorial">The tutorial takes the tap.</param>
    public void OnClickBtnUse(bool byTutorial)
    {
        if (IS_PAUSE_POPUP && autoChoosed) return;
        if (!isUseBoost && !hasUnlimit && !byTutorial && Currency.GetBooster(_boostType) < 1) OnClickButtonBuy();
        else OnUseOrUnUse();
    }

    void OnUseOrUnUse()
    {
        isUseBoost = !isUseBoost;
        handAnimation?.Active = false;
        isUseBoostUnlimit = isUseBoost && hasUnlimit;
        iconChecked?.Active = isUseBoost;
        if (isUseBoost)
        {
            btnBuy!.Node.Active = false;
            Tween.KillAll(iconBoost!);
            iconBoost!.LocalScale = new(0.8f);
            iconBoost.ScaleTo(0.4f, 1).Eased(Ease.OutBack).InRealTime();
        }
        else UpdateQuantity();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Tap_Boost);
        GameAnalyticManager.SetUseBoostInLocation();
        UpdateRecommendations();
    }

    public void OnClickButtonBuy()
    {
        if (owner is PauseController pause)
        {
            pause.BuyBoost(_boostType);
            return;
        }
        GameplayManager.Instance.CurrentBuyBoosterPopupType = _boostType;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/GamePlay/UIBuyBooster", onHideCallBack: () =>
        {
            if (!this.IsAlive()) return;
            UpdateQuantity();
            if (!isUseBoost && Currency.GetBooster(_boostType) > 0) OnUseOrUnUse();
        });
    }

    public void ForceHideBuyButton() => btnBuy!.Node.Active = false;

    /// <summary>Newcomers who have no booster yet see a smaller sign instead of a row of locks.</summary>
    /// <param name="room">The part of the sign for the boosters.</param>
    public static void FitSign(UsingPrePlayBoost?[] boosters, Node? room, Node? sign)
    {
        var any = Array.Exists(boosters, booster => booster != null && GameUtils.IsBoostUnlocked(booster.BoostType));
        if (room == null || sign == null || room.Active == any) return;
        room.Active = any;
        sign.ExtraSize += new Vector2(0, any ? room.Size.Y : -room.Size.Y);
    }

    /// <summary>The chosen ones go into the level that is about to begin.</summary>
    public static void TakeAlong(UsingPrePlayBoost?[] boosters)
    {
        var level = GameplayManager.Instance;
        foreach (var booster in boosters)
        {
            if (booster?.isUseBoost == true) level.SetBoostFromMap(booster.BoostType);
            if (booster?.isUseBoostUnlimit == true) level.SetBoostUnlimited(booster.BoostType);
        }
    }
}
