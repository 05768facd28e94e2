namespace Social.Guild;

/// <summary>The page of the team's quest: the table of its league, and what became of it when the quest is over.</summary>
public sealed class GuildQuestController : SocialTabController
{
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] Image imgLeague = null!, imgIconGoal = null!;
    [FromTemplate] Label txtLeague = null!, txtContent = null!, txtTimer = null!;
    [FromTemplate] Node hasQuestAvailable = null!, noQuestAvailable = null!, countDownRoot = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!;
    [FromTemplate] GuildQuestTips guildQuestTips = null!;
    [FromTemplate] GuildQuestFx guildQuestFx = null!;

    GuildQuestServerConfig? quest;
    Routine? countdown;
    int league;

    protected override void OnCreated()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnInfor.Clicked.Add(() => guildQuestTips.Init(league));
        ranking.Tapped = (row, place) => TeamDetailController.Open(new() { id = row.teamId }, place, true);
    }

    /// <param name="data">A quest that is over; else the one that runs.</param>
    public override void Init(object? data)
    {
        (guildQuestTips.Node.Active, guildQuestFx.Node.Active) = (false, false);
        var isOffline = !GameUtils.HasInternet();
        ShowNotice(isOffline, ranking.Rows.Count > 0);
        if (isOffline)
        {
            if (ranking.Rows.Count == 0) (hasQuestAvailable.Active, noQuestAvailable.Active) = (false, false);
            return;
        }
        if ((data as GuildQuestServerConfig ?? GuildQuestManager.GetAvailableEvent()) is { } known) Show(known);
        else GuildQuestManager.FetchListCurrentGuildQuest(() =>
        {
            if (this.IsAlive()) Show(GuildQuestManager.GetAvailableEvent());
        });
    }

    public override void TryReConnectToInit() => Init(quest is { IsFinished: true } ? quest : null);

    public override void ResetData()
    {
        quest = null;
        ranking.Show([]);
    }

    void Show(GuildQuestServerConfig? shown)
    {
        (hasQuestAvailable.Active, noQuestAvailable.Active) = (shown != null, shown == null);
        countdown.Stop();
        if (quest?.id != shown?.id) ranking.Show([]);
        quest = shown;
        if (shown == null) return;
        imgIconGoal.Sprite = ranking.Icon = GuildQuestManager.GetIcon(shown.Type);
        ShowLeague(GuildQuestManager.GetLeague(shown.id));
        countdown = this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        Load(shown);
    }

    void ShowLeague(int league)
    {
        this.league = league;
        imgLeague.Sprite = GuildQuestManager.GetLeaguePicture(league);
        txtLeague.SetTextI18n(GuildQuestManager.GetLeagueName(league));
    }

    /// <summary>After the end the results may take a while.</summary>
    void ShowTime()
    {
        var left = GuildQuestManager.GetTimeLeft(quest);
        (countDownRoot.Active, btnPlay.Node.Active) = (left > 0, left > 0);
        if (left > 0) txtTimer.Text = GameUtils.GetTimeStringMapBtn(left);
        txtContent.SetTextI18n(left > 0 ? GuildQuestManager.GetGoal(quest!.Type) : quest!.IsFinished ? "Event/ev_gq_results" : "Event/ev_gq_waiting");
    }

    void Load(GuildQuestServerConfig shown)
    {
        ranking.ShowLoading(ranking.Rows.Count == 0);
        GuildQuestManager.ForceGetTeamQuestMe(shown.id, standing => GuildQuestManager.GetRewardConfig(shown.id, table =>
            GuildQuestManager.GetCurrentLeaderBoardData(shown.id, board =>
            {
                if (!this.IsAlive() || quest != shown) return;
                ranking.ShowLoading(false);
                if (!standing.Has(out var mine) || !table.Has(out var rules) || !board.Has(out var teams)) return;
                var places = GuildQuestManager.OrderTeams(teams, mine);
                ShowLeague(places[0].league_id);
                ranking.Show(shown.IsFinished ? GuildQuestManager.CreateListRankingItem(places, rules) : GuildQuestManager.CreateListRankingItemWithoutHeader(places, rules));
                ranking.GoToMe();
                if (shown.IsFinished) Claim(shown, places, rules);
            })));
    }

    void OnClickBtnPlay()
    {
        if (quest?.Type == GuildQuestType.Daily_Quest)
        {
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIDailyQuest");
            return;
        }
        SocialController.Instance?.OnClickBtnClose();
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }

    /// <summary>The team's place pays whoever has done something for it. Then the player sees in which league it goes on.</summary>
    void Claim(GuildQuestServerConfig ended, List<GuildQuestRankingData> teams, List<GuildQuestReward> rules)
    {
        var mine = teams.Find(place => place.team_id == SocialManager.GetMyTeamData2().id)!;
        GuildQuestAPI.GetScoreMe(ended.id, answer =>
        {
            if (!answer.Has(out var myScore)) return;
            var claim = GuildQuestAPI.SetClaimRewardEvent(ended.id, mine.rank, myScore > 0 && mine.score > 0 ? rules.Find(rule => rule.Holds(mine.league_id, mine.rank)) : null);
            claim.From = this.IsAlive() ? ranking.MyPlace : null;
            claim.OnTaken = () =>
            {
                if (this.IsAlive() && GuildQuestManager.CheckRankChange(mine, rules) is { } change) guildQuestFx.Play(mine.league_id, change.League);
            };
            claim.Send();
        });
    }
}
