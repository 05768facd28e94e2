using Gameplay;

namespace SkilletStorm;

/// <summary>The player's mail, asked for at every visit of the map.</summary>
public sealed partial class EmailManager : Singleton<EmailManager>
{
    /// <summary>The mails received last; nothing before the first.</summary>
    public List<EmailData>? emailDatas;

    protected override void OnCreated()
    {
        base.OnCreated();
        EventManager.onNewMsgRecieveEvent += OnNewMsgEvent;
        CheckHasMail();
    }

    protected override void OnDestroyed()
    {
        EventManager.onNewMsgRecieveEvent -= OnNewMsgEvent;
        base.OnDestroyed();
    }

    /// <summary>What the team sends may lie in the inbox.</summary>
    void OnNewMsgEvent(MessageData? msgData) => CheckHasMail();

    /// <summary>Asks for the mails. One of them may set the progress anew; the others only show their dot.</summary>
    public void CheckHasMail()
    {
        if (GameUtils.HasInternet()) GetEmailList(answer =>
        {
            if (!answer.Has(out var list) || !this.IsAlive()) return;
            emailDatas = list;
            HasEmail(list, out var hasNew, out var hasGems);
            WorldMapUIController.Instance?.UpdateMenuNotePoint(hasNew, hasGems);
            if (list.Find(mail => mail.Kind == EMAIL_TYPE.FORCESET_NO_CONFIRM && !EmailMarks.IsSet(EmailMarks.Applied, mail.id)) is { } forced) ForceSet(forced);
        });
    }

    public static void GetEmailList(Action<Answer<List<EmailData>>> onDone) =>
        APIHandler.Ask(new APIGetListEmail(), (APIGetListEmailResult found) => found.datas, onDone);

    /// <summary>What the dot on the mail button tells.</summary>
    public static void HasEmail(List<EmailData>? list, out bool hasNewEmail, out bool hasGemEmail)
    {
        hasNewEmail = list?.Exists(mail => mail.is_read != 1 && mail.Kind != EMAIL_TYPE.FORCESET_NO_CONFIRM) ?? false;
        hasGemEmail = list?.Exists(mail => CanClaim(mail) && mail.ParseRewards().Exists(item => item.IsGem())) ?? false;
    }

    // Gifts

    /// <summary>There is something in it that the player has not taken and that is still good.</summary>
    public static bool CanClaim(EmailData mail) =>
        mail.Kind == EMAIL_TYPE.GIFT && mail.GetSecondsLeft() is null or > 0 && !EmailMarks.IsSet(EmailMarks.Taken, mail.id) && mail.ParseRewards().Count > 0;

    public static void ClaimGift(EmailData mail, Action<Answer> onDone)
    {
        if (CanClaim(mail)) new MailClaim { mail = mail }.Send(onDone);
        else onDone(Answer.Refused<EmailData>(new()));
    }

    /// <summary>What a mail does besides, when it is first read.</summary>
    public static void DoActionForEmailExtData(EmailData mail)
    {
        if (mail.is_read == 1 || mail.GetEmailExtData() is not { } extra || EmailMarks.IsSet(EmailMarks.Applied, mail.id)) return;
        EmailMarks.Set(EmailMarks.Applied, mail.id);
        var currency = DataManager.GetDataModel().currency;
        if (extra.total_money_spent >= 0) currency.TotalMoneySpent = extra.total_money_spent;
        if (extra.buy_in_app_count >= 0) currency.BuyInAppCount = extra.buy_in_app_count;
        if (extra.disable_interstitial != -1) currency.DisableInterstitialAds = extra.disable_interstitial;
        if (extra.buy_dailybonus_pack1 > 0) DailyBonusManager.OnBuy();
        else if (extra.buy_dailybonus_pack1 == 0) DailyBonusManager.ResetBuy();
        switch (extra.set_delivery_pack)
        {
            case EmailExtData.SetDeliveryEnum.PACK_2HOURS: UIUpgradeOffer.DoActionFromEmailExt(); break;
            case EmailExtData.SetDeliveryEnum.PACK_24HOURS: UIDeliveryOffer.OnBuy(PurchasePack.DeliveryOffer1); break;
            case EmailExtData.SetDeliveryEnum.PACK_1WEEK: UIDeliveryOffer.OnBuy(PurchasePack.DeliveryOffer2); break;
            case EmailExtData.SetDeliveryEnum.PACK_1MONTH: UIDeliveryOffer.OnBuy(PurchasePack.DeliveryOffer3); break;
        }
    }

    /// <summary>What the mail has done already when its gift is taken. The box shows it, but does not pay it again.</summary>
    public static List<GameRewardItem> GetPasses(EmailData mail)
    {
        List<GameRewardItem> passes = [];
        if (mail.GetEmailExtData() is not { } extra) return passes;
        if (extra.disable_interstitial == 1 && AdsServiceCommon.HasInterstitials) passes.Add(new() { type = (int)REWARD_TYPE.NO_ADS, quantity = 1 });
        var seconds = extra.set_delivery_pack switch
        {
            EmailExtData.SetDeliveryEnum.PACK_2HOURS => GameConfigManager.Instance.tableGlobal.timeNoDelivery,
            EmailExtData.SetDeliveryEnum.PACK_24HOURS => UIDeliveryOffer.SecondsOf(PurchasePack.DeliveryOffer1),
            EmailExtData.SetDeliveryEnum.PACK_1WEEK => UIDeliveryOffer.SecondsOf(PurchasePack.DeliveryOffer2),
            EmailExtData.SetDeliveryEnum.PACK_1MONTH => UIDeliveryOffer.SecondsOf(PurchasePack.DeliveryOffer3),
            _ => 0,
        };
        if (seconds > 0) passes.Add(new() { type = (int)REWARD_TYPE.NODELIVERY, quantity = seconds });
        return passes;
    }

    // Progress that the server sets

    /// <summary>The player has agreed to it.</summary>
    public static void ConfirmForceSet(EmailData mail, Action onFailed) => APIHandler.SendPost(new APIClaimForceSet(mail.id), result =>
    {
        if (!result.IsSucessRequest())
        {
            onFailed();
            return;
        }
        ForceSet(mail);
        DataSyncUtils.sycnResId = DataManager.GetInstance().GetNewestResId();
        EventManager.RaiseOnForceSetDataEvent();
    }, (_, _) => onFailed());

    /// <summary>
    /// Sets the progress and begins the map anew. It is applied once, however often the mail comes: the map that opens then asks for the mails again.
    /// </summary>
    static void ForceSet(EmailData mail)
    {
        GameUtils.SaveForceData(mail.ParseRewards(), mail.ParseResDatas(),
            new() { ["change_type"] = nameof(EVENT_NAME.EMAIL_FORCE_SET), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) });
        EmailMarks.Set(EmailMarks.Applied, mail.id);
        DataLoginUtils.SyncForceLastDeviceId = 1; // this save wins over that of other devices
        GameUtils.ReloadGameData();
        if (GameplayManager.IsInstanced) GameplayManager.Instance.OnSync(false, false);
        TutorialMapManager.Instance?.ResetStepTutorial();
        UITopbarManager.Instance?.HideTopbarMap();
        PopupManager.Instance.ClearAllPopWindows();
        PopupManager.Instance.CreatLoadingScene(SceneName.SCENE_MAP);
        APIHandler.SendPost(new APIClaimForceSetSuccess(mail.id));
        if (mail.Kind == EMAIL_TYPE.FORCESET_NO_CONFIRM) GameplayManager.CurrentRestaurant = 1;
    }
}
