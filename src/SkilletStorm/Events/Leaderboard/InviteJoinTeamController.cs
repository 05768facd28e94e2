namespace SkilletStorm;

/// <summary>Whom the leader of a team can still invite from a board: players without a team who have no invitation yet.</summary>
public sealed class InviteJoinTeamController
{
    /// <summary>Another team of the player has invited nobody yet.</summary>
    readonly HashSet<(int Team, int User)> listInvitedUsers = [];
    bool fetchingData;

    static int MyTeam => SocialManager.GetMyTeamData2().id;

    /// <param name="isWithoutTeam">What the board says; else his profile tells.</param>
    public bool CanInvite(MemberData player, bool? isWithoutTeam = null) =>
        (isWithoutTeam ?? player.team_id == 0) && player.id != DataLoginUtils.SyncUserId && SocialHelper.IsLeaderOrModerator() && !IsInvitedUser(player.id)
        && !SocialManager.Instance.HasMember(player.id);

    public void AddToInvitedUsers(int userId) => listInvitedUsers.Add((MyTeam, userId));

    public bool IsInvitedUser(int userId) => listInvitedUsers.Contains((MyTeam, userId));

    /// <summary>Asks whom the team has invited before. Only who leads one wants to know.</summary>
    public void FetchInvitingUserId(Action? onLoaded)
    {
        if (fetchingData || !SocialHelper.IsLeaderOrModerator()) return;
        fetchingData = true;
        var team = MyTeam;
        Social.API.TeamInviteGetInviting(team, answer =>
        {
            fetchingData = false;
            if (!answer.Has(out var invited)) return;
            listInvitedUsers.UnionWith(invited.Select(user => (team, user)));
            onLoaded?.Invoke();
        });
    }

    /// <param name="place">Where the player reads that the invitation is on its way. It stays when the button goes.</param>
    /// <param name="onSent">Takes the button away.</param>
    public void Invite(int userId, Node place, Action onSent)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        UIInviteJoinTeamMsg.Open(userId, isSent =>
        {
            if (!isSent) return;
            AddToInvitedUsers(userId);
            if (!place.IsAlive()) return;
            TipText.Create(place, TipDirection.Up, "Social/invite_message_sent");
            onSent();
        });
    }
}
