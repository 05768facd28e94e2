namespace SkilletStorm;

/// <summary>What is known of one board: its places page by page, and what they win.</summary>
sealed class DataPageEvent
{
    readonly WeeklyBoard board;
    readonly int restaurant;

    public DataPageEvent(WeeklyBoard board, int restaurant)
    {
        (this.board, this.restaurant) = (board, restaurant);
        Places = new((page, onLoaded) => LoadRewards(_ => APIEventManager.GetHighScore(board, restaurant, page, onLoaded)), row => (row.user_id, row.team_id));
    }

    public Pager<DataItemEvent> Places { get; }
    public List<ModelRewardEvent> Rewards { get; private set; } = [];

    /// <summary>Asks until they have come once.</summary>
    public void LoadRewards(Action<Answer<List<ModelRewardEvent>>> onLoaded)
    {
        if (Rewards.Count > 0) onLoaded(Answer.Of(Rewards));
        else APIEventManager.GetRewardEvent(board, restaurant, answer => onLoaded(answer.Select(found => Rewards = found)));
    }
}
