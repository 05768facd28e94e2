namespace SkilletStorm;

// Teams, with players that no server knows.
public static partial class ScreenPreview
{
    static void AddTeams()
    {
        Samples["UISocialInvite"] = (null, popup => (popup as Social.UISocialInviteJoinTeam)?.Init(
        [
            new() { name = "Butter Side Up", avatar_id = 2, owner_name = "Nadia", owner_avatar_id = 5, msg = "We cook every evening and help each other out. Come and join us!" },
            new() { name = "Night Shift", avatar_id = 8, owner_name = "Paul", owner_avatar_id = 2 },
        ]));
        Openers["TeamGift"] = () => SocialManager.HasGiftBoxJoinTeam(new() { join_status = (int)JOIN_TEAM_STATUS.JOINED }, null);
        const string sendHeart = "UISendHeart";
        Openers[sendHeart] = () =>
        {
            Services.SignIn = new FriendsForShow();
            PopupManager.Instance.OpenPopupWindows($"Prefabs/UI/Map/social/{sendHeart}");
        };
        Samples["UISocialAvatar"] = (new TeamData { avatar_id = 6 }, popup => (popup as SocialAvatarController)?.InitData(true));
    }

    /// <summary>Some friends, and all of them want hearts.</summary>
    sealed class FriendsForShow : ISignIn
    {
        public void SignIn(SignInKind kind, Action<SignInEnd> answer) => answer(new("", "", ""));

        public void SignOut(SignInKind kind)
        {
        }

        public void Query(SignInKind kind, string method, string path, Action<string?> answer) => answer(Json.Write(new
        {
            data = new[] { "Nadia", "Little Paul", "Chef Romy", "Ole", "Tilda", "Vito K." }.Select(friend => new FBAppRequestData
            {
                id = friend, from = new() { id = friend, name = friend }, data = Json.Write(new FBAppRequestInfo { type = FBAppRequestInfo.Ask }),
            }),
        }));
    }
}
