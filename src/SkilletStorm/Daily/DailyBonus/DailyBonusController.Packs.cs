/*
 * Shows and sells the pack that goes with the calendar. DailyBonusManager decides which of the two
 * packs is on offer: the first while none runs, the second as long as the first does. ShowPack
 * therefore runs again after each purchase and each claim, as both can change the offer or its
 * number of gifts.
 */
namespace SkilletStorm;

// The pack beside the calendar.
public sealed partial class DailyBonusController
{
    /// <summary>The calendar makes room for it.</summary>
    const float Aside = -190;

    [FromTemplate] Button btnBuyIAP = null!;
    [FromTemplate] Label txtTotalGem = null!, txtContentIAP = null!, txtSalse = null!;

    bool isBuy;

    static void TrackPack(IN_APP_EVENT name, Dictionary<string, object?> values)
    {
        values["show_product"] = DailyBonusManager.GetPack().productId;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.DAILY_BONUS, POPUP_SHOW_TYPE.AUTO_POP, values);
    }

    void ShowPack()
    {
        // Sets a fixed place instead of shifting by a distance, so repeated calls do not move the
        // calendar further.
        root!.AnchorOffset = root.AnchorOffset with { X = Aside };
        var store = GameConfigManager.Instance.tableStoreCommon;
        var isRunning = DailyBonusManager.GetPackDaysLeft() > 0;
        var gifts = DailyBonusManager.GetPackGifts();
        // While the first pack runs, GEM is the fixed amount of the second. Otherwise it is the
        // total the first would bring: 20 gems a day for 7 gifts would show 140, or 120 if today's
        // gift is already taken.
        Dictionary<string, string> values = new()
        {
            ["GEM"] = (isRunning ? store.numGemRewardPack2 : store.numDailyBonusRewardPerDay * gifts).ToShown(),
            ["DAILY"] = store.numDailyBonusRewardPerDay.ToShown(), ["DAY"] = gifts.ToShown(),
        };
        txtTotalGem.SetTextI18n(isRunning ? "DailyBonus/PACK_GEMS" : "DailyBonus/PACK_UP_TO", values);
        txtContentIAP.SetTextI18n(!isRunning ? "DailyBonus/PACK_DAILY" : gifts > 1 ? "DailyBonus/PACK_RUNS" : "DailyBonus/PACK_LAST", values);
        txtSalse.SetTextI18n("IAP/sales_text2",
            new Dictionary<string, string> { ["VAL"] = DataUtils.Key(isRunning ? store.salseOffDailyBonusPack2 : store.salseOffDailyBonusPack) });
    }

    /// <summary>The gifts grow before the player's eyes, today's too while it waits.</summary>
    public void OnClickBtnBuyIAP1()
    {
        AudioManager.Instance.PlaySoundBtn();
        PurchaseManager.Buy(DailyBonusManager.GetPack(), btnBuyIAP, () =>
        {
            // OnBuy sets the first day of the pack to today. Buying the second pack while the
            // first runs must not start the first one over.
            if (DailyBonusManager.GetPackDaysLeft() == 0) DailyBonusManager.OnBuy();
            isBuy = true;
            HideCircleTut();
            ShowDays();
            ShowPack();
        });
    }
}
