namespace Social;

/// <summary>Shows the teams that invite the player.</summary>
public sealed partial class UISocialInviteJoinTeam : UIPopWindows
{
    public List<TeamData>? teams { get; private set; }

    public void Init(List<TeamData>? teams) => this.teams = teams;
}
