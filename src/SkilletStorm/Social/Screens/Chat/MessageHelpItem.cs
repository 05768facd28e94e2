/*
 * Shows a request for hearts, a booster or coins, with its progress and a button to help. The base
 * class decides when help is possible and plays the thanks; the subclasses supply the limit, the
 * reward, the obstacles and the socket call. A click only sends the help: the thanks start when
 * PlayAnimation is called, and the new count arrives by a fresh Init, in either order.
 */
namespace SkilletStorm;

/// <summary>A member asks for help. The bar shows how much has come.</summary>
public abstract class MessageHelpItem : MessageItemBase
{
    const float Rise = 50, TipWidth = 400;
    static readonly Color colorOutlineOrange = UIUtils.HexToColor("96461C"), colorOutlineBlue = UIUtils.HexToColor("0051A6");

    /// <summary>What came for the player lies in the letters, and the second leads there.</summary>
    [FromTemplate] Button btnHelp = null!, btnMail = null!;
    [FromTemplate] Label txtHelpsRecieved = null!, txtRewards = null!;
    [FromTemplate] Image helpProgress = null!, imgCoin = null!;

    /// <summary>
    /// Filled once in OnCreated with the shadows below the number, so that UpdateUi can recolour
    /// them without searching.
    /// </summary>
    readonly List<Shadow> shadows = [];
    Vector2 rewardOriginPos;
    /// <summary>
    /// Request whose thanks this row played last. It tells a refresh of the same entry from the
    /// row's reuse for another.
    /// </summary>
    int thankedFor = -1;

    /// <summary>How many members can help.</summary>
    protected abstract int Limit { get; }

    /// <summary>What one help is worth to who asked.</summary>
    protected virtual int Worth => 1;

    /// <summary>What comes back to who helps.</summary>
    protected abstract GameRewardItem Reward { get; }

    protected virtual string RewardText => Reward.quantity.ToShown();

    /// <summary>Seconds until the thanks show, and how long they rise.</summary>
    protected virtual (float Wait, float Rise) ThanksTake => (0, 1);

    /// <summary>When the bar is fuller than this its number is edged in blue; nothing for a number that stays as it is.</summary>
    protected virtual float? fillAmountBlueOutline => null;

    protected virtual string ExpiredTip => "Social/request_is_expried";

    /// <summary>Why the player could not help, also if he were in time.</summary>
    protected virtual string? Hindrance => null;

    /// <summary>The entry can be helped with.</summary>
    protected abstract void Help();

    protected static SocialSocketService Socket => GameSocketManager.Instance.SocialSocketService;

    protected override void OnCreated()
    {
        // Taken before any thanks have moved the coin; PutBack returns it here, and the rise is
        // measured from here.
        rewardOriginPos = imgCoin.Node.AnchorOffset;
        txtHelpsRecieved.Node.AllBelow(shadows, true);
        btnHelp.Clicked.Add(OnClickBtnHelp);
        btnMail.Clicked.Add(() => MenuMap.OnClickBtnEmail(null));
    }

    protected override void UpdateUi()
    {
        // The entry comes anew with the player's own help, while the thanks still rise.
        if (data.request_id != thankedFor) PutBack();
        // Counts helps in units of their worth: 2 helps of 50 with a limit of 5 read as 100/250.
        txtHelpsRecieved.Text = $"{(data.accepted_number * Worth).ToShown()}/{(Limit * Worth).ToShown()}";
        // The cast comes before the division; whole numbers would give 0 until the limit is
        // reached.
        helpProgress.FillAmount = (float)data.accepted_number / Limit;
        if (fillAmountBlueOutline is { } blueFrom)
            foreach (var shadow in shadows) shadow.Color = helpProgress.FillAmount > blueFrom ? colorOutlineBlue : colorOutlineOrange;
        // Only the one who asked gets the mail button, and only after the first help.
        btnMail.Node.Active = IsMine && data.accepted_number > 0;
        // Help is open to others while the limit is not reached, the request has not expired and
        // the player is not yet among those who helped.
        btnHelp.Node.Active = data.accepted_number < Limit && !IsMine && !data.IsExpiredMsg()
            && !data.ParseAcceptedUsers().Contains(DataUtils.Key(DataLoginUtils.SyncUserId));
    }

