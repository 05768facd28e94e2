/*
 * Shows one team quest with the ranking of its league. Init takes the quest it is given, else the
 * available one, else asks the server, and passes it to Show, which draws what is known at once
 * and calls Load. Load chains three requests, for standing, reward rules and board, and fills the
 * table only when all of them succeed. For a finished quest it goes on to Claim, and a taken claim
 * starts the league animation through PlayAnimRank. The field quest ties this together: late
 * answers are dropped when it no longer holds the quest they were asked for.
 */
namespace Social.Guild;

/// <summary>The page of the team's quest: the table of its league, and what became of it when the quest is over.</summary>
public sealed class GuildQuestController : SocialTabController
{
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] Image imgLeague = null!, imgIconGoal = null!;
    [FromTemplate] Label txtLeague = null!, txtContent = null!, txtTimer = null!, txtMyTeamScore = null!;
    [FromTemplate] Node hasQuestAvailable = null!, noQuestAvailable = null!, countDownRoot = null!, lightLeaderBoard = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!, btnMyGift = null!;
    [FromTemplate] GuildQuestTips guildQuestTips = null!;
    [FromTemplate] GuildQuestFx guildQuestFx = null!;

    GuildQuestServerConfig? quest;
    int league;

    protected override void OnCreated()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        // Mine is not null here, because UpdateMyTeamRankingUi shows this button only when the own
        // row has a reward.
        btnMyGift.Clicked.Add(() => ranking.ShowReward(btnMyGift.Node, ranking.Mine!));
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
            // Offline with an empty table leaves only the notice. With rows from before, the old
            // table stays on view, and in both cases nothing is requested.
            if (ranking.Rows.Count == 0) (hasQuestAvailable.Active, noQuestAvailable.Active) = (false, false);
            return;
        }
        if ((data as GuildQuestServerConfig ?? GuildQuestManager.GetAvailableEvent()) is { } known) Show(known);
        else GuildQuestManager.FetchListCurrentGuildQuest(() =>
        {
            // The page may have been destroyed while the list was fetched. If there is still no
            // available quest, Show gets null and turns to the empty state.
            if (this.IsAlive()) Show(GuildQuestManager.GetAvailableEvent());
        });
    }

    /// <summary>
    /// Passing null would make Init look for an available quest, so a finished one is handed in
    /// again to stay on its results.
    /// </summary>
    public override void TryReConnectToInit() => Init(quest is { IsFinished: true } ? quest : null);

    public override void ResetData()
    {
        // Also makes answers still under way fail the comparison in Load, so they cannot refill
        // the table cleared below.
        quest = null;
        ranking.Show([]);
    }

    void Show(GuildQuestServerConfig? shown)
    {
        (hasQuestAvailable.Active, noQuestAvailable.Active) = (shown != null, shown == null);
        // The old countdown has to stop first: its end calls ShowEnd, which looks at the field
        // quest and would then speak of the new one.
        txtTimer.StopCountDown();
        // Rows survive when the same quest is shown again, so the player keeps the old table until
        // fresh data arrives. Another id clears them.
        if (quest?.id != shown?.id) ranking.Show([]);
        quest = shown;
        if (shown == null) return;
        imgIconGoal.Sprite = ranking.Icon = GuildQuestManager.GetIcon(shown.Type);
        ShowLeague(GuildQuestManager.GetLeague(shown.id));
        UpdateMyTeamRankingUi();
        (countDownRoot.Active, btnPlay.Node.Active) = (true, true);
        txtContent.SetTextI18n(GuildQuestManager.GetGoal(shown.Type));
        txtTimer.CountDown(() => GuildQuestManager.GetTimeLeft(shown), ShowEnd);
        Load(shown);
        // ShowEnd hides the play button, so a button still active here means that no end has been
        // reported since it was shown above.
        if (btnPlay.Node.Active) GuildQuestManager.SendFakeScoreToCreateLeagueId(shown);
    }

    void ShowLeague(int league)
    {
        this.league = league;
        lightLeaderBoard.Active = league == (int)GuildQuestLeague.Royal;
        imgLeague.Sprite = GuildQuestManager.GetLeaguePicture(league);
        txtLeague.SetTextI18n(GuildQuestManager.GetLeagueName(league));
    }

    /// <summary>After the end the results may take a while.</summary>
    void ShowEnd()
    {
        (countDownRoot.Active, btnPlay.Node.Active) = (false, false);
        txtContent.SetTextI18n(quest is { IsFinished: true } ? "Event/ev_gq_results" : "Event/ev_gq_waiting");
    }

    void UpdateMyTeamRankingUi()
    {
        var mine = ranking.Mine;
        txtMyTeamScore.Text = (mine?.score ?? 0).ToShown();
        btnMyGift.Node.Active = mine?.HasReward == true;
        btnMyGift.Node.Get<Image>()!.Sprite = mine?.gift;
    }

    void Load(GuildQuestServerConfig shown)
    {
        // The loading sign appears only over an empty table; a refresh with rows on view runs
        // unseen.
        ranking.ShowLoading(ranking.Rows.Count == 0);
        GuildQuestManager.ForceGetTeamQuestMe(shown.id, standing => GuildQuestManager.GetRewardConfig(shown.id, table =>
            GuildQuestManager.GetCurrentLeaderBoardData(shown.id, board =>
            {
                // Three requests have passed by now. The page may be gone, or a later Show or
                // ResetData may have changed the quest, and this result must not overwrite that.
                if (!this.IsAlive() || quest != shown) return;
                ranking.ShowLoading(false);
                // One failed answer is enough to leave the table as it was; the loading sign is
                // already off.
                if (!standing.Has(out var mine) || !table.Has(out var rules) || !board.Has(out var teams)) return;
                var places = GuildQuestManager.OrderTeams(teams, mine);
                // The own standing was given to OrderTeams, and the code from here on relies on
                // finding the own team in its result.
                var own = places.Find(place => place.team_id == SocialManager.GetMyTeamData2().id)!;
                // After the end it is that in which the team goes on, as in the list.
                ShowLeague(shown.IsFinished && GuildQuestManager.CheckRankChange(own, rules) is { } change ? change.League : own.league_id);
                var rows = shown.IsFinished ? GuildQuestManager.CreateListRankingItem(places, rules) : GuildQuestManager.CreateListRankingItemWithoutHeader(places, rules);
                ranking.Show([.. rows, EventCT.ItemRanking.Gap()]);
                ranking.GoToMe();
                // Has to follow ranking.Show, because score and gift are read from ranking.Mine.
                UpdateMyTeamRankingUi();
                if (shown.IsFinished) Claim(shown, own, rules);
            })));
    }

    void OnClickBtnPlay()
    {
        // The daily quest opens on top of this page. Any other goal is met by playing, so the
        // popup closes and a level opens.
        if (quest?.Type == GuildQuestType.Daily_Quest)
        {
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIDailyQuest");
            return;
        }
        SocialController.Instance?.OnClickBtnClose();
        DailyQuestUtils.OpenHighestLevelHighestRest();
    }

    /// <summary>The team's place pays whoever has done something for it. Then the player sees in which league it goes on.</summary>
    void Claim(GuildQuestServerConfig ended, GuildQuestRankingData mine, List<GuildQuestReward> rules) => GuildQuestAPI.GetScoreMe(ended.id, answer =>
    {
        // Without a known score no claim is sent at all, which differs from a claim that pays
        // nothing.
        if (!answer.Has(out var myScore)) return;
        // Both the player and the team need points. With myScore 0 and a team score of 500 no rule
        // is looked up, and the claim still goes out with an empty reward list.
        var claim = GuildQuestAPI.SetClaimRewardEvent(ended.id, myScore > 0 && mine.score > 0 ? rules.Find(rule => rule.Holds(mine.league_id, mine.rank)) : null);
        claim.From = imgIconGoal.Node;
        // Set before Send, so that the animation is in place whenever the claim is taken.
        claim.OnTaken = () => PlayAnimRank(ended, mine, rules);
        claim.Send();
    });

    void PlayAnimRank(GuildQuestServerConfig ended, GuildQuestRankingData mine, List<GuildQuestReward> rules)
    {
        if (!this.IsAlive() || GuildQuestManager.CheckRankChange(mine, rules) is not { } change) return;
        guildQuestFx.Play(mine.league_id, change.League);
        // Marked per quest, and only after the checks above: if the page is gone when the claim is
        // taken, the mark stays unset.
        DataManager.GetDataModel().evtTeamQuest.SetInt("play_rank" + DataUtils.Key(ended.id), 1);
    }
}
