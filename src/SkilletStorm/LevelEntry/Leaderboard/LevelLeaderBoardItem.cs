/*
 * Fills one row of a level's leaderboard from a member's data and its place, telling apart the
 * player, the chef and friends by comparing ids.
 */
namespace SkilletStorm;

/// <summary>A player on the board of a level.</summary>
public sealed class LevelLeaderBoardItem : Component
{
    public const int NoScore = -1;

    [FromTemplate] Label txtRank = null!, txtName = null!, txtScore = null!;
    [FromTemplate] Node imgRankTop = null!, chef = null!, bgMe = null!;
    [FromTemplate] PlayerAvatar avatar = null!;

    /// <param name="idx">The place, from 0.</param>
    public void Init(MemberData memberData, int idx)
    {
        // A score of -1 means no result, so such a row shows "N/A" even at idx 0, while a scored
        // row at idx 0 shows the top image and one at idx 3 shows "4".
        var isPlaced = memberData.score != NoScore;
        txtRank.Text = isPlaced ? (idx + 1).ToShown() : "N/A";
        txtScore.Text = isPlaced ? memberData.score.ToShown() : "N/A";
        imgRankTop.Active = idx == 0 && isPlaced;
        txtRank.Node.Active = !imgRankTop.Active;
        bgMe.Active = memberData.id == DataLoginUtils.SyncUserId;
        chef.Active = memberData.id == LevelBoard.Chef;
        avatar.Node.Active = !chef.Active;
        if (chef.Active) txtName.SetTextI18n("GamePlay/CHEF");
        else if (bgMe.Active)
        {
            txtName.Text = DataLoginUtils.SyncFullName;
            avatar.ShowMe();
        }
        else
        {
            // The social list is preferred over the row's own data, and a missing name becomes
            // "...".
            var known = SocialManager.dictMemberDatas.GetValueOrDefault(memberData.id) ?? memberData;
            txtName.Text = string.IsNullOrEmpty(known.name) ? "..." : known.name;
            avatar.Show(known);
        }
    }
}
