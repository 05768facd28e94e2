/*
 * Offers extra seconds to a player whose clock has run out. It plugs into the base class like its
 * sibling for customers: the overrides give the reason, the seconds on offer and the clock icon to
 * which the bonus flies.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>The clock has run out: more time?</summary>
public sealed class NMTPopupController : WarningPopupBaseController
{
    [FromTemplate] UIGameIsFinish uiGameIsFinish = null!;
    [FromTemplate] Label centerBonusText = null!;

    protected override string KEYTUTORIAL => TutorialMapManager.MoreTime;
    protected override BOOST_TYPE Booster => BOOST_TYPE.NMT;
    protected override int GemsPaid => GameplayManager.Instance.WarningPopupUseGemsIndex_NMT;

    public override void UpdateUI()
    {
        base.UpdateUI();
        var seconds = ConfigsManager.Instance.OfferSecondsWhenOutOfTime;
        // Sentence and label share one configured value: with 20 seconds, TIME is filled from 20
        // and the label is built from that same 20.
        APIManager.Instance.SetLocalText(warningPopupReasonText, "GamePlay/WARNING_POPUP_TIME_REASON2", null, Value("TIME", seconds));
        centerBonusText.Text = $"+{seconds.ToShown()}";
        uiGameIsFinish.ShowCondition(GameplayDataManager.Instance.GetCurrentGamePlayDataRow());
    }

    public override void ShowFocusAnim()
    {
        // Skipped while the game over is being delayed; otherwise it points at the goal's
        // progress, not at the clock.
        if (!GameplayManager.DelayingForGameOver) ShowReason("GamePlay/LOSE_TIME", "ui/clock", "t_mode_gp", SupportUIGameplay.Instance.GetFocusGoalProgres);
    }

    protected override void PlayAnimToIcon(Action? onFinishAnim) => FlyTo(SupportUIGameplay.Instance.TimeIcon, onFinishAnim);
}
