using EventCT;

namespace SkilletStorm;

/// <summary>A player on the board of an event. The three best have a medal.</summary>
public sealed class RankingItem : Component
{
    [FromTemplate] Label txtRank = null!, txtName = null!, txtScore = null!;
    [FromTemplate] Image imgMedal = null!, iconTarget = null!;
    [FromTemplate] Node bgMe = null!;
    [FromTemplate] List<Sprite> medals = [];

    // A small board has neither.
    [FromTemplate] PlayerAvatar? avatar;
    [FromTemplate] Button? btnGift;

    ItemRanking shown = new();
    RankingList? list;

    protected override void OnCreated() => btnGift?.Clicked.Add(() => list?.ShowReward(btnGift.Node, shown));

    public void Show(ItemRanking item, RankingList list)
    {
        (shown, this.list) = (item, list);
        var isMe = item.userId == DataLoginUtils.SyncUserId;
        bgMe.Active = isMe;
        imgMedal.Node.Active = item.rank > 0 && item.rank <= medals.Count;
        if (imgMedal.Node.Active) imgMedal.Sprite = medals[item.rank - 1];
        txtRank.Node.Active = !imgMedal.Node.Active;
        txtRank.Text = item.rank > 0 ? DataUtils.Key(item.rank) : "-";
        txtScore.Text = DataUtils.Key(item.score);
        iconTarget.Sprite = list.Icon;
        ShowPlayer(item.userId, isMe);
        if (btnGift == null) return;
        btnGift.Node.Active = item.HasReward;
        btnGift.Node.Get<Image>()!.Sprite = item.gift;
    }

    void ShowPlayer(int userId, bool isMe)
    {
        // The player knows his own name before the server has told it.
        var member = SocialManager.dictMemberDatas.GetValueOrDefault(userId);
        txtName.Text = isMe ? DataLoginUtils.SyncFullName : member?.name ?? "";
        if (isMe) avatar?.ShowMe();
        else avatar?.Show(member);
    }
}
