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
        GetEmailList();
        CheckHasMail();
    }

    protected override void OnDestroyed()
    {
        EventManager.onNewMsgRecieveEvent -= OnNewMsgEvent;
        base.OnDestroyed();
    }

    /// <summary>Help from the team may lie in the inbox.</summary>
    void OnNewMsgEvent(MessageData? msgData)
    {
        if (msgData?.Kind is MESSAGE_TYPE.HEART or MESSAGE_TYPE.BOOST or MESSAGE_TYPE.COIN) CheckHasMail();
    }

    /// <summary>Only now, as the map begins, may a mail set the progress anew unasked: later it would tear the player out of what he does.</summary>
    void GetEmailList() => WithMails(list =>
    {
        if (list.Count > 0) emailDatas = list;
        if (list.Find(mail => mail.Kind == EMAIL_TYPE.FORCESET_NO_CONFIRM && !EmailMarks.IsSet(EmailMarks.Applied, mail.id)) is { } forced) ForceSet(forced);
    });

    /// <summary>Renews the dot on the mail button.</summary>
    public void CheckHasMail() => WithMails(list =>
    {
        HasEmail(list, out var hasNew, out var hasGems);
        WorldMapUIController.Instance?.UpdateMenuNotePoint(hasNew, hasGems);
    });

    void WithMails(Action<List<EmailData>> use)
    {
        if (GameUtils.HasInternet()) GetEmailList(answer =>
        {
            if (answer.Has(out var list) && this.IsAlive()) use(list);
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
        if (mail.is_read == 1 || mail.GetEmailExtData() is not { } extra || EmailMarks.IsSet(EmailMarks.Extras, mail.id)) return;
        EmailMarks.Set(EmailMarks.Extras, mail.id);
        var currency = DataManager.GetDataModel().currency;
        if (extra.total_money_spent >= 0) currency.TotalMoneySpent = extra.total_money_spent;
        if (extra.buy_in_app_count >= 0) currency.BuyInAppCount = extra.buy_in_app_count;
        if (extra.disable_interstitial != -1) currency.DisableInterstitialAds = extra.disable_interstitial;
        if (extra.buy_dailybonus_pack1 > 0) DailyBonusManager.OnBuy();
        else if (extra.buy_dailybonus_pack1 == 0) DailyBonusManager.ResetBuy();
        if (extra.set_delivery_pack == EmailExtData.SetDeliveryEnum.PACK_2HOURS) UIUpgradeOffer.DoActionFromEmailExt();
        else if (extra.GetPass() is { } pass) UIDeliveryOffer.OnBuy(pass);
    }

    /// <summary>The box of a gift that was paid.</summary>
    public static void ShowGift(EmailData mail, Vector2 from)
    {
        var (rewards, extra) = (mail.ParseRewards(), mail.GetEmailExtData());
        var coins = rewards.FindAll(item => item.type == (int)REWARD_TYPE.COIN && item.quantity > 0);
        var box = UIUtils.CreateGiftBox(new([.. rewards, .. GetPasses(extra)], "EMAIL")
        {
            IsPaid = true, From = from, StartScale = 0.3f, Speed = 1.2f,
            Restaurant = coins is [var only] && APIItemMapSupport.IsValidRestID(only.resId) ? only.resId : -1,
        });
        if (extra?.GetPass() is { } pass) UIDeliveryOffer.ShowLength(box, pass);
    }

    /// <summary>What the mail has done already when its gift is taken. The box shows it, but does not pay it again.</summary>
    static List<GameRewardItem> GetPasses(EmailExtData? extra)
    {
        List<GameRewardItem> passes = [];
        if (extra == null) return passes;
        if (extra.disable_interstitial == 1 && AdsServiceCommon.HasInterstitials) passes.Add(new() { type = (int)REWARD_TYPE.NO_ADS, quantity = 1 });
        var seconds = extra.GetPass() is { } pass ? UIDeliveryOffer.SecondsOf(pass)
            : extra.set_delivery_pack == EmailExtData.SetDeliveryEnum.PACK_2HOURS ? GameConfigManager.Instance.tableGlobal.timeNoDelivery : 0;
        if (seconds > 0) passes.Add(new() { type = (int)REWARD_TYPE.NODELIVERY, quantity = seconds });
        return passes;
    }

    // Progress that the server sets

    /// <summary>The player has agreed to it.</summary>
    public static void ConfirmForceSet(EmailData mail, Action<Answer> onEnd) => APIHandler.Ask(new APIClaimForceSet(mail.id), answer =>
    {
        onEnd(answer);
        if (answer.IsAnswered) ForceSet(mail, () =>
        {
            DataSyncUtils.sycnResId = DataManager.GetInstance().GetNewestResId();
            EventManager.RaiseOnForceSetDataEvent();
        });
    });

    /// <summary>
    /// Sets the progress and begins the map anew. It is applied once, however often the mail comes: the map that opens then asks for the mails again,
    /// and who opens the letter anew can agree twice before the first answer is there.
    /// </summary>
    static void ForceSet(EmailData mail, Action? onDone = null) => GameUtils.WhenBackFromKitchens(() =>
    {
        if (EmailMarks.IsSet(EmailMarks.Applied, mail.id)) return;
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
        onDone?.Invoke();
    });
}
