namespace SkilletStorm;

/// <summary>
/// A player in any list: the style "player-row". The player himself stands out. Children of a value's name switch it on: "starRoot",
/// "helpRoot", "scoreEventRoot" and "giftRoot", what his place in an event pays.
/// </summary>
public class MemberItemController : Component
{
    [FromTemplate] PlaceMark place = null!;
    [FromTemplate] PlayerAvatar avatar = null!;
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Label txtLeader = null!, txtHelpPoints = null!, txtStars = null!, txtScoreEvent = null!, txtQuantity = null!;
    [FromTemplate] Node starRoot = null!, helpRoot = null!, scoreEventRoot = null!, giftRoot = null!;
    [FromTemplate] Image imgTarget = null!, imgGift = null!;
    [FromTemplate] Sprite sprBgNormal = null!, sprBgMe = null!;

    Action? onClickCallBack;

    public MemberData memberData { get; private set; } = new();

    public bool IsMe => memberData.id == DataLoginUtils.SyncUserId;

    /// <param name="rank">0 is the first; below 0 there is no place to show.</param>
    /// <param name="isInQuest">Whoever did nothing for it has a score too.</param>
    public virtual void Init(MemberData data, int rank, bool isInQuest = false)
    {
        memberData = data;
        place.Show(rank);
        avatar.Show(data);
        txtName.Text = data.name;
        Node.Get<Image>()?.Sprite = IsMe ? sprBgMe : sprBgNormal;
        txtLeader.Node.Active = data.member_role != MemberRole.Member;
        if (data.member_role != MemberRole.Member) txtLeader.SetTextI18n(data.IsLeader() ? "Social/LEADER" : "Social/MODERATOR");
        txtHelpPoints.Text = data.help_point.ToShown();
        txtStars.Text = data.star.ToShown();
        starRoot.Active = true;
        scoreEventRoot.Active = false;
        if (isInQuest || data.rankingData != null) ShowScore(data.rankingData?.score ?? 0, Social.Guild.GuildQuestManager.CurrentIcon);
        ShowGift(data.rankingData?.GetRewards().FirstOrDefault());
    }

    void ShowGift(GameRewardItem? gift)
    {
        giftRoot.Active = gift != null;
        if (gift == null) return;
        txtQuantity.Text = gift.GetQuantityText();
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(gift, false), sprite => imgGift.Sprite = sprite);
    }

    /// <summary>What the player has reached in an event, in place of the stars.</summary>
    public void ShowScore(int score, Sprite? icon = null)
    {
        starRoot.Active = false;
        scoreEventRoot.Active = true;
        txtScoreEvent.Text = score.ToShown();
        if (icon != null) imgTarget.Sprite = icon;
    }

    public void HideHelp() => helpRoot.Active = false;

    /// <summary>Rows are used again: nothing takes the action of the last one away.</summary>
    public void SetClickAction(Action? onClick) => onClickCallBack = onClick;

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(() => onClickCallBack?.Invoke());
}
