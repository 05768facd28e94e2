/*
 * Shows one avatar of the list and passes a tap on to the UserAvatarController that created it.
 * Init ties the item to its table row; the controller then decides which items carry the check
 * mark.
 */
namespace SkilletStorm;

/// <summary>Avatars that do not come with the game.</summary>
public enum USER_AVATAR_TYPE
{
    APPLE = -2,
    FACEBOOK = -1,
    CUSTOM = 0,
}

/// <summary>One picture to choose.</summary>
public sealed class UserAvatarItemController : Component
{
    [FromTemplate] Button btnChoose = null!;
    [FromTemplate] Image imgAvatar = null!;
    [FromTemplate] Node check = null!, socialBadge = null!;

    public UserAvatarData datas { get; private set; } = new();

    public void Init(UserAvatarController controller, UserAvatarData avatar)
    {
        datas = avatar;
        // The icon of the table is set first and serves until a loaded picture replaces it.
        imgAvatar.Sprite = SocialResouces.GetProfileAvatarSprite(avatar.icon);
        // Ids below zero belong to accounts: -1 gets the badge and asks for the player's own
        // picture, while 0 and above keep the icon of the table.
        socialBadge.Active = avatar.id < 0;
        if (socialBadge.Active) SocialResouces.Instance.GetMemberAvatar(avatar.id, DataManager.GetDataModel().social.avatarUrl, picture =>
        {
            // The picture may arrive after the item is gone, and a null picture leaves the icon in
            // place.
            if (imgAvatar.IsAlive() && picture != null) imgAvatar.Sprite = picture;
        });
        btnChoose.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            controller.OnSelect(this);
        });
    }

    public void ShowChosen(bool isChosen) => check.Active = isChosen;
}
