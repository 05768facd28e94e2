/*
 * Offers a second chance after a rule of the level was broken. The warning type held by
 * GameplayManager decides both the text in UpdateUI and, in Setups, the place that is pointed at
 * before the offer. SetupWithoutFocus is the way in that skips the pointing.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>A rule was broken: a second chance?</summary>
public sealed partial class NSCPopupController : WarningPopupBaseController
{
    protected override string KEYTUTORIAL => TutorialMapManager.SecondChance;
    protected override BOOST_TYPE Booster => BOOST_TYPE.NSC;
    protected override int GemsPaid => GameplayManager.Instance.WarningPopupUseGemsIndex_NSC;

    /// <summary>
    /// Read afresh at each use, so the warning type must be set before UpdateUI or Setups runs.
    /// Types other than burnt and trash count as a customer who left.
    /// </summary>
    static MODE_GAMEPLAY Rule => GameplayManager.Instance.CurrentWarningPopupType;

    public override void UpdateUI()
    {
        base.UpdateUI();
        APIManager.Instance.SetLocalText(warningPopupReasonText, Rule switch
        {
            MODE_GAMEPLAY.NO_BURNT => "GamePlay/BURNT_REASON_2", MODE_GAMEPLAY.NO_TRASH => "GamePlay/TRASH_REASON_2", _ => "GamePlay/CUSTOMER_LEAVES_REASON_2",
        });
    }

    /// <summary>Points at what happened before it offers.</summary>
    public void Setups()
    {
        var level = GameplayManager.Instance;
        switch (Rule)
        {
            case MODE_GAMEPLAY.NO_BURNT:
                level.LastBurntPart?.ResumeSpine();
                // The lesson about burnt food has pointed at it already.
                ShowReason("GamePlay/LOSE_BURNT", "commonAtlas/guild_no_burnt", "no_burnt_gp", level.burntFoodPosition, !TutorialManager.justShowBurntTutorial);
                break;
            case MODE_GAMEPLAY.NO_TRASH:
                level.LastTrashPart?.ResumeSpine();
                // Forgotten once resumed, so that a later call doesn't resume the same part again.
                level.LastTrashPart = null;
                ShowReason("GamePlay/LOSE_TRASH", "commonAtlas/guild_no_trash", "no_trash_gp", level.trashFoodPosition);
                break;
            default:
                // With a customer on the way out, the flag is lowered through onHideReason2 and
                // not at once. Without one, no callback is set, and the focus falls back to the
                // rule's icon in the top bar.
                if (CustomersManager.customerGoOut != null) onHideReason2 = static () => OrderFoodPanel.NotOnlyHideBubbleFlag = false;
                ShowReason("GamePlay/LOSE_GUEST", "commonAtlas/guild_no_cus_leave", "no_cus_gp",
                    CustomersManager.customerGoOut?.Panel.WorldPosition ?? SupportUIGameplay.Instance.GetPosCusLeave);
                break;
        }
    }

    public void SetupWithoutFocus() => HideReason();
}
