namespace SkilletStorm;

/// <summary>The chef explains each page of the teams' popup once, when it opens for the first time. A tap anywhere goes on.</summary>
public sealed class TutSocialController : Component
{
    [FromTemplate] Button btnFinish = null!;
    [FromTemplate] Label txtTut = null!;

    /// <summary>What the chef explains now.</summary>
    string explained = "";

    static DataManagerBase Done => DataManager.GetDataModel().tutorial;

    protected override void OnCreated() => btnFinish.Clicked.Add(OnRead);

    public void Show(SOCIAL_TAB tab)
    {
        HideAllTut();
        switch (tab)
        {
            case SOCIAL_TAB.JOIN_TEAM: ShowTutJoinTeam(); break;
            case SOCIAL_TAB.CREATE_TEAM: ShowTutCreatTeam(); break;
            case SOCIAL_TAB.TOP_TEAM: ShowTutTopTeam(); break;
            case SOCIAL_TAB.LEADERBOARD: ShowTutFB(); break;
            case SOCIAL_TAB.CHAT: ShowTutChat(); break;
            case SOCIAL_TAB.MY_TEAM: ShowTutMyTeam(); break;
        }
    }

    public void ShowTutJoinTeam() => Show("join_team", "TeamTutJoinTeam");
    public void ShowTutCreatTeam() => Show("creat_team", "TeamTutCreateTeam");
    public void ShowTutTopTeam() => Show("top_team", "TeamTutTopTeam");
    public void ShowTutFB() => Show("fb", "TeamTutFB");
    public void ShowTutFBConnect() => Show("fb_connect", "TeamTutConnectFB");
    public void ShowTutChat() => Show("chat", "TeamTutChat");
    public void ShowTutMyTeam() => Show("my_team", "TeamTutMyTeam");

    void Show(string flag, string trackedAs)
    {
        if (Done.GetInt(flag) != 0 || TutorialMapManager.Instance?.CheckHasCurrentTutorial() == true) return;
        explained = flag;
        txtTut.SetTextI18n("Social/tut_" + flag);
        btnFinish.Node.Active = true;
        GameAnalyticManager.TrackEvent(trackedAs);
    }

    /// <summary>Another popup may have covered it until now: only a tap tells that it was seen.</summary>
    void OnRead()
    {
        Done.SetInt(explained, 1);
        HideAllTut();
    }

    public void HideAllTut() => btnFinish.Node.Active = false;
}
