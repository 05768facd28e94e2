using Hearthkit;

namespace SkilletStorm;

/// <summary>The players' pictures. Those from outside accounts need a server; the game's own are always here.</summary>
public sealed partial class SocialResouces : SingletonTiny<SocialResouces>
{
    const string DefaultAvatar = "avt_default";

    public void GetMyProfileAvatar(Action<Sprite?>? onLoaded) => onLoaded?.Invoke(LocalAvatar(DataManager.GetDataModel().social.avatarId));

    public void GetMemberAvatar(MemberData member, Action<Sprite?>? onLoaded) => onLoaded?.Invoke(LocalAvatar(member.avatar_id));

    static Sprite? LocalAvatar(int avatarId) => GetProfileAvatarSprite(GameConfigManager.Instance.tableUserAvatar.GetUserAvatarData(avatarId)?.icon);

    /// <summary>An unknown name gives the picture of somebody who has chosen none.</summary>
    public static Sprite? GetProfileAvatarSprite(string? icon) =>
        (string.IsNullOrEmpty(icon) ? null : ResourceManager.LoadUserAvatarSprite(icon)) ?? ResourceManager.LoadUserAvatarSprite(DefaultAvatar);

    /// <summary>The emblem of a team.</summary>
    public static Sprite? GetTeamAvatarSprite(int avatarId) =>
        GameConfigManager.Instance.tableSocialAvatar.config?.Find(emblem => emblem.id == avatarId)?.icon is { } icon
            ? ResourceManager.LoadTeamAvatarSprite(icon) : null;
}
