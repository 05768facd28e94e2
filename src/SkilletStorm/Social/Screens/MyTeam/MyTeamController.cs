namespace SkilletStorm;

/// <summary>The page with the members of the player's team.</summary>
public sealed class MyTeamController : SocialTabController
{
    const float Patience = 3, RankingSeconds = 1;

    [FromTemplate] TeamMemberList members = null!;

    readonly Errand loading = new(Patience);

    GuildQuestServerConfig? ended;

    bool HasContent => members.Count > 0;

    bool IsInQuest => Social.Guild.GuildQuestManager.IsUnlockSocialAndJoinedTeam() && (ended ?? Social.Guild.GuildQuestManager.GetAvailableEvent()) != null;

    /// <param name="data">A quest that is over: the best members are paid for it.</param>
    public override void Init(object? data)
    {
        ended = data as GuildQuestServerConfig;
        TryReConnectToInit();
    }

    public override void TryReConnectToInit()
    {
        // A quest ranks them anew, and nobody should change his place before the player's eyes.
        if (IsInQuest && GameUtils.HasInternet()) Tween.Delay(RankingSeconds, ShowKnown).For(this).InRealTime();
        else ShowKnown();
        ShowNotice(!GameUtils.HasInternet(), HasContent);
        if (GameUtils.HasInternet()) Load();
    }

    /// <summary>The team is known since the login; who came later is there with the answer.</summary>
    void ShowKnown()
    {
        if (!HasContent) members.Show(SocialManager.GetMyTeamData2(), SocialManager.Instance.memberDatas);
    }

    public override void ResetData() => members.Show(new(), []);

    protected override void OnCreated() => members.SetFinishCallBack(Load);

    /// <summary>What was there before stays until the answer comes, and also without one.</summary>
    void Load()
    {
        var isCovered = !HasContent && SocialManager.Instance.memberDatas.Count == 0 && loading.Begin();
        Social.API.FetchTeamInfo(SocialManager.GetMyTeamData2().id, answer =>
        {
            if (isCovered) loading.End();
            if (!this.IsAlive()) return;
            if (answer.Has(out var found))
            {
                SocialController.Instance?.ShowCard(found.Team);
                Social.Guild.GuildQuestManager.RankMembers(found.Members, () => Show(found.Team, found.Members), ended);
            }
            else
            {
                ShowKnown();
                ShowNotice(true, HasContent);
            }
        });
    }

    /// <summary>During a quest whoever did the most for it stands on top.</summary>
    void Show(TeamData team, List<MemberData> found)
    {
        if (!this.IsAlive()) return;
        if (found.Exists(member => member.rankingData != null))
            found = [.. found.OrderBy(member => member.team_quest_rank).ThenByDescending(member => member.help_point)];
        members.Show(team, found, IsInQuest);
        ShowNotice(false, true);
        if (ended == null) return;
        Social.Guild.GuildQuestPopupLogic.ClaimMemberReward(ended, members.Node);
        ended = null;
    }
}
