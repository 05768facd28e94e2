using System.Collections;
using Hearthkit;

namespace SkilletStorm;

/// <summary>
/// The pictures of players and the emblems of teams. A player's picture comes with the game, or from the account with which he signs in:
/// then it is fetched once and kept for some days.
/// </summary>
public sealed partial class SocialResouces : SingletonTiny<SocialResouces>
{
    const string Nobody = "avt_default", NoTeam = "team_default";
    const int Kept = 50, First = 1;

    /// <summary>Fetched pictures by the digest of their address.</summary>
    readonly Dictionary<string, Sprite> dictUserProfileAvatars = [];

    public SocialResouces() => EventManager.onLogoutEvent += ClearAvatarCache;

    // Emblems of teams.

    public static Sprite? GetDefaultTeamAvatar() => ResourceManager.LoadTeamAvatarSprite(NoTeam);

    public static Sprite? GetTeamAvatarSprite(int avatarId) =>
        GetTeamAvatarSprite(GameConfigManager.Instance.tableSocialAvatar.config?.Find(emblem => emblem.id == avatarId)?.icon);

    public static Sprite? GetTeamAvatarSprite(string? icon) =>
        (string.IsNullOrEmpty(icon) ? null : ResourceManager.LoadTeamAvatarSprite(icon)) ?? GetDefaultTeamAvatar();

    public static Sprite? GetCurrentTeamAvatar() => GetTeamAvatarSprite(SocialManager.GetMyTeamData2().avatar_id);

    // Pictures of players.

    public static Sprite? GetDefaultUserAvatar() => ResourceManager.LoadUserAvatarSprite(Nobody);

    /// <summary>An unknown name gives the picture of somebody who has chosen none.</summary>
    public static Sprite? GetProfileAvatarSprite(string? icon) =>
        (string.IsNullOrEmpty(icon) ? null : ResourceManager.LoadUserAvatarSprite(icon)) ?? GetDefaultUserAvatar();

    static Sprite? LoadLocalAvatar(int avatarId) => GetProfileAvatarSprite(GameConfigManager.Instance.tableUserAvatar.GetUserAvatarData(avatarId)?.icon);

    public void GetMyProfileAvatar(Action<Sprite?>? onLoaded)
    {
        var social = DataManager.GetDataModel().social;
        GetMemberAvatar(social.avatarId, social.avatarUrl, onLoaded);
    }

    /// <summary>A record without an id is nobody's, so that there is no picture to fetch for it.</summary>
    public void GetMemberAvatar(MemberData member, Action<Sprite?>? onLoaded)
    {
        if (member is { id: 0, avatar_id: < 0 }) onLoaded?.Invoke(GetDefaultUserAvatar());
        else GetMemberAvatar(member.avatar_id, member.avatar_url, onLoaded);
    }

    /// <summary>
    /// Answers at once, and a second time when a picture had to be fetched. For a picture on a screen take <see cref="PlayerAvatar"/>, which
    /// shows the right one also when its place in a list went to another player meanwhile.
    /// </summary>
    /// <param name="avatarId">Below 0: the picture lies at the address.</param>
    public void GetMemberAvatar(int avatarId, string? avatarUrl, Action<Sprite?>? onLoaded)
    {
        var isOutside = avatarId < 0 && !string.IsNullOrEmpty(avatarUrl);
        if (isOutside && dictUserProfileAvatars.GetValueOrDefault(Md5Utils.CreateMD5Hash(avatarUrl!)) is { } known)
        {
            onLoaded?.Invoke(known);
            return;
        }
        onLoaded?.Invoke(LoadLocalAvatar(avatarId < 0 && !isOutside ? First : avatarId));
        if (isOutside) DownloadCoroutineRunner.Instance.Run(LoadFaceBookOrGoogleAvatar(avatarUrl!, onLoaded));
    }

    IEnumerator LoadFaceBookOrGoogleAvatar(string avatarUrl, Action<Sprite?>? onLoaded)
    {
        var key = Md5Utils.CreateMD5Hash(avatarUrl);
        var path = Path.Combine(IOUtils.USER_PROFILE_AVATAR, key + ".jpg");
        var bytes = File.Exists(path) ? IOUtils.LoadCache(path) : null;
        if (bytes == null)
        {
            if (!Uri.TryCreate(avatarUrl, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) yield break;
            using var call = WebCall.Get(avatarUrl).Send();
            yield return call;
            if (call.Error != null) yield break;
            bytes = call.Bytes;
        }
        if (Texture.FromImage(bytes) is not { } texture) yield break;
        if (!File.Exists(path)) IOUtils.SaveCache(IOUtils.USER_PROFILE_AVATAR, key + ".jpg", bytes);
        var picture = new Sprite(texture, new Box(0, 0, texture.Width, texture.Height), new(0.5f));
        if (dictUserProfileAvatars.Count >= Kept) ClearAvatarCache();
        dictUserProfileAvatars[key] = picture;
        onLoaded?.Invoke(picture);
    }

    /// <summary>The files stay.</summary>
    public void ClearAvatarCache() => dictUserProfileAvatars.Clear();
}
