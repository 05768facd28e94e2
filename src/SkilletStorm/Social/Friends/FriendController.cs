/*
 * Puts the same FriendList into two frames: a tab that shows a notice without internet and then
 * leaves the list alone, and a popup that shows the list at each opening.
 */
namespace SkilletStorm;

/// <summary>The friends as a page of the teams' popup.</summary>
public sealed class FriendController : SocialTabController
{
    [FromTemplate] FriendList friends = null!;

    public override void Init(object? data)
    {
        ShowNotice(!GameUtils.HasInternet(), FriendList.currentFriendsData.Count > 0);
        if (GameUtils.HasInternet()) friends.Show();
    }

    public override void TryReConnectToInit() => Init(null);
}

/// <summary>The friends alone.</summary>
public sealed class UISocialFriend : UIPopWindows
{
    [FromTemplate] FriendList friends = null!;

    public override void OnShow()
    {
        base.OnShow();
        friends.Show();
    }
}
