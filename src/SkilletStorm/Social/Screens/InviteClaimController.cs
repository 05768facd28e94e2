namespace SkilletStorm;

/// <summary>Rewards for players who came through an invitation.</summary>
public sealed partial class InviteClaimController : UIPopWindows
{
    public List<int>? ids { get; private set; }

    public void Init(List<int>? ids) => this.ids = ids;
}
