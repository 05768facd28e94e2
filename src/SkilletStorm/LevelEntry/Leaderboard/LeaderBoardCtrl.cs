/*
 * Shows the scores of one level in three tabs and keeps the fetched lists in boards. OpenTab first
 * settles whether a message takes the list's place, then shows the kept board or has Fetch ask the
 * server, whose answer comes back to Take. The lists of friends and team get the player's fresh
 * score before they are ranked. Reload, which LevelBoard calls when the player changes, drops the
 * kept boards and opens the same tab again.
 */
using Gameplay;

namespace SkilletStorm;

public enum LeaderBoardTab
{
    GLOBAL = 0,
    TEAM = 1,
    FRIEND = 2,
}

/// <summary>How friends, the team and the world did in the level that has just ended.</summary>
public sealed class LeaderBoardCtrl : LevelBoard
{
    [FromTemplate] UILeaderBoardButton btnFriend = null!, btnTeam = null!, btnGlobal = null!;
    [FromTemplate] Label txtJoinTeamMsg = null!;

    /// <summary>Each one is asked for once.</summary>
    Dictionary<LeaderBoardTab, (List<MemberData> Rows, (MemberData, int)? Me)> boards = [];

    LeaderBoardTab currentTab;
    int currentLevel, currentClass;

    protected override void OnFirstFrame()
    {
        (currentLevel, currentClass) = APILevelSupport.IsLevelReplay() ? (APILevelSupport.levelReplay, APILevelSupport.tierLevelReplay)
            : (GameplayManager.CurrentLevel, GameplayManager.CurrentClass);
        btnFriend.Tapped = () => OpenTab(LeaderBoardTab.FRIEND);
        btnTeam.Tapped = () => OpenTab(LeaderBoardTab.TEAM);
        btnGlobal.Tapped = () => OpenTab(LeaderBoardTab.GLOBAL);
        if (GameConfigManager.Instance.tableGlobal.socialCfg is { } gate) txtJoinTeamMsg.SetTextI18n("Social/WARNING_MIN_LEVEL_JOIN_TEAM",
            new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(gate.NumLevel - 1) });
        OpenTab(LeaderBoardTab.FRIEND);
    }

    /// <summary>
    /// A new dictionary, not a cleared one: Take compares references to recognise answers that were
    /// asked for before the reset.
    /// </summary>
    public void ResetData() => boards = [];

    protected override void Reload()
    {
        ResetData();
        OpenTab(currentTab);
    }

    public void OpenTab(LeaderBoardTab tab)
    {
        currentTab = tab;
        btnFriend.SetActive(tab == LeaderBoardTab.FRIEND);
        btnTeam.SetActive(tab == LeaderBoardTab.TEAM);
        btnGlobal.SetActive(tab == LeaderBoardTab.GLOBAL);
        // The tab's name is part of the text key, as in high_score_friend, so renaming an enum
        // member would change the key.
        txtLeaderBoard.SetTextI18n("GamePlay/high_score_" + tab.ToString().ToLowerInvariant());
        var message = !GameUtils.HasInternet() ? noInternetMsg : tab == LeaderBoardTab.TEAM && !SocialManager.Instance.IsJoinTeam() ? joinTeamMsgTab
            : tab == LeaderBoardTab.FRIEND && MustConnect ? connectFBMsg : null;
        Begin(message, tab == LeaderBoardTab.FRIEND);
        if (message != null) return;
        if (boards.TryGetValue(tab, out var known)) Show(known.Rows, known.Me);
        else Fetch(tab);
    }

    void Fetch(LeaderBoardTab tab)
    {
        var (restaurant, asked) = (GameplayManager.CurrentRestaurant, boards);
        loadIndicator.Active = true;
        APIHandler.Ask(tab switch
        {
            LeaderBoardTab.FRIEND => new APIHighScoreGetFriend(restaurant, currentClass, currentLevel),
            LeaderBoardTab.TEAM => new APIHighScoreGetTeam(restaurant, currentClass, currentLevel),
            _ => new APIHighScoreGlobal(restaurant, currentClass, currentLevel),
        }, answer => Take(answer.Has(out var reply) ? reply : null));

        void Take(APIResultBase? answer)
        {
            // An answer is dropped when this board is gone or was reset meanwhile, since its rows
            // may belong to another player.
            if (!this.IsAlive() || asked != boards) return;
            // A failed answer is kept as an empty list. The chef is appended after the friends, so
            // at equal scores a friend stands before him. A player missing from the world list is
            // placed by rank, counted from 0: rank 120 gives place 119.
            var board = boards[tab] = answer switch
            {
                APIHighScoreGetFriendResult { datas: { } friends } => (Ranked(WithNewScore(friends).Concat(Chefs())), null),
                APIHighScoreGetTeamResult { listMember: { } team } => (Ranked(WithNewScore(team)), null),
                APIHighScoreGlobalResult { globalRank: { } world } all => (world, world.Exists(IsMe) ? null : FarBehind(all.myRank ?? new())),
                _ => ([], null),
            };
            // The answer is kept for its own tab but shown only if that tab is still open.
            if (tab == currentTab) Show(board.Rows, board.Me);
        }
    }

    /// <summary>The place is the server's: the player stands behind all that it lists.</summary>
    static (MemberData, int) FarBehind(MemberData me) =>
        (new() { id = DataLoginUtils.SyncUserId, score = me.rank > 0 ? me.score : LevelLeaderBoardItem.NoScore }, me.rank - 1);

    /// <summary>The server may hear of a win later than it is asked.</summary>
    static List<MemberData> WithNewScore(List<MemberData> rows)
    {
        if (GameplayManager.PreviousGameplayState != PREVIOUS_GAMEPLAY_STATE.WON) return rows;
        // A listed score of 300 with 450 coins now becomes 450, while 500 stays. A player not yet
        // listed is added at the end, so the list must be ranked afterwards.
        if (rows.Find(IsMe) is { } me) me.score = Math.Max(me.score, GameplayManager.Coin);
        else rows.Add(new() { id = DataLoginUtils.SyncUserId, score = GameplayManager.Coin });
        return rows;
    }

    /// <summary>None where the level is not known.</summary>
    static MemberData[] Chefs() =>
        GameplayDataManager.Instance.GetGameplayData(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) is { } row
            ? [ChefOf(row)] : [];
}
