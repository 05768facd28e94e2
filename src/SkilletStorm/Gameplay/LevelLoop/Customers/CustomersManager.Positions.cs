namespace Gameplay;

// Who comes next, which seat is free, and who is drawn over whom.
public sealed partial class CustomersManager
{
    const int SortedPositions = 4;

    readonly List<int> busyCus = [], freeCus = [];
    readonly List<CustomerEntry> sorted = [];
    readonly CustomerEntry?[] transCus = new CustomerEntry?[SortedPositions];

    /// <summary>The one who has been away longest. Null when all are here.</summary>
    public string? InactiveCus()
    {
        if (!currentFather.IsAlive()) return null;
        for (var i = Math.Min(cusNumber, currentFather.ChildCount) - 1; i >= 0; i--)
            if (!currentFather.Child(i).Active) return currentFather.Child(i).Name;
        return null;
    }

    /// <summary>-1 when all seats are taken, as for the next one.</summary>
    public int EmptyPositionIndex() => FreePositions().Count > 0 ? freeCus[0] : -1;

    /// <summary>Nobody steps into one who is still leaving, unless there is no other seat.</summary>
    public int EmptyPositionIndexRandom()
    {
        if (FreePositions().Exists(IsClear)) freeCus.RemoveAll(static position => !IsClear(position));
        return freeCus.Count > 0 ? freeCus[Chance.Int(0, freeCus.Count)] : -1;
    }

    static bool IsClear(int position)
    {
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true, Panel: { CusPosIndex: -1, PreviousCusPosIndex: var last } } && last == position) return false;
        return true;
    }

    public int GetEmptyPosCount() => FreePositions().Count;

    List<int> FreePositions()
    {
        busyCus.Clear();
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true, Panel.CusPosIndex: not -1 } customer) busyCus.Add(customer.Panel.CusPosIndex);
        freeCus.Clear();
        for (var position = 0; position < positionsNumber; position++)
            if (!busyCus.Contains(position)) freeCus.Add(position);
        return freeCus;
    }

    float PositionX(int position) =>
        GetCurrentCustomerReferences()!.customerItemDataInRest.customerItemDataList_s[position].transform!.localPosition.x;

    /// <summary>How many are to be seen.</summary>
    public int ActiveCount
    {
        get
        {
            var count = 0;
            if (currentFather.IsAlive())
                foreach (var child in currentFather.Children)
                    if (child.Active) count++;
            return count;
        }
    }

    /// <summary>Neighbours overlap the same way whoever came first.</summary>
    void SortByPosition()
    {
        sorted.Clear();
        if (ConfigsManager.Instance.IsNewCustomerOrder)
            for (var position = 0; position < SortedPositions; position++)
            {
                Take(position, true);
                Take(position, false);
            }
        else
        {
            Array.Clear(transCus);
            for (var i = 0; i < customers_s.Count; i++)
            {
                var customer = At(i);
                if (!IsStanding(customer)) continue;
                if (customer.Panel.CusPosIndex == 0) transCus[0] = customer;
                else if (customer.Panel.CusPosIndexSorting is > 0 and < SortedPositions and var position) transCus[position] = customer;
            }
            for (var position = SortedPositions - 1; position >= 0; position--)
                if (transCus[position] is { } customer) sorted.Add(customer);
        }
        foreach (var customer in sorted) customer.Go.Index = int.MaxValue;
    }

    /// <param name="served">One who has all that was ordered gave up the seat but still stands there.</param>
    void Take(int position, bool served)
    {
        for (var i = 0; i < customers_s.Count; i++)
        {
            var customer = At(i);
            if (!IsStanding(customer)
                || !(served ? customer.Panel is { CusPosIndex: -1 } panel && panel.CusPosIndexSorting == position
                    : customer.Panel.CusPosIndex == position)) continue;
            sorted.Add(customer);
            return;
        }
    }

    static bool IsStanding(CustomerEntry customer) => customer.Go.Active && customer.Panel.MoveTarget == OrderFoodPanel.MOVE_TARGET_NONE;
}
