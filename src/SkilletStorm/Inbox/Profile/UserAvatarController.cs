namespace SkilletStorm;

/// <summary>The pictures to choose from.</summary>
public sealed class UserAvatarController : Component
{
    [FromTemplate] Node itemAvatar = null!, content = null!;

    readonly List<UserAvatarItemController> userAvatarItemControllers = [];

    public UserAvatarItemController? selectedAvatarItem { get; private set; }

    public void InitScrollView()
    {
        foreach (var avatar in GameConfigManager.Instance.tableUserAvatar.config ?? [])
            if (IsOffered((USER_AVATAR_TYPE)avatar.id)) CreateAvatarItem(avatar);
        var chosen = DataManager.GetDataModel().social.avatarId;
        if ((userAvatarItemControllers.Find(item => item.datas.id == chosen) ?? userAvatarItemControllers.FirstOrDefault()) is { } first) OnSelect(first);
    }

    /// <summary>Only an account brings a picture of its own.</summary>
    static bool IsOffered(USER_AVATAR_TYPE type) =>
        type != USER_AVATAR_TYPE.APPLE && (type != USER_AVATAR_TYPE.FACEBOOK || DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK);

    void CreateAvatarItem(UserAvatarData avatar)
    {
        var node = itemAvatar.Copy(content);
        UIUtils.Reset(node);
        node.Active = true;
        var item = node.Get<UserAvatarItemController>()!;
        item.Init(this, avatar);
        userAvatarItemControllers.Add(item);
    }

    public void OnSelect(UserAvatarItemController item)
    {
        selectedAvatarItem = item;
        foreach (var other in userAvatarItemControllers) other.ShowChosen(other.datas.id == item.datas.id);
    }
}
