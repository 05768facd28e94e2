namespace SkilletStorm;

// Payments belong to the machine, not to the save: what was ordered and which receipts are done outlive a change of player.
public static partial class PurchaseManager
{
    const string Orders = "pack_orders", Receipts = "pack_receipts";
    const int KeptReceipts = 200;

    /// <summary>Paid, but nobody stands before the button any more.</summary>
    static readonly List<Purchase> late = [];

    /// <summary>Gives what was paid late, when the map is there to show it.</summary>
    public static void GiveLate()
    {
        if (!GameUtils.InSceneMap()) return;
        foreach (var purchase in late.ToArray())
        {
            late.Remove(purchase);
            if (IsGiven(purchase.Receipt)) Services.Purchases.Confirm(purchase.Receipt);
            else if (FindOrder(purchase.Product) is { } order) Give(order, purchase.Receipt, null);
            else StageLog.Error($"{purchase.Product} is paid, but no such pack is known");
        }
    }

    static void Remember(PackOrder order)
    {
        var orders = Read<Dictionary<string, PackOrder>>(Orders);
        orders[order.productId] = order;
        Settings.Set(Orders, Json.Write(orders));
        Settings.Flush();
    }

    /// <summary>As it was ordered last. A pack bought on another machine is what the shop sells under its name.</summary>
    static PackOrder? FindOrder(string product)
    {
        if (Read<Dictionary<string, PackOrder>>(Orders).GetValueOrDefault(product) is { } order) return order;
        var config = GameConfigManager.Instance;
        foreach (var (pack, rows) in new[] { (PurchasePack.IAP_Pack, config.tableIAP.datas),
            (PurchasePack.Bundle_Pack, config.tableBundle.datas.SelectMany(bundle => bundle.dataCfg)) })
            if (rows.FirstOrDefault(row => row.productId == product) is { rewards: { } rewards } row) return new(pack, product, row.price, rewards);
        return null;
    }

    static bool IsGiven(string receipt) => Read<List<string>>(Receipts).Contains(receipt);

    static void SetGiven(string receipt)
    {
        var receipts = Read<List<string>>(Receipts);
        receipts.Add(receipt);
        if (receipts.Count > KeptReceipts) receipts.RemoveAt(0);
        Settings.Set(Receipts, Json.Write(receipts));
    }

    static T Read<T>(string key) where T : new()
    {
        var text = Settings.GetText(key);
        if (text == "") return new();
        try { return Json.Read<T>(text) ?? new(); }
        catch (System.Text.Json.JsonException e)
        {
            StageLog.Error($"{key} cannot be read: {e.Message}");
            return new();
        }
    }
}
