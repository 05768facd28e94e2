/*
 * Fills one line of an event's board, for a player or for a team, into the labels, pictures and
 * buttons that its template has. RankingList calls Show for the rows it builds and for the pinned
 * line, and again when member or team data arrive, so names still unknown at first are filled in
 * later. Clicks are wired once and go back to the list with the item shown last.
 */
using EventCT;

namespace SkilletStorm;

/// <summary>A player or a team on the board of an event. The three best have a medal.</summary>
public sealed class RankingItem : Component
{
    [FromTemplate] Label txtRank = null!, txtName = null!, txtScore = null!;
    [FromTemplate] Image imgMedal = null!, iconTarget = null!;
    [FromTemplate] Node bgMe = null!;
    [FromTemplate] List<Sprite> medals = [];

    // A small board has none of them.
    [FromTemplate] PlayerAvatar? avatar;
    [FromTemplate] Button? btnGift, btnInvite, btnTap;
    [FromTemplate] Node? imgUp, imgDown, giftLight, prize;

    // Only a board of players that has no gifts shows these.
    [FromTemplate] Label? txtTeam, txtCrowns;
    [FromTemplate] Image? imgTeam;

    // And only that of the best teams this.
    [FromTemplate] Label? txtAssists;

    ItemRanking shown = new();
    RankingList? list;

    protected override void OnCreated()
    {
        // The handlers read the fields at the click, not at wiring, so they follow the item shown
        // last; before the first Show the list is null and they do nothing.
        btnGift?.Clicked.Add(() => list?.ShowReward(btnGift.Node, shown));
        btnTap?.Clicked.Add(() => list?.Tapped?.Invoke(shown, btnTap.Node));
        // Once the invitation is sent the same line is drawn again: CanInvite now finds the player
        // among the invited, and the button goes.
        btnInvite?.Clicked.Add(() => list?.Invites.Invite(shown.userId, Node, () => Show(shown, list)));
    }

    /// <summary>
    /// Both arguments go into the fields first, because ShowPlayer and ShowTeam read them there.
    /// </summary>
    public void Show(ItemRanking item, RankingList list)
    {
        (shown, this.list) = (item, list);
        bgMe.Active = item.IsMe;
        // The smaller number keeps the index below inside the sprites: with 3 sprites and Medals
        // at 3, rank 3 takes medals[2] and rank 4 shows its number.
        imgMedal.Node.Active = item.rank > 0 && item.rank <= Math.Min(medals.Count, list.Medals);
        if (imgMedal.Node.Active) imgMedal.Sprite = medals[item.rank - 1];
        txtRank.Node.Active = !imgMedal.Node.Active;
        txtRank.Text = item.rank > 0 ? item.rank.ToShown() : "-";
        txtScore.Text = item.score.ToShown();
        (iconTarget.Sprite, iconTarget.Node.Active) = (list.Icon, list.Icon != null);
        btnTap?.Node.Active = list.Tapped != null;
        imgUp?.Active = item.move > 0;
        imgDown?.Active = item.move < 0;
        if (item.teamId > 0) ShowTeam(item.teamId);
        else ShowPlayer(item.userId, item.IsMe);
        if (btnGift == null) return;
        btnGift.Node.Active = item is { HasReward: true, isUnwrapped: false };
        giftLight?.Active = item.HasReward && item.IsMe;
        btnGift.Node.Get<Image>()!.Sprite = item.gift;
        prize?.Active = false;
        if (item is { isUnwrapped: true, reward_gift_list: [var first, ..] } && prize != null) RewardCell.Fill(prize, first);
    }

    void ShowPlayer(int userId, bool isMe)
    {
        // The player knows his own name before the server has told it.
        var member = shown.player ?? SocialManager.dictMemberDatas.GetValueOrDefault(userId);
        txtName.Text = isMe ? DataLoginUtils.SyncFullName : member?.name ?? "";
        if (isMe) avatar?.ShowMe();
        else avatar?.Show(member);
        // Without a profile there is nobody to check, so the button stays hidden until the data
        // are there.
        btnInvite?.Node.Active = member != null && list!.Invites.CanInvite(member, shown.isWithoutTeam);
        txtCrowns?.Text = shown.crowns.ToShown();
        imgTeam?.Node.Active = shown.team != null;
        if (shown.team is not { } team)
        {
            txtTeam.SetTextI18n("Social/no_team");
            return;
        }
        txtTeam?.Text = team.name;
        imgTeam?.Sprite = SocialResouces.GetTeamAvatarSprite(team.avatar_id);
    }

    void ShowTeam(int id)
    {
        var team = SocialManager.GetMyTeamData2() is var mine && mine.id == id ? mine : SocialManager.dictTeamDatas.GetValueOrDefault(id);
        txtName.Text = team?.name ?? I18nExtension.GetTextI18n("Loading");
        avatar?.ShowTeam(team?.avatar_id ?? 0);
        btnInvite?.Node.Active = false;
        txtAssists?.Text = shown.helpScore.ToShown();
    }
}
