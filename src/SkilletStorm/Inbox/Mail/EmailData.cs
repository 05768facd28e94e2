using System.Globalization;
using System.Text.Json.Serialization;

namespace SkilletStorm;

public enum EMAIL_TYPE
{
    NORMAL = 0,
    GIFT = 1,
    IMPORTANT = 2,
    FORCESET = 3,
    FORCESET_NO_CONFIRM = 4,
    INVITE = 5,
}

/// <summary>A mail in the inbox.</summary>
public sealed class EmailData
{
    public int id;
    public string title = "";
    public string content = "";
    public string time_send = "";
    public string sent_by = "";
    public string expire_time = "";
    public int email_type; // an EMAIL_TYPE
    public int is_read; // 1: it was
    public string gift = ""; // the rewards, as JSON; with restaurants when it sets the progress
    public int is_for_all;
    public string tracking_location = "";
    public string data_ext = "";

    /// <summary>The teams behind an invitation.</summary>
    [JsonIgnore] public List<TeamData>? teamInviteData;

    /// <summary>Runs whenever the mail is looked at.</summary>
    [JsonIgnore] public Action? onViewAction;

    [JsonIgnore] public EMAIL_TYPE Kind => (EMAIL_TYPE)email_type;

    /// <summary>It sets the player's progress.</summary>
    [JsonIgnore] public bool IsForceSet => Kind is EMAIL_TYPE.FORCESET or EMAIL_TYPE.FORCESET_NO_CONFIRM;

    /// <summary>What is in it.</summary>
    public List<GameRewardItem> ParseRewards() => GameRewards.OnlyKnown(IsForceSet ? Read<ForceSetGift>(gift)?.reward : Read<List<GameRewardItem>>(gift));

    public List<ResData> ParseResDatas() =>
        IsForceSet ? Read<ForceSetGift>(gift)?.res?.FindAll(restaurant => restaurant != null && APIItemMapSupport.IsValidRestID(restaurant.id)) ?? [] : [];

    public EmailExtData? GetEmailExtData() => Read<EmailExtData>(data_ext);

    /// <summary>The day on which it was sent, as people here write it. Any other text stays as it is.</summary>
    public string GetSentText() => DateTimeUtils.TryParseExactShortDateFormat(time_send, out var day)
        ? day.ToString(I18nExtension.GetTextI18n("Email/DAY"), CultureInfo.InvariantCulture) : time_send;

    /// <summary>Seconds until its gift is gone; nothing when it stays.</summary>
    public int? GetSecondsLeft() => DateTimeUtils.TryParseExactFormat(expire_time, out var end)
        ? (int)Math.Clamp((end - TimeUtils.GetStableServerTime()).TotalSeconds, -1, int.MaxValue) : null;

    T? Read<T>(string text) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"Mail {id} cannot be read: {exception.Message}");
            return null;
        }
    }

    sealed class ForceSetGift
    {
        public List<GameRewardItem>? reward; // whole amounts
        public List<ResData>? res;
    }
}

/// <summary>The progress in a restaurant that support sets by a mail.</summary>
public sealed class ResData
{
    public int id;
    public int unlock_state; // -1: leave the restaurant alone, 0: lock and clear it
    public int key;
    public int coin;
    public int upgrade_lvl;
    public int total_stars = -1;
    public int level;
    public int lvl_stage;
}

/// <summary>What else a mail does when it is read.</summary>
public sealed class EmailExtData
{
    public enum SetDeliveryEnum
    {
        NONE = -1,
        PACK_2HOURS = 0,
        PACK_24HOURS = 1,
        PACK_1WEEK = 2,
        PACK_1MONTH = 3,
    }

    public int disable_interstitial = -1;
    public float total_money_spent = -1;
    public int buy_in_app_count = -1;
    public int buy_dailybonus_pack1 = -1;
    public SetDeliveryEnum set_delivery_pack = SetDeliveryEnum.NONE;

    /// <summary>The shop's pass that it grants; the two hours are none of them.</summary>
    public PurchasePack? GetPass() => set_delivery_pack switch
    {
        SetDeliveryEnum.PACK_24HOURS => PurchasePack.DeliveryOffer1,
        SetDeliveryEnum.PACK_1WEEK => PurchasePack.DeliveryOffer2,
        SetDeliveryEnum.PACK_1MONTH => PurchasePack.DeliveryOffer3,
        _ => null,
    };
}
