namespace SkilletStorm;

/// <summary>Leads to the popup with the player's friends.</summary>
public sealed class FriendsButton : Component
{
    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/social/UISocialFriend");
        else UIUtils.NoInternetNotice();
    });
}

/// <summary>Leads to the invitation of somebody who does not play yet, or tells why it cannot.</summary>
public sealed class InviteFriendButton : Component
{
    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!InviteManager.IsEnable()) TipText.Create(Node, TipDirection.Up, "Social/coming_soon_msg");
        else if (InviteManager.GetMyShortLink() == "") TipText.Create(Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/invite/UIInviteFriend");
    });
}
