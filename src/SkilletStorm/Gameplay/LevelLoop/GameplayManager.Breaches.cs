namespace Gameplay;

// What can lose a level: burnt food, wasted food and customers who leave.
public sealed partial class GameplayManager
{
    /// <summary>Where the last food burnt or was thrown away: the warning points at it.</summary>
    public Vector3 burntFoodPosition, trashFoodPosition;

    /// <summary>The kitchen sets it when something is dropped on the bin.</summary>
    public HierachyItemPart? LastTrashPart { get; set; }

    /// <summary>Further burns do not count until this one is settled.</summary>
    public HierachyItemPart? LastBurntPart { get; set; }

    /// <summary>The level is decided already, or a developer wants to play on whatever happens.</summary>
    bool NothingCounts => IsOver || Hero.IsInstanced && Hero.Instance.notCallBurntTrashCusLeave;

    public void OnBurnt(HierachyItemPart part)
    {
        if (NothingCounts || DelayingForGameOver || LastBurntPart != null) return;
        BurntCount++;
        LastBurntPart = part;
        burntFoodPosition = part.ServeStartWorldPosition;
        APIManager.Instance.PlaySound(TypeAudio.Sound_Burned);
        if (IsEndless) EndRun(PREVIOUS_GAMEPLAY_STATE.BURNT);
        else if (TutorialManager.OnBurnt(part)) LastBurntPart = null; // explained, so that the next one counts
        else if (IsMode(MODE_GAMEPLAY.NO_BURNT)) OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT);
    }

    public void OnTrashed(HierachyItemPart? part)
    {
        if (NothingCounts) return;
        TrashedCount++;
        APIManager.Instance.PlaySound(TypeAudio.Sound_Trash);
        LastTrashPart ??= part;
        if (LastTrashPart != null) trashFoodPosition = LastTrashPart.ServeStartWorldPosition;
        if (IsEndless) EndRun(PREVIOUS_GAMEPLAY_STATE.TRASHED);
        else if (IsMode(MODE_GAMEPLAY.NO_TRASH)) OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_TRASH);
    }

    /// <summary>A customer waited too long.</summary>
    public void OnOrderTimeOver(string cus)
    {
        var panel = CustomersManager.Instance.SetCustomerGoOut(cus).Panel;
        if (panel.CurrentCoin > 0)
        {
            // Paid at once, seen when it arrives: the goal may be decided before that.
            OnAddCoin(panel.CurrentCoin);
            panel.CurrentCoin = 0;
            if (IsMode(MODE_GAMEPLAY.COIN))
            {
                UI.ShowBubbleCoinUpEffect(false, panel.FatherTransform.WorldPosition, false);
                UpdateProcessBarTextAfterFlight();
            }
        }
        if (NothingCounts)
        {
            CustomersManager.Instance.OnOrderTimeOver(cus);
            return;
        }
        CusLeavedCount2++;
        var mayLeave = !IsMode(MODE_GAMEPLAY.CUSTOMER_NO_LEAVES);
        if (mayLeave)
        {
            CusLeavedCount++;
            CustomersManager.Instance.OnOrderTimeOver(cus);
        }
        if (IsEndless) EndRun(PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED);
        else if (!mayLeave) OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.CUSTOMER_NO_LEAVES);
    }

    void EndRun(PREVIOUS_GAMEPLAY_STATE reason)
    {
        PreviousGameplayState = reason;
        OnBreak(true, false, false);
    }
}
