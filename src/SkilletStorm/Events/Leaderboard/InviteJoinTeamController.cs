namespace SkilletStorm;

/// <summary>Whom the leader of a team can still invite from a board: players without a team who have no invitation yet.</summary>
public sealed class InviteJoinTeamController
{
    const string Message = "Prefabs/UI/Map/social/UIInviteJoinTeamMsg";

    readonly HashSet<int> listInvitedUsers = [];
    bool fetchingData;

    /// <param name="isWithoutTeam">What the board says; else his profile tells.</param>
    public bool CanInvite(MemberData player, bool? isWithoutTeam = null) =>
        (isWithoutTeam ?? player.team_id == 0) && player.id != DataLoginUtils.SyncUserId && !IsInvitedUser(player.id) && SocialHelper.IsLeaderOrModerator();

    public void AddToInvitedUsers(int userId) => listInvitedUsers.Add(userId);

    public bool IsInvitedUser(int userId) => listInvitedUsers.Contains(userId);

    /// <summary>Asks whom the team has invited before. Only who leads one wants to know.</summary>
    public void FetchInvitingUserId(Action? onLoaded)
    {
        if (fetchingData || !SocialHelper.IsLeaderOrModerator()) return;
        fetchingData = true;
        Social.API.TeamInviteGetInviting(SocialManager.GetMyTeamData2().id, answer =>
        {
            fetchingData = false;
            if (!answer.Has(out var invited)) return;
            listInvitedUsers.UnionWith(invited);
            onLoaded?.Invoke();
        });
    }

    /// <param name="button">Goes when the invitation is on its way.</param>
    public void Invite(int userId, Node button)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        PopupManager.Instance.OpenPopupWindows(Message, popup => (popup as UIInviteJoinTeamMsg)?.Init(SocialManager.GetMyTeamData2(), userId, isSent =>
        {
            if (!isSent) return;
            AddToInvitedUsers(userId);
            if (!button.IsAlive()) return;
            TipText.Create(button, TipDirection.Up, "Social/invite_message_sent");
            button.Active = false;
        }));
    }
}
