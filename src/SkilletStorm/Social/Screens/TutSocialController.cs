namespace SkilletStorm;

/// <summary>The chef explains each page of the teams' popup once, when it opens for the first time. A tap anywhere goes on.</summary>
public sealed class TutSocialController : Component
{
    static readonly Dictionary<SOCIAL_TAB, (string Flag, string Event)> tutorials = new()
    {
        [SOCIAL_TAB.JOIN_TEAM] = ("join_team", "TeamTutJoinTeam"), [SOCIAL_TAB.CREATE_TEAM] = ("creat_team", "TeamTutCreateTeam"),
        [SOCIAL_TAB.TOP_TEAM] = ("top_team", "TeamTutTopTeam"), [SOCIAL_TAB.LEADERBOARD] = ("fb", "TeamTutFB"),
        [SOCIAL_TAB.CHAT] = ("chat", "TeamTutChat"), [SOCIAL_TAB.MY_TEAM] = ("my_team", "TeamTutMyTeam"),
    };

    [FromTemplate] Button btnFinish = null!;
    [FromTemplate] Label txtTut = null!;

    protected override void OnCreated() => btnFinish.Clicked.Add(HideAllTut);

    public void Show(SOCIAL_TAB tab)
    {
        HideAllTut();
        var done = DataManager.GetDataModel().tutorial;
        if (!tutorials.TryGetValue(tab, out var tutorial) || done.GetInt(tutorial.Flag) != 0 || TutorialMapManager.Instance?.CheckHasCurrentTutorial() == true) return;
        done.SetInt(tutorial.Flag, 1);
        txtTut.SetTextI18n("Social/tut_" + tutorial.Flag);
        btnFinish.Node.Active = true;
        GameAnalyticManager.TrackEvent(tutorial.Event);
    }

    public void HideAllTut() => btnFinish.Node.Active = false;
}
