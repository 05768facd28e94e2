namespace SkilletStorm;

/// <summary>The chef explains each page of the teams' popup once, when it opens for the first time. A tap anywhere goes on.</summary>
public sealed class TutSocialController : Component
{
    [FromTemplate] Button btnFinish = null!;
    [FromTemplate] Label txtTut = null!;

    protected override void OnCreated() => btnFinish.Clicked.Add(HideAllTut);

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
        var done = DataManager.GetDataModel().tutorial;
        if (done.GetInt(flag) != 0 || TutorialMapManager.Instance?.CheckHasCurrentTutorial() == true) return;
        done.SetInt(flag, 1);
        txtTut.SetTextI18n("Social/tut_" + flag);
        btnFinish.Node.Active = true;
        GameAnalyticManager.TrackEvent(trackedAs);
    }

    public void HideAllTut() => btnFinish.Node.Active = false;
}
