using System.Globalization;
using QX.Tools;

namespace SkilletStorm;

/// <summary>
/// The way of every pack that costs money. Each payment is answered with its rewards once: also when the game stopped in between, when the
/// payment comes after its popup, or when the service tells of it again.
/// </summary>
public static partial class PurchaseManager
{
    const string Covered = "_purchase";
    const float LongestWait = 60;

    static Buying? current;
    static IPurchases? started;

    static PurchaseManager() => StageHost.Stopped += () =>
    {
        (current, started, onAfterPack) = (null, null, null);
        late.Clear();
    };

    /// <summary>Packs can be bought. Where they cannot, none is offered.</summary>
    public static bool IsOpen => Services.Purchases.IsAvailable;

    /// <summary>The price as it stands on a button.</summary>
    public static string GetPriceText(string? productId, float price) =>
        Services.Purchases.Price(productId ?? "") ?? string.Create(CultureInfo.InvariantCulture, $"${price:0.00}");

    /// <summary>Takes the answers of the payment service, beginning with those that the last game did not see.</summary>
    public static void Start()
    {
        if (started == Services.Purchases) return;
        started = Services.Purchases;
        started.Start(OnAnswer);
    }

    /// <summary>Buys a pack. Its rewards come out of a box over the button.</summary>
    /// <param name="onTaken">It is paid; the box has just opened.</param>
    /// <param name="onClaimed">The player has taken the rewards. Without it the usual questions follow.</param>
    /// <param name="onNotTaken">Nothing was paid, or not yet.</param>
    /// <returns>False when nothing was begun.</returns>
    public static bool Buy(PackOrder order, Button button, Action? onTaken = null, Action? onClaimed = null, Action? onNotTaken = null)
    {
        if (current != null || !IsOpen) return false;
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return false;
        }
        Start();
        Remember(order);
        current = new(order, button, onTaken, onClaimed, onNotTaken);
        UIUtils.ShowLoadIndicator(LongestWait, () => current = null, hideCanvas: false, suffix: Covered);
        Services.Purchases.Buy(order.productId);
        return true;
    }

    static void OnAnswer(Purchase purchase)
    {
        var buying = current?.Order.productId == purchase.Product ? current : null;
        if (purchase.State == PurchaseState.Paid && IsGiven(purchase.Receipt))
        {
            Services.Purchases.Confirm(purchase.Receipt);
            return;
        }
        if (buying != null)
        {
            current = null;
            UIUtils.HideLoadIndicator(suffix: Covered);
        }
        switch (purchase.State)
        {
            case PurchaseState.Paid when buying != null && buying.Button.IsAlive():
                AudioManager.Instance?.PlayMusicNormal(TypeAudio.Purchase);
                Give(buying.Order, purchase.Receipt, buying);
                return;
            case PurchaseState.Paid:
                late.Add(purchase);
                GiveLate();
                return;
            case PurchaseState.Pending when buying != null:
                Tell("IAP/pending_title", "IAP/pending_message");
                break;
            case PurchaseState.Failed when buying != null:
                Tell("IAP/failed_title", "IAP/failed_message");
                break;
        }
        if (buying is { Button: { } button } && button.IsAlive()) buying.OnNotTaken?.Invoke();
    }

    static void Tell(string title, string message) =>
        UIUtils.ShowMsgBox(new() { title = title, message = message, yesText = "OK" }, Covered);

    /// <summary>Rewards, records and receipt go to the disk together, and only then the service hears that all is well.</summary>
    static void Give(PackOrder order, string receipt, Buying? buying)
    {
        if (order.rewards.config is { Count: > 0 }) OpenBox(order, buying?.Button, buying?.OnClaimed ?? (() => AskBuyer()));
        Record(order);
        buying?.OnTaken?.Invoke();
        Count(order);
        SetGiven(receipt);
        Settings.Flush();
        Services.Purchases.Confirm(receipt);
    }

    static void OpenBox(PackOrder order, Button? button, Action onClaimed)
    {
        var start = button?.Node.WorldPosition.Flat() ?? Vector2.Zero;
        var route = new RouteSetup(start, Vector2.Zero, new ScaleSetup(0.5f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE);
        UIUtils.CreateGiftBoxIAP(route, order.rewards, null, onClaimed, true, false, analyticDatas: new(order.analytics),
            currencyChangeType: CURRENCY_CHANGE_TYPE.PURCHASE).SetupBoxTypeEvent(BoxTypeEvent.Box_3);
    }

    /// <summary>What follows the box of a pack: a question why it was taken, thanks for many, or the letter with gift codes.</summary>
    public static void AskBuyer(Action? next = null)
    {
        if (UIBuyFeedBack.NeedOpenBuyFeedBack())
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIBuyFeedBack", onHideCallBack: PurchaseUnicornController.CheckShowUnicornPopup(next));
        else if (EmailGiftCodeManager.CanAutoPopupEmail()) EmailGiftCodeManager.OpenPopupEmail(next);
        else next?.Invoke();
    }

    sealed record Buying(PackOrder Order, Button Button, Action? OnTaken, Action? OnClaimed, Action? OnNotTaken);
}
