namespace SkilletStorm;

/// <summary>A player with picture and name, as soon as the server has told them.</summary>
public sealed class InviteClaimItem : Component
{
    [FromTemplate] Image imgAvatar = null!;
    [FromTemplate] Label txtName = null!;

    public void SetData(MemberData member)
    {
        txtName.Text = member.name ?? "";
        SocialResouces.Instance.GetMemberAvatar(member, picture =>
        {
            if (imgAvatar.IsAlive() && picture != null) imgAvatar.Sprite = picture;
        });
    }
}
