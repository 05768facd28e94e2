/*
 * Switches parts on and off and keeps their looks and places in step with that. Most switching
 * ends in SetActive of a part, whose events the setup methods here hook into, to delay the first
 * sight of a part or to tell the controller about coupled items. InverseActive is the way to add
 * or remove a number of parts, and respects places shared with other items. The rest draws parts
 * behind others, plays effects and applies upgrades.
 */
using System.Collections;
using Hearthkit;

namespace Gameplay;

// Parts that come and go, and how they look.
public sealed partial class HierachyItem
{
    public int ActiveCount
    {
        get
        {
            var count = 0;
            foreach (var part in parts)
                if (part.IsActive) count++;
            return count;
        }
    }

    public int InactiveCount => parts.Count - ActiveCount;

    /// <summary>There is room for one more.</summary>
    public bool HasInactiveCurrentQuantity => ActiveCount < CurrentQuantity;

    public void SetActiveFirstParts(int count, bool withEvents, Action<HierachyItemPart>? onActive = null)
    {
        // Also hides the parts beyond the count: with 2 of 4, parts 0 and 1 go on, 2 and 3 go off.
        // The callback runs after the switch, also for parts that were already on.
        for (var i = 0; i < parts.Count; i++)
        {
            parts[i].SetActive(i < count, withEvents);
            if (i < count) onActive?.Invoke(parts[i]);
        }
    }

    public void SetActiveAll(bool active, bool withEvents) => SetActive(active, parts.Count, withEvents);

    public void SetActive(bool active, int count, bool withEvents)
    {
        // Parts beyond the count keep their state, and a count above the number of parts is cut
        // short.
        for (var i = 0; i < count && i < parts.Count; i++) parts[i].SetActive(active, withEvents);
    }

    public void SetActive(bool active, int index) => GetPart(index).SetActive(active, true);

    public void SetActiveAndPlayAtIndex(int index, string animation, bool loop)
    {
        SetActive(true, index);
        parts[index].SetState(animation, loop, false);
    }

    /// <summary>Shows hidden parts, or hides shown ones, up to a number, and answers the last that it looked at.</summary>
    public HierachyItemPart? InverseActive(bool current, int count, bool withEvents, PlaySpine? play)
    {
        HierachyItemPart? last = null;
        // Only items with shared places are held to CurrentQuantity here; for others every part
        // may be used.
        var places = container_s.samePositionData != null ? Math.Min(CurrentQuantity, parts.Count) : parts.Count;
        for (var i = 0; i < places && count > 0; i++)
        {
            // Matters only when showing: a taken place is passed over and does not become the
            // answer.
            if (!current && CanCreateWhenSamePosition(i) == BOOL_EXTRA.FALSE) continue;
            // Set before the next check, so the answer may be a part that was already as wanted.
            // It stays null when no place was looked at.
            last = parts[i];
            if (last.IsActive != current) continue;
            CheckAndSetStateWithDelayAtCreateItem(play, last);
            last.SetActive(!current, withEvents);
            APIManager.Instance.PlaySound_TapFood(TapSound);
            count--;
        }
        return last;
    }

    /// <summary>A part that is put into the kitchen may stay invisible for a moment.</summary>
    public void CheckAndSetStateWithDelayAtCreateItem(PlaySpine? play, HierachyItemPart part)
    {
        // PlayIfNamed runs in any case; the part is hidden for the delay only when that call
        // answers true.
        if (part.PlayIfNamed(play) && Data.delayAtCreateItem > 0) part.HideFor(Data.delayAtCreateItem);
    }

    void Setup_RootFadeIn()
    {
        if (Data.delayAtCreateItemAtRootActive > 0) onBeforeActive += part => part.HideFor(Data.delayAtCreateItemAtRootActive);
    }

    /// <summary>A place that items share is free while none of the others stands there.</summary>
    public BOOL_EXTRA CanCreateWhenSamePosition(int index)
    {
        // USELESS means that the item has no shared places. InverseActive stops only at FALSE, so
        // it treats USELESS like TRUE.
        if (container_s.samePositionData is not { } data) return BOOL_EXTRA.USELESS;
        foreach (var info in data.infos)
        {
            if (info.index != index) continue;
            // An item that the controller does not find counts as not standing there.
            foreach (var other in info.withs)
                if (controller.TryGetHierachyItem(other.itemName)?.IsActive(other.index) == true) return BOOL_EXTRA.FALSE;
            // Only the first entry for an index counts.
            break;
        }
        return BOOL_EXTRA.TRUE;
    }

    /// <summary>A part of another item comes and goes with each of these.</summary>
    void Setup_Couple()
    {
        onBeforeActive += _ => controller.OnCoupleActive(true, Name);
        onBeforeInactive += _ => controller.OnCoupleActive(false, Name);
    }

    /// <summary>Draws parts right after a part of another item.</summary>
    public void SetupSplit()
    {
        foreach (var info in container_s.splitData?.info ?? [])
        {
            if (controller.TryGetHierachyItem(info.itemName) is not { } other) continue;
            var after = other.GetPart(info.itemIndex).go;
            // Each part goes directly behind the same node, so later indexes end up in front of
            // earlier ones: 1, 2 gives the other part, then 2, then 1.
            foreach (var index in info.thisIndexes)
            {
                var go = GetPart(index).go;
                // The parent must be the same before PlaceAfter, which compares places among
                // siblings.
                go.SetParent(after.Parent, keepWorld: true);
                PlaceAfter(go, after);
            }
        }
    }

    /// <summary>
    /// Taking go out from before the other moves the other down by one. With go at 2 and the other
    /// at 5, go takes 5; with go at 7 it takes 6.
    /// </summary>
    static void PlaceAfter(Node go, Node other) => go.Index = other.Index + (go.Index < other.Index ? 0 : 1);

    // Effects

    /// <summary>Whether the first part took part.</summary>
    public bool PlayLaunchEffect()
    {
        // The first refusal ends the run. A refusal at index 2 still answers true, since parts 0
        // and 1 played; one at index 0, or an item without parts, answers false.
        for (var i = 0; i < parts.Count; i++)
            if (!parts[i].PlayLaunchEffect()) return i > 0;
        return parts.Count > 0;
    }

    public IEnumerator PlayUpgradeEffect_CRT()
    {
        foreach (var part in parts)
        {
            if (!part.IsActive) continue;
            part.PlayEffectUnlockNew();
            // Spreads the effects over frames, one active part each; hidden parts cost no frame.
            yield return null;
        }
    }

    // Upgrades change pictures and places

    public void UpgradeAll(Sprite? sprite)
    {
        if (sprite == null) return;
        foreach (var part in parts) part.UpdateSprite(sprite);
    }

    public void UpgradeAll(bool isAtlas, bool hasUpgradeSkins)
    {
        // Collection items are left out because their pictures come piece by piece from
        // UpdateSpritesForCollection.
        if (!IsCollecitonItem && isAtlas && hasUpgradeSkins) UpgradeAll(controller.AtlasSpriteOfItem(Name));
    }

    public void UpdatePositions(bool force)
    {
        if (container_s.upgradePositions == null && !force) return;
        foreach (var part in parts) part.ApplyTransform(controller.GetRect_Item(Name, part.SiblingIndex));
    }
}
