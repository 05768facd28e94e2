namespace SkilletStorm;

/// <summary>
/// The teams' popup. Who has no team finds one or founds one here; members talk and help each other. Closing only hides it, so that the
/// chat and the lists are there at once the next time.
/// </summary>
public sealed partial class SocialController : UIPopWindows
{
    const string About = "Prefabs/UI/Map/social/UITeamAbout";

    readonly List<SocialTabController> listSocialTab = [];
    readonly List<SocialBtn> socialButtons = [];

    [FromTemplate] TeamCard objJoined = null!;
    [FromTemplate] Node notJoin = null!, firstGift = null!, flyParent = null!;
    [FromTemplate] Button btnInforTeam = null!;
    [FromTemplate] TutSocialController tutorials = null!;

    /// <summary>How many members wait for help that the player can give.</summary>
    [FromTemplate] Node redDot = null!;
    [FromTemplate] Label txtRedDot = null!;

    /// <summary>The gift for joining a team lies over the popup; what is new is seen after it.</summary>
    bool hasGiftBox;

    bool showedTopBarGem;

    static SocialController() => StageHost.Stopped += () => Instance = null;

    public static SocialController? Instance { get; private set; }

    public SOCIAL_TAB currentTab { get; private set; } = SOCIAL_TAB.CHAT;

