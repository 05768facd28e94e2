namespace SkilletStorm;

/// <summary>The page with the members of the player's team.</summary>
public sealed class MyTeamController : SocialTabController
{
    const float Patience = 3;

    [FromTemplate] TeamMemberList members = null!;

    public override string PositionCode => "TM";

    bool HasContent => members.Count > 0;

    public override void Init(object? data)
    {
        ShowNotice(!GameUtils.HasInternet(), HasContent);
        if (GameUtils.HasInternet()) Load();
    }

    public override void TryReConnectToInit() => Init(null);

    public override void ResetData() => members.Show(new(), []);

    protected override void OnCreated() => members.SetFinishCallBack(Load);

    /// <summary>What was there before stays until the answer comes, and also without one.</summary>
    void Load()
    {
        if (!HasContent) UIUtils.ShowLoadIndicator(Patience);
        Social.API.FetchTeamInfo(SocialManager.GetMyTeamData2().id, (team, found) =>
        {
            UIUtils.HideLoadIndicator();
            if (team == null || found == null || !this.IsAlive()) return;
            members.Show(team, found);
            ShowNotice(false, true);
        });
    }
}
