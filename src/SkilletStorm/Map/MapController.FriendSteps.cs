/*
 * Offers the player company: inviting friends, a claim for those who were invited, a notice about
 * who invited the player, and joining a team. Each step asks whether its popup is due, and then
 * either hands next to the popup or lets the chain go on.
 */
namespace SkilletStorm;

// Steps about other players.
public sealed partial class MapController
{
    const string InviteFriend = "Prefabs/UI/Map/invite/UIInviteFriend", InviteClaim = "Prefabs/UI/Map/invite/UIInviteClaim",
        InviteNotice = "Prefabs/UI/Map/invite/UIInviteNotice", TeamInvite = "Prefabs/UI/Map/social/UISocialInvite";

    /// <summary>Who does not want a pack against losing may like company.</summary>
    static Action CanAutoPopupInviteFriend(Action? next) => () =>
    {
        var isDue = StarterPackFailure.closeNotBuy && InviteManager.IsEnable();
        // Cleared only when invitations are enabled as well; while they are not, the flag stays
        // set and can still lead here in a later pass.
        if (isDue) StarterPackFailure.closeNotBuy = false;
        if (isDue) OpenOrGoOn(InviteFriend, next);
        else next?.Invoke();
    };

    static Action CanAutoPopupInviteClaim(Action? next) => () =>
    {
        // The list of ids is read when the popup is initialised, not at this check.
        if (InviteManager.CanShowInviteClaim())
            OpenOrGoOn(InviteClaim, next, popup => (popup as InviteClaimController)?.Init(InviteManager.listInvitedIds));
        else next?.Invoke();
    };

    static Action CanAutoPopupInviteNotice(Action? next) => () =>
    {
        if (InviteManager.CanShowInviteNotice())
            OpenOrGoOn(InviteNotice, next, popup => (popup as InviteNoticeController)?.Init(InviteManager.userInviteMe));
        else next?.Invoke();
    };

    static Action CanAutoSocialTeamInvite(Action? next) => Step(next, () =>
    {
        if (!SocialHelper.CanAutoPopupInvite()) return false;
        SocialHelper.autoPopupInviteCalled = true;
        SocialHelper.ResetLevelWinAutoPopupInvite();
        OpenOrGoOn(TeamInvite, next, popup => (popup as Social.UISocialInviteJoinTeam)?.Init(Social.API.currentTeamInviteData));
        return true;
    });
}
