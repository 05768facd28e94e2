/*
 * Turns a tap on an item into a served dish. OnInteractToServe goes through the item's serve
 * rules, FindOwner picks the part that gives the dish, and Serve looks for a customer's slot and
 * sends the dish there. The slot comes back through a callback that writes servedPanel and
 * servedSlot, so these two fields are meaningful only right after FindPanel has succeeded.
 */
namespace Gameplay;

public sealed partial class RestaurantController
{
    OrderFoodPanel? servedPanel;
    int servedSlot;
    /// <summary>
    /// Made once and kept, so that serving does not allocate a new delegate each time.
    /// </summary>
    Action<OrderFoodPanel?, int>? takeSlot;

    /// <summary>Where a dish goes: to the customers, unless somebody else wants to eat.</summary>
    internal Func<string, Vector3, bool>? Eater { get; set; }

    /// <summary>Runs the serve rules of a tapped item. The first whose dish somebody wants ends the tap.</summary>
    public bool OnInteractToServe(string clickedName, HierachyItemPart clickedPart, USER_INTERACTION_TYPE type)
    {
        foreach (var rule in rawContainers_s[clickedName].interactToServeData!.interactions)
        {
            if (rule.type != type || FindOwner(rule, clickedName, clickedPart) is not { } owner) continue;
            // The start position is read while the owner still shows the dish. If nobody wants it,
            // the owner stays unchanged and the next rule is tried.
            if (!Serve(rule.serveItemName, owner.ServeStartWorldPosition)) continue;
            if (rule.hideOwnerWhenServe) owner.SetActive(false, true);
            else owner.PlayIfNamed(rule.ownerPlayAnimationWhenServe);
            return true;
        }
        return false;
    }

    HierachyItemPart? FindOwner(InteractToServeInfo rule, string clickedName, HierachyItemPart clickedPart)
    {
        // Without an owner name the tapped part itself gives the dish, provided its state fits the
        // rule.
        if (string.IsNullOrEmpty(rule.ownerName)) return clickedPart.IsParamNullOrStateEquals(rule.ownerAnimation) ? clickedPart : null;
        var owner = TryGetHierachyItem(rule.ownerName)
            ?? throw new InvalidDataException($"OnInteractToServe, not found ownerName: {rule.ownerName} when clicked item: {clickedName}");
        return owner.FindActive(true, rule.ownerAnimation);
    }

    /// <summary>False when nobody waits for the dish.</summary>
    public bool Serve(string dish, Vector3 startPosition)
    {
        if (Eater != null) return Eater(dish, startPosition);
        takeSlot ??= (panel, slot) => (servedPanel, servedSlot) = (panel, slot);
        if (!CustomersManager.Instance.FindPanel(dish, takeSlot) || servedPanel is not { } order) return false;
        // Copied at once, because the next FindPanel may overwrite the field through the callback.
        var slot = servedSlot;
        var target = order.GetTransformItem(slot).WorldPosition;
        order.SetCompleteItem(slot, dish, true, false, true);
        CachingFoodOrder.Instance.CreateFoodToMove(dish, startPosition, target, null);
        APIManager.Instance.PlaySound(TypeAudio.Tap_To_Serve);
        TutorialManager.OnAfterServe(dish);
        return true;
    }
}
