namespace SkilletStorm;

/// <summary>Tells who invited the player.</summary>
public sealed partial class InviteNoticeController : UIPopWindows
{
    public MemberData? member { get; private set; }

    public void Init(MemberData? member) => this.member = member;
}
