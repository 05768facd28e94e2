/*
 * Shows a few packs chosen by how many gems the player is short of. Open hands the need to Init,
 * which asks Choose for the packs and copies the template card once for each. The rewards shown on
 * a card are the same object that Buy puts into the order, so the player gets what the card
 * showed. When the reward box has been emptied, the popup closes if it still exists, and the email
 * offer may follow.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>For a player who lacks gems: the two packs that fit, and the way to the others.</summary>
public sealed class IAPSmallController : UIPopWindows
{
    const string Popup = "Prefabs/UI/Map/UIQuickPack";
    const int Below = -1;
    const float CardDelay = 0.05f;

    [FromTemplate] IAPItem iapItem = null!;
    [FromTemplate] Button btnMore = null!;

    /// <summary>
    /// Packs without a product id or rewards drop out here, which is what lets Choose read the
    /// first reward and Buy the product id without a check.
    /// </summary>
    static List<IAPItemCfg> Packs => GameConfigManager.Instance.tableIAP.datas.FindAll(pack => pack is { productId: not null, rewards.config.Count: > 0 });

    public static void Open(int gemNeed, Action? onHide) =>
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as IAPSmallController)?.Init(gemNeed), onHideCallBack: onHide);

    public override void InitBtnEvents() => btnMore.Clicked.Add(OnClickBtnMore);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnMore.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGemAndHeart(GameplayManager.CurrentRestaurant, true);
    }

    void Init(int gemNeed)
    {
        var (packs, hasBonus) = Choose(gemNeed);
        for (var slot = 0; slot < packs.Count; slot++)
        {
            // Declared inside the loop, so each card's click keeps its own pack and rewards.
            var pack = packs[slot];
            var rewards = hasBonus ? WithBonus(pack) : pack.GetOffer().Rewards;
            var card = iapItem.Node.Copy(iapItem.Node.Parent).Get<IAPItem>()!;
            card.Init(pack, rewards, () => Buy(pack, rewards, card.BuyButton));
            card.SetDelayShow(CardDelay * slot);
        }
    }

    /// <summary>The table knows bands of gems. The last that fits holds; who needs more than all of them sees the largest packs.</summary>
    public static (List<IAPItemCfg> Packs, bool HasBonus) Choose(int gemNeed)
    {
        var packs = Packs;
        IAPItemCfg? Pack(int id) => packs.Find(pack => pack.id == id);
        // Counts the first reward as the pack's gems. An unknown id gives null, and a row that
        // names it cannot match.
        int? Gems(int id) => Pack(id)?.rewards!.config![0].quantity;
        // A later row wins where bands overlap. With packs of 100 and 500 gems, a band row takes
        // needs from 100 to 499, and a Below row takes 99 and less.
        var row = GameConfigManager.Instance.tableStoreCommon.iapSmallConfig.FindLast(row =>
            (Gems(row.check_pack1), Gems(row.check_pack2)) is ({ } least, { } most) && (row.type == Below ? gemNeed < least : gemNeed >= least && gemNeed < most));
        // The fallback also serves a row whose packs to show are missing. It takes the end of the
        // table, so it relies on the table running from small to large; with a single pack it
        // shows just that one.
        return row != null && Pack(row.show_pack1) is { } first && Pack(row.show_pack2) is { } second
            ? ([first, second], row.more_offer == 1)
            : (packs[^Math.Min(2, packs.Count)..], true);
    }

    /// <summary>The rewards of a pack with what it brings besides. The table stays as it is.</summary>
    public static GameRewards WithBonus(IAPItemCfg pack)
    {
        // Cloned because the sums below are written into the items and would otherwise change the
        // table.
        var items = (pack.rewards?.config ?? []).ConvertAll(item => item.Clone());
        foreach (var extra in pack.reward2 ?? [])
        {
            // Matched by type alone: 100 gems and 20 extra become one item of 120.
            if (items.Find(item => item.type == extra.type) is { } same) same.quantity += extra.quantity;
            else items.Add(extra.Clone());
        }
        return new(items);
    }

    void Buy(IAPItemCfg pack, GameRewards rewards, Button button) =>
        PurchaseManager.Buy(new(PurchasePack.IAP_Pack, pack.productId!, rewards)
        {
            analytics = new() { ["detail"] = pack.productId, ["change_type"] = "BUY_WHISKS_PACKS", ["location"] = "QUICK_PURCHASE" },
            changeType = CURRENCY_CHANGE_TYPE.EARNED,
        }, button, null, () =>
        {
            // The box can outlive the popup, so this checks before closing it.
            if (this.IsAlive()) OnClickBtnClose();
            // Passing an own callback replaces the default AskBuyer, so the feedback question is
            // left out here.
            PurchaseManager.OfferEmail(null);
        });

    void OnClickBtnMore()
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickBtnClose();
        UIUtils.OpenStoreTab(showAll: true);
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }
}
