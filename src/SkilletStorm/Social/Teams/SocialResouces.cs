using Hearthkit;

namespace SkilletStorm;


/// <summary>The players' pictures. Without a server nobody has one; the screens keep their plain picture.</summary>
public sealed partial class SocialResouces : SingletonTiny<SocialResouces>
{
    public void GetMyProfileAvatar(Action<Sprite?>? onLoaded) => onLoaded?.Invoke(null);

    public void GetMemberAvatar(MemberData member, Action<Sprite?>? onLoaded) => onLoaded?.Invoke(null);
}
