namespace SkilletStorm;

/// <summary>What is to be known of a team: the template "Prefabs/UI/Map/social/Parts/TeamCard".</summary>
public sealed class TeamCard : Component
{
    [FromTemplate] Image imgAvatar = null!;
    [FromTemplate] Label txtName = null!, txtMembers = null!, txtScores = null!, txtHelpHeart = null!;
    [FromTemplate] Label? txtDes, txtType, txtRequireStars;
    [FromTemplate] Image? imgLeague;
    [FromTemplate] Node? requireRoot;

    public static string TermOf(int type) => type == (int)TEAM_TYPE.CLOSED ? "Social/TEAM_TYPE_PRIVATE" : "Social/TEAM_TYPE_PUBLIC";

    public void Show(TeamData team)
    {
        imgAvatar.Sprite = SocialResouces.GetTeamAvatarSprite(team.avatar_id);
        var league = ResourceManager.LoadTeamAvatarSprite($"league{team.league_id}");
        imgLeague?.Sprite = league;
        imgLeague?.Node.Active = league != null;
        txtName.Text = team.name;
        txtMembers.Text = team.GetMemberText();
        txtScores.Text = DataUtils.Key(team.score);
        txtHelpHeart.Text = DataUtils.Key(team.GetTotalAssistPoints());
        txtDes?.Text = team.description;
        txtDes?.Node.Active = team.description != "";
        txtType.SetTextI18n(TermOf(team.type));
        requireRoot?.Active = team.require_star > 0;
        txtRequireStars?.SetTextI18n("Social/AT_LEAST", new Dictionary<string, string> { ["STARS"] = DataUtils.Key(team.require_star) });
    }
}
