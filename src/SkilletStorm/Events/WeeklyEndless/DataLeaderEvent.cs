namespace SkilletStorm;

/// <summary>The player's places on the boards of the weekly event.</summary>
public static class DataLeaderEvent
{
    /// <summary>The player's own line, or that of his team; nothing without one.</summary>
    public static DataItemEvent? GetRankMe(WeeklyBoard board, int restaurant)
    {
        var (rank, score) = APIEventManager.GetScoreMe(restaurant).On(board);
        if (board != WeeklyBoard.Team) return new() { user_id = DataLoginUtils.SyncUserId, rank = rank, score = score };
        return SocialManager.Instance.IsJoinTeam() ? new() { team_id = SocialManager.GetMyTeamData2().id, rank = rank, score = score } : null;
    }

    /// <summary>Where the player stands best.</summary>
    public static PosSelected GetTabShowLeader() =>
        (from board in Enum.GetValues<WeeklyBoard>()
         from slot in (APIEventManager.eventModel?.list_res ?? []).Index()
         let mine = GetRankMe(board, slot.Item)
         where mine is { score: > 0, rank: > 0 }
         orderby mine.rank
         select new PosSelected(board, slot.Index)).FirstOrDefault();
}
