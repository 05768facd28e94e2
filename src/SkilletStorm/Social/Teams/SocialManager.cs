using Hearthkit;

namespace SkilletStorm;

/// <summary>The player's team and what is known of other players. There are no teams without a server.</summary>
public sealed partial class SocialManager : SingletonTiny<SocialManager>
{
    /// <summary>Other players, by id.</summary>
    public static readonly Dictionary<int, MemberData> dictMemberDatas = [];

    static SocialManager() => StageHost.Stopped += dictMemberDatas.Clear;

    /// <summary>It is known whether the player has a team.</summary>
    public bool fetchDataSucess => false;

    public static bool IsUnlockSocial() => false;

    public static bool IsJoinAnyTeamEver() => DataManager.GetDataModel().common.GetInt("join_team") == 1;

    /// <summary>Nothing before the first answer.</summary>
    public static TeamData? GetMyTeamData() => null;

    public bool IsJoinTeam() => false;

    /// <summary>Loads the players that are not known yet, and tells when it is done.</summary>
    public void GetMemberDataList(List<int>? ids)
    {
        if (ids != null) NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.MEMBER_DATA_LOAD);
    }

    public void CheckMemberDataExits(List<MemberData>? data) => GetMemberDataList(data?.ConvertAll(member => member.id));
}
