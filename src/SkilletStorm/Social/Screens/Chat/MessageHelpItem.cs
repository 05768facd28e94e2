namespace SkilletStorm;

/// <summary>A member asks for help. The bar shows how much has come.</summary>
public abstract class MessageHelpItem : MessageItemBase
{
    const float Rise = 70, RiseSeconds = 1.2f, TipWidth = 400;

    [FromTemplate] Button btnHelp = null!;
    [FromTemplate] Label txtHelpsRecieved = null!, txtRewards = null!;
    [FromTemplate] Image helpProgress = null!, imgCoin = null!;

    Vector2 rewardOriginPos;

    /// <summary>How many members can help.</summary>
    protected abstract int Limit { get; }

    /// <summary>What one help is worth to who asked.</summary>
    protected virtual int Worth => 1;

    /// <summary>What comes back to who helps.</summary>
    protected abstract GameRewardItem Reward { get; }

    /// <summary>The entry can be helped with.</summary>
    protected abstract void Help();

    protected static SocialSocketService Socket => SocialManager.Instance.Socket;

    protected override void OnCreated()
    {
        rewardOriginPos = imgCoin.Node.AnchorOffset;
        btnHelp.Clicked.Add(OnClickBtnHelp);
    }

    protected override void UpdateUi()
    {
        PutBack();
        txtHelpsRecieved.Text = $"{data.accepted_number * Worth}/{Limit * Worth}";
        helpProgress.FillAmount = (float)data.accepted_number / Limit;
        btnHelp.Node.Active = data.accepted_number < Limit && !IsMine && !data.IsExpiredMsg()
            && !data.ParseAcceptedUsers().Contains(DataUtils.Key(DataLoginUtils.SyncUserId));
    }

    void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (data.IsExpiredMsg())
        {
            btnHelp.Node.Active = false;
            Tip("Social/request_is_expried");
        }
        else Help();
    }

    protected void Tip(string term) => TipText.Create(txtHelpsRecieved.Node, TipDirection.Up, term, textWidth: TipWidth);

    /// <summary>The thanks rise out of the entry.</summary>
    public override void PlayAnimation()
    {
        PutBack();
        var reward = Reward;
        txtRewards.Text = "+" + DataUtils.Key(reward.quantity);
        ResourceManager.LoadCommonAtlas(atlas => imgCoin.Sprite = atlas?.Get(GameUtils.GetGameRewardItemSpriteName(reward, false)));
        imgCoin.Node.Active = true;
        imgCoin.Node.MoveAnchored(RiseSeconds, y: rewardOriginPos.Y + Rise).InRealTime().OnDone(PutBack);
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, reward.quantity);
    }

    void PutBack()
    {
        Tween.KillAll(imgCoin.Node);
        imgCoin.Node.Active = false;
        imgCoin.Node.AnchorOffset = rewardOriginPos;
    }
}

public sealed class MessageHeartItem : MessageHelpItem
{
    protected override int Limit => Table.helpHeartTimes;
    protected override GameRewardItem Reward => new() { type = (int)REWARD_TYPE.COIN, quantity = Table.helpCoinRewards };
    protected override void Help() => Socket.AcceptRequestHeart(data.request_id);
}

public sealed class MessageBoostItem : MessageHelpItem
{
    [FromTemplate] Image imgIcon = null!;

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
        if (DataManager.GetDataModel().currency.GetBooster(Booster) > 0) Socket.AcceptRequestBoost(data.request_id);
        else
            UIUtils.ShowMsgBox(new()
            {
                message = "Social/msgbox_dont_have_boost", yesText = "MSG_BOX_YES",
                chooseYes = () => UIUtils.OpenStoreTab(tab: STORE_TYPE.BOOSTER, popupShowType: POPUP_SHOW_TYPE.AUTO_POP),
            });
    }
}

public sealed class MessageCoinItem : MessageHelpItem
{
    protected override int Limit => Table.helpCoinTimes;
    protected override int Worth => Table.helpCoinAmount;
    protected override GameRewardItem Reward => Table.rewardHelpCoin is [var first, ..] ? first : new();

    protected override void Help()
    {
        if (!GameUtils.IsRestaurantUnLocked(data.object_type)) Tip("Social/unlock_this_rest_to_help");
        else if (DataManager.GetInstance().GetRestaurantCoins(data.object_type) < Table.helpCoinAmount) Tip("Social/not_enough_coin");
        else Socket.AcceptRequestCoin(data.request_id);
    }
}
