using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

// The dishes of an order.
public sealed partial class OrderFoodPanel
{
    /// <summary>A dish is on its way from the kitchen for so long.</summary>
    const float CheckDelay = 0.35f;
    const float CheckScale = 1.3f, CheckTime = 0.5f, ResetDelay = 1;

    /// <summary>Dishes that are missing. Unlike the first, the second stays when the customer leaves without them.</summary>
    int count, currentOrder;
    Tween? closing;

    public bool IsCompleted => count == 0;
    public bool IsOrderCompleted => currentOrder == 0;
    public int CurrentNumOrder => currentOrder;

    /// <param name="clearPrevious">With the first dish of an order.</param>
    public void AddItem(bool clearPrevious, string serveItemName, int index)
    {
        if (clearPrevious)
        {
            closing.Kill();
            count = currentOrder = CurrentCoin = 0;
            Array.Clear(names);
            foreach (var slot in foodItemsGo) slot.Active = false;
        }
        names[index] = serveItemName;
        foodItemsGo[index].Active = true;
        checkIcons[index].Node.Active = false;
        count++;
        currentOrder++;
    }

    /// <summary>Removes the picture of a dish.</summary>
    public void DestroyChild(int index)
    {
        if (index < 0 || index >= foodItemsGo.Count) throw ExceptionMan.GetException("ooops out index: ", index);
        var slot = foodItemsGo[index];
        for (var i = 1; i < slot.ChildCount; i++) slot.Child(i).Destroy();
        StopWobble(slot);
    }

    public Node GetTransformItem(int index) => foodItemsGo[index];

    /// <summary>The slot that waits for the dish, which then waits no more; -1 without one.</summary>
    public int FindIndexOfAndClearIfFound(string serveItemName)
    {
        if (!IsActiveBubble) return -1;
        var index = Array.IndexOf(names, serveItemName);
        if (index >= 0) names[index] = null;
        return index;
    }

    public List<string> GetListOrder() => [.. names.Where(name => !string.IsNullOrEmpty(name)).OfType<string>()];
    public List<string> GetOrderMiss() => GetListOrder();

    /// <summary>A dish was served whose slot was found before.</summary>
    /// <param name="handleCombo">It counts as a serve in a row.</param>
    /// <param name="delayEffectCheckDone">It is still flying here.</param>
    public void SetCompleteItem(int index, string serveItemName, bool handleCombo, bool useByTutorial, bool delayEffectCheckDone)
    {
        count--;
        currentOrder--;
        if (count == 0) CusPosIndex = -1;
        var level = GameplayManager.Instance;
        var mood = IsTargetingLollipop ? CUSTOMER_STATE.IDLE : AnimationCurrentTimeBar; // it cheers him up before it is there
        level.OnCompletedServeItem(serveItemName, Name, WorldPosition, count > 0 ? CUSTOMER_STATE.CUSTOMER_STATE_COUNT : mood, handleCombo,
            foodItemsGo[index].WorldPosition, this, useByTutorial);
        if (count == 0)
        {
            countdown.Stop();
            if (!useByTutorial)
                closing = new Sequence().Wait(ConfigsManager.Instance.BubbleEffect_TimeDelayBeforeClose).Call(OnlyHideBubble)
                    .Wait(ResetDelay).Call(() => IsActiveBubble = false).InRealTime().For(FatherTransform);
        }
        else if (GivesPatienceBack(level)) GivePatienceBack();

        if (delayEffectCheckDone) Tween.Delay(CheckDelay, () => CheckDone(index)).For(FatherTransform);
        else CheckDone(index);
    }

    /// <summary>The check mark takes the place of the dish.</summary>
    public void CheckDone(int index)
    {
        Utilities.ActiveAnimation(checkIcons[index].Node, true, null, new(CheckScale, CheckScale, 1), CheckTime);
        DestroyChild(index);
    }
}
