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
        Samples["UISocialAvatar"] = (new TeamData { avatar_id = 6 }, popup => (popup as SocialAvatarController)?.InitData(true));
    }
}
