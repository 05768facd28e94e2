namespace SkilletStorm;

/// <summary>A team with its members.</summary>
public sealed partial class TeamDetailController : UIPopWindows
{
    public void SetData(TeamData team, List<MemberData> members)
    {
    }

    /// <summary>Only to look at.</summary>
    public void HideAllButtons()
    {
    }
}
