/*
 * Init fills a row with a team and the action for a tap; the row's own button and the join button
 * both end in OnClickBtnDetail, which runs that action only with internet. The nullable parts may
 * be missing from a template, and Init then passes over them.
 */
namespace SkilletStorm;

/// <summary>A team in any list: the style "team-row". A tap anywhere does the same.</summary>
public sealed class TeamItemController : Component
{
    [FromTemplate] PlaceMark place = null!;
    [FromTemplate] Image imgAvatar = null!;
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Label txtDes = null!, txtScores = null!, txtMembers = null!;
    [FromTemplate] Label? txtRequireStars;
    [FromTemplate] Node? requireRoot;
    [FromTemplate] Button? btnJoin;
    [FromTemplate] Sprite sprBgNormal = null!, sprBgMine = null!;

    Action? callBack;

    public TeamData teamData { get; private set; } = new();

    /// <summary>
    /// Membership is asked first, so a player without a team has no row marked as his.
    /// </summary>
    public bool IsMine => SocialManager.Instance.IsJoinTeam() && SocialManager.GetMyTeamData2().id == teamData.id;

    /// <param name="rank">0 is the first.</param>
    public void Init(TeamData data, int rank, Action? callBack)
    {
        (teamData, this.callBack) = (data, callBack);
        place.Show(rank);
        imgAvatar.Sprite = SocialResouces.GetTeamAvatarSprite(data.avatar_id);
        txtName.Text = data.name;
        TeamCard.Describe(txtDes, data);
        txtMembers.Text = data.GetMemberText();
        txtScores.Text = data.score.ToShown();
        txtRequireStars?.Text = data.require_star.ToShown();
        requireRoot?.Active = data.require_star > 0;
        // IsMine compares teamData, so this has to follow its assignment at the top.
        Node.Get<Image>()?.Sprite = IsMine ? sprBgMine : sprBgNormal;
        btnJoin?.Node.Active = !IsMine;
    }

    protected override void OnCreated()
    {
        // Hooked up once; Init only swaps callBack, so filling a row again adds no second handler.
        Node.Get<Button>()?.Clicked.Add(OnClickBtnDetail);
        btnJoin?.Clicked.Add(OnClickBtnDetail);
    }

    void OnClickBtnDetail()
    {
        // A row without an action stays silent, even offline.
        if (callBack == null) return;
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) callBack();
        else UIUtils.NoInternetNotice();
    }
}
