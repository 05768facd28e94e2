namespace SkilletStorm;

/// <summary>Players who invite each other. The server brings them together.</summary>
public static partial class InviteManager
{
    /// <summary>Who invited this player, and whom this player invited.</summary>
    public static MemberData? userInviteMe => null;

    public static List<int> listInvitedIds => [];

    public static bool IsEnable() => GameConfigManager.Instance.tableGlobal.enableInvite == 1;

    public static void FetchInviteClaimData()
    {
    }

    public static void FetchInviteMeData()
    {
    }

    /// <summary>After a login: the player's own link is made once.</summary>
    public static void NeedCreateAndSaveInviteLink()
    {
    }

    /// <summary>Tells the server who invited this player.</summary>
    public static void SendAPIInviteSetInviteMe()
    {
    }

    /// <summary>Counts returns to the map until the notice shows again.</summary>
    public static void IncreaseMapCount(string sceneName)
    {
    }

    public static bool CanShowInviteNotice() => false;

    public static bool CanShowInviteClaim() => false;

    /// <summary>The player's own link, empty without one.</summary>
    public static string GetMyShortLink() => Settings.GetText("short_link");
}
