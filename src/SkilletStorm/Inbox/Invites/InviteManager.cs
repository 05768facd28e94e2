using System.Globalization;

namespace SkilletStorm;

/// <summary>Players who bring others. Each has a code, given by the server, and a link that carries it; who brought somebody is rewarded.</summary>
public static partial class InviteManager
{
    const string KeyLink = "short_link", KeyInvitedBy = "invited_by", KeyInvitedByHere = "invited_by_refcode", KeyCodeUsed = "ref_code_used",
        KeyPaidFor = "invited_paid";

    const int Remembered = 200;

    static int countMapInviteNotice;
    static bool hasShowInviteNotice;

    /// <summary>Who invited this player, and whom this player invited.</summary>
    public static MemberData? userInviteMe { get; private set; }

    public static List<int> listInvitedIds { get; private set; } = [];

    static InviteManager() => StageHost.Stopped += () =>
    {
        Reset();
        (countMapInviteNotice, hasShowInviteNotice) = (0, false);
    };

    static DataManagerBase Common => DataManager.GetDataModel().common;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    /// <summary>The server brings players together, so nobody invites without one.</summary>
    public static bool IsEnable() => Table.enableInvite == 1 && APIHandler.CanSend;

    // The player's own link

    /// <summary>The player's own link, empty without one.</summary>
    public static string GetMyShortLink() => Common.GetString(KeyLink);

    public static string GetMyShortLinkMsg() => I18nExtension.GetTextI18n("invite_message",
        new Dictionary<string, string> { ["LINK"] = GetMyShortLink(), ["CODE"] = DataLoginUtils.ReferralCode });

    /// <summary>After every login.</summary>
    public static void NeedCreateAndSaveInviteLink()
    {
        if (!IsEnable() || DataLoginUtils.ReferralCode == "") return;
        var link = string.Format(CultureInfo.InvariantCulture, Table.invite_link, Uri.EscapeDataString(DataLoginUtils.ReferralCode));
        Common.SetString(KeyLink, link);
        APIHandler.SendPost(new APIInviteSaveMyLink(DataLoginUtils.ReferralCode, link));
        // Where no account can be connected, the device alone has to do.
        if (DataLoginUtils.IsDisableLogIn()) SendAPIInviteSetInviteMe();
    }

    // Who invited this player

    public static string GetInvitedByRefCode() => Common.GetString(KeyInvitedBy);

    /// <summary>The player came through a link. Only the first one counts, and nobody invites himself.</summary>
    public static void SetInvitedByRefCode(string refCode)
    {
        if (refCode == "" || refCode == DataLoginUtils.ReferralCode || GetInvitedByRefCode() != "") return;
        Common.SetString(KeyInvitedBy, refCode);
        Settings.Set(KeyInvitedByHere, refCode);
    }

    public static void SendAPIInviteSetInviteMe()
    {
        if (IsEnable() && GetInvitedByRefCode() != "") APIHandler.SendPost(new APIInviteSetLinkMe(GetInvitedByRefCode()));
    }

    public static void FetchInviteMeData()
    {
        if (!IsEnable() || !DataLoginUtils.IsLoginedServer() || DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK || GetInvitedByRefCode() == "") return;
        APIHandler.SendPost(new APIInviteGetInviteMe(GetInvitedByRefCode()), result =>
        {
            if (result.IsSucessRequest()) userInviteMe = (result as APIInviteGetInviteMeResult)?.userInviteMe;
        });
    }

    public static bool CanShowInviteNotice() => userInviteMe != null && DataLoginUtils.SyncLoginType != (int)LOGIN_TYPE.FACEBOOK
        && !DataLoginUtils.IsDisableLogIn() && (!hasShowInviteNotice || countMapInviteNotice >= Table.countMapShowInvite);

    public static void SetShowInviteNotice() => (hasShowInviteNotice, countMapInviteNotice) = (true, 0);

    /// <summary>Counts returns to the map until the notice shows again.</summary>
    public static void IncreaseMapCount(string sceneName)
    {
        if (sceneName == SceneName.SCENE_BLANK) countMapInviteNotice++;
    }

    // Whom this player invited

    public static void FetchInviteClaimData()
    {
        if (IsEnable() && DataLoginUtils.IsLoginedServer()) APIHandler.SendPost(new APIInviteGetMyInvited(), result =>
        {
            if (result.IsSucessRequest() && result is APIInviteGetMyInvitedResult invited) listInvitedIds = NotPaidFor(invited.listInvitedIds);
        });
    }

    public static bool CanShowInviteClaim() => listInvitedIds.Count > 0;

    /// <summary>A late answer may still name friends whose gifts this save has, and two claims may share some.</summary>
    internal static List<int> NotPaidFor(List<int> friends) => friends.FindAll(friend => !PaidFor.Contains(DataUtils.Key(friend)));

    internal static void NotePaidFor(List<int> friends) =>
        Common.SetString(KeyPaidFor, string.Join(' ', PaidFor.Concat(friends.Select(DataUtils.Key)).TakeLast(Remembered)));

    static string[] PaidFor => Common.GetString(KeyPaidFor).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static void Reset() => (userInviteMe, listInvitedIds) = (null, []);

    // A code that a friend told

    /// <summary>Each player can use one.</summary>
    public static bool CanUseCode() => IsEnable() && DataLoginUtils.IsLoginedServer() && Common.GetInt(KeyCodeUsed) != 1;

    public static void SetCodeUsed() => Common.SetInt(KeyCodeUsed, 1);
}
