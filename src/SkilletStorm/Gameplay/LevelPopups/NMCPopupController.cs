/*
 * Offers extra customers to a player who has run out of them short of the goal. The popup's flow
 * comes from the base class; the overrides supply the reason, the size of the offer and the icon
 * in the top bar to which the bonus flies.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Nobody comes any more, and the goal is not reached: more customers?</summary>
public sealed class NMCPopupController : WarningPopupBaseController
{
    [FromTemplate] UIGameIsFinish uiGameIsFinish = null!;
    [FromTemplate] Label centerBonusText = null!;

    protected override string KEYTUTORIAL => TutorialMapManager.MoreCustomers;
    protected override BOOST_TYPE Booster => BOOST_TYPE.NMC;
    protected override int GemsPaid => GameplayManager.Instance.WarningPopupUseGemsIndex_NMC;

    public override void UpdateUI()
    {
        base.UpdateUI();
        var guests = ConfigsManager.Instance.OfferCusWhenRushHour;
        // The sentence and the "+" label take the same configured number, so the two can't
        // disagree about the offer.
        APIManager.Instance.SetLocalText(warningPopupReasonText, "GamePlay/NEED_MORE_CUSTOMER_REASON2", null, Value("NUM_CUS", guests));
        centerBonusText.Text = $"+{guests.ToShown()}";
        uiGameIsFinish.ShowCondition(GameplayDataManager.Instance.GetCurrentGamePlayDataRow());
    }

    public override void ShowFocusAnim()
    {
        // While the game over is being delayed, this does nothing, so the reason isn't pointed out
        // then.
        if (!GameplayManager.DelayingForGameOver)
            ShowReason("GamePlay/LOSE_CUSTOMERS", "commonAtlas/guild_customer_icon", "cus_mode_gp", SupportUIGameplay.Instance.GetFocusGoalProgres);
    }

    protected override void PlayAnimToIcon(Action? onFinishAnim) => FlyTo(SupportUIGameplay.Instance.CustomersIcon, onFinishAnim);
}
