/*
 * Shows one booster row as a card and sells it for gems. Init has to come first, because the type,
 * the lock and the price are all read from the row it stores. After that the tab calls UpdateSales
 * to set the sale and redraw the price, and the currency event refreshes the quantity while the
 * card is enabled. A purchase runs through OnClickBuyBtn, which works out the price anew at each
 * use. The note bubble is made on demand and reused while it is alive.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>A booster in the store: what it does, how many the player has, and what the next ones cost.</summary>
public sealed class BoosterItem : StoreCard
{
    const float NoteStays = 4;

    /// <summary>The lessons that let the player buy a booster for nothing, by their keys.</summary>
    static readonly Dictionary<string, BOOST_TYPE> lessons = new()
    {
        ["buy_double_coin"] = BOOST_TYPE.MONEY_MAKER, ["buy_teflon"] = BOOST_TYPE.TEFLON, ["buy_flashfry"] = BOOST_TYPE.FLASH_FRY,
    };

    [FromTemplate] Label txtName = null!, txtPrice = null!, txtReward = null!, txtQuantity = null!, txtSales = null!;
    [FromTemplate] Label txtLock = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Node imgSale = null!, imgQuantity = null!, imgLock = null!;
    [FromTemplate] Button btnBuy = null!, btnNote = null!;
    [FromTemplate] Sprite normal = null!, onSale = null!;

    BoosterItemCfg boosterItemCfg = null!;
    /// <summary>
    /// Does nothing until Init replaces it, so ShowNote needs no null check.
    /// </summary>
    Action onNote = static () => { };
    MsgIndicatorController? note;
    bool isSales;

    static DataCurrency Currency => DataManager.GetDataModel().currency;

    public BOOST_TYPE Type => (BOOST_TYPE)boosterItemCfg.type;

    bool IsLocked => !GameUtils.IsBoostUnlocked(Type);

    /// <param name="onNote">Before the card explains itself.</param>
    public void Init(BoosterItemCfg config, Action onNote)
    {
        boosterItemCfg = config;
        this.onNote = onNote;
        txtName.SetTextI18n(config.name ?? "");
        ResourceManager.LoadSpriteFromCommonAtlas(config.img ?? "", sprite => imgIcon.Sprite = sprite);
        // The locked look is set only here, while UpdateSales and the buy click ask IsLocked
        // again. A booster that unlocks later needs another Init before this class shows its buy
        // button.
        var isLocked = IsLocked;
        imgIcon.Color = isLocked ? Color.FromHex("9FB2C4") : Color.White;
        imgLock.Active = isLocked;
        btnBuy.Node.Active = imgQuantity.Active = txtReward.Node.Active = !isLocked;
        txtLock.Node.Active = isLocked;
        // A row may bring its own text for the lock; null or empty falls back to the common one.
        // Level, restaurant and tier are all passed, whichever of them the text uses.
        var opensAt = string.IsNullOrEmpty(config.key_multi_unlock_infor) ? "Booster/UnlockAt" : config.key_multi_unlock_infor;
        txtLock.SetTextI18n(opensAt, new Dictionary<string, string>
        {
            ["LEVEL"] = DataUtils.Key(config.GetLevelUnlockForInfor()),
            ["RES_NAME"] = APIItemMapSupport.GetNameRestI18(config.unlockRes), ["TIER"] = config.unlockTier.ToString(CultureInfo.InvariantCulture),
        });
        txtReward.SetTextI18n("IAP/buy_quantity", Number("NUM", config.rewards));
        txtSales.SetTextI18n("IAP/sales_text", Number("VAL", GameConfigManager.Instance.tableStoreCommon.rotationalSales));
        // GetOrAdd lets Init run again on the same card without adding a second component.
        btnBuy.Node.GetOrAdd<GetWorldPos>().ConfigureName = Type switch
        {
            BOOST_TYPE.MONEY_MAKER => "boost_doublecoin", BOOST_TYPE.TEFLON => "boost_teflon", BOOST_TYPE.FLASH_FRY => "boost_flash",
            BOOST_TYPE.COMBO => "boost_combo", BOOST_TYPE.HAPPY_HAND => "boost_happy_hand", _ => "",
        };
        UpdateQuantity();
        // Every card starts at its usual price; the tab's next refresh marks the one on sale.
        UpdateSales(false);
    }

    static Dictionary<string, string> Number(string name, int value) => new() { [name] = value.ToString(CultureInfo.InvariantCulture) };

    protected override void OnCreated()
    {
        btnBuy.Clicked.Add(OnClickBuyBtn);
        btnNote.Clicked.Add(OnClickBtnNote);
    }

    protected override void OnEnabled() => DataManagerEvent.onCurrencyChange += OnCurrencyChange;

    protected override void OnDisabled() => DataManagerEvent.onCurrencyChange -= OnCurrencyChange;

    /// <summary>
    /// The kind and size of the change are ignored: the count is read again from the currency data,
    /// so it cannot drift.
    /// </summary>
    void OnCurrencyChange(DATA_CURRENCY type, int delta) => UpdateQuantity();

    void UpdateQuantity() => txtQuantity.Text = Currency.GetBooster(Type).ToShown();

    public void UpdateSales(bool isSales)
    {
        // A locked booster is not shown on sale even if it was drawn. The field must be set before
        // the price is read below, since boosterCost depends on it.
        this.isSales = isSales &= !IsLocked;
        // A sale price is cut down to whole gems: 25 gems at 30 percent off is 25 * 70 / 100 = 17.
        if (boosterCost == 0) txtPrice.SetTextI18n("GamePlay/Free");
        else txtPrice.Text = boosterCost.ToShown();
        imgSale.Active = isSales;
        root.Get<Image>()!.Sprite = isSales ? onSale : normal;
    }

    /// <summary>Never kept: a lesson that is over gives nothing away.</summary>
    int boosterCost => IsTaught ? 0 : isSales ? BoosterSalesManager.GetSalePrice(boosterItemCfg) : boosterItemCfg.PackPrice;

    /// <summary>
    /// True only while the current tutorial is the lesson for this very booster and its saved mark
    /// is not yet 1. During "buy_teflon" the TEFLON card costs 0, and a COMBO card keeps its price.
    /// </summary>
    bool IsTaught => TutorialMapManager.IsInstanced && TutorialMapManager.Instance._currentTut?.key_tut is { } key
        && lessons.TryGetValue(key, out var taught) && taught == Type
        && DataManager.GetDataModel().tutorial.GetInt(key) != 1;

    public void OnClickBuyBtn()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (IsLocked || SecondClick.IsLikely) return;
        // Only the missing gems are asked for, and nothing is bought yet: a price of 30 with 12
        // gems in hand opens the offer for 18.
        if (Currency.Gems < boosterCost)
        {
            UIUtils.OpenSmallIAP(boosterCost - Currency.Gems);
            return;
        }
        if (boosterCost == 0)
        {
            SecondClick.Expect(); // the next ones have a price
            StoreController.needCallAutoPopup = true;
        }
        Currency.AddBooster(Type, boosterItemCfg.rewards, new() { ["location"] = "SHOP", ["change_type"] = "BUY_BOOST" }, CURRENCY_CHANGE_TYPE.PURCHASE);
        Currency.CostGem(boosterCost, new() { ["change_type"] = "BUY_BOOST", ["detail"] = Type.ToString(), ["location"] = "SHOP" }, true);
        UpdateQuantity();
        PlayAnimation();
    }

    /// <summary>The icon dips, and what was bought rises from it.</summary>
    void PlayAnimation()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        new Sequence().Then(imgIcon.Node.ScaleTo(0.12f, 0.85f)).Then(imgIcon.Node.ScaleTo(0.25f, 1).Eased(Ease.OutBack)).For(imgIcon.Node).InRealTime();
        var copy = txtReward.Node.Copy(imgIcon.Node.Parent);
        copy.WorldPosition = imgIcon.Node.WorldPosition;
        copy.MoveAnchored(1, y: copy.AnchorOffset.Y + 90).InRealTime().OnDone(() => copy.Destroy());
        // The fade starts at 0.6 seconds and takes 0.4, so it ends together with the one-second
        // rise that destroys the copy.
        copy.Get<Label>()!.FadeTo(0.4f, 0).After(0.6f).InRealTime();
    }

    // What it does.

    void OnClickBtnNote()
    {
        AudioManager.Instance.PlaySoundBtn();
        // A tap while the bubble is open closes it. If it is hidden, gone or was never made, the
        // tap opens it.
        if (note is { Node.Active: true } && note.IsAlive())
        {
            note.OnHide();
            return;
        }
        ShowNote();
    }

    void ShowNote()
    {
        // The tab's callback hides the notes of all its cards, this one included, so it has to run
        // before the bubble is shown.
        onNote();
        // Only null moves on to the next text; an empty content_info is used as it is.
        var term = boosterItemCfg.content_info ?? boosterItemCfg.des ?? "";
        var time = Number("TIME", Gameplay.ConfigsManager.Instance.RushHourBoostTime); // of a Happy Hour
        if (note.IsAlive()) note.InitMulti(term, time, HideNote, null);
        else MsgIndicatorController.CreateWithMulti(term, time, HideNote, null, bubble => note = bubble, btnNote.Node);
        // The creation hands its bubble over through a callback. If none has arrived by now, there
        // is nothing to raise or show.
        if (!note.IsAlive()) return;
        // A canvas of its own with a newly raised order draws the bubble above the popups opened
        // so far.
        var above = note.Node.GetOrAdd<Canvas>();
        (above.Layer, above.Order) = (PopupManager.UI_LAYER, PopupManager.IncreasePopupOrder(1));
        note.AutoSize();
        note.OnShow(NoteStays);
    }

    public void HideNote()
    {
        if (note.IsAlive() && note.Node.Active) note.OnHide();
    }
}
