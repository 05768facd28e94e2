/*
 * Builds the list of pictures by copying a template for each avatar on offer, and keeps track of
 * the chosen one. A tapped item reports back to OnSelect, which moves the check mark;
 * ProfileController reads selectedAvatarItem when it saves. The account's picture may join later,
 * after a login.
 */
namespace SkilletStorm;

/// <summary>The pictures to choose from.</summary>
public sealed class UserAvatarController : Component
{
    [FromTemplate] Node itemAvatar = null!, content = null!;

    /// <summary>
    /// In order of creation, which can differ from the order on screen: an account picture added
    /// after a login stands last here but first in the view.
    /// </summary>
    readonly List<UserAvatarItemController> userAvatarItemControllers = [];

    public UserAvatarItemController? selectedAvatarItem { get; private set; }

    public void InitScrollView()
    {
        foreach (var avatar in GameConfigManager.Instance.tableUserAvatar.config ?? [])
            if (IsOffered((USER_AVATAR_TYPE)avatar.id)) CreateAvatarItem(avatar);
        // Selects the stored avatar, or the first item when its id is not on offer. With an empty
        // list nothing is selected and selectedAvatarItem keeps its value.
        if ((FindItem(DataManager.GetDataModel().social.avatarId) ?? userAvatarItemControllers.FirstOrDefault()) is { } first) OnSelect(first);
    }

    /// <summary>The player has logged in while the list was open.</summary>
    /// <param name="isFirstLogin">Then the account's picture is chosen for him.</param>
    public void InitFacebookAvatar(bool isFirstLogin)
    {
        const int own = (int)USER_AVATAR_TYPE.FACEBOOK;
        // Repeated calls add no second item. Without a sign-in or a row in the table, list and
        // selection also stay as they are.
        if (FindItem(own) != null || !IsOffered(USER_AVATAR_TYPE.FACEBOOK) || GameConfigManager.Instance.tableUserAvatar.GetUserAvatarData(own) is not { } avatar)
            return;
        var item = CreateAvatarItem(avatar);
        item.Node.Index = 0;
        // After a later login the stored avatar wins, and the account's picture steps in when that
        // one is not in the list.
        OnSelect(isFirstLogin ? item : FindItem(DataManager.GetDataModel().social.avatarId) ?? item);
    }

    UserAvatarItemController? FindItem(int id) => userAvatarItemControllers.Find(item => item.datas.id == id);

    /// <summary>Only an account brings a picture of its own.</summary>
    static bool IsOffered(USER_AVATAR_TYPE type) =>
        type != USER_AVATAR_TYPE.APPLE && (type != USER_AVATAR_TYPE.FACEBOOK || DataLoginUtils.IsSignedIn);

    UserAvatarItemController CreateAvatarItem(UserAvatarData avatar)
    {
        var node = itemAvatar.Copy(content);
        UIUtils.Reset(node);
        node.Active = true;
        var item = node.Get<UserAvatarItemController>()!;
        item.Init(this, avatar);
        userAvatarItemControllers.Add(item);
        return item;
    }

    public void OnSelect(UserAvatarItemController item)
    {
        selectedAvatarItem = item;
        // Visits the whole list, so the mark of the former choice is removed in the same pass.
        foreach (var other in userAvatarItemControllers) other.ShowChosen(other.datas.id == item.datas.id);
    }
}
