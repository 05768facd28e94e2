namespace SkilletStorm;

/// <summary>A player's picture in its frame: the style "avatar".</summary>
public sealed class PlayerAvatar : Component
{
    [FromTemplate] Image imgAvatar = null!;

    int shown;

    public void Show(MemberData? member) => Show(onLoaded => SocialResouces.Instance.GetMemberAvatar(member ?? new(), onLoaded));

    /// <param name="avatarId">Below 0: the picture lies at the address.</param>
    public void Show(int avatarId, string? avatarUrl) => Show(onLoaded => SocialResouces.Instance.GetMemberAvatar(avatarId, avatarUrl, onLoaded));

    void Show(Action<Action<Sprite?>> load)
    {
        var mine = ++shown;
        load(picture =>
        {
            if (mine == shown && this.IsAlive()) imgAvatar.Sprite = picture;
        });
    }

    /// <summary>A team's emblem in its place.</summary>
    public void ShowTeam(int emblem)
    {
        shown++;
        imgAvatar.Sprite = SocialResouces.GetTeamAvatarSprite(emblem);
    }

    public void ShowMe()
    {
        var social = DataManager.GetDataModel().social;
        Show(social.avatarId, social.avatarUrl);
    }
}
