namespace SkilletStorm;

/// <summary>Chooses the emblem of a team that is being made or changed, and leads back there.</summary>
public sealed class SocialAvatarController : UIPopWindows
{
    const string Edit = "Prefabs/UI/Map/social/UITeamEdit";

    [FromTemplate] Button btnConfirm = null!;
    [FromTemplate] Node emblemItem = null!;
    [FromTemplate] Scroll scrollEmblems = null!;

    readonly List<(int Id, Node Node)> emblems = [];
    TeamData teamData = new();
    bool createTeamTab;

    public int currentAvatarID { get; private set; } = -1;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnConfirm.Clicked.Add(OnClickBtnConfirm);
    }

    /// <param name="createTeamTab">The team is new.</param>
    public void InitData(bool createTeamTab)
    {
        this.createTeamTab = createTeamTab;
        teamData = args as TeamData ?? teamData;
        // Flags are many and look alike: they come last.
        foreach (var emblem in (GameConfigManager.Instance.tableSocialAvatar.config ?? []).OrderBy(emblem => (emblem.is_flag, emblem.id))) Add(emblem);
        if (emblems.Count == 0) return;
        var chosen = Math.Max(0, emblems.FindIndex(emblem => emblem.Id == teamData.avatar_id));
        Choose(emblems[chosen].Id);
        Layout.Rebuild(scrollEmblems.Content);
        scrollEmblems.Position = new(0, 1 - (float)chosen / emblems.Count);
    }

    void Add(SocialAvatarData emblem)
    {
        var node = emblemItem.Copy(emblemItem.Parent);
        node.Active = true;
        node.Find("imgIcon")!.Get<Image>()!.Sprite = SocialResouces.GetTeamAvatarSprite(emblem.icon);
        node.Get<Button>()!.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Choose(emblem.id);
        });
        emblems.Add((emblem.id, node));
    }

    void Choose(int id)
    {
        currentAvatarID = id;
        foreach (var emblem in emblems) emblem.Node.Find("imgMark")!.Active = emblem.Id == id;
    }

    void OnClickBtnConfirm()
    {
        teamData.avatar_id = currentAvatarID;
        OnClickBtnClose();
    }

    /// <summary>Back to the team, with the emblem it has now.</summary>
    public override void OnClickBtnClose()
    {
        base.OnClickBtnClose();
        teamData.random_avatar = 0;
        SocialTabData page = new() { tab = SOCIAL_TAB.CREATE_TEAM, data = teamData };
        if (!createTeamTab) PopupManager.Instance.OpenPopupWindows(Edit, args: teamData);
        else if (UIUtils.IsSocialOpen) SocialController.Instance!.OpenTab(page); // opened anew it would lie over the counter of the gems
        else UIUtils.OpenSocial(page);
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
