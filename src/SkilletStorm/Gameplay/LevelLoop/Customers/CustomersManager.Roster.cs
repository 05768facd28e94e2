using System.Collections;
using Hearthkit;

namespace Gameplay;

// The characters. Each is loaded once, keeps its order bubble, and plays in every restaurant that names it.
public sealed partial class CustomersManager
{
    /// <summary>The happy animation never lasts longer: the seat is wanted.</summary>
    const float LIMIT_HAPPY = 1.7f;
    const float LoadPause = 0.01f;

    /// <summary>All characters loaded so far, by name.</summary>
    public static readonly OrderedDictionary<string, CustomerEntry> customers_s = [];
    static readonly Dictionary<int, CustomerReferences> references_s = [];

    Node? currentFather;
    int cusNumber, positionsNumber;

    static CustomerEntry At(int index) => customers_s.GetAt(index).Value;

    /// <summary>Those of the restaurant being played.</summary>
    public CustomerReferences? GetCurrentCustomerReferences() => references_s.GetValueOrDefault(GameplayManager.CurrentRestaurant);

    /// <summary>Answers once, with null when an entry of the customers' file is damaged or nobody can come.</summary>
    public void LoadCustomers(int restaurant, Action<CustomerItemDataInRest?> done)
    {
        var data = BroiloUtilities.ReadFile<CustomerItemDataInRest>(restaurant, BroiloUtilities.CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME);
        if (data is not { customerItemDataList_s.Count: > 0 }) throw new InvalidDataException("ReadListCustomerItemData");
        LoadCustomers(restaurant, data, done);
    }

    internal void LoadCustomers(int restaurant, CustomerItemDataInRest data, Action<CustomerItemDataInRest?> done)
    {
        if (!data.customerItemDataList_s.TrueForAll(CustomerItemData.Validate))
        {
            done(null);
            return;
        }
        ReferencesOf(restaurant).customerItemDataInRest = data;
        Run(Load(data, done));
    }

    static CustomerReferences ReferencesOf(int restaurant)
    {
        if (!references_s.TryGetValue(restaurant, out var references)) references_s[restaurant] = references = new();
        return references;
    }

    static IEnumerator Load(CustomerItemDataInRest data, Action<CustomerItemDataInRest?> done)
    {
        var guests = data.customerItemDataList_s;
        var isWhole = false;
        try
        {
            for (var i = 0; i < guests.Count; i++)
            {
                yield return Wait.RealSeconds(LoadPause);
                try
                {
                    PlaceBubble(customers_s.GetValueOrDefault(guests[i].name) ?? Create(guests[i].name));
                }
                catch (InvalidDataException e)
                {
                    // The last one stands in, because the first places in the list are the seats.
                    StageLog.Warning(e.Message);
                    guests[i--].name = guests[^1].name;
                    guests.RemoveAt(guests.Count - 1);
                }
            }
            isWhole = guests.Count > 0;
        }
        finally
        {
            done(isWhole ? data : null);
        }
    }

    static CustomerEntry Create(string name)
    {
        var bundle = name.ToLowerInvariant();
        var template = AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(bundle, name)
            ?? throw new InvalidDataException($"Load cus failed: {name}, bundle: {bundle}");
        if (!CustomerSupport.IsInstanced) new Node(nameof(CustomerSupport)).Add<CustomerSupport>();
        var go = template.Copy(CustomerSupport.Instance.Node);
        go.Name = name;
        var skeleton = go.Get<Skeleton>() ?? throw new InvalidDataException($"Load cus failed: {name} has no skeleton");
        skeleton.Hits = false;
        var customer = new CustomerEntry(go, new(GeneralResourcesManager.Instance.CloneOrderFoodPanel(go)), new(skeleton, SPINE_TAG.GAMEPLAY));
        customers_s.Add(name, customer);

        var speeds = customer.Spine.GetDefaultTimescaleDurations()!;
        var happy = speeds[AnimationsOf(customer).happy];
        happy.Duration = Math.Min(LIMIT_HAPPY, happy.originalDuration);
        customer.Spine.TimescaleOnStartData = speeds;
        go.Active = false;
        return customer;
    }

    /// <summary>Beside the customer.</summary>
    static void PlaceBubble(CustomerEntry customer)
    {
        var x = ConfigsManager.Instance.GetOrderFoodPanelOffset_X(customer.Go.Name, out var isNewLayout);
        if (!isNewLayout) x -= customer.Go.Size.X;
        customer.Panel.FatherTransform.LocalPosition = new(x, 0, 0);
    }

    /// <summary>Puts the characters into the restaurant that was built, out of sight.</summary>
    public void SetupCustomers(int restaurant, Node node)
    {
        var references = ReferencesOf(restaurant);
        references.customersFatherTransform_s = currentFather = node;
        var items = references.customerItemDataInRest.customerItemDataList_s;
        cusNumber = items.Count;
        foreach (var item in items)
        {
            var (go, panel, spine) = customers_s[item.name];
            go.SetParent(node);
            spine.Resume();
            item.transform!.ApplyToGo(go);
            panel.SetupScaleBubble();
            Utilities.SetPos_X(go, HIDE_POSITION_X, true);
            panel.SetWorldPositionY(ConfigsManager.Instance.GetOrderFoodPanelWorldPositionY);
            panel.IsActiveBubble = false;
        }
        positionsNumber = Math.Min(items.Count, references.customerItemDataInRest.validPositionCount);
    }

    /// <summary>The restaurant goes; its characters stay for the next one.</summary>
    /// <param name="restaurant">-1: all.</param>
    public void Dispose(int restaurant)
    {
        var saves = currentFather.IsAlive() && MonoManager.IsInstanced; // also when the restaurant was removed in this frame
        for (var i = 0; i < customers_s.Count; i++)
        {
            var go = At(i).Go;
            if (saves) go.SetParent(MonoManager.Instance.Node);
            else go.Destroy();
        }
        if (!saves) customers_s.Clear();
        currentFather = null;
        BroiloUtilities.DisposeDictionary(references_s, restaurant);
    }
}
