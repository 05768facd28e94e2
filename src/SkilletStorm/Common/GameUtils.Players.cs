namespace SkilletStorm;

// Profiles of other players.
public static partial class GameUtils
{
    /// <summary>Answers with the profile when it has been loaded, at once for one that is known. The handler goes on listening until it removes itself.</summary>
    public static void GetUserData(int userID, object handler, Action<MemberData?>? onFinished)
    {
        // Before the question: a known player is answered within it.
        NotificationCenter.DefaultCenter.AddObserver(handler, NotificationCenterEvent.MEMBER_DATA_LOAD,
            () => onFinished?.Invoke(GetMemberDataFromSocialManagerDic(userID)));
        SocialManager.Instance.GetMemberDataList([userID]);
    }

    public static MemberData? GetMemberDataFromSocialManagerDic(int user_id) => SocialManager.dictMemberDatas.GetValueOrDefault(user_id);
}