    void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (Hindrance is { } reason) Tip(reason);
        else if (data.IsExpiredMsg())
        {
            btnHelp.Node.Active = false;
            Tip(ExpiredTip);
        }
        else Help();
    }

    protected void Tip(string term) => TipText.Create(txtHelpsRecieved.Node, TipDirection.Up, term, textWidth: TipWidth);

    /// <summary>The thanks rise out of the entry.</summary>
    public override void PlayAnimation()
    {
        // Ends thanks still under way, so two never move the coin at once.
        PutBack();
        thankedFor = data.request_id;
        var reward = Reward;
        txtRewards.Text = RewardText;
        ResourceManager.LoadCommonAtlas(atlas => imgCoin.Sprite = atlas?.Get(GameUtils.GetGameRewardItemSpriteName(reward, false)));
        // Both the wait and the rise run in real time. The delay is tied to the coin's node, so
        // that PutBack can cancel thanks that have not yet appeared.
        Tween.Delay(ThanksTake.Wait, () =>
        {
            imgCoin.Node.Active = true;
            imgCoin.Node.MoveAnchored(ThanksTake.Rise, y: rewardOriginPos.Y + Rise).InRealTime().OnDone(PutBack);
        }).For(imgCoin.Node).InRealTime();
        // Raised at once, without waiting for the coin to rise.
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, reward.quantity);
    }

    void PutBack()
    {
        // Comes before the reset, as a running tween would move the coin away again.
        Tween.KillAll(imgCoin.Node);
        imgCoin.Node.Active = false;
        imgCoin.Node.AnchorOffset = rewardOriginPos;
    }
}

/// <summary>
/// Asks for hearts, and the helper is rewarded with coins. With a limit of 5, two helps fill 0.4
/// and keep the orange edge, while three fill 0.6 and turn it blue.
/// </summary>
public sealed class MessageHeartItem : MessageHelpItem
{
    protected override int Limit => Table.helpHeartTimes;
    protected override GameRewardItem Reward => new() { type = (int)REWARD_TYPE.COIN, quantity = Table.helpCoinRewards };
    protected override string RewardText => "+" + base.RewardText;
    protected override (float Wait, float Rise) ThanksTake => (0.4f, 1.5f);
    protected override float? fillAmountBlueOutline => 0.42f;
    protected override string ExpiredTip => "Social/TipText_request_expired";
    protected override void Help() => Socket.AcceptRequestHeart(data.request_id);
}

public sealed class MessageBoostItem : MessageHelpItem
{
    [FromTemplate] Image imgIcon = null!;

    /// <summary>
    /// One help completes the request, so the number goes from 0/1 to 1/1.
    /// </summary>
    protected override int Limit => 1;
    protected override GameRewardItem Reward => new() { type = (int)REWARD_TYPE.COIN, quantity = Table.helpBoostCoinRewards };

    BOOST_TYPE Booster => (BOOST_TYPE)data.object_type;

    protected override void UpdateUi()
    {
        base.UpdateUi();
        ResourceManager.LoadCommonAtlas(atlas => imgIcon.Sprite = atlas?.Get(GameUtils.GetBoostImg(Booster)));
    }

    protected override void Help()
    {
        // A player who has none of this booster is offered the store, and nothing is sent.
        if (DataManager.GetDataModel().currency.GetBooster(Booster) > 0) Socket.AcceptRequestBoost(data.request_id);
        else
            UIUtils.ShowMsgBox(new()
            {
                message = "Social/msgbox_dont_have_boost", yesText = "MSG_BOX_YES",
                chooseYes = () => UIUtils.OpenStoreTab(tab: STORE_TYPE.BOOSTER, popupShowType: POPUP_SHOW_TYPE.AUTO_POP),
            });
    }
}

/// <summary>
/// Asks for coins for the restaurant in object_type. That restaurant must be unlocked for the
/// helper, and its own coins must cover one help.
/// </summary>
public sealed class MessageCoinItem : MessageHelpItem
{
    [FromTemplate] Label txtHelpAmount = null!;

    protected override int Limit => Table.helpCoinTimes;
    protected override int Worth => Table.helpCoinAmount;
    /// <summary>
    /// Takes the first configured reward; an empty or absent list gives a blank item instead of
    /// failing.
    /// </summary>
    protected override GameRewardItem Reward => Table.rewardHelpCoin is [var first, ..] ? first : new();
    protected override string RewardText => Reward.GetQuantityText();
    protected override float? fillAmountBlueOutline => 0.26f;
    protected override string? Hindrance => GameUtils.IsRestaurantUnLocked(data.object_type) ? null : "Social/unlock_this_rest_to_help";

    protected override void UpdateUi()
    {
        base.UpdateUi();
        txtHelpAmount.Text = "x" + Worth.ToShown();
    }

    protected override void Help()
    {
        // Having exactly the amount is enough.
        if (DataManager.GetInstance().GetRestaurantCoins(data.object_type) < Table.helpCoinAmount) Tip("Social/not_enough_coin");
        else Socket.AcceptRequestCoin(data.request_id);
    }
}
