/*
 * Shows one booster pack with its price and trades gems for it. UpdateUI fills the texts and
 * settles priceBoost, which OnPressed_Buy later checks and charges. A purchase, the close button
 * and a click outside all lead to OnPressed_Close, where Decide has to agree and LevelStarted
 * settles where the player goes next.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Sells a pack of a booster that is chosen before a level or on the pause popup.</summary>
public sealed class BuyBoosterPopupController : GameplayPopupBaseController
{
    const int numberBuy = 3;

    [FromTemplate] Button buyButton = null!;
    [FromTemplate] Label titleText = null!, contentText = null!, gemNeededText = null!, txtBuy = null!;
    [FromTemplate] Image imageBoost = null!;
    /// <summary>
    /// Shown and charged as it stands if the table has no entry for the booster.
    /// </summary>
    int priceBoost = 179;

    /// <summary>
    /// Read anew at each use, so the type must stay the same from UpdateUI to the purchase.
    /// </summary>
    static BOOST_TYPE Booster => GameplayManager.Instance.CurrentBuyBoosterPopupType;

    public override void UpdateUI()
    {
        base.UpdateUI();
        buyButton.Clicked.Add(OnPressed_Buy);
        if (GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(Booster) is { } booster)
        {
            titleText.SetTextI18n(booster.name ?? "");
            contentText.SetTextI18n(booster.des ?? "");
            ResourceManager.LoadSpriteFromCommonAtlas(booster.img ?? "", sprite => imageBoost.Sprite = sprite);
            priceBoost = booster.PackPrice;
        }
        gemNeededText.Text = priceBoost.ToShown();
        txtBuy.SetTextI18n("IAP/buy_quantity", Value("NUM", numberBuy));
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    public override void OnClickBtnClose() => OnPressed_Close();
    public override void OnClickBtnOutSide() => OnPressed_Close();

    void OnPressed_Buy()
    {
        if (IsDecided) return;
        var currency = DataManager.GetDataModel().currency;
        if (currency.Gems < priceBoost)
        {
            // With 100 gems and a price of 179 this asks for the missing 79. The popup stays open
            // and undecided, so the player can press again.
            UIUtils.OpenSmallIAP(priceBoost - currency.Gems);
            return;
        }
        currency.AddBooster(Booster, numberBuy, Purchase(Booster));
        currency.CostGem(priceBoost, Purchase(Booster), true);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Success);
        OnPressed_Close();
    }

    internal static Dictionary<string, object?> Purchase(BOOST_TYPE booster) => new()
    {
        ["location"] = (GameUtils.InSceneMap() ? CURRENCY_CHANGE_LOCATION.LEVEL_SCREEN : CURRENCY_CHANGE_LOCATION.GAMEPLAY).ToString(),
        ["change_type"] = "BUY_BOOST", ["detail"] = booster.ToString(),
    };

    void OnPressed_Close()
    {
        if (!Decide()) return;
        if (GameplayManager.LevelStarted) Close(static () => GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, false));
        else // before a level, or on the screen of one that was lost
        {
            // Calls the base method because the override here would only lead back to
            // OnPressed_Close.
            base.OnClickBtnClose();
            UITopbarManager.Instance?.UpdateTopBarState();
        }
    }
}
