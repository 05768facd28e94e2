namespace Gameplay;

// The customers of a restaurant and their seats.
public sealed partial class CustomersManager
{
    readonly Dictionary<int, CustomerReferences> references = [];

    /// <summary>Those of the restaurant being played.</summary>
    public CustomerReferences? GetCurrentCustomerReferences() => references.GetValueOrDefault(GameplayManager.CurrentRestaurant);

    /// <summary>Answers once, with null when the customers' file is wrong.</summary>
    public void LoadCustomers(int restaurant, Action<CustomerItemDataInRest?> done)
    {
        var id = LoadRestaurantManager.GetFileId(restaurant, BroiloUtilities.CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME + BroiloUtilities.DATA_EXTENSION);
        var data = Cores.ServiceContainer.Instance.FileService.LoadJsonFile<CustomerItemDataInRest>(id);
        if (data is not { customerItemDataList_s.Count: > 0 } || !data.customerItemDataList_s.TrueForAll(CustomerItemData.Validate)) data = null;
        else references[restaurant] = new() { customerItemDataInRest = data };
        done(data);
    }

    public void SetupCustomers(int restaurant, Node node) => references[restaurant].customersFatherTransform_s = node;

    /// <summary>-1: of all restaurants.</summary>
    public void Dispose(int restaurant) => BroiloUtilities.DisposeDictionary(references, restaurant);
}
