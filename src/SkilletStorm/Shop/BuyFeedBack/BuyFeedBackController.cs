namespace SkilletStorm;

/// <summary>
/// Beside a pack: buyers who drift by with a few words, and a sign that counts them. Nobody of them is real, so the table keeps it switched off.
/// </summary>
public sealed class BuyFeedBackController : Component
{
    const string PurchasedCount = "purchased_count_";
    const float NextBuyerAfter = 1.1f;

    [FromTemplate] Label txtPurchasedBy = null!;
    [FromTemplate] Node startPos = null!, endPos = null!, messageRoot = null!;
    [FromTemplate] BuyFeedBackItem messageItem = null!;

    int purchasedCount;
    string currentKey = "";
    bool isPlaying;

    static TableFakeIAP Table => GameConfigManager.Instance.tableFakeIAP;

    /// <param name="key">Each pack has a number of buyers, and goes on from it the next time.</param>
    public void StartAnim(string key)
    {
        if (isPlaying || Table is not { enableFakeMsg: 1, fakeUserNames.Length: > 0, fakeMessages.Length: > 0 }) return;
        currentKey = PurchasedCount + key;
        Node.Active = true;
        Init(Table.fakeInitCount + DataUtils.GetInt(currentKey, 1));
    }

    void Init(int count)
    {
        isPlaying = true;
        ShowCount(count);
        var buyers = Chance.Int(Table.fakeMessageMin, Table.fakeMessageMax) + 1;
        int name = Chance.Int(0, Table.fakeUserNames.Length), message = Chance.Int(0, Table.fakeMessages.Length);
        for (var buyer = 0; buyer < buyers; buyer++)
        {
            var item = CreateItem();
            var who = (name + buyer) % Table.fakeUserNames.Length;
            item.Init(Table.fakeUserNames[who], Table.fakeMessages[(message + buyer) % Table.fakeMessages.Length], who + 1);
            item.Show(buyer * NextBuyerAfter, startPos.LocalPosition, endPos.LocalPosition, () => ShowCount(purchasedCount + 1));
        }
        Tween.Delay((buyers - 1) * NextBuyerAfter, () =>
        {
            isPlaying = false;
            CheckReplay();
        }).For(this);
        var stored = DataUtils.GetInt(currentKey, 1);
        DataUtils.SetInt(currentKey, stored < int.MaxValue - buyers ? stored + buyers : 1);
    }

    void ShowCount(int count)
    {
        purchasedCount = count;
        txtPurchasedBy.SetTextI18n("IAP/purchase_by", new Dictionary<string, string> { ["NUM"] = count.ToShown() });
        txtPurchasedBy.Node.Get<Motions>()!.Play("Count");
    }

    /// <summary>Room for the next buyers, unless they are here already.</summary>
    void CheckReplay() => Tween.Delay(Chance.Int(Table.fakeMessageReplayMin, Table.fakeMessageReplayMax), () =>
    {
        if (!isPlaying) UIUtils.Destroy(messageRoot);
    }).For(this);

    BuyFeedBackItem CreateItem()
    {
        var item = messageItem.Node.Copy(messageRoot);
        item.Active = true;
        return item.Get<BuyFeedBackItem>()!;
    }
}
