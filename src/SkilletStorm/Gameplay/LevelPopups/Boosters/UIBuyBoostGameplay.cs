/*
 * Lets the player buy packs of the HUD's current booster for gems. UpdateUI wires the buttons,
 * takes price and texts from the booster table and subscribes to currency changes, which
 * OnDestroyed ends again. The plus and minus buttons change packs, from which ShowPacks redraws
 * number and price. A purchase switches isUsing on, and closing hands over to CheckUsingBoost,
 * which acts on that switch.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Sells packs of a booster of the HUD, which is used at once when the popup closes if the player wants so.</summary>
public sealed partial class UIBuyBoostGameplay : GameplayPopupBaseController
{
    const int PackSize = 3;

    [FromTemplate] Skeleton boostAnim = null!;
    [FromTemplate] Button btnUse = null!, btnSub = null!, btnAdd = null!, btnBuy = null!;
    [FromTemplate] Label txtQuantity = null!, txtBuy = null!, titleText = null!, txtNumber = null!, txtPrice = null!, txtContent = null!;

    /// <summary>The two looks of the switch.</summary>
    [FromTemplate] Node useRoot = null!, unuseRoot = null!;
    /// <summary>
    /// Gems for one pack, kept at 120 if the table has no row for the booster. The number of packs
    /// does not go below 1.
    /// </summary>
    int priceBoost = 120, packs = 1;
    bool isUsing;

    /// <summary>
    /// Read anew at each use, even in CheckUsingBoost after closing, so the manager's value has to
    /// stay the same until then.
    /// </summary>
    static BOOST_TYPE Booster => GameplayManager.Instance.CurrentBuyBoosterPopupType;
    static DataCurrency Currency => DataManager.GetDataModel().currency;

    public override void UpdateUI()
    {
        base.UpdateUI();
        btnAdd.Clicked.Add(OnClickButtonAdd);
        btnSub.Clicked.Add(OnClickButtonSub);
        btnUse.Clicked.Add(OnClickBtnUse);
        btnBuy.Clicked.Add(OnPressed_Buy);
        if (GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(Booster) is { } booster)
        {
            priceBoost = booster.PackPrice;
            titleText.SetTextI18n("Booster/TITLE_" + Booster);
            txtContent.SetTextI18n(booster.des ?? "", Value("TIME", ConfigsManager.Instance.RushHourBoostTime));
        }
        txtBuy.SetTextI18n("IAP/buy_quantity", Value("NUM", PackSize));
        PlayAnim();
        ShowPacks();
        txtQuantity.Text = Currency.GetBooster(Booster).ToShown();
        UpdateUseUi();
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The event is static and would otherwise go on calling a destroyed popup.
        DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    /// <summary>
    /// Ignores what changed and by how much: the label counts from the number it shows to the
    /// amount owned now.
    /// </summary>
    void OnCurrencyChange(DATA_CURRENCY type, int delta) =>
        UIUtils.OnPlayCountAnimation(txtQuantity.ShownNumber(), Currency.GetBooster(Booster), 0.5f, txtQuantity);

    void UpdateUseUi()
    {
        useRoot.Active = isUsing;
        unuseRoot.Active = !isUsing;
    }

    void PlayAnim() => boostAnim.Play(Booster switch { BOOST_TYPE.LOLLIPOP => "boost3_idle", BOOST_TYPE.GROCERIES => "boost2_idle",
        _ => "boost1_idle" }, false);

    // How many

    void ShowPacks()
    {
        txtNumber.Text = packs.ToShown();
        txtPrice.Text = (packs * priceBoost).ToShown();
    }

    public void OnClickButtonAdd()
    {
        packs++;
        ShowPacks();
        AudioManager.Instance.PlaySoundBtn();
    }

    public void OnClickButtonSub()
    {
        AudioManager.Instance.PlaySoundBtn();
        packs = Math.Max(1, packs - 1);
        ShowPacks();
    }

    public void OnPressed_Buy()
    {
        // An inactive button marks a finished purchase, so a second call buys nothing.
        if (!btnBuy.Node.Active) return;
        // Two packs at 120 cost 240 gems and bring 6 boosters. With 100 gems, OpenSmallIAP gets
        // the missing 140 and nothing is bought.
        var price = packs * priceBoost;
        if (Currency.Gems < price)
        {
            UIUtils.OpenSmallIAP(price - Currency.Gems);
            return;
        }
        btnBuy.Node.Active = false;
        Currency.AddBooster(Booster, packs * PackSize, BuyBoosterPopupController.Purchase(Booster));
        Currency.CostGem(price, BuyBoosterPopupController.Purchase(Booster), true);
        // OnClickBtnUse refuses while none is owned, so the boosters have to be added first. The
        // check keeps it from switching off a choice already made.
        if (!isUsing) OnClickBtnUse();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Success);
    }

    // Whether it is used at once

    public void OnClickBtnUse()
    {
        if (Currency.GetBooster(Booster) <= 0) return;
        isUsing = !isUsing;
        UpdateUseUi();
        PlayAnim();
    }

    /// <summary>
    /// Can switch the use on but not off, unlike the button itself.
    /// </summary>
    public void OnClickBtnUseTut()
    {
        if (!isUsing) OnClickBtnUse();
    }

    public override void OnClickBtnClose()
    {
        if (!Decide()) return;
        if (!WorldMapUIController.Instance.IsAlive()) GameplayManager.Instance.OnPausePopupButtonPressed_Resume(false, false, false, false, false, true);
        // Has to be set before Close, which starts the hiding.
        onHideCallBack = CheckUsingBoost;
        Close(null);
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    /// <summary>As if the player pressed the button again, now with a booster.</summary>
    void CheckUsingBoost()
    {
        if (!isUsing) return;
        if (Booster == BOOST_TYPE.HAPPY_HOUR) UIManager.Instance.OnBoostButtonPressed_HappyHour(false);
        else UIManager.Instance.OnBoostButtonPressed_Lollipop(Booster == BOOST_TYPE.GROCERIES, false);
    }
}