    public override bool IsPoolUI() => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        Node.AllBelow(listSocialTab, true);
        Node.AllBelow(socialButtons, true);
        foreach (var button in socialButtons)
            button.Button.Clicked.Add(() => OnClickBtnSocial(button.tab, new TeamData { random_avatar = 1 }));
        btnInforTeam.Clicked.Add(OnClickBtnAbout);
        EventManager.onTeamDataEvent += OnNewTeamDataEvent;
        EventManager.onTeamEditEvent += ShowTeam;
        EventManager.onNewMsgRecieveEvent += OnNewMsgRecievedEvent;
        EventManager.onTeamMorderatorChange += OnTeamModeratorChangeEvent;
        EventManager.onChatUpdateRedDot += UpdateRedDot;
        InternetManager.onNetWorkStateEvent += OnNetworkChanged;
    }

    protected override void OnDestroyed()
    {
        EventManager.onTeamDataEvent -= OnNewTeamDataEvent;
        EventManager.onTeamEditEvent -= ShowTeam;
        EventManager.onNewMsgRecieveEvent -= OnNewMsgRecievedEvent;
        EventManager.onTeamMorderatorChange -= OnTeamModeratorChangeEvent;
        EventManager.onChatUpdateRedDot -= UpdateRedDot;
        InternetManager.onNetWorkStateEvent -= OnNetworkChanged;
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    /// <summary>Screens that it leads to open it anew; whoever waits for its end still does.</summary>
    public override void Init(string popupName, object? args, Action? onShowCallBack, Action? onHideCallBack) =>
        base.Init(popupName, args, onShowCallBack, onHideCallBack ?? (Node.Active ? this.onHideCallBack : null));

    /// <summary>However it goes.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        hasGiftBox = false;
        ShowTopBarGem(false);
        SocialHelper.SetLastSeenMsgOfFriend();
        SocialHelper.ResetChatNewMessage();
        EventManager.RaiseOnChatUpdateRedDot();
    }

    public override void OnShow()
    {
        base.OnShow();
        InitData();
    }

    void InitData()
    {
        ShowTeam();
        UpdateRedDot();
        OpenTab(args as SocialTabData);
    }

    /// <summary>A page that is only for members, or only for others, stays away from the rest.</summary>
    bool Offers(SOCIAL_TAB tab) => socialButtons.Exists(button => button.tab == tab && button.IsFor(SocialManager.Instance.IsJoinTeam()));

    void ShowTeam()
    {
        var hasTeam = SocialManager.Instance.IsJoinTeam();
        foreach (var button in socialButtons) button.Node.Active = button.IsFor(hasTeam);
        (objJoined.Node.Active, notJoin.Active, firstGift.Active) = (hasTeam, !hasTeam, !SocialManager.IsJoinAnyTeamEver());
        if (!hasTeam) return;
        var team = SocialManager.GetMyTeamData2();
        objJoined.Show(team);
        Social.API.FetchTeamInfo(team.id, answer =>
        {
            if (answer.Has(out var found) && this.IsAlive()) ShowCard(found.Team);
        });
    }

    /// <summary>As the server has just described it. The answer may be late, and the player in another team by now.</summary>
    public void ShowCard(TeamData team)
    {
        if (SocialManager.GetMyTeamData2().id == team.id) objJoined.Show(team);
    }

    /// <summary>The player may have found or lost his team since this page was asked for.</summary>
    public void OpenTab(SocialTabData? data)
    {
        if (data != null && Offers(data.tab)) OnClickBtnSocial(data.tab, data.data);
        else OnClickBtnSocial(SocialManager.Instance.IsJoinTeam() ? SOCIAL_TAB.CHAT : SOCIAL_TAB.JOIN_TEAM, new TeamData { random_avatar = 1 });
    }

    public void OpenTab(SOCIAL_TAB tab) => OnClickBtnSocial(tab, null);

    public void OnClickBtnSocial(SOCIAL_TAB tab, object? data)
    {
        if (SocialManager.needShowNotify && SocialManager.GetMyTeamData2().IsJoinedTeamOrRequestJoinTeam()) // the game may not know of it yet
        {
            SocialManager.needShowNotify = false;
            hasGiftBox = SocialManager.HasGiftBoxJoinTeam(SocialManager.GetMyTeamData(), null);
        }
        currentTab = tab;
        foreach (var button in socialButtons)
            if (button.tab == tab) button.OnSelect();
            else button.OnDis();
        AudioManager.Instance.PlaySoundBtn();
        var isCovered = hasGiftBox && tab is SOCIAL_TAB.CHAT or SOCIAL_TAB.GUILD_QUEST;
        foreach (var page in listSocialTab) page.Node.Active = page.tab == tab && !isCovered;
        if (isCovered) return;
        var shown = listSocialTab.Find(page => page.tab == tab);
        ShowTopBarGem(shown is { NeedsGems: true });
        shown?.Init(data);
        GameAnalyticManager.TrackPosition(shown?.PositionCode ?? "");
        tutorials.Show(tab);
    }

    /// <summary>The player has taken the gift for joining a team, and sees what it covered.</summary>
    public void OnGiftTaken()
    {
        hasGiftBox = false;
        if (Node.Active) OnClickBtnSocial(currentTab, null);
    }

    /// <summary>The bar keeps a pile of what it showed: each showing is taken back once.</summary>
    void ShowTopBarGem(bool isOn)
    {
        if (showedTopBarGem == isOn || !UITopbarManager.IsInstanced) return;
        showedTopBarGem = isOn;
        if (isOn) UITopbarManager.Instance.ShowTopBarGem();
        else UITopbarManager.Instance.UpdateTopBarState();
    }

    static void OnClickBtnAbout()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(About);
    }

    public void ShowJoinTeamMsg() => TipText.Create(flyParent, TipDirection.Up, "Social/joined_team_success",
        textParams: new() { ["TEAM_NAME"] = SocialManager.GetMyTeamData2().name }, textWidth: 400, timeFly: 2);

    /// <summary>For screens that take its place.</summary>
    public void HideBack() => OnClickBtnClose();

    /// <summary>Whoever joined, left or was sent away sees other pages.</summary>
    void OnNewTeamDataEvent(TeamData? before, TeamData? now)
    {
        var isOtherTeam = SocialManager.IsTeamDiff(before, now);
        if (isOtherTeam) listSocialTab.ForEach(page => page.ResetData());
        OneSignalController.Instance.SendTag("TEAM_ID", DataUtils.Key(SocialManager.GetMyTeamData2().id));
        if (!Node.Active) return;
        ShowTeam();
        if (Offers(currentTab))
        {
            if (isOtherTeam) ReloadPage();
        }
        // Whoever has just joined comes here anew, with the gift for it on top.
        else if (!SocialManager.needShowNotify || !PopupManager.Instance.IsActivePopup<TeamDetailController>()) InitData();
    }

    void UpdateRedDot()
    {
        var waiting = SocialHelper.GetMessageRequestCount();
        redDot.Active = waiting > 0;
        txtRedDot.Text = DataUtils.Key(waiting);
    }

    void OnNewMsgRecievedEvent(MessageData message)
    {
        if (!Node.Active || message.Kind is not (MESSAGE_TYPE.MEMBER_JOIN or MESSAGE_TYPE.MEMBER_LEFT)) return;
        // The list of the members brings the card with it.
        if (currentTab == SOCIAL_TAB.MY_TEAM) ReloadPage();
        else ShowTeam();
    }

    /// <summary>The members are others now. Their leader may have decided that in a popup above their list.</summary>
    void OnTeamModeratorChangeEvent()
    {
        if (Node.Active && currentTab == SOCIAL_TAB.MY_TEAM) ReloadPage();
    }

    void OnNetworkChanged(NetStatus status)
    {
        if (status == NetStatus.NetVerified && Node.Active) ReloadPage();
    }

    void ReloadPage() => listSocialTab.Find(page => page.Node.Active)?.TryReConnectToInit();
}
