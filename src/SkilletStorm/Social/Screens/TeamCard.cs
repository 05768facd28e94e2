/*
 * Fills the card's template from one TeamData. Show writes the labels, pictures and star
 * requirement anew, so a card can be given another team; the league panel keeps its state between
 * teams, except that a team without a league picture closes it. TermOf and Describe are static, so
 * other screens can word a team the same way without a card.
 */
namespace SkilletStorm;

/// <summary>What is to be known of a team: the template "Prefabs/UI/Map/social/Parts/TeamCard".</summary>
public sealed class TeamCard : Component
{
    [FromTemplate] Image imgAvatar = null!, imgType = null!;
    [FromTemplate] Sprite spriteOpen = null!, spriteClosed = null!;
    [FromTemplate] Label txtName = null!, txtMembers = null!, txtScores = null!, txtHelpHeart = null!;
    [FromTemplate] Label txtDes = null!, txtType = null!, txtRequireStars = null!;
    [FromTemplate] Button btnLeague = null!;
    [FromTemplate] Node leagueInfor = null!;
    [FromTemplate] Label txtLeague = null!;
    [FromTemplate] Node requireRoot = null!;

    public static string TermOf(int type) => type == (int)TEAM_TYPE.CLOSED ? "Social/TEAM_TYPE_PRIVATE" : "Social/TEAM_TYPE_PUBLIC";

    /// <summary>Made-up teams speak the player's language. What people write stays as it is.</summary>
    public static void Describe(Label txtDes, TeamData team)
    {
        // A motto is a translation key and wins over the description, which is shown as typed.
        if (team.motto != "") txtDes.SetTextI18n(team.motto);
        else txtDes.Text = team.description;
        txtDes.Node.Active = team.motto + team.description != "";
    }

    public void Show(TeamData team)
    {
        imgAvatar.Sprite = SocialResouces.GetTeamAvatarSprite(team.avatar_id);
        var league = ResourceManager.LoadTeamAvatarSprite($"league{team.league_id}");
        btnLeague.Node.Get<Image>()!.Sprite = league;
        // Without a league picture the badge goes, and with it the click that toggles the league
        // panel. That is why the panel is closed below: left open, it would show the previous
        // team's league.
        btnLeague.Node.Active = league != null;
        if (league != null) txtLeague.SetTextI18n($"Event/ev_gq_group{team.league_id}");
        else leagueInfor.Active = false;
        txtName.Text = team.name;
        txtMembers.Text = team.GetMemberText();
        txtScores.Text = team.score.ToShown();
        txtHelpHeart.Text = team.GetTotalAssistPoints().ToShown();
        Describe(txtDes, team);
        txtType.SetTextI18n(TermOf(team.type));
        imgType.Sprite = team.type == (int)TEAM_TYPE.CLOSED ? spriteClosed : spriteOpen;
        // A requirement of 0 hides the whole block, so the text set next is seen only from 1 star
        // on.
        requireRoot.Active = team.require_star > 0;
        txtRequireStars.SetTextI18n("Social/AT_LEAST", new Dictionary<string, string> { ["STARS"] = team.require_star.ToShown() });
    }

    protected override void OnCreated() => btnLeague.Clicked.Add(OnClickBtnLeague);

    void OnClickBtnLeague()
    {
        AudioManager.Instance.PlaySoundBtn();
        leagueInfor.Active = !leagueInfor.Active;
    }
}
